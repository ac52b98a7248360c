import type { PlanLog } from '@/core/api/plans';
import { type DatedPlan, isPlanOnDate, ownDayOf } from './repetition';

type SomePlan = DatedPlan &
  Partial<
    Pick<PlanLog, 'ruleId' | 'type' | 'targetId' | 'remindSubject' | 'target' | 'time' | 'soulId'>
  >;

/** Tells one plan from another on one day. */
export function planUniqueKey(plan: SomePlan, date: string) {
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

/** The same for many days at once: people may have thousands of plans in six weeks. */
export function plansByDay<Plan extends SomePlan>(plans: Plan[], days: string[]) {
  const byDay = new Map<string, Plan[]>(days.map((day) => [day, []]));
  for (const plan of plans) {
    const ownDay = ownDayOf(plan);
    if (ownDay) byDay.get(ownDay)?.push(plan);
    else for (const onDay of byDay.values()) onDay.push(plan);
  }
  for (const [day, onDay] of byDay) byDay.set(day, plansOfDay(onDay, day));
  return byDay;
}
