/*
 * Checks `isPlanOnDate` against a table of repetition rules. Each row holds a name, a plan, the
 * days on which it must fall and days on which it must not.
 */
import { type DatedPlan, isPlanOnDate } from './plans-of-day';

const on = (plan: DatedPlan, ...days: string[]) => days.filter((day) => isPlanOnDate(plan, day));

// The fortnightly rows count from the start: from 2024-05-01, days 0 to 6 end on 05-07, days 7 to
// 13 are left out, and 05-15 is day 14. In the weekday list '1,x,0,3' only 1 and 3, Monday and
// Wednesday, have an effect.
test.each<[string, DatedPlan, string[], string[]]>([
  [
    'what is planned for one day falls on that day, whatever its rule says',
    { id: 40, createTime: '2024/05/06 09:00:00', date: '2024-05-01', repeatingPattern: 1 },
    ['2024-05-06'],
    ['2024-05-01', '2024-05-07'],
  ],
  ['once', { date: '2024-05-01' }, ['2024-05-01'], ['2024-05-02', '']],
  [
    'on the days of a list',
    { date: '2024-05-02', startDateList: ['2024-05-01', '2024-05-03'] },
    ['2024-05-01', '2024-05-03'],
    ['2024-05-02'],
  ],
  [
    'weekly without weekdays: daily from the start on',
    { date: '2024-05-01', repeatingPattern: 1 },
    ['2024-05-01', '2024-05-02', '2025-01-01'],
    ['2024-04-30'],
  ],
  [
    'weekly on the weekdays that can be read',
    { date: '2024-05-01', repeatingPattern: 1, dayOfWeek: '1,x,0,3' },
    ['2024-05-01', '2024-05-06', '2024-05-08'],
    ['2024-05-03', '2024-05-05'],
  ],
  [
    'fortnightly, in blocks of seven days from the start',
    { date: '2024-05-01', repeatingPattern: 2 },
    ['2024-05-01', '2024-05-07', '2024-05-15'],
    ['2024-05-08', '2024-05-14'],
  ],
  [
    'fortnightly on Mondays after a Friday',
    { date: '2024-05-03', repeatingPattern: 2, dayOfWeek: '1' },
    ['2024-05-06', '2024-05-20'],
    ['2024-05-13'],
  ],
  [
    'monthly on the 31st skips shorter months',
    { date: '2024-01-31', repeatingPattern: 3 },
    ['2024-01-31', '2024-03-31'],
    ['2024-02-29', '2024-04-30'],
  ],
  [
    'yearly on a leap day',
    { date: '2024-02-29', repeatingPattern: 4 },
    ['2028-02-29'],
    ['2025-02-28', '2025-03-01', '2024-03-29'],
  ],
])('%s', (_, plan, falls, doesNot) => {
  // Both lists go through one filter that keeps their order, so this fails for a missing day as
  // well as for one too many.
  expect(on(plan, ...falls, ...doesNot)).toEqual(falls);
});
