/*
 * Checks focus sessions through the API, from start through rests to the report of the end, and
 * what they pay in favor and endorphins. The clock stands still until a test moves it, so each
 * duration is exact. Many cases repeat or delay a request, or send it from a second phone of the
 * same account, since a session must count once however often it is told.
 */
import type { FocusTaskUpdateResult, RunningTask } from '@/core/api/tasks';
import { HOUR, MINUTE, now, SECOND, setClock } from './clock';
import { person } from './testing/person';

// Time passes only where a test says so.
jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));

type Person = Awaited<ReturnType<typeof person>>;

/**
 * Starts a 25-minute count-down with the first companion unless told otherwise. Repeated calls
 * send equal fields, which is what lets the server see them as the same start.
 */
async function starts(who: Person, more: object = {}) {
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', {
    soulId: data[0]!.id,
    target: 'Read',
    duration: 25,
    mode: 0,
    timerMode: '1',
    platform: 'android',
    ...more,
  });
  return id;
}
/**
 * A lastChat of '0' stands for no words: the tests below get an empty string back for it.
 */
const ends = (who: Person, report: object) =>
  who.asks<FocusTaskUpdateResult>('/zorbel/task/update', { lastChat: '0', ...report });
const passes = (ms: number) => setClock(now() + ms);
const balance = async (who: Person) =>
  (await who.asks<{ zorbelEndorphin: number }>('/user/getInfoByToken')).zorbelEndorphin;

// Seconds, then favor, then endorphins; 299 and 300 sit on both sides of the lowest step. The
// cases count up, as a 25-minute count-down would stop at 1500 seconds.
test.each([
  ['under five minutes', 299, 0, 0],
  ['five minutes', 300, 1, 1],
  ['half an hour', 1800, 2, 6],
  ['an hour', 3600, 3, 12],
  ['an hour and a half', 5400, 5, 18],
])('%s earn their favor and endorphin', async (_, seconds, favorChange, endorphinChange) => {
  const who = await person();
  const id = await starts(who, { timerMode: '2' });
  passes(seconds * SECOND);
  expect(await ends(who, { id, result: 0, actualDurationSecond: seconds })).toMatchObject({
    favorChange,
    endorphinChange,
    totalFavor: favorChange,
  });
  expect(await balance(who)).toBe(endorphinChange);
});

test('an end told three times, the short report first, pays once and loses no words', async () => {
  const who = await person();
  const id = await starts(who);
  passes(40 * MINUTE);
  // The id goes as a string and no duration is told. Of the 40 minutes that passed only the
  // planned 25 count, which makes 5 endorphins.
  const first = await ends(who, { id: String(id), result: 0 });
  expect(first).toMatchObject({ favorChange: 1, endorphinChange: 5, lastChat: '' });

  const full = { id, result: 0, actualDurationSecond: 1500, lastChat: 'Well done', chatLog: '1,2' };
  expect(await ends(who, full)).toEqual({ ...first, lastChat: 'Well done' });
  // A failure told after the success doesn't overturn it, and the words stay.
  expect(await ends(who, { id, result: 1 })).toEqual({ ...first, lastChat: 'Well done' });
  expect(await balance(who)).toBe(5);
});

// The last column is the most an hour can pay: the count-down ends at its planned 25 minutes, the
// count-up gets the full hour.
test.each([
  ['count-down', '1', 5],
  ['count-up', '2', 12],
])(
  'a phone whose clock jumped years ahead earns no fortune with a %s',
  async (_, timerMode, most) => {
    const who = await person();
    const id = await starts(who, { timerMode });
    passes(HOUR);
    const reward = await ends(who, { id, result: 0, actualDurationSecond: 1e11 });
    expect(reward.endorphinChange).toBe(most);
    // The day's summary has to answer even after such a number was told.
    await who.asks('/zorbel/task/summary', { date: '2026-03-02', mode: 1 });
  },
);

test('what a report leaves open is no word and no gift', async () => {
  const who = await person();
  const id = await starts(who);
  passes(25 * MINUTE);
  // Without a duration the server's own count decides, and that is the full 25 minutes.
  const open = { id, result: 0, actualDurationSecond: null, lastChat: null, gift: null };
  expect(await ends(who, open)).toMatchObject({ endorphinChange: 5, lastChat: '' });
  expect(await who.asks('/zorbel/task/listGift')).toMatchObject({ total: 0 });
});

test('a report is never refused for its form', async () => {
  const who = await person();
  const id = await starts(who);
  const odd = {
    id,
    result: '0',
    actualDurationSecond: 'soon',
    lastChat: null,
    gift: 7,
    chatLog: [],
  };
  expect((await who.tries('/zorbel/task/update', odd)).code).toBe(200);
});

test('a failure costs one favor while there is any, a start that failed costs none', async () => {
  const who = await person();
  const fails = async (seconds: number) => {
    const id = await starts(who);
    passes(seconds * SECOND);
    return (await ends(who, { id, result: 1, actualDurationSecond: seconds })).favorChange;
  };
  // With no favor yet there is nothing to lose. The success below earns one; a failure after 4
  // seconds leaves it, one after 5 takes it, and the last finds none again.
  expect(await fails(600)).toBe(0);
  const id = await starts(who);
  passes(5 * MINUTE);
  await ends(who, { id, result: 0, actualDurationSecond: 300 });
  expect(await fails(4)).toBe(0);
  expect(await fails(5)).toBe(-1);
  expect(await fails(600)).toBe(0);
});

test('one session at a time; the same start asked for again is the same session', async () => {
  const who = await person('two-phones@example.com', 'phone-1');
  const other = await person('two-phones@example.com', 'phone-2');
  const id = await starts(who);
  expect(await starts(who)).toBe(id);
  await expect(starts(other)).rejects.toThrow('409');
  // Another duration makes it another start, even from the same phone.
  await expect(starts(who, { duration: 30 })).rejects.toThrow('409');
  passes(MINUTE);
  // A start without its own time matches a running one only while that is less than a minute old;
  // here exactly a minute has passed.
  await expect(starts(who)).rejects.toThrow('409');
});

test('a phone without network tells late when its session began', async () => {
  const who = await person();
  const startedAtMs = now() - 10 * MINUTE;
  const id = await starts(who, { startedAtMs });
  // The session is ten minutes old by now, so only the equal start time makes this the same one.
  expect(await starts(who, { startedAtMs })).toBe(id);
  const running = await who.asks<RunningTask>('/zorbel/task/currentRunning', undefined, 'GET');
  expect(running).toMatchObject({ id, createTime: new Date(startedAtMs).toISOString() });
});

describe('a rest', () => {
  const rests = (who: Person, id: number, action: string, seconds: number) =>
    who.asks('/zorbel/task/restState', { id, action, seconds });
  const running = (who: Person) =>
    who.asks<RunningTask>('/zorbel/task/currentRunning', undefined, 'GET');

  // How long the rest lasted, what the device told, and what counts. The device tells used less
  // granted: 300 - 200 = 100, while 0 means the whole 300 although 400 seconds went by.
  test.each([
    ['that was ended early', 100, -200, 100],
    ['used up and ended late', 400, 0, 300],
  ])('%s moves the start by what was used', async (_, lasted, told, used) => {
    const who = await person();
    const id = await starts(who, { timerMode: '2' });
    const began = now();
    passes(20 * MINUTE);
    await rests(who, id, 'start', 300);
    passes(lasted * SECOND);
    await rests(who, id, 'end', told);
    // The time of creation moves forward by the seconds rested, so a phone that counts from it
    // leaves the rest out.
    const moved = Date.parse((await running(who)).createTime) - began;
    expect(Math.round(moved / SECOND)).toBe(used);
  });

  test('that a kill left open ends when its device asks, not when another does', async () => {
    const who = await person('rest@example.com', 'phone-1');
    const other = await person('rest@example.com', 'phone-2');
    const id = await starts(who, { timerMode: '2' });
    passes(20 * MINUTE);
    await rests(who, id, 'start', 300);
    passes(2 * MINUTE);
    // The other phone sees the rest as still open: 22 minutes passed, 2 of them resting.
    expect((await running(other)).runningSeconds).toBe(20 * 60);
    passes(HOUR);
    // The phone of the session asks, which closes the rest at the 300 seconds granted; all the
    // time beyond them counts as focus.
    expect((await running(who)).runningSeconds).toBe(20 * 60 + 2 * 60 + 60 * 60 - 300);
    passes(MINUTE);
    // One minute later the count has grown by the whole minute.
    expect((await running(who)).runningSeconds).toBe(20 * 60 + 2 * 60 + 61 * 60 - 300);
  });
});

test('an app that slept through the start takes nothing away from what its phone has counted', async () => {
  const who = await person();
  const startedAtMs = now();
  passes(10 * MINUTE);
  const id = await starts(who); // the app wakes up, and begins what its phone has begun long before
  // The earlier time moves the start back by ten minutes. Without that, only 15 of the 25 minutes
  // would have passed at the end.
  expect(await starts(who, { startedAtMs })).toBe(id);
  passes(15 * MINUTE);
  const end = await ends(who, { id, result: 0, actualDurationSecond: 1500 });
  expect(end).toMatchObject({ endorphinChange: 5 });
});

test('a session finished in time counts, though another phone gave it up before it could tell', async () => {
  const who = await person('late@example.com', 'phone-1');
  const other = await person('late@example.com', 'phone-2');
  const id = await starts(who);
  passes(HOUR);
  // The hour was long enough for the planned 25 minutes, so the success told afterwards replaces
  // this failure.
  expect((await ends(other, { id, result: 1 })).endorphinChange).toBe(0);
  expect(await ends(who, { id, result: 0, actualDurationSecond: 1500 })).toMatchObject({
    endorphinChange: 5,
    totalFavor: 1,
  });

  const second = await starts(who);
  passes(10 * MINUTE);
  // Given up after 10 minutes, when 25 could not have been done yet. The later claim of 1500
  // seconds changes nothing, and the favor stays lost.
  await ends(other, { id: second, result: 1 });
  passes(HOUR);
  const late = await ends(who, { id: second, result: 0, actualDurationSecond: 1500 });
  expect(late).toMatchObject({ favorChange: -1, endorphinChange: 0 });
});

test('a repair takes the record away, brings the favor back and costs once', async () => {
  const who = await person();
  const long = await starts(who, { timerMode: '2' });
  passes(HOUR);
  await ends(who, { id: long, result: 0, actualDurationSecond: 3600 });
  const id = await starts(who);
  // The hour earned 3 favor and 12 endorphins; this failure takes one favor, leaving 2.
  expect(await ends(who, { id, result: 1, actualDurationSecond: 60 })).toMatchObject({
    totalFavor: 2,
  });

  expect(await who.asks('/zorbel/endorphin/quantityConsumed', { duration: 25 })).toBe(5);
  await who.asks('/zorbel/task/delete', { id });
  // Deleting twice charges the price of 5 once: 12 - 5 leaves 7, and the favor is back at 3.
  await who.asks('/zorbel/task/delete', { id });
  expect(await balance(who)).toBe(12 - 5);
  const { data } = await who.asks<{ data: { favor: number }[] }>('/zorbel/soul/list');
  expect(data[0]!.favor).toBe(3);
});
