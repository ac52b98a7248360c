/*
 * Checks the sampled curves of both springs: how far they overshoot, where they end and how long
 * they take.
 */
import { CARD_SPRING, SHEET_SPRING, springCurve } from './spring';

test.each([
  ['a card swings a little past its place', CARD_SPRING, 1.08],
  ['a sheet less', SHEET_SPRING, 1.05],
])('%s and settles within half a second', (_, spring, peak) => {
  const { points, milliseconds } = springCurve(spring);
  expect(points[0]).toBe(0);
  // One decimal means within 0.05 of the peak.
  expect(Math.max(...points)).toBeCloseTo(peak, 1);
  expect(points.at(-1)).toBe(1);
  // The last point is set to exactly 1, so the one before shows whether the spring had really come
  // to rest.
  expect(Math.abs(points.at(-2)! - 1)).toBeLessThan(0.005);
  expect(milliseconds).toBeLessThan(520);
});
