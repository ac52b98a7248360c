/*
 * Plays a week of focus sessions for one new person in each of four time zones and checks that the
 * places which report time agree on the minutes. The loop moves the clock, creates and ends tasks
 * through the API, and keeps its own sum in `told`. The task list, the landing metrics, the
 * summaries and the study-room count are then measured against that sum, which comes to 1231
 * minutes for a week. The last check compares counts of sessions instead of minutes.
 */
import type { ActivityHeatmapDay, FocusSummaryReply, FocusTask } from '@/core/api/statistics';
import type { FocusTaskUpdateResult } from '@/core/api/tasks';
import type { Page } from '@/core/api/wire';
import { addDays, setClock, timeAt } from './clock';
import { update } from './store';
import { minutesOnDay } from './study-seats';
import { call, person } from './testing/person';

// `Date.now` stands still here, before the first of the tested weeks; the test itself moves time
// through `setClock`.
jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-01T02:00:00Z'));
const sum = (parts: { minute: number }[]) => parts.reduce((all, { minute }) => all + minute, 0);

/**
 * This total covers everybody, so a case can only compare its growth, taken before the first
 * session and after the last.
 */
const allPeople = async () => {
  const metrics: unknown = await call('/landing/data/metrics.json', { method: 'GET' });
  return (metrics as { totalFocusMinutes: number }).totalFocusMinutes;
};

// 59:40 is 59 minutes, and the nights run over midnight, a change of the clocks and 04:00.
const sessions = [
  ['09:10:20', 3580],
  ['22:59:31', 1500],
  ['23:40:07', 9000],
  ['03:44:59', 1859],
] as const;

test.each([
  ['Asia/Shanghai', '2026-03-09', 'an ordinary week'],
  ['Europe/Berlin', '2026-03-23', 'a Sunday of 23 hours'],
  ['Asia/Kathmandu', '2026-05-04', 'an hour that begins at a quarter'],
  ['America/New_York', '2026-10-26', 'a Sunday of 25 hours'],
])('every place tells the same minutes: %s, %s, %s', async (zone, monday) => {
  setClock(timeAt(monday, '00:00:00', zone));
  const who = await person();
  update('user', who.id, { timezone: zone });
  const { data: souls } = await who.asks<Page<{ id: number }>>('/zorbel/soul/list');
  const before = await allPeople();

  let told = 0;
  for (let day = 0; day < 7; day += 1) {
    // Two or three of the four sessions are kept, in a pattern that repeats every three days: day
    // 0 has 22:59 and 23:40, day 1 leaves out only 23:40. Sorting puts 03:44 before 09:10, so the
    // clock doesn't run backwards within a day.
    const today = sessions.filter((_, i) => (i + day) % 3 > 0).sort();
    for (const [time, seconds] of today) {
      const start = timeAt(addDays(monday, day), time, zone);
      setClock(start);
      const plan = {
        soulId: souls[0]!.id,
        target: `Book ${day % 2}`,
        duration: 180,
        timerMode: '2',
      };
      const { id } = await who.asks<{ id: number }>('/zorbel/task/create', plan);
      setClock(start + seconds * 1000);
      const end = { id, result: 0, actualDurationSecond: seconds };
      await who.asks<FocusTaskUpdateResult>('/zorbel/task/update', end);
      // Each session is rounded down by itself. Rounding only the week's 74256 seconds would give
      // 1237 instead of 1231.
      told += Math.floor(seconds / 60);
    }
  }

  const records = await who.asks<Page<FocusTask>>('/zorbel/task/list', { pageSize: 100 });
  expect(records.data.reduce((all, each) => all + each.actualDurationMinute, 0)).toBe(told);
  expect((await allPeople()) - before).toBe(told);

  const summary = (date: string, mode: number) =>
    who.asks<FocusSummaryReply>('/zorbel/task/summary', { date, mode });
  // Eight days, because Sunday's session from 23:40 lasts 150 minutes and ends on the next Monday.
  const days = Array.from({ length: 8 }, (_, day) => addDays(monday, day));
  const perDay = await Promise.all(days.map((day) => summary(day, 1)));
  expect(perDay.reduce((all, { totalTime }) => all + totalTime.time, 0)).toBe(told);
  const studied = days.map((day) => minutesOnDay(who.id, zone, day));
  const nightBefore = minutesOnDay(who.id, zone, addDays(monday, -1));
  expect(studied.reduce((all, minutes) => all + minutes, nightBefore)).toBe(told);

  // Within a period, each way of splitting the time must add up to the same total, whether it
  // covers a day, the week or the year.
  for (const period of [...perDay, await summary(monday, 2), await summary('2026-01-01', 4)]) {
    const { totalTime, taskSoulTime, targetTime, ...parts } = period;
    for (const part of [taskSoulTime, targetTime, parts.taskHourTime, parts.taskDateTime]) {
      expect(sum(part)).toBe(totalTime.time);
    }
    expect(sum(parts.taskMonthTime)).toBe(totalTime.time);
  }

  const { days: map } = await who.asks<{ days: ActivityHeatmapDay[] }>(
    '/zorbel/plan/activityHeatmap',
  );
  expect(map.reduce((all, { count }) => all + count, 0)).toBe(records.total);
});
