/*
 * Checks that minutes stand on the nearest option: 7 is two away from 5 and three from 10, so 5.
 */
import { getFocusDurationOptions } from '@/focus-engine';
import { nearestOption } from './duration-ruler';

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
