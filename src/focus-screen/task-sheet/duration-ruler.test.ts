import { getFocusDurationOptions } from '@/focus-engine';
import { createTicks, nearestOption, optionAt, pitchOf } from './duration-ruler';

test.each([
  [25, false, 25],
  [17, false, 15],
  [7, false, 5],
  [8, false, 10],
  [200, false, 120],
  [1, false, 5],
  [3, true, 1],
])('%i minutes, debug mode %s, stand on %i', (minutes, debug, expected) => {
  const options = getFocusDurationOptions(debug);
  expect(options[nearestOption(options, minutes)]).toBe(expected);
});

test.each([
  [-30, 0],
  [24, 0],
  [26, 1],
  [5000, 23],
])('scrolled to %i, option %i is in the middle', (offset, expected) => {
  expect(optionAt(offset, pitchOf(375), 24)).toBe(expected);
});

test('a fast finger ticks at most every 55 ms, and not for the option it began on', () => {
  let time = 0;
  const ticked: number[] = [];
  const pass = createTicks(
    4,
    () => ticked.push(time),
    () => time,
  );
  for (const option of [4, 5, 6, 7, 7, 7, 7, 8]) {
    pass(option);
    time += 20;
  }
  expect(ticked).toEqual([20, 80, 140]);
});
