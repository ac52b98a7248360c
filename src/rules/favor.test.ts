/*
 * Checks both sides of the 5, 30, 60 and 90 minute steps, and that a failure never takes favor
 * below zero.
 */
import { calcLocalFocusFavorChange } from './favor';

test.each([
  [299, 0],
  [300, 1],
  [1799, 1],
  [1800, 2],
  [3600, 3],
  [5399, 3],
  [5400, 5],
])('%i seconds of focus earn %i favor', (seconds, favor) => {
  expect(calcLocalFocusFavorChange(true, 0, seconds)).toBe(favor);
});

test('a failure costs favor only where there is some', () => {
  expect([0, 7].map((favor) => calcLocalFocusFavorChange(false, favor, 60))).toEqual([0, -1]);
});
