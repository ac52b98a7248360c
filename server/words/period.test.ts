/*
 * Checks periodOf on a sample week: how it names and compares the week, places its hours and picks
 * its main task.
 */
import { type Period, periodOf } from './period';

const week: Period = {
  mode: 2,
  current: true,
  minutes: 120,
  minutesBefore: 60,
  days: 2,
  hours: [{ key: 9, minute: 120 }],
  tasks: [
    { key: 'Piano', minute: 50 },
    { key: 'Running', minute: 40 },
    { key: 'Reading', minute: 30 },
  ],
};

test('a week is this one while it lasts, and is compared with the last one', () => {
  // 120 minutes against 60 is a ratio of 2, within the 1.9 to 2.2 that counts as twice; all 120
  // lie at hour 9.
  expect(periodOf(week, false)).toMatchObject({
    period: 'this week',
    than: 'about twice as long as last week',
    when: 'all of it in the morning',
  });
  expect(periodOf({ ...week, current: false }, true)).toMatchObject({
    period: '这一周',
    than: '差不多是前一周的两倍',
  });
});

test('only a task that took half of the time is said to have had the most of it', () => {
  // Piano's 50 minutes doubled make 100: too few for 120, but enough for the 100 of the next case,
  // as exactly half counts.
  expect(periodOf(week, false).mostly).toBeUndefined();
  expect(periodOf({ ...week, minutes: 100 }, false).mostly).toBe('Piano');
});
