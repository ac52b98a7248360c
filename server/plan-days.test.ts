// biome-ignore lint/style/noRestrictedImports: both must find the same days
import { isPlanOnDate } from '@/plans/repetition';
import { addDays } from './clock';
import { daysOfRule } from './plan-days';

const days = (first: string, count: number) =>
  Array.from({ length: count }, (_, i) => addDays(first, i));

test.each([
  ['once', 0, null],
  ['every day', 1, null],
  ['on some days', 1, '3,1,x,0,9'],
  ['every other week', 2, ''],
  ['on some days of every other week', 2, '1,5'],
  ['monthly', 3, '1'],
  ['yearly', 4, null],
] as const)('a rule falls on the days that the app shows it on: %s', (_, pattern, dayOfWeek) => {
  // The 31st and 29 February are missing from many months or years, where two ways of counting
  // could easily differ.
  for (const date of ['2024-01-31', '2024-02-29', '2024-05-03', '2024-12-30']) {
    const rule = { date, repeating_pattern: pattern, day_of_week: dayOfWeek };
    const shown = { date, repeatingPattern: pattern, dayOfWeek: dayOfWeek ?? undefined };
    // The long range begins before each of the rules, the short one after the January, February
    // and May dates, and the last includes 29 February 2028.
    for (const [from, count] of [
      ['2023-12-25', 500],
      ['2024-05-04', 7],
      ['2028-01-01', 70],
    ] as const) {
      // Both ends belong to the range, hence `count - 1`.
      expect(daysOfRule(rule, from, addDays(from, count - 1))).toEqual(
        days(from, count).filter((day) => isPlanOnDate(shown, day)),
      );
    }
  }
});
