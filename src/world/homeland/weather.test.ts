import { stretch, WEATHER_MS } from './weather';

/** Where a cubic curve of CSS is at this time; the times of ours run evenly. */
const valueAt = ([, y1, , y2]: readonly number[], t: number) =>
  3 * (1 - t) ** 2 * t * y1! + 3 * (1 - t) * t ** 2 * y2! + t ** 3;

test.each([
  [0, 1],
  [0.12, 1],
  [0, 0.18],
  [0.86, 1],
])('a layer between %d and %d of the weather moves exactly with it', (from, to) => {
  const { delay, milliseconds, curve } = stretch(from, to);
  for (const part of [0, 0.25, 0.5, 0.9, 1]) {
    const passed = (delay + part * milliseconds) / WEATHER_MS;
    const weather = 1 - (1 - passed) ** 2;
    expect(valueAt(curve, part)).toBeCloseTo((weather - from) / (to - from), 6);
  }
});
