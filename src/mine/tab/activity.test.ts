/*
 * Checks how days are graded, how the empty year is dated and how days are put in order.
 */
import { buildEmptyActivityHeatmapDays, resolveActivityLevel, shadedDays } from './activity';

// A count's shade is how many of 0, 1, 3 and 6 it exceeds: 3 exceeds two of them, 7 all four. A
// level above zero wins over the count and is rounded down, then held between 1 and 4; zero or
// less leaves it to the count.
test.each([
  [{ count: 0 }, 0],
  [{ count: 1 }, 1],
  [{ count: 3 }, 2],
  [{ count: 6 }, 3],
  [{ count: 7 }, 4],
  [{ level: 2.7 }, 2],
  [{ level: 9 }, 4],
  [{ level: 0.5 }, 1],
  [{ level: 0, count: 5 }, 3],
  [{ level: -1, count: 1 }, 1],
])('%j has shade %i', (day, shade) => {
  expect(resolveActivityLevel(day)).toBe(shade);
});

// The year holds 365 days, today included. 29 February 2024 is one of them, so it begins on 3
// March 2023 rather than on the 2nd.
test('an empty year ends today, also after a leap day', () => {
  const days = buildEmptyActivityHeatmapDays(new Date(2024, 2, 1, 23));
  expect([days.length, days[0]?.date, days.at(-1)?.date]).toEqual([
    365,
    '2023-03-03',
    '2024-03-01',
  ]);
});

// The blank after the second date must be trimmed, and a day without count or level gets 0.
test('days may come in any order', () => {
  const days = [{ date: '2026-03-02', count: 1 }, { date: '2026-03-01 ' }];
  expect(shadedDays(days)).toEqual([
    { date: '2026-03-01', level: 0 },
    { date: '2026-03-02', level: 1 },
  ]);
});
