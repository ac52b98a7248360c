/*
 * Checks how days become weeks, how weeks are gathered under month names, and what is left of a
 * name after scrolling. The month cases run through `heatmapWeeks` first; the last test hands
 * `monthsInView` bare lengths.
 */
import { heatmapMonths, heatmapWeeks, monthsInView } from './heatmap-weeks';

/**
 * A bare date is read as UTC and written as UTC, so steps of 24 hours skip no day when clocks
 * change.
 */
const daysFrom = (first: string, count: number) =>
  Array.from({ length: count }, (_, day) => ({
    date: new Date(Date.parse(first) + day * 86_400_000).toISOString().slice(0, 10),
    level: 0,
  }));
const monthsOf = (first: string, count: number) =>
  heatmapMonths(heatmapWeeks(daysFrom(first, count))).map(({ month, weeks }) => [month, weeks]);

test('a year stands in weeks from Monday to Sunday', () => {
  const weeks = heatmapWeeks(daysFrom('2024-05-01', 365)); // a Wednesday
  // Two blanks and 365 days fill 367 places: 52 whole weeks and the 3 days checked below.
  expect(weeks).toHaveLength(53);
  expect(weeks[0]?.map((day) => day?.date)).toEqual([
    ...[undefined, undefined],
    ...['2024-05-01', '2024-05-02', '2024-05-03', '2024-05-04', '2024-05-05'],
  ]);
  expect(weeks[52]?.filter(Boolean)).toHaveLength(3);
  expect(heatmapWeeks([])).toEqual([]);
});

// The pairs are a month and its weeks. The week from 27 May 2024 also holds 1 June but counts for
// May, hence five and one.
test.each([
  [
    'a first month with room keeps its name',
    '2024-05-01',
    40,
    [
      [5, 5],
      [6, 1],
    ],
  ], // prettier-ignore
  [
    'one that is nearly over loses it',
    '2024-05-22',
    30,
    [
      [null, 2],
      [6, 3],
    ],
  ],
  ['a month alone keeps it', '2024-05-22', 3, [[5, 1]]],
  [
    'a new year is a new month',
    '2024-12-02',
    40,
    [
      [12, 5],
      [1, 1],
    ],
  ],
] as const)('%s', (_, first, count, months) => {
  expect(monthsOf(first, count)).toEqual(months);
});

test('a month that has begun left of the view keeps its name there while it has room', () => {
  const months = [
    { month: 5, weeks: 4 },
    { month: 6, weeks: 5 },
  ];
  const seen = (passed: number) =>
    monthsInView(months, passed).map(({ month, hidden }) => [month, hidden]);
  // With 2 of May's 4 weeks passed, its name moves along by 2; with 3 passed, the one week left is
  // too narrow for it. At 6, two of June's weeks are hidden.
  expect([0, 2, 3, 4, 6].map(seen)).toEqual([
    [
      [5, 0],
      [6, 0],
    ], // prettier-ignore
    [
      [5, 2],
      [6, 0],
    ],
    [
      [null, 0],
      [6, 0],
    ],
    [
      [5, 0],
      [6, 0],
    ],
    [
      [5, 0],
      [6, 2],
    ],
  ]);
});
