/*
 * Filters a day's plans by a search text, picks the next one to do and gives list keys.
 */
import type { PlanLog } from '@/core/api/plans';
import { normalizeTaskSearchText } from '@/core/task-search';
import type { Translate } from '@/core/texts';
import { DONE, isCounted, PENDING, REMINDER, resolvePlanTitle } from '../display';

/** By title, companion or time: "08:3" finds what is planned for half past eight. */
export function searchPlans(plans: PlanLog[], searchText: string, t: Translate) {
  const query = normalizeTaskSearchText(searchText);
  // With nothing to search for, the same array comes back, not a copy.
  if (!query) return plans;
  return plans.filter((plan) => {
    const { target, remindSubject, soulNickname, time } = plan;
    // Seconds are cut off, so "08:30:00" is searched as "08:30".
    return [resolvePlanTitle(plan, t), target, remindSubject, soulNickname, time?.slice(0, 5)]
      .map(normalizeTaskSearchText)
      .join(' ')
      .includes(query);
  });
}

/** The first thing still to do. */
export const nextPlan = (plans: PlanLog[]) =>
  plans.find(
    (plan) =>
      plan.type !== REMINDER &&
      (plan.result === PENDING || (plan.result !== DONE && isCounted(plan))),
  );

/**
 * Plans without an id get their place in the key: rule 7 at index 2 gives "7-2", no rule gives
 * "plan-2".
 */
export const keyOf = ({ id, ruleId }: PlanLog, index: number) =>
  String(id ?? `${ruleId ?? 'plan'}-${index}`);
