/*
 * Walks one clock through the rules for speaking; the module's memory carries over from step to
 * step.
 */
import { maySpeak } from './heard-verdicts';

test('every end is spoken of once, and no voice falls into another', () => {
  let now = 100_000;
  const after = (ms: number, id: unknown, success = true) => {
    now += ms;
    return maySpeak(id, success, now);
  };
  expect(after(0, 7)).toBe(true);
  expect(after(3000, 8)).toBe(false);
  expect(after(1000, 8)).toBe(true);
  expect(after(60_000, '7')).toBe(false);
  expect(after(0, 7, false)).toBe(true);

  // These 118, with 8 and the failed 7, make 120 newer ends.
  for (let id = 100; id < 218; id++) after(4000, id);
  expect(after(4000, 7)).toBe(true); // forgotten after 120 others
});
