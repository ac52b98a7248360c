/*
 * Answers what the statistics page asks about a user's focus time, plans and companions, and gives
 * out one public total of minutes. A request for a period carries a first day and a mode, and the
 * mode picks from lastDay and firstBefore where the period ends and where the one before it
 * begins. The summary reads the sessions of the period once and groups them in several ways, while
 * the comment on a period runs as a job that a caller can wait for or ask about again. The heatmap
 * counts finished plans and sessions by day in the user's own time zone.
 */
import { z } from 'zod';
import type { ActivityHeatmapDay, FocusSummaryReply, LandingMetrics } from '@/core/api/statistics';
import { addDays, clocksOf, DAY, dayOf, now } from './clock';
import { agentRecord, type Soul } from './companions';
import { focusBetween, focusStatus, minutesBy, minutesOf } from './focus-time';
import { type Call, type Caller, get, nothing, post, postInSteps } from './http';
import { day, id } from './input';
import { asyncJob, endOfJob } from './jobs';
import { startComment } from './period-comments';
import { firstBefore, lastDay } from './periods';
import { countLogs, rulesOf } from './plan-rules';
import { SHOWN } from './records';
import { refuse } from './refusal';
import { all, one } from './store';

/**
 * The mode may arrive as text: "2" becomes 2, while 5 or "week" is turned down before any handler
 * runs. Both lastDay and firstBefore are indexed or called with it, so a new mode needs an entry
 * there too.
 */
const period = z.object({
  date: day,
  mode: z.coerce.number().pipe(z.literal([1, 2, 3, 4])),
});
const comment = period.extend({ soulId: id });

export const statistics: Call[] = [
  post('/zorbel/task/summary', period, summary),
  postInSteps('/zorbel/task/summaryChat', comment, async (who, input) => {
    // The wait goes through postInSteps, unlike the v2 call below, which answers with the job as
    // it stands. Whatever isn't succeeded when the wait ends, failed or still running, becomes a
    // 504.
    const { status, result } = asyncJob(await endOfJob(who, startComment(who, input).id, 18));
    return status === 'succeeded' ? result : refuse(504, '加载失败', 'Loading failed');
  }),
  post('/zorbel/task/v2/summaryChat', comment, (who, input) => asyncJob(startComment(who, input))),
  get('/zorbel/focus/status', nothing, focusStatus),
  post(
    '/zorbel/plan/activityHeatmap',
    z.object({ days: z.coerce.number().int().min(1).max(365).catch(365) }),
    activity,
  ),
  (app) => app.get('/landing/data/metrics.json', (c) => c.json(metrics())),
];

function summary(who: Caller, { date, mode }: z.output<typeof period>): FocusSummaryReply {
  // Takes a first day so that the same reading serves this period and, further down, the one
  // before it.
  const focusIn = (first: string) => focusBetween(who.id, who.zone, first, lastDay[mode](first));
  const focus = focusIn(date);
  const plans = plansBetween(who, date, lastDay[mode](date));
  // Keyed by soul so that the list of companions below can look up its minutes; a soul that has no
  // entry gets 0.
  const perSoul = new Map(
    minutesBy(focus, ({ task }) => task.soul_id).map((each) => [each.key, each]),
  );
  // Month numbers are cut out of the day, so "2026-03-09" gives 3. Sessions without a target are
  // summed under the empty text.
  return {
    reminderAll: plans.planned,
    reminderComplete: plans.done,
    totalTime: {
      time: minutesOf(focus),
      sameTermTime: minutesOf(focusIn(firstBefore(mode, date))),
    },
    taskHourTime: minutesBy(focus, ({ hour }) => hour)
      .map(({ key, minute }) => ({ hour: key, minute }))
      .sort((one, other) => one.hour - other.hour),
    taskDateTime: minutesBy(focus, ({ day }) => day).map(({ key, minute }) => ({
      date: key,
      minute,
    })),
    taskMonthTime: minutesBy(focus, ({ day }) => Number(day.slice(5, 7))).map(
      ({ key, minute }) => ({
        month: key,
        minute,
      }),
    ),
    targetTime: minutesBy(focus, ({ task }) => task.target ?? '').map(({ key, minute }) => ({
      target: key,
      minute,
    })),
    // The ones without a minute are told too: they miss the user.
    taskSoulTime: soulsSeen(who.id).map(({ seen_at, ...soul }) => ({
      soul: agentRecord(soul),
      minute: perSoul.get(soul.id)?.minute ?? 0,
      lastTaskDate: seen_at ? dayOf(seen_at, who.zone) : undefined,
    })),
  };
}

/**
 * The inner query finds the end of the latest shown session of each soul, and null when there is
 * none. Deleted souls are left out, so minutes spent with them have no entry in taskSoulTime.
 */
const soulsSeen = (userId: number) =>
  all<Soul & { seen_at: number | null }>(
    `select soul.*, (select ended_at from task where user_id = soul.user_id and soul_id = soul.id
         and ${SHOWN} order by ended_at desc limit 1) as seen_at
       from soul where user_id = ? and deleted_at is null order by id`,
    userId,
  );

/** Tasks and to-dos up to today; reminders have no check-in. */
function plansBetween(who: Caller, from: string, to: string) {
  const today = dayOf(now(), who.zone);
  // Days are compared as texts, which works because year, month and day stand in that order at
  // fixed width.
  const last = to < today ? to : today;
  return countLogs(
    rulesOf(who.id).filter(({ type }) => type !== 2),
    from,
    last,
  );
}

function activity(who: Caller, { days }: { days: number }): { days: ActivityHeatmapDay[] } {
  const today = dayOf(now(), who.zone);
  // Today is one of the days: with 7 the first lies 6 days back, with 1 it is today itself.
  const first = addDays(today, 1 - days);
  const counts = new Map<string, number>();
  const count = (date: string) => counts.set(date, (counts.get(date) ?? 0) + 1);
  // A plan that was done by focusing is told by its sessions.
  const done = all<{ date: string }>(
    `select plan_log.date from plan_log join plan_rule on plan_rule.id = rule_id
       where user_id = ? and result = 0 and plan_log.date >= ?
         and not exists (select 1 from task where plan_log_id = plan_log.id and result = 0)`,
    who.id,
    first,
  );
  for (const { date } of done) count(date);
  // Sessions hold a moment and not a day, so the query reaches one day further back than needed,
  // whatever the time zone. Days before the first one are counted too, but the answer below never
  // looks them up.
  const sessions = all<{ ended_at: number }>(
    'select ended_at from task where user_id = ? and result = 0 and ended_at > ?',
    who.id,
    now() - (days + 1) * DAY,
  );
  const clocks = clocksOf(who.zone);
  for (const { ended_at } of sessions) count(clocks(ended_at).day);

  return {
    days: Array.from({ length: days }, (_, index) => {
      const date = addDays(first, index);
      const found = counts.get(date) ?? 0;
      return { date, count: found, level: levelOf(found) };
    }),
  };
}

/**
 * The level is how many of the four bounds the count exceeds: 0 gives 0, 1 gives 1, 2 and 3 give
 * 2, 4 to 6 give 3, and from 7 on it is 4.
 */
const levelOf = (count: number) => [0, 1, 3, 6].filter((most) => count > most).length;

function metrics(): LandingMetrics {
  // A sum always comes back as one row, even from an empty table, but its value is null then,
  // hence the 0 below.
  const { minutes } = one<{ minutes: number | null }>(
    'select sum(seconds / 60) as minutes from task where result = 0',
  )!;
  return { totalFocusMinutes: minutes ?? 0, fractionDigits: 0 };
}
