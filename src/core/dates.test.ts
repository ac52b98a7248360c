import { formatDate, normalizeDateString, parseDate } from './dates';

// 31 February rolls over to 2 March, as `Date` does it. With a "T" nothing is split off, so the
// day part becomes NaN and the date null.
test.each([
  [' 2024/03/05 12:30:00 ', '2024-03-05', new Date(2024, 2, 5)],
  ['2024/3/5 08:00', '2024-3-5', new Date(2024, 2, 5)],
  ['2024-02-31', '2024-02-31', new Date(2024, 2, 2)],
  ['2024-03-05T10:00:00', '2024-03-05T10:00:00', null],
  ['0000-01-01', '0000-01-01', null],
  ['2024-03', '2024-03', null],
  ['  ', null, null],
  [null, null, null],
])('%j is the day %j', (text, day, date) => {
  expect(normalizeDateString(text)).toBe(day);
  expect(parseDate(text)).toEqual(date);
});

// West or east of Greenwich, one of these two times falls on another UTC day.
test('a day ends at midnight here, not in Greenwich', () => {
  expect(formatDate(new Date(2025, 0, 9, 23, 30))).toBe('2025-01-09');
  expect(formatDate(new Date(2025, 0, 9, 0, 30))).toBe('2025-01-09');
});
