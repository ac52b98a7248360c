import type { PlanLog } from '@/core/api/plans';
import { formatDate, normalizeDateString, parseDate } from '@/core/dates';
import { repeatedDays } from '@/rules/repetition';

/** A plan of one day, or the rule that such plans come from. */
export type DatedPlan = Partial<
  Pick<PlanLog, 'id' | 'date' | 'startDateList' | 'createTime' | 'repeatingPattern' | 'dayOfWeek'>
>;

/** The only day of a plan that the server has made for one day. */
const ownDayOf = ({ id, createTime }: DatedPlan) =>
  id == null ? null : normalizeDateString(createTime);

/** Whether a plan falls on that calendar day; the same answer in every time zone. */
export function isPlanOnDate(plan: DatedPlan, date: string | null | undefined) {
  const asked = normalizeDateString(date);
  if (!asked) return false;
  const ownDay = ownDayOf(plan);
  if (ownDay) return ownDay === asked;

  const start = normalizeDateString(plan.date ?? plan.startDateList?.[0] ?? plan.createTime);
  if (!start) return false;
  const repeatingPattern = Number(plan.repeatingPattern ?? 0);
  if (!repeatingPattern) {
    const days = (plan.startDateList ?? []).map(normalizeDateString).filter(Boolean);
    return days.length > 0 ? days.includes(asked) : asked === start;
  }

  const [day, first] = [parseDate(asked), parseDate(start)];
  if (!day || !first) return false;
  const repeated = { date: formatDate(first), repeatingPattern, dayOfWeek: plan.dayOfWeek };
  return repeatedDays(repeated, formatDate(day), formatDate(day)).length > 0;
}

type SomePlan = DatedPlan &
  Partial<
    Pick<PlanLog, 'ruleId' | 'type' | 'targetId' | 'remindSubject' | 'target' | 'time' | 'soulId'>
  >;

/** Tells one plan from another on one day. */
function planUniqueKey(plan: SomePlan, date: string) {
  const { type, targetId, remindSubject, target, time, soulId } = plan;
  const parts = [type, targetId, remindSubject ?? target, time, soulId];
  const identity = plan.ruleId ?? plan.id ?? parts.map((part) => part ?? '').join('-');
  return `${identity}-${date}`;
}

/** Each plan once, in the order in which they came. */
export function plansOfDay<Plan extends SomePlan>(plans: Plan[], date: string) {
  const seen = new Set<string>();
  return plans.filter((plan) => {
    const key = planUniqueKey(plan, date);
    if (!isPlanOnDate(plan, date) || seen.has(key)) return false;
    seen.add(key);
    return true;
  });
}

/**
 * What falls on each of these days, still with its doubles: people may have thousands of plans in six
 * weeks, and look at one day.
 */
export function plansByDay<Plan extends SomePlan>(plans: Plan[], days: string[]) {
  const byDay = new Map<string, Plan[]>(days.map((day) => [day, []]));
  for (const plan of plans) {
    const ownDay = ownDayOf(plan);
    if (ownDay) byDay.get(ownDay)?.push(plan);
    else for (const [day, onDay] of byDay) if (isPlanOnDate(plan, day)) onDay.push(plan);
  }
  return byDay;
}
