/*
 * Checks the two translations between stored patterns and the dialog's names, which are no exact
 * mirror of each other: days in an unusual order are read as custom, a two-weekly "1,3" loses its
 * days, and the unknown pattern 9 is read as no repetition.
 */
import { patternOf, repetitionOf } from './repeat';

const FRIDAY = '2025-03-07';

test.each([
  [0, undefined, '不重复', []],
  [1, '1,2,3,4,5,6,7', '每天', []],
  [1, '1,2,3,4,5', '工作日', []],
  [1, '5,4,3,2,1', '自定义', [5, 4, 3, 2, 1]],
  [1, '6,7', '周末', []],
  [1, '3,1', '自定义', [3, 1]],
  [1, '3', '每周', []],
  [1, undefined, '每周', []],
  [2, '1,3', '每两周', []],
  [3, undefined, '每月', []],
  [4, undefined, '每年', []],
  [9, undefined, '不重复', []],
] as const)(
  'pattern %i on "%s" is called %s',
  (repeatingPattern, dayOfWeek, repeat, customDays) => {
    const plan = { repeatingPattern: repeatingPattern as 0, dayOfWeek };
    expect(repetitionOf(plan)).toEqual({ repeat, customDays });
  },
);

test.each([
  ['不重复', [], 0, undefined],
  ['每天', [], 1, '1,2,3,4,5,6,7'],
  ['工作日', [], 1, '1,2,3,4,5'],
  ['周末', [], 1, '6,7'],
  ['每周', [], 1, '5'],
  ['每两周', [], 2, '5'],
  ['每月', [], 3, undefined],
  ['每年', [], 4, undefined],
  ['自定义', [5, 1], 1, '5,1'],
  ['自定义', [], 1, undefined],
] as const)('%s %j from a Friday on is pattern %i on "%s"', (repeat, days, pattern, dayOfWeek) => {
  // Copied because `as const` makes the arrays readonly, while customDays is a mutable number[].
  expect(patternOf({ repeat, customDays: [...days] }, FRIDAY)).toEqual({
    repeatingPattern: pattern,
    dayOfWeek,
  });
});
