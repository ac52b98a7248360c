/*
 * Checks that scroll offsets are clamped to existing entries, and that ticks are spaced out, with
 * a clock moved by hand.
 */
import { createTicks, entryAt } from './snapping';

test.each([
  [-30, 0],
  [24, 0],
  [26, 1],
  [5000, 23],
])('scrolled to %i, entry %i is in the middle', (offset, expected) => {
  expect(entryAt(offset, 50, 24)).toBe(expected);
});

test('a fast finger ticks at most every 55 ms, and not for the entry it began on', () => {
  let time = 0;
  const ticked: number[] = [];
  const pass = createTicks(
    4,
    () => ticked.push(time),
    () => time,
  );
  // Entry 5 ticks at 20; 6 at 40 and 7 at 60 come too soon; 7 at 80 is 60 ms later and ticks, then
  // its repeats are silent until 8 at 140.
  for (const entry of [4, 5, 6, 7, 7, 7, 7, 8]) {
    pass(entry);
    time += 20;
  }
  expect(ticked).toEqual([20, 80, 140]);
});
