/*
 * Checks the rules for data from the server and the sums made from it: which buildings are
 * refused, how pages are merged, how minutes and dates are written, and how many days and how much
 * deposit count. These are plain calls without a store or a server. Fixtures give a sound record,
 * and a case changes the fields it is about.
 */
import type { StudyRoomBuilding, StudyRoomRecord } from '@/core/api/study-room';
import { getFixedT } from '@/core/texts';
import { depositOf, doneDaysOf } from './challenge';
import {
  assertValidStudyRoomBuilding,
  formatChallengeRange,
  formatMinutes,
  mergeStudyRoomFloors,
  type StudyRoomResident,
} from './records';
import { building, resident, vacant } from './testing';

/**
 * A translator bound to one language is passed in as an argument, so these texts don't depend on
 * the current language.
 */
const t = getFixedT('zh-CN');

test.each<[string, Partial<StudyRoomBuilding> | { [field: string]: unknown }]>([
  ['a balance as text', { endorphinBalance: '35' }],
  ['no deposit', { endorphinDepositAmount: 0 }],
  ['a flag as text', { hasMore: 'true' }],
  ['a short date', { nextChallengeStartDate: '2025-3-09' }],
  ['no floors', { floors: null }],
  [
    'a challenge of 14 days',
    { floors: [{ floor: 1, rooms: [resident(101, { challengeDays: 14 as 7 })] }] },
  ],
])('a building with %s is not shown', (_, fields) => {
  // toThrow with a string looks for that part in the message, so the rest of it may differ.
  expect(() => assertValidStudyRoomBuilding(building(fields))).toThrow('Invalid study-room');
});

test('a vacant room needs a number only', () => {
  const sound = building({ floors: [{ floor: 1, rooms: [vacant(101), resident(102)] }] });
  // The check hands back the very object it was given, not a copy.
  expect(assertValidStudyRoomBuilding(sound)).toBe(sound);
});

test('a further page adds floors below, and what it says of a room holds', () => {
  const held = { floor: 3, rooms: [vacant(301)] };
  const merged = mergeStudyRoomFloors(
    [held, { floor: 2, rooms: [vacant(201), vacant(202)] }],
    [
      { floor: 2, rooms: [vacant(203), resident(202)] },
      { floor: 1, rooms: [vacant(101)] },
    ],
  );
  expect(merged.map(({ floor }) => floor)).toEqual([3, 2, 1]);
  expect(merged[0]).toBe(held);
  // Room 202 is in both pages and the later one wins, so it turns occupied but keeps its place;
  // 203 is new and follows it.
  expect(merged[1]!.rooms.map(({ roomNo, occupied }) => [roomNo, occupied])).toEqual([
    [201, false],
    [202, true],
    [203, false],
  ]);
});

// Minutes are rounded before the unit is chosen, so 59.5 becomes 60 and reads as one hour. Full
// hours have no decimals, others one: 61 minutes are 1.016 hours and read "1.0".
test.each([
  [undefined, '0 分钟'],
  [0.4, '0 分钟'],
  [59, '59 分钟'],
  [59.5, '1 小时'],
  [61, '1.0 小时'],
  [90, '1.5 小时'],
  [120, '2 小时'],
])('%s minutes read "%s"', (minutes, text) => expect(formatMinutes(minutes, t)).toBe(text));

test('a range needs both of its days', () => {
  // The day isn't held against the length of its month, so 31 February is written out, whereas
  // month 13 makes the whole range null.
  expect(formatChallengeRange('2025-03-09', '2025-02-31', t)).toBe('3月9日—2月31日');
  expect(formatChallengeRange('2025-03-09', '2025-13-01', t)).toBeNull();
});

test.each<[Partial<StudyRoomRecord>, number]>([
  [{ todayMinutes: 75, challengeQualifiedDays: 2 }, 3],
  [{ todayMinutes: 20, challengeQualifiedDays: 2 }, 2],
  [{ todayMinutes: 75, challengeQualifiedDays: 7 }, 7],
  [{ todayMinutes: 75, challengeQualifiedDays: 0, challengeStatus: 'upcoming' }, 0],
])('of a week with %j, so many days are done: %i', (fields, done) => {
  // With 60 minutes required, 75 today add one to the 2 settled days. The sum is capped at the 7
  // days of the challenge, and before the start today adds nothing.
  expect(doneDaysOf(resident(301, fields) as StudyRoomResident, 60)).toBe(done);
});

// For 49.7 the bare difference to 50 is slightly under 0.3, hence the rounding to hundredths. At 5
// minutes for each endorphin that makes 1.5 minutes, rounded up to 2.
test.each([
  [35, { sufficient: false, shortfall: 15, minutes: 75 }],
  [49.7, { sufficient: false, shortfall: 0.3, minutes: 2 }],
  [50, { sufficient: true, shortfall: 0, minutes: 0 }],
])('with %d endorphin, a deposit of 50 asks for: %j', (endorphinBalance, asked) => {
  const held = building({ endorphinDepositAmount: 50, endorphinBalance });
  expect(depositOf(held)).toMatchObject(asked);
});
