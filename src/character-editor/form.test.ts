/*
 * Checks the form's way in and out: textsOf turns a stored record into field texts, and readForm
 * trims them and gives back either the values or the first problem. grownBy is tried at its two
 * ends.
 */
import { type CharacterTexts, grownBy, readForm, textsOf } from './form';

/**
 * Passes every check together with face, so each case below breaks just one rule.
 */
const mo: CharacterTexts = {
  ...textsOf({}),
  nickname: ' Mo ',
  gender: 'fox',
  brief: 'Calm, likes rain',
};
const face = { avatar: '/files/mo.jpg', sound: 'minimax:vine-en' };

test.each([
  ['has a name of blanks', { nickname: '  ' }, '请输入姓名'],
  ['has a name of 51', { nickname: 'a'.repeat(51) }, '姓名不能超过50字'],
  ['has no gender', { gender: '' }, '请输入性别'],
  ['has a gender of 21', { gender: 'a'.repeat(21) }, '性别不能超过20字'],
  ['has no story', { brief: ' ' }, '请输入我眼中的ta'],
  ['has too long a story', { brief: 'a'.repeat(5001) }, '描述不能超过5000字'],
  ['is 2a years old', { age: '2a' }, '请输入正确的年龄'],
  ['thinks that one is "old"', { userAge: 'old' }, '请输入正确的年龄'],
  ['knows too much', { userSetting: 'a'.repeat(501) }, '描述不能超过500字'],
])('a companion that %s', (_, changes, problem) => {
  expect(readForm({ ...mo, ...changes }, face)).toMatchObject({ problem });
});

test('the first thing that is missing is asked for', () => {
  expect(readForm(textsOf({}), { avatar: '', sound: '' })).toMatchObject({ field: 'nickname' });
  // The name and gender are there, so the picture is next in the order of checks.
  expect(readForm(mo, { avatar: '', sound: '' })).toMatchObject({ field: 'avatar' });
  expect(readForm(mo, { ...face, sound: '' })).toMatchObject({ field: 'sound' });
});

test.each(['', '25', '-3', '1.5', '1e2'])('an age may be "%s"', (age) => {
  // The name has 51 characters with its blank; limits count after trimming, so 50 remain and it
  // passes.
  const longest = { nickname: `${'a'.repeat(50)} `, userSetting: 'a'.repeat(500) };
  expect(readForm({ ...mo, ...longest, age }, face)).toMatchObject({
    nickname: 'a'.repeat(50),
    age,
  });
});

test('older records show what they have', () => {
  // An empty brief gives way to the intro, but an age of 0 is kept as '0'.
  const agent = { brief: '', intro: 'Calm', age: 0, user_setting: 'shy' };
  expect(textsOf(agent)).toMatchObject({
    brief: 'Calm',
    age: '0',
    userAge: '',
    userSetting: 'shy',
  });
});

test('the vine is whole when nothing is missing', () => {
  expect(grownBy(textsOf({}), { avatar: '', sound: '' })).toBe(0);
  // Five parts count: picture, voice, name, gender and story. Ages don't.
  expect(grownBy(mo, face)).toBe(1);
});
