/*
 * Checks what companions say in two ways: the written lines as data, and the replies of a paired
 * companion to pokes. The second kind moves the clock by hand, so a session has to be started
 * before the jump that makes its minutes pass. Since one reply shows little, those tests collect
 * many and judge them together.
 */
import { HOUR, MINUTE, now, setClock } from '../clock';
import { pair } from '../testing/companion';
import { occasionOf, occasions } from './occasions';
import { sayingOf, sayings } from './sayings';

/**
 * Flattens both languages and every circumstance, so a line for a rare situation is checked
 * without bringing that situation about.
 */
const all = [
  ...Object.keys(occasions).map((name) => occasionOf(name)),
  ...Object.keys(sayings).map((name) => sayingOf(name as keyof typeof sayings)),
].flatMap(({ chinese, english }) =>
  [chinese, english].flatMap((lines) => Object.values(lines).flat()),
);

test('every line has at most two sentences and one exclamation mark', () => {
  // A run of end marks counts once, so “?!” or “...” is one sentence end, while each exclamation
  // mark counts by itself.
  const wrong = all.filter(
    (line) =>
      (line.match(/[.!?。！？…]+/g) ?? []).length > 2 || (line.match(/[!！]/g) ?? []).length > 1,
  );
  expect(wrong).toEqual([]);
});

test('no line comes twice within a day', async () => {
  const { pokes } = await pair();
  const heard: string[] = [];
  for (let i = 0; i < 20; i++) heard.push((await pokes(100)).text);
  expect(new Set(heard).size).toBe(20);
});

test('no gift comes twice within a week', async () => {
  const { pokes } = await pair();
  const gifts: string[] = [];
  for (let i = 0; i < 28; i++) {
    gifts.push((await pokes(501)).gift!);
    // The step is a minute short of six hours, so the 28th gift comes after 27 × 5 h 59 min = 161
    // h 33 min, still within the 168 hours of a week.
    setClock(now() + 6 * HOUR - MINUTE);
  }
  expect(new Set(gifts).size).toBe(28);
});

test('what is fetched ahead speaks of no minutes that will have passed', async () => {
  const { pokes, starts } = await pair();
  const { id: taskId } = await starts('写论文', 60);
  // 13 minutes gone and the two until the line is heard make the 15 that type 300 has to mention.
  setClock(now() + 13 * MINUTE);
  const fetches = async (type: number) => {
    const lines: string[] = [];
    // One draw could miss a line that names minutes; thirty give it many chances to turn up.
    for (let i = 0; i < 30; i++) {
      lines.push((await pokes(type, { taskId, focusDialogueVisible: false })).text);
    }
    return lines.join();
  };
  // Encouragement is fetched two minutes before it is heard.
  expect((await fetches(300)).match(/\d+ 分钟/g)).toContain('15 分钟');
  expect((await fetches(401)).match(/\d+ 分钟/g)).toBeNull();
  // The set forbids other numbers and also demands that 60 comes up: without a match it would be
  // empty and the test would fail.
  expect(new Set((await fetches(500)).match(/\d+ 分钟/g))).toEqual(new Set(['60 分钟']));
});

test('the verdict knows how the session went', async () => {
  const { pokes, starts, says } = await pair();
  const { id: taskId } = await starts('写论文', 60);
  // This is what the verdict must pick up below, where 卡 is expected.
  await says('卡住了', 552);
  setClock(now() + 59 * MINUTE);
  const heard: string[] = [];
  for (let i = 0; i < 30; i++) heard.push((await pokes(500, { taskId })).text);
  expect(heard.join()).toContain('卡');
  // Nothing here pauses the session, so a verdict that speaks of a rest would be made up.
  expect(heard.join()).not.toContain('歇了一回');
});

test('praise for a count-up speaks of the time that was focused, not of its goal', async () => {
  const { pokes, starts } = await pair();
  const { id: taskId } = await starts('写论文', 25, '2');
  // 55 minutes lie well past the goal of 25, so the two numbers can't be mistaken for each other
  // in the replies.
  setClock(now() + 55 * MINUTE);
  const heard: string[] = [];
  for (let i = 0; i < 30; i++) heard.push((await pokes(500, { taskId })).text);
  expect(new Set(heard.join().match(/\d+ 分钟/g))).toEqual(new Set(['55 分钟']));
});
