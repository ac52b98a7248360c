import type { PlanLog } from '@/core/api/plans';
import { formatDate } from '@/core/dates';
import { plansOfDay } from '@/plans';
import type { Home } from './home';

/** A plan as the phone's widget shows it. */
export interface PlanWidgetItem {
  title: string;
  time: string; // "8:05", perhaps empty
}

export interface TodaysPlans {
  plans: PlanWidgetItem[];
  plansLoaded: boolean;
}

export const noPlans: TodaysPlans = { plans: [], plansLoaded: false };

/** A failure changes nothing. */
export async function loadTodaysPlans({ state, server, account }: Home) {
  const { token } = account();
  if (!token) return state.setState({ plans: [], plansLoaded: true });
  const now = new Date();
  // The server plans by the user's own time zone, and the phone may be in another one.
  const first = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 3);
  const items = await server.planList({ date: formatDate(first), days: 7 }).catch(() => undefined);
  if (items === undefined || account().token !== token) return;
  state.setState({ plans: widgetItems(items ?? [], formatDate(now)), plansLoaded: true });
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
