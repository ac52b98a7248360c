/*
 * Answers with one plan, its history and its figures for up to a year back. `detail` finds the
 * rule and the day to show, and `logsOf` supplies the days, creating those that are missing, so
 * even this reading request can write. Steps that were recorded and days that were missed become
 * one list of records, newest first. The heatmap and the figures come from the same days, so
 * `dayState` decides what is missed for both.
 */
import { z } from 'zod';
import type { PlanDetailResult, PlanRecord } from '@/core/api/plans';
import { addDays, dayOf, localTime, now } from './clock';
import { type Caller, post } from './http';
import { day, optionalId } from './input';
import { daysOfRule } from './plan-days';
import { isDone, type Log, logsOf, type Rule, ruleOf, wireProgress } from './plan-rules';
import { logOf, planLog } from './plans';
import { refuse } from './refusal';
import { all, one } from './store';

/**
 * A missing or unusable number of days, such as 0 or 400, becomes 365 instead of an error.
 */
const request = z.object({
  id: optionalId,
  ruleId: optionalId,
  date: day.optional(),
  days: z.coerce.number().int().min(1).max(365).catch(365),
});

export const planDetail = [post('/zorbel/plan/detail', request, detail)];

interface Step {
  id: number;
  plan_log_id: number;
  source: string;
  delta: number;
  value_after: number;
  answer: string | null;
  created_at: number;
}

const SHOWN_RECORDS = 100;

/** One plan with the year behind it, up to today. */
function detail(who: Caller, input: z.output<typeof request>): PlanDetailResult {
  const today = dayOf(now(), who.zone);
  // Today counts as one of the days: 7 days up to 2026-03-15 begin on 2026-03-09.
  const from = addDays(today, 1 - input.days);
  // Changing a rule can delete the day the app still has the id of. When a rule id came along, the
  // search goes on from the rule instead of failing.
  const isMoved = input.ruleId && !one('select 1 from plan_log where id = ?', input.id);
  const own = input.id && !isMoved ? logOf(who.id, input.id) : null;
  const rule = own?.rule ?? ruleOf(who.id, input.ruleId ?? 0);
  const logs = logsOf([rule], from, today);
  // The day asked for by id comes first, then the one with the given date, then the next planned
  // one, and finally the latest in the range.
  const log =
    own?.log ?? logs.find(({ date }) => date === input.date) ?? nextOf(rule, today) ?? logs.at(-1);
  if (!log) refuse(404, '计划不存在', 'This plan does not exist');

  const states = new Map(logs.map((each) => [each.date, dayState(each, today)]));
  // The rate below divides by at least 1, so a plan without days gives 0. With 3 of 7 days done it
  // is 43.
  const completedCount = logs.filter(({ result }) => result === 0).length;
  const total = logs.reduce((sum, { current_value }) => sum + current_value, 0);
  const steps = stepsOf(rule, from);
  // What `total` means depends on the type: minutes for focus, where the count is the number of
  // steps, and the amount itself for the others.
  const isFocus = rule.type === 0;
  return {
    plan: planLog(who, rule, log),
    records: [
      ...steps.map((step) => stepRecord(who, step, logs)),
      ...missRecords(rule, logs, today),
    ]
      .filter((record) => record !== undefined)
      .sort((one, other) => other.createTime.localeCompare(one.createTime))
      .slice(0, SHOWN_RECORDS),
    heatmap: Array.from({ length: input.days }, (_, index) => {
      // The app gets an entry for each day, also for those on which nothing was planned.
      const date = addDays(from, index);
      return { date, state: states.get(date) ?? 'empty' };
    }),
    stats: {
      completedCount,
      totalMinutes: isFocus ? total : 0,
      totalCount: isFocus ? steps.length : total,
      completionRate: Math.round((completedCount / Math.max(1, logs.length)) * 100),
      totalDays: logs.length,
    },
  };
}

/** A plan that was moved to another day is found there. */
function nextOf(rule: Rule, today: string) {
  // The search begins today, but reaches 366 days past the rule's own date if that is still to
  // come, so a plan that starts in two years is found.
  const last = addDays(rule.date > today ? rule.date : today, 366);
  const [day] = daysOfRule(rule, today, last);
  return day ? logsOf([rule], day, day)[0] : undefined;
}

function dayState(log: Log, today: string): PlanDetailResult['heatmap'][number]['state'] {
  const target = log.target_value ?? 0;
  // With a target of 30, a value of 30 is `done` and 45 is `over`. Without a target there is
  // nothing to exceed.
  if (log.result === 0) return target > 0 && log.current_value > target ? 'over' : 'done';
  // Today can still be done, so only earlier days are missed. A plan that doesn't track progress
  // can't be missed.
  return log.date < today && log.progress_mode !== 'none' ? 'miss' : 'empty';
}

const stepsOf = (rule: Rule, from: string) =>
  all<Step>(
    `select plan_step.* from plan_step join plan_log on plan_log.id = plan_log_id
       where rule_id = ? and date >= ? order by plan_step.id desc`,
    rule.id,
    from,
  );

function stepRecord(who: Caller, step: Step, logs: Log[]): PlanRecord | undefined {
  // The steps are read without a last day, while `logs` end today. One that belongs to a later day
  // finds no log and is filtered out by `detail`.
  const log = logs.find(({ id }) => id === step.plan_log_id);
  if (!log) return;
  // Judged by the value right after this step: with a target of 30, a step that reached 20 stays
  // open even if the day was completed later.
  const done = isDone(log, step.value_after);
  const time = localTime(step.created_at, who.zone);
  const stood = {
    ...wireProgress(log),
    result: done ? 0 : 2,
    currentValue: step.value_after,
    completedAt: done ? time : null,
  } as const;
  return {
    ...stood,
    id: step.id,
    planLogId: log.id,
    date: log.date,
    deltaValue: step.delta,
    valueBefore: step.value_after - step.delta,
    valueAfter: step.value_after,
    state: done ? 'done' : 'open',
    createTime: time,
    sourceType: step.source,
    chatText: step.answer ?? undefined,
    // Empty rather than absent: the app would fill in what was said to the plan's latest day.
    plan: { ...stood, createTime: `${log.date} 00:00:00`, chatText: step.answer ?? '' },
  };
}

/** Days that passed undone have a record too, though nobody wrote one. */
const missRecords = (rule: Rule, logs: Log[], today: string) =>
  logs
    .filter((log) => dayState(log, today) === 'miss')
    .map((log): PlanRecord => {
      // The negative id keeps these records apart from the steps, whose ids share the list. The
      // time 23:59:59 sorts a miss after whatever was recorded for that day.
      const stood = { ...wireProgress(log), result: 1, currentValue: log.current_value } as const;
      return {
        ...stood,
        id: -log.id,
        planLogId: log.id,
        date: log.date,
        deltaValue: 0,
        valueBefore: log.current_value,
        valueAfter: log.current_value,
        state: 'miss',
        createTime: `${log.date} 23:59:59`,
        completedAt: null,
        sourceType: 'calendar',
        plan: { ...stood, createTime: `${log.date} ${rule.time}`, chatText: '' },
      };
    });
