/*
 * Pins the day arithmetic that the month calendar rests on: the span of its grid, steps between
 * months of unequal length, and a week in which the clocks change.
 */
import { addDays, addMonths, buildMonthCalendarDays, sameDayIn, weekOf } from './calendar';

test.each([
  ['2024-05-01', '2024-04-29', '2024-06-09'],
  ['2024-06-01', '2024-05-27', '2024-07-07'],
  ['2024-07-01', '2024-07-01', '2024-08-11'],
  ['2024-09-01', '2024-08-26', '2024-10-06'],
])('the calendar of %s runs from %s to %s', (month, first, last) => {
  const days = buildMonthCalendarDays(month);
  // A set drops doubles, so a size of 42 shows that no day comes twice.
  expect([days[0], days.at(-1), new Set(days).size]).toEqual([first, last, 42]);
});

test.each([
  ['2026-01-31', 1, '2026-02-28'],
  ['2024-01-31', 1, '2024-02-29'],
  ['2026-03-31', 1, '2026-04-30'],
  ['2026-01-15', -1, '2025-12-15'],
])('%s moved by %i months is %s', (day, months, moved) => {
  // addMonths gives the first of the month and sameDayIn puts the day back: "2026-02-31" sorts
  // after "2026-02-28", so the last day wins.
  expect(sameDayIn(addMonths(day, months), day)).toBe(moved);
});

// The 29th is the Sunday on which European clocks go forward, so the short day is met where the
// tests run in such a time zone.
test('a week that loses an hour to summer time has seven days', () => {
  const days = buildMonthCalendarDays('2026-03-01');
  expect(weekOf(days, '2026-03-29')).toEqual([
    ...['2026-03-23', '2026-03-24', '2026-03-25', '2026-03-26'],
    ...['2026-03-27', '2026-03-28', '2026-03-29'],
  ]);
  expect(addDays('2026-03-28', 2)).toBe('2026-03-30');
});
