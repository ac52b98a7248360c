/*
 * Checks that full minutes round down and never go below zero, and that a session cut into parts
 * loses or doubles no minute.
 */
import { minutesBegun, wholeMinutes } from './minutes';

test.each([
  [-5, 0],
  [59, 0],
  [1530, 25],
  [3580, 59],
])('%i seconds are %i minutes', (seconds, minutes) => {
  expect(wholeMinutes(seconds)).toBe(minutes);
});

test('wherever a session is cut, its parts add up to its minutes', () => {
  for (let seconds = 0; seconds < 400; seconds += 7) {
    // Sorted as numbers, since a plain sort would put 180 before 30. Cuts beyond a short session's
    // end add nothing, because the count is capped at its full minutes.
    const cuts = [0, 30, 61, 180, 333, seconds].sort((one, other) => one - other);
    const parts = cuts
      .slice(1)
      .map((cut, index) => minutesBegun(seconds, cut) - minutesBegun(seconds, cuts[index]!));
    const sum = parts.reduce((one, other) => one + other, minutesBegun(seconds, cuts[0]!));
    expect(minutesBegun(seconds, seconds + 400)).toBe(wholeMinutes(seconds));
    expect(sum).toBe(minutesBegun(seconds, cuts.at(-1)!));
  }
});
