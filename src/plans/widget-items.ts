import type { PlanLog } from '@/core/api/plans';
import { plansOfDay } from './plans-of-day';

/** A plan as the phone's widget shows it. */
export interface PlanWidgetItem {
  title: string;
  time: string; // "8:05", perhaps empty
}

const REMINDER = 2;

/** What is still to do on that day, in the order of its time. */
export function widgetItems(items: PlanLog[], today: string): PlanWidgetItem[] {
  const open = items.filter(({ type, result }) => !((type === 0 || type === 1) && result === 0));
  return plansOfDay(open, today)
    .map(({ type, target, remindSubject, time }) => ({
      title: ((type === REMINDER ? remindSubject : target || remindSubject) ?? '').trim(),
      time: normalizePlanTime(time),
    }))
    .filter(({ title }) => title)
    .sort((one, other) => parsePlanTimeValue(one.time) - parsePlanTimeValue(other.time));
}

export function normalizePlanTime(text?: string | null) {
  const time = (text ?? '').trim();
  return time.match(/\d{1,2}:\d{2}/)?.[0] ?? time.slice(0, 5);
}

/** Minutes since midnight; what has no time comes last. */
function parsePlanTimeValue(time: string) {
  const [hours, minutes] = time.split(':').map(Number);
  const value = Number(hours) * 60 + Number(minutes);
  return time && Number.isFinite(value) ? value : Number.MAX_SAFE_INTEGER;
}
