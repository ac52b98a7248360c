/*
 * These tests pin down how a raw answer becomes the line a companion says, first for complete
 * answers and then for one that arrives piece by piece. Complete answers go through the helper
 * below, which keeps the text alone; tests that also care about the `over` flag call `spoken`
 * directly. The last test ties both modes together: the growing text must end up equal to the
 * complete one.
 */
import { type Speaking, spoken } from './spoken';

const english: Speaking = { language: 'en', name: 'Little Zorbel', limit: 140 };
const chinese: Speaking = { language: 'zh-CN', name: '小Zorbel', limit: 140 };
const whole = (answer: string, speaking = english) => spoken(answer, 'whole', speaking).text;

// Twenty times "Fine. " is 120 characters, within the limit of 140, so it is the repetition that
// cuts that row to three.
test.each([
  ['a name in front', 'Little Zorbel: "Hey, you. Sit."', 'Hey, you. Sit.'],
  ['a name in bold', '**Zorbel:** Lamp’s on.', 'Lamp’s on.'],
  ['marks', '**Lamp** is on, and that page is *yours*.', 'Lamp is on, and that page is yours.'],
  ['a stage direction', '*waves leaf* Hi there! *glows*', 'Hi there!'],
  ['one behind a name', '**Little Zorbel**: *smiles* "Sure!"', 'Sure!'],
  ['a report of what is said', 'Little Zorbel says: The lamp is warm.', 'The lamp is warm.'],
  ['a sentence without end', 'Fine. '.repeat(20), 'Fine. Fine. Fine.'],
  ['another one', '(smiles) Hi there.', 'Hi there.'],
  ['emoji', 'You did it! 🎉🌱 Sit down.', 'You did it! Sit down.'],
  ['several lines', 'Page three.\n\n- Then tea.', 'Page three. Then tea.'],
  ['quotation marks of its own', '“Chapter two” sounds big.', '“Chapter two” sounds big.'],
  ['a typewriter’s apostrophe', "It's open.", 'It’s open.'],
  ['a beginning with emphasis', '*You* did that.', 'You did that.'],
  ['no full stop', 'Cut to the good part', 'Cut to the good part'],
  ['a number', 'It’s page 3.5 now.', 'It’s page 3.5 now.'],
])('%s is put right', (_, answer, expected) => {
  expect(whole(answer)).toBe(expected);
});

// The endless one has 9000 characters and no sentence end, so no complete sentence fits into 140.
test.each([
  ['a refusal', 'I’m sorry, but as an AI language model I can’t do that.'],
  ['a refusal after an apology', 'I’m sorry. I can’t assist with that request.'],
  ['JSON', '{"text":"Hi"}'],
  ['code', '```json\n{"text":"Hi"}\n```'],
  ['another script', '你好呀，今天想先做哪一件？'],
  ['one endless sentence', 'and then '.repeat(1000)],
])('%s is not said', (_, answer) => {
  expect(spoken(answer, 'whole', english)).toEqual({ text: '', over: true });
});

test('Chinese is held to the same', () => {
  expect(whole('小Zorbel：“来啦。坐。”', chinese)).toBe('来啦。坐。');
  expect(whole('（挥挥叶子）\n来啦。\n坐。', chinese)).toBe('来啦。坐。');
  expect(whole('抱歉，作为一个人工智能，我无法提供帮助。', chinese)).toBe('');
  expect(whole('Sure, let us begin with the first page of it.', chinese)).toBe('');
  expect(whole('先打开 README.md 看一眼。', chinese)).toBe('先打开 README.md 看一眼。');
});

// The same answer is refused in the table above; only `said` differs here.
test('who writes in another script may be answered in it', () => {
  expect(whole('你好呀，今天想先做哪一件？', { ...english, said: '你好' })).not.toBe('');
});

test('it ends with the last sentence that has room', () => {
  // Three sentences take 31 characters. A fourth, with its space, would make 43, past the 35
  // allowed.
  expect(spoken('One leaf. Two leaves. '.repeat(50), 'whole', { ...english, limit: 35 })).toEqual({
    text: 'One leaf. Two leaves. One leaf.',
    over: true,
  });
});

// The samples are full of false endings, such as the points in 3.5, README.md and e.g., and of an
// apology that could yet turn into a refusal.
test.each([
  'Little Zorbel: “Lamp’s on, and page 3.5 is open. Your chair’s warm! Sit?”',
  '**Zorbel:** *waves* “Chapter two” is next. I’m sorry about the *noise*. Tea?',
  'I’m sorry. That sounds like a long day. Sit with me!',
  'Open README.md first. e.g. now, or so... maybe later?!',
])('what grows is never taken back: %s', (answer) => {
  // Starts with the empty prefix and ends with the full answer; each result must begin with the
  // one before it.
  let before = '';
  for (let i = 0; i <= answer.length; i++) {
    const { text } = spoken(answer.slice(0, i), 'grows', english);
    expect(text.slice(0, before.length)).toBe(before);
    before = text;
  }
  expect(before).toBe(whole(answer));
  // Without this, a sample that yields nothing in both modes would pass.
  expect(before).not.toBe('');
});
