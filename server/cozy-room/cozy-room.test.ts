/*
 * Walks through the cozy room from both sides: the signed-in person launches it, and the page,
 * without a token, enters, looks and leaves. The launch code is traded for a key, and what follows
 * in the room needs that key. The server's clock is set by hand, since codes run out and the room
 * depends on the hour and on sessions finished before.
 */
import type { CozyRoomEntry, CozyRoomLaunch, CozyRoomStatuses } from '@/core/api/cozy-room';
import { MINUTE, now, setClock, timeAt } from '../clock';
import { call, person } from '../testing/person';
import { expectSoundStore } from '../testing/sound';

type Person = Awaited<ReturnType<typeof person>>;
const zone = 'Asia/Shanghai';
const at = (day: string, time: string) => setClock(timeAt(day, `${time}:00`, zone));

const soulOf = async (who: Person) =>
  (await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list')).data[0]!.id;
const launch = async (who: Person, soulId: number) =>
  who.asks<CozyRoomLaunch>('/zorbel/room/v2/launch', { soulId });
/** The page has no token. */
const page = (path: string, body: object) =>
  call<CozyRoomEntry>(`/zorbel/room/${path}`, { body, device: '' });
/**
 * Each call counts as a visit and ends the key that the same session got before.
 */
async function enters(who: Person, soulId: number) {
  const { launchCode } = await launch(who, soulId);
  return (await page('enter', { code: launchCode })).data;
}
async function focuses(who: Person, soulId: number, target: string, minutes: number, gift = '') {
  const task = { soulId, target, duration: minutes, timerMode: '2' };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  // The clock has to move past the session: a report is capped at the time since the start plus a
  // minute, so 25 minutes told at once would count as one at most.
  setClock(now() + minutes * MINUTE + 1000);
  const done = { id, result: 0, actualDurationSecond: minutes * 60, gift };
  await who.asks('/zorbel/task/update', done);
}

// The clock is shared by all tests here and they move it, so each begins from the same morning.
beforeEach(() => at('2026-03-02', '09:00'));

test('a code opens one room once, and only for a minute', async () => {
  const who = await person();
  const soulId = await soulOf(who);
  const { h5Url, launchCode } = await launch(who, soulId);
  expect(h5Url).toMatch(/^https:\/\/[^/]+\/cozy-room\.html$/);
  expect((await page('enter', { code: launchCode })).code).toBe(200);
  // Entering put the key's hash in place of the code's, so the code is found no more.
  expect((await page('enter', { code: launchCode })).code).toBe(410);

  const late = await launch(who, soulId);
  // Two minutes on, the launch lies further back than the one minute that a code lasts.
  at('2026-03-02', '09:02');
  expect((await page('enter', { code: late.launchCode })).code).toBe(410);
  expect((await (await person()).tries('/zorbel/room/launch', { soulId })).code).toBe(404);
  expectSoundStore();
});

test('the room shows what is so', async () => {
  const who = await person();
  const soulId = await soulOf(who);
  expect((await enters(who, soulId)).room).toMatchObject({
    character: 'zorbel',
    hour: 9,
    weather: 'rain',
    streakDays: 0,
    successes: [],
    gift: null,
    todayMinutes: 0,
    visits: 1,
  });
  await focuses(who, soulId, 'Read', 25, 'Daisy');
  // This one brings no gift, so the daisy from the first session is still the one shown.
  await focuses(who, soulId, 'Write', 10);
  expect((await enters(who, soulId)).room).toMatchObject({
    weather: 'clear',
    streakDays: 1,
    successes: [
      { task: 'Write', minutes: 10 },
      { task: 'Read', minutes: 25 },
    ],
    gift: { name: 'Daisy', for: 'Read' },
    visits: 2,
  });
});

test('it stays as it was left, by whoever is in it', async () => {
  const who = await person();
  const soulId = await soulOf(who);
  const left = { lamp: true, x: 120, y: 700, wateredOn: '2026-03-02', painted: true };
  const first = await enters(who, soulId);
  expect((await page('leave', { key: first.key, left })).code).toBe(200);
  expect((await page('leave', { key: first.key, left: { ...left, x: 1e9 } })).code).toBe(400);

  const second = await enters(who, soulId);
  expect(second.room.left).toEqual(left);
  // The second entry of the same session deleted the row of the first key.
  expect((await page('leave', { key: first.key, left })).code).toBe(410);
  // Looking again isn't a visit: two entries, and still two visits.
  expect((await page('look', { key: second.key })).data.room.visits).toBe(2);
  const { launchCode } = await launch(who, soulId);
  // A code that wasn't traded yet doesn't pass for a key.
  expect((await page('look', { key: launchCode })).code).toBe(410);
});

test('the list tells of each what its room then shows, at any hour', async () => {
  const who = await person();
  const soulId = await soulOf(who);
  // Without a finished session that has a target, reading would never be among the choices.
  await focuses(who, soulId, 'Read', 25);
  const other = await soulOf(await person());
  const seen = new Map<string, string>();
  // From 6 to 22 there are eight spans of two hours for five choices taken in turn, so one day
  // shows each of them, and the night adds sleep.
  for (let hour = 0; hour < 24; hour++) {
    at('2026-03-03', `${String(hour).padStart(2, '0')}:30`);
    const body = { soulIds: [soulId, other] };
    const { statuses } = await who.asks<CozyRoomStatuses>('/zorbel/room/statuses', body);
    const { doing } = (await enters(who, soulId)).room;
    expect(Object.keys(statuses)).toEqual([String(soulId)]);
    // On its first appearance a doing is compared with itself; after that its status must be the
    // same one again.
    expect(seen.get(doing) ?? statuses[soulId]).toBe(statuses[soulId]);
    seen.set(doing, statuses[soulId]!);
  }
  expect([...seen.keys()].sort()).toEqual(['read', 'sleep', 'stand', 'tea', 'water', 'window']);
});
