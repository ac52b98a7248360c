import type { PlanLog } from '@/core/api/plans';
import { type DatedPlan, isPlanOnDate } from './repetition';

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
