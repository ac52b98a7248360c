/*
 * Checks gardenMoodOf with rows for each mood.
 */
import { gardenMoodOf } from './garden-mood';

// Values between two steps keep the lower one, as 6 days do with the step at 4. In the last row a
// missing focusedToday outweighs both numbers.
test.each([
  [true, 30, 0, 'fireworks'],
  [true, 14, 0, 'confettiHappy'],
  [true, 7, 0, 'excited'],
  [true, 6, 0, 'shyHappy'],
  [true, 2, 0, 'sunnyHappy'],
  [true, 1, 0, 'softSmile'],
  [false, 9, 0, 'neutral'],
  [false, 0, undefined, 'neutral'],
  [false, 0, 1, 'tired'],
  [false, 0, 2, 'gloomy'],
  [false, 0, 3, 'rainySad'],
  [false, 0, 5, 'frozen'],
  [undefined, 30, 5, 'neutral'],
])('today %s, %d days in a row, %s since the last: %s', (focusedToday, streakDays, since, mood) => {
  expect(gardenMoodOf({ focusedToday, streakDays, daysSinceLastFocus: since })).toBe(mood);
});
