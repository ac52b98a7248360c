/*
 * Covers both directions of the profile form: filling it from a user record, and reading it back
 * as something to send or a problem to report.
 */
import { type ProfileForm, profileFormOf, readProfileForm } from './self-profile';

// Only the fields listed in a row are compared. Id 10485760 gives its last four digits, 5760, and
// 12 is padded to 0012. An empty userSetting still counts as given, so the older field is not
// consulted.
test.each([
  ['a new person', { id: 12 }, { nickname: 'Orlenza0012', age: '', gender: '', setting: '' }],
  ['a name of blanks', { id: 10485760, nickname: '  ' }, { nickname: 'Orlenza5760' }],
  ['a gender that is a code', { id: 7, gender: '2' }, { gender: '' }],
  ['a gender in words', { id: 7, gender: ' 女 ' }, { gender: '女' }],
  ['an older record', { id: 7, user_setting: 'shy' }, { setting: 'shy' }],
  ['an emptied setting', { id: 7, userSetting: '', user_setting: 'shy' }, { setting: '' }],
])('the form of %s', (_, user, expected) => {
  expect(profileFormOf(user, String(user.id))).toMatchObject(expected);
});

test('an id without digits still gives a name', () => {
  expect(profileFormOf(null, null).nickname).toBe('Orlenza0000');
  expect(profileFormOf(null, 'a1b2').nickname).toBe('Orlenza0012');
});

/**
 * Valid as it stands, so a problem found below comes from the one field that its row changes.
 */
const form: ProfileForm = { nickname: ' Ada ', age: ' 18 ', gender: '', setting: ' ' };

test.each([
  ['is sent trimmed', {}, { nickname: 'Ada', age: '18', gender: null, userSetting: null }],
  ['needs a name', { nickname: ' ' }, { problem: '请输入名称' }],
  ['has a name of 51', { nickname: 'a'.repeat(51) }, { problem: '姓名不能超过50字' }],
  ['has an age of 1a', { age: '1a' }, { problem: '请输入正确的年龄' }],
  ['has a gender of 21', { gender: 'a'.repeat(21) }, { problem: '性别不能超过20字' }],
  ['tells too much', { setting: 'a'.repeat(501) }, { problem: '描述不能超过500字' }],
])('a profile that %s', (_, changes, expected) => {
  expect(readProfileForm({ ...form, ...changes })).toEqual(expected);
});
