/*
 * Asks for a whole range at once and for its days one by one, and expects the same answer, so a
 * range's borders can't shift a repetition.
 */
import { repeatedDays } from './repetition';

const DAY_MS = 86_400_000;
/**
 * Steps in UTC, where each day has the same length.
 */
const days = (first: string, count: number) =>
  Array.from({ length: count }, (_, i) =>
    new Date(Date.parse(`${first}T00:00Z`) + i * DAY_MS).toISOString().slice(0, 10),
  );

test.each([
  ['once', 0, null],
  ['every day', 1, null],
  ['on some days', 1, '3,1,x,0,9'],
  ['every other week', 2, ''],
  ['on some days of every other week', 2, '1,5'],
  ['monthly', 3, '1'],
  ['yearly', 4, null],
])('a range has the days that are found one by one: %s', (_, repeatingPattern, dayOfWeek) => {
  // The 31st is missing in short months and 29 February in most years; the range from 2028 on
  // reaches the next one.
  for (const date of ['2024-01-31', '2024-02-29', '2024-05-03', '2024-12-30']) {
    const repeated = { date, repeatingPattern, dayOfWeek };
    for (const [from, count] of [
      ['2023-12-25', 500],
      ['2024-05-04', 7],
      ['2028-01-01', 70],
    ] as const) {
      const range = days(from, count);
      expect(repeatedDays(repeated, from, range.at(-1)!)).toEqual(
        range.filter((day) => repeatedDays(repeated, day, day).length > 0),
      );
    }
  }
});
