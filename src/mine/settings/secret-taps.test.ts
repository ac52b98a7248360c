/*
 * Feeds tap times in milliseconds to a fresh counter per case and checks how often it reveals.
 */
import { countSecretTaps } from './secret-taps';

// In the last case the gap from 3 to 1503 is exactly 1500, no longer under the limit, so counting
// restarts at one and ends at four.
test.each([
  ['five quick taps', [0, 300, 600, 900, 1200], 1],
  ['five slow ones, each in time', [0, 1499, 2998, 4497, 5996], 1],
  ['four, a pause and four more', [0, 1, 2, 3, 1503, 1504, 1505, 1506], 0],
])('%s', (_, times, revealed) => {
  const reveal = jest.fn();
  const tap = countSecretTaps(reveal);
  for (const time of times) tap(time);
  expect(reveal).toHaveBeenCalledTimes(revealed);
});
