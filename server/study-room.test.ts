/*
 * Lives through weeks in the study room: earning endorphin by focusing, paying a deposit for a
 * room, and keeping or losing it over a challenge from Monday to Sunday. The tests move the clock
 * themselves, and much depends on where it stands, because a day ends at 04:00 in the user's zone
 * and results are settled when somebody next calls. In the numbers five minutes of focus earn 1
 * endorphin, and a room costs 20.
 */
import type { StudyRoomBuilding, StudyRoomRecord } from '@/core/api/study-room';
import { addDays, setClock, timeAt } from './clock';
import { call, person } from './testing/person';
import { expectSoundStore } from './testing/sound';

// This is 10:00 on a Monday in Shanghai, a week before the challenges below begin.
jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));
const zone = 'Asia/Shanghai';
type Person = Awaited<ReturnType<typeof person>>;
const at = (day: string, time: string) => setClock(timeAt(day, `${time}:00`, zone));

const soulOf = async (who: Person) =>
  (await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list')).data[0]!.id;

/**
 * The clock stays at the end of the session: 125 minutes from 08:00 leave it at 10:05 for whatever
 * the test calls next.
 */
async function focuses(who: Person, day: string, time: string, minutes: number) {
  at(day, time);
  const task = { soulId: await soulOf(who), target: 'Read', duration: minutes, timerMode: '2' };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  setClock(timeAt(day, `${time}:00`, zone) + minutes * 60_000);
  await who.asks('/zorbel/task/update', { id, result: 0 });
}
const building = (who: Person, filter = 'all') =>
  who.asks<StudyRoomBuilding>(`/zorbel/study-room/floors?filter=${filter}`, undefined, 'GET');
const myRoom = async (who: Person) =>
  (await who.asks<{ room?: StudyRoomRecord }>('/zorbel/study-room/my', undefined, 'GET')).room;
/**
 * Gives back the code and doesn't throw, so refusals can be compared like successes.
 */
const joins = async (who: Person, roomNo: number) =>
  (await who.tries('/zorbel/study-room/join', { roomNo, soulId: await soulOf(who) })).code;

/** Somebody with a room in the week from Monday, 9 March, and 5 endorphin left. */
async function resident(roomNo: number) {
  const who = await person();
  // 125 minutes earn 25, and the deposit of 20 leaves the 5 checked below.
  await focuses(who, '2026-03-04', '08:00', 125);
  expect(await joins(who, roomNo)).toBe(200);
  expect((await building(who)).endorphinBalance).toBe(5);
  return who;
}

test('a room is taken once, by those who can pay, for the week to come', async () => {
  const who = await resident(101);
  const poor = await person();
  // Asking for one's own room again succeeds although 5 couldn't pay for it, so nothing is taken a
  // second time.
  expect(await joins(who, 101)).toBe(200);
  expect(await joins(who, 102)).toBe(409);
  // The poor one gets 409 here and 402 for the free room: that a room is taken is told before the
  // lack of endorphin.
  expect(await joins(poor, 101)).toBe(409);
  expect(await joins(poor, 102)).toBe(402);
  expect(await joins(poor, 104)).toBe(404);
  expect(await myRoom(who)).toMatchObject({
    roomNo: 101,
    challengeStatus: 'upcoming',
    challengeStartDate: '2026-03-09',
    challengeEndDate: '2026-03-15',
    depositAmount: 20,
    challengeRank: 1,
    challengeAheadPercent: 0,
  });
  expect((await building(poor, 'mine')).floors).toEqual([]);
  const { floors, hasMore, totalFloors } = await building(poor);
  // Floors come from the top down, five to a page unless asked otherwise.
  expect([floors.map(({ floor }) => floor), hasMore, totalFloors]).toEqual([
    [10, 9, 8, 7, 6],
    true,
    10,
  ]);
  await who.asks('/zorbel/study-room/leave');
  // Leaving before the challenge is won doesn't return the deposit: with 5 left even the same room
  // is out of reach.
  expect(await joins(who, 101)).toBe(402);
  expectSoundStore();
});

test('a call that comes twice or late takes no second deposit, and doesn’t cost the next stay', async () => {
  const who = await person();
  await focuses(who, '2026-03-04', '08:00', 250);
  const soulId = await soulOf(who);
  // Reads lastStay once and returns a function that repeats exactly that request, as a call sent
  // twice would.
  const asksFor = async (roomNo: number) => {
    const { lastStay } = await building(who);
    return async () =>
      (await who.tries('/zorbel/study-room/join', { roomNo, soulId, lastStay })).code;
  };
  const leaves = (stay?: number) => who.asks('/zorbel/study-room/leave', { stay });

  const joinsFirst = await asksFor(401);
  expect([await joinsFirst(), await joinsFirst()]).toEqual([200, 200]);
  const { stay: first } = (await myRoom(who))!;
  await leaves(first);
  // By now the stay that the request names as the last is outdated, so the late copy is refused
  // and doesn't open a new stay. Of the 50 earned, one deposit is gone and 30 remain.
  expect(await joinsFirst()).toBe(409);
  expect((await building(who)).endorphinBalance).toBe(30);

  const joinsAgain = await asksFor(401);
  expect(await joinsAgain()).toBe(200);
  // Names the stay that is already over, so the room taken since then must survive it.
  await leaves(first);
  expect(await myRoom(who)).toMatchObject({ roomNo: 401, depositAmount: 20 });
  await leaves(); // older apps name none
  expect(await myRoom(who)).toBeUndefined();
  expectSoundStore();
});

test('neighbours read the names of the house in their own language', async () => {
  const who = await resident(501);
  const { data } = await call<{ accessToken: string }>('/test/sign-in', {
    body: { account: 'reader@example.com', timezone: 'Europe/London', locale: 'en' },
  });
  const { accessToken: token } = data;
  const namesSeen = async () => {
    // With 50 to a page the ten floors fit on one, and the room can't slip to a later page.
    const path = '/zorbel/study-room/floors?filter=occupied&pageSize=50';
    const seen = await call<StudyRoomBuilding>(path, { token, method: 'GET' });
    const rooms = seen.data.floors.flatMap(({ rooms }) => rooms);
    return rooms.find(({ roomNo }) => roomNo === 501)?.soulName;
  };
  // A companion nobody has named is called differently for each reader's language. Once it has a
  // nickname, everybody reads that one.
  expect((await myRoom(who))?.soulName).toBe('小Zorbel');
  expect(await namesSeen()).toBe('Little Zorbel');
  await who.asks('/zorbel/soul/update', { id: await soulOf(who), nickname: '小豆' });
  expect(await namesSeen()).toBe('小豆');
});

test('a picture on another website is shown to nobody who looks at the house', async () => {
  const who = await resident(502);
  const neighbour = await person();
  const seenBy = async (reader: Person) => {
    const path = '/zorbel/study-room/floors?filter=occupied&pageSize=50';
    const { floors } = await reader.asks<StudyRoomBuilding>(path, undefined, 'GET');
    return floors.flatMap(({ rooms }) => rooms).find(({ roomNo }) => roomNo === 502);
  };
  const elsewhere = 'https://counts.example/who.png';
  await who.asks('/user/updateAvatar', { avatar: elsewhere });
  const { soulAvatar } = (await myRoom(who))!;
  // The owner still sees the picture; the neighbour gets an empty address for it but keeps the
  // companion's own picture.
  expect(await seenBy(who)).toMatchObject({ userAvatar: elsewhere });
  expect(await seenBy(neighbour)).toMatchObject({ userAvatar: '', soulAvatar });
});

test('seven days of an hour bring the deposit back; the night belongs to the day before', async () => {
  const who = await resident(201);
  // Six evenings, Monday to Saturday. Sunday is left open for the session after midnight.
  for (let day = '2026-03-09'; day <= '2026-03-14'; day = addDays(day, 1)) {
    await focuses(who, day, '20:00', 60);
  }
  // Runs from 02:30 to 03:30 on Monday, before the day turns at 04:00, so it counts for Sunday.
  // Six days are qualified so far because the seventh isn't over yet.
  await focuses(who, '2026-03-16', '02:30', 60);
  expect(await myRoom(who)).toMatchObject({
    challengeDay: 7,
    challengeQualifiedDays: 6,
    todayMinutes: 60,
  });
  at('2026-03-16', '04:01');
  expect(await myRoom(who)).toMatchObject({ challengeStatus: 'completed', depositAmount: 0 });
  // 5 were left, each of the seven hours earned 12, and the deposit brings 20: 109 in all.
  expect((await building(who)).endorphinBalance).toBe(5 + 7 * 12 + 20);
  await who.asks('/zorbel/study-room/leave');
  expect((await building(who)).lastChallenge).toMatchObject({ status: 'completed' });
  expectSoundStore();
});

test('who leaves right after the seventh day takes the deposit along', async () => {
  const who = await resident(202);
  for (let day = '2026-03-09'; day <= '2026-03-15'; day = addDays(day, 1)) {
    await focuses(who, day, '20:00', 60);
  }
  // Nothing reads the room between the end of the last day and the leaving, so leaving itself has
  // to settle the challenge first.
  at('2026-03-16', '04:00');
  await who.asks('/zorbel/study-room/leave');
  expect((await building(who)).endorphinBalance).toBe(5 + 7 * 12 + 20);
});

test('a day below an hour costs room and deposit, once a session that began in it has ended', async () => {
  const who = await resident(301);
  // 03:00 on Tuesday still belongs to Monday, the first day of the challenge.
  at('2026-03-10', '03:00');
  const task = { soulId: await soulOf(who), target: 'Read', duration: 60, timerMode: '2' };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  at('2026-03-10', '05:00');
  // Monday is over without a finished hour, but the room remains while the session that began in
  // it is open.
  expect(await myRoom(who)).toMatchObject({ challengeQualifiedDays: 0 });
  // Two hours have passed on the clock, and the session reports one. It is credited to Monday,
  // where it began.
  await who.asks('/zorbel/task/update', { id, result: 0, actualDurationSecond: 3600 });
  expect(await myRoom(who)).toMatchObject({ challengeQualifiedDays: 1 });
  // Tuesday has ended without any focus. The balance below is the 5 left and 12 for the one hour,
  // without the deposit.
  at('2026-03-11', '04:00');
  expect(await myRoom(who)).toBeUndefined();
  const { endorphinBalance, lastChallenge } = await building(who);
  expect([endorphinBalance, lastChallenge?.status]).toEqual([5 + 12, 'failed']);
  expectSoundStore();
});
