/*
 * Fetches the plans of a range in calls of at most seven days and joins the answers in the order
 * of the weeks, whichever arrives first.
 */
import type { PlanLog } from '@/core/api/plans';
import { addDays } from './calendar';

type PlanList = (body: { date: string; days: number }) => Promise<PlanLog[] | null | undefined>;

const MOST_DAYS = 7; // in one call

/** All weeks are asked for at once, and those that answer are shown. */
export async function fetchPlanRange(planList: PlanList, first: string, days: number) {
  // Ten days give the offsets 0 and 7, and so calls for 7 and 3 days.
  const weeks = Array.from({ length: Math.ceil(days / MOST_DAYS) }, (_, week) => week * MOST_DAYS);
  const answers = await Promise.allSettled(
    weeks.map((from) =>
      planList({ date: addDays(first, from), days: Math.min(MOST_DAYS, days - from) }),
    ),
  );
  const plans = answers.flatMap((answer) =>
    answer.status === 'fulfilled' ? (answer.value ?? []) : [],
  );
  const failed = answers.some(({ status }) => status === 'rejected');
  // An empty range without a failed call is a valid answer and returns [].
  if (failed && plans.length === 0) throw new Error('plan range request failed');
  return plans;
}
