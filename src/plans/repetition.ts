import type { PlanLog } from '@/core/api/plans';
import { normalizeDateString, parseDate } from '@/core/dates';

/** A plan of one day, or the rule that such plans come from. */
export type DatedPlan = Partial<
  Pick<PlanLog, 'id' | 'date' | 'startDateList' | 'createTime' | 'repeatingPattern' | 'dayOfWeek'>
>;

/** The only day of a plan that the server has made for one day. */
export const ownDayOf = ({ id, createTime }: DatedPlan) =>
  id == null ? null : normalizeDateString(createTime);

/** Whether a plan falls on that calendar day; the same answer in every time zone. */
export function isPlanOnDate(plan: DatedPlan, date: string | null | undefined) {
  const asked = normalizeDateString(date);
  if (!asked) return false;
  const ownDay = ownDayOf(plan);
  if (ownDay) return ownDay === asked;

  const start = normalizeDateString(plan.date ?? plan.startDateList?.[0] ?? plan.createTime);
  if (!start) return false;
  const pattern = Number(plan.repeatingPattern ?? 0);
  if (!pattern) {
    const days = (plan.startDateList ?? []).map(normalizeDateString).filter(Boolean);
    return days.length > 0 ? days.includes(asked) : asked === start;
  }

  const [day, first] = [parseDate(asked), parseDate(start)];
  if (!day || !first || day < first) return false;
  const sameDayOfMonth = day.getDate() === first.getDate();
  switch (pattern) {
    case 1:
      return isOnWeekday(plan, day);
    case 2:
      // Every other seven days, counted from the start and not from a Monday.
      return isOnWeekday(plan, day) && Math.floor(daysBetween(first, day) / 7) % 2 === 0;
    case 3:
      return sameDayOfMonth;
    case 4:
      return sameDayOfMonth && day.getMonth() === first.getMonth();
    default:
      return asked === start;
  }
}

/** No list means every day. */
function isOnWeekday({ dayOfWeek }: DatedPlan, day: Date) {
  const listed = String(dayOfWeek ?? '')
    .split(',')
    .map(Number)
    .filter((weekday) => weekday > 0 && Number.isFinite(weekday));
  return listed.length === 0 || listed.includes(day.getDay() || 7);
}

/** Rounded, because a day on which the clocks change is an hour longer or shorter. */
const daysBetween = (first: Date, day: Date) =>
  Math.round((day.getTime() - first.getTime()) / 86_400_000);
