/*
 * Works out the plan, its history and its statistics as they should look right after a check-in.
 * The two exported functions each build the changed plan and the step that led to it, then hand
 * both to withStep, which puts a row on top of the history and corrects the counts. The ShownPlan
 * passed in is left as it was; a new one is returned, with one time text used for the whole step.
 */
import type { PlanDetailResult, PlanLog, PlanRecord } from '@/core/api/plans';
import { formatDate } from '@/core/dates';
import { currentValueOf, DONE, normalizeProgressMode, PENDING } from '../display';
import type { ShownPlan } from './plan-detail';

/** What the server will say to a check-in, so that nobody waits for it. */

const localTime = (now: Date) => `${formatDate(now)} ${now.toTimeString().slice(0, 8)}`;

export function afterCompletion(shown: ShownPlan, day: string, now: Date): ShownPlan {
  const time = localTime(now);
  // A value above 1 is kept and anything lower becomes 1, so 50 stays 50 and 0 turns into 1.
  const plan: PlanLog = {
    ...shown.plan,
    result: DONE,
    currentValue: Math.max(1, currentValueOf(shown.plan)),
    completedAt: time,
    updateTime: time,
  };
  const step = { deltaValue: 1, valueBefore: 0, valueAfter: 1 };
  return withStep(shown, plan, step, day, time);
}

export function afterProgress(shown: ShownPlan, delta: number, day: string, now: Date): ShownPlan {
  const time = localTime(now);
  const valueBefore = currentValueOf(shown.plan);
  // The value stops at zero: from 1 with a delta of -2 it is 0, while the step still records -2.
  const valueAfter = Math.max(0, valueBefore + delta);
  const target = shown.plan.targetValue ?? 0;
  // Without a positive target a step never completes the plan. With a target of 5, going from 4 to
  // 5 completes it, and a later -1 makes it pending again and clears completedAt.
  const done = target > 0 && valueAfter >= target;
  const plan: PlanLog = {
    ...shown.plan,
    currentValue: valueAfter,
    result: done ? DONE : PENDING,
    completedAt: done ? time : null,
    updateTime: time,
  };
  return withStep(shown, plan, { deltaValue: delta, valueBefore, valueAfter }, day, time);
}

type Step = Pick<PlanRecord, 'deltaValue' | 'valueBefore' | 'valueAfter'>;

function withStep(
  { plan: before, detail, rows }: ShownPlan,
  plan: PlanLog,
  step: Step,
  date: string,
  createTime: string,
): ShownPlan {
  const { result, currentValue, targetValue, progressUnit, completedAt } = plan;
  const record: PlanRecord = {
    ...step,
    id: 0, // until the server tells its own
    planLogId: plan.id,
    date,
    result,
    progressMode: normalizeProgressMode(plan),
    currentValue,
    targetValue,
    progressUnit,
    sourceType: 'manual',
    createTime,
    completedAt,
    state: result === DONE ? 'done' : 'open',
    plan,
  };
  // Gives 1 when the step completes the plan, -1 when it reopens a completed one and 0 otherwise,
  // so a second step on a finished plan does not count the day twice.
  const completed = Number(result === DONE) - Number(before.result === DONE);
  return {
    plan,
    rows: [{ date, plan, record }, ...rows],
    detail: detail && { ...detail, stats: counted(detail.stats, completed, step.deltaValue) },
  };
}

function counted(stats: PlanDetailResult['stats'], completed: number, delta: number) {
  if (!stats) return stats;
  // Missing counts are read as 0. With 3 completed of 7 days the rate below becomes 43; the
  // divisor is at least 1, so zero days cause no division by zero.
  const completedCount = Math.max(0, (stats.completedCount || 0) + completed);
  return {
    ...stats,
    completedCount,
    totalCount: Math.max(0, (stats.totalCount || 0) + delta),
    completionRate: Math.round((completedCount / Math.max(1, stats.totalDays || 0)) * 100),
  };
}
