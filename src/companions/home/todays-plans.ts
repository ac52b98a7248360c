import { formatDate } from '@/core/dates';
import { type PlanWidgetItem, widgetItems } from '@/plans';
import type { Home } from './home';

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
