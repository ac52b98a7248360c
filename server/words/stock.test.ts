/*
 * Plays a language model and somebody who pokes and talks to a companion, and checks how many
 * calls the lines cost, who is served first, and what is heard when the model refuses or stays
 * silent. A test sets the model's behaviour with plays before the first poke, because that poke
 * may already order a whole batch. The texts that come back and model.asked, the calls that
 * reached the model, then show what happened. The model is made anew for each test, while the
 * counter of sentences runs on, so no two written lines are alike.
 */
import { once } from 'node:events';
import { MINUTE, now, SECOND, setClock } from '../clock';
import { pair } from '../testing/companion';
import { answers, type Behaviour, playModel, refuses } from '../testing/model';

let model: Awaited<ReturnType<typeof playModel>>;
beforeEach(async () => {
  model = await playModel();
});
afterEach(() => model.ends());

/** Writes a line of its own for each moment that it is asked for, or else one sentence. */
let written = 0;
const writesAll: Behaviour = (say, answer, { messages }) => {
  // Reads the order that stock.ts puts into the second message: "home (3 lines): " gives home and
  // 3, "opening (one line): " gives opening and the word one.
  const moments = [...messages[1]!.content.matchAll(/^(\w+) \((\w+) lines?\): /gm)];
  // Number('one') is NaN, so it falls back to 1. The whole first batch gets 3 + 1 + 2 + 1 = 7
  // lines, each led by its moment's name, by which fill sorts them.
  const lines = moments.flatMap(([, name, count]) =>
    Array.from({ length: Number(count) || 1 }, () => `${name}: 第${++written}句，是给${name}的。`),
  );
  // An order that names no moments leaves nothing to join, and the empty string gives way to a
  // single sentence without a name.
  answers(lines.join('\n') || `第${++written}句。`)(say, answer, { messages });
};
const ahead = { focusDialogueVisible: false, timeout: 5 };

test('a session with all its lines costs four calls, and the model opens it', async () => {
  const { pokes, starts } = await pair();
  model.plays(writesAll);
  // The first poke finds no stock and orders home, opening, ready and start at once; the other two
  // take what that call brought.
  const heard = [await pokes(100), await pokes(200, { timeout: 9 }), await pokes(201, ahead)];
  const { id: taskId } = await starts('写论文');
  // Starting a task keeps the stock in place, since its key holds the last session that has ended,
  // not the one that just began.
  heard.push(await pokes(202, { taskId, timeout: 9 }));
  // The first of these orders the lines for the whole session, and the other three live on it.
  // Their order must match the names below.
  for (const type of [401, 301, 402, 510]) heard.push(await pokes(type, { taskId, ...ahead }));
  heard.push(await pokes(300, { taskId, ...ahead }), await pokes(500, { taskId, ...ahead }));

  const names = ['home', 'opening', 'ready', 'start', 'stopping', 'tap', 'leaving', 'stopped'];
  expect(heard.map(({ text }) => text)).toEqual([
    ...names.map((name) => expect.stringMatching(new RegExp(`^第\\d+句，是给${name}的。$`))),
    ...Array(2).fill(expect.stringMatching(/^第\d+句。$/)),
  ]);
  // One call for the lines around the start, one for those of the session, and one each for 300
  // and 500, which come from no batch.
  expect(model.asked).toHaveLength(4);
});

test('taps at home are told what was said there', async () => {
  const { pokes } = await pair();
  model.plays(writesAll);
  const heard: string[] = [];
  for (let i = 0; i < 5; i++) heard.push((await pokes(100)).text);
  expect(new Set(heard).size).toBe(5);
  // The first call brings three lines for home. The fourth poke finds them used up and orders
  // again, for home alone, since the other moments still have theirs; the fifth takes from that
  // second call.
  expect(model.asked).toHaveLength(2);
  expect(model.asked[1]!.messages[1]!.content).toContain(heard[0]);
});

test('who waits goes first where a model answers one call after another', async () => {
  const { pokes, says } = await pair();
  let last: Promise<unknown> = Promise.resolve();
  // Each call waits until the answer before it has closed, and only one with "userSays" gets an
  // answer. The batch for home never does, so the chat is heard only once that call has been
  // closed without one.
  model.plays(async (say, answer, asked) => {
    const before = last;
    last = once(answer, 'close');
    await before;
    if (asked.messages[1]!.content.includes('"userSays"')) answers('灯亮着。')(say, answer, asked);
  });
  const atHome = pokes(100);
  // Gives the event loop its turns until the call for home has reached the model. If the chat came
  // first, it would have nothing to wait for and the test would show nothing.
  while (model.asked.length === 0) await new Promise(setImmediate);
  expect(await says('你是谁')).toBe('灯亮着。');
  await model.secondsUntil(atHome);
});

test('a model in trouble is left alone for a minute, and the log says so once', async () => {
  const warned = jest.spyOn(console, 'warn').mockImplementation();
  const { says } = await pair();
  model.plays(refuses(429));
  for (let i = 0; i < 4; i++) await says('你好');
  // Four messages make two calls: after the second refusal the model isn't asked, and the last two
  // messages do without it.
  expect(model.asked).toHaveLength(2);
  expect(warned.mock.calls.flat().filter((told) => told.includes('429'))).toEqual([
    'The language model refuses: 429',
    'The language model refuses: 429; it is left alone for a minute',
  ]);
  model.plays(answers('灯亮着。'));
  // A second past the minute, so that the pause is surely over and the next message reaches the
  // model again.
  setClock(now() + MINUTE + SECOND);
  expect(await says('你好')).toBe('灯亮着。');
});

test('home’s next line comes soon, whatever the model does', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { pokes } = await pair();
  model.plays(() => {});
  const line = pokes(100);
  // For a moment that isn't fetched ahead, lineFromStock waits 2.5 seconds at most, even while the
  // batch is still being written. The line must then come from somewhere else, and it may not be
  // empty.
  expect(await model.secondsUntil(line)).toBeLessThan(3);
  expect((await line).text).not.toBe('');
});
