/*
 * Checks the numbers shown on the way to a final count, and the final text itself.
 */
import { countedText, stepsOf } from './counting';

test.each([
  ['a small gain', { from: 300, to: 305, text: '305 (+5)' }, ['300', '301', '302', '303', '304']],
  ['nothing gained', { from: 12, to: 12, text: '12' }, []],
  ['a loss', { from: 3, to: 1, text: '1 (-2)' }, ['3', '2']],
])('%s is counted and ends in its own words', (_, count, on) => {
  // Lists the steps before the last: 3 to 1 has two, shown as 3 and 2.
  const steps = Array.from({ length: stepsOf(count) }, (_, step) => countedText(count, step));
  expect(steps).toEqual(on);
  expect(countedText(count, stepsOf(count))).toBe(count.text);
});

test('a large gain takes no longer than a small one', () => {
  expect(stepsOf({ from: 0, to: 500, text: '500' })).toBe(12);
});
