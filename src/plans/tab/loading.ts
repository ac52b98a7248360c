import type { PlanLog } from '@/core/api/plans';
import { formatDate } from '@/core/dates';
import { t } from '@/core/texts';
import { buildMonthCalendarDays, CALENDAR_DAYS } from '../calendar';
import { fetchPlanRange } from '../plan-range';
import { widgetItems } from '../widget-items';
import type { PlanTab, PlanTabState } from './plan-tab';

const firstShown = ({ visibleMonth }: PlanTabState) => buildMonthCalendarDays(visibleMonth)[0]!;

/** The plans of the shown month are still on their way. */
export const isExpecting = (state: PlanTabState) =>
  !state.failed && state.loadedFrom !== firstShown(state);

/** Nothing is known of the shown month, and the server can't be reached. */
export const isLost = (state: PlanTabState) =>
  state.failed && state.loadedFrom !== firstShown(state);

/** Loads the whole calendar anew. Of several at once only the newest counts. */
export async function loadPlans(tab: PlanTab) {
  const { state, account, server, alert } = tab;
  const { token } = account();
  const loads = state.getState().loads + 1;
  const first = firstShown(state.getState());
  state.setState({ loads });
  if (!token) return state.setState({ plans: [], loadedFrom: first, failed: false });

  const isLate = () => state.getState().loads !== loads || account().token !== token;
  try {
    const plans = await fetchPlanRange(server.planList, first, CALENDAR_DAYS);
    if (isLate()) return;
    state.setState({ plans, loadedFrom: first, failed: false });
    void updateWidget(tab, plans);
  } catch {
    if (isLate()) return;
    const isKnown = state.getState().failed; // an evening without a network is one alert
    state.setState({ failed: true });
    if (!isKnown) alert(t('加载计划失败'));
  }
}

/** Whoever asks for it hears of another failure too. */
export function loadAgain(tab: PlanTab) {
  tab.state.setState({ failed: false });
  return loadPlans(tab);
}

/** The phone's home screen shows what is open today, whatever month is looked at here. */
async function updateWidget({ state, server, widget }: PlanTab, plans: PlanLog[]) {
  if (!widget.isAvailable()) return;
  const today = formatDate(new Date());
  const isShown = buildMonthCalendarDays(state.getState().visibleMonth).includes(today);
  const todays = isShown
    ? plans
    : await server.planList({ date: today, days: 7 }).catch(() => plans);
  await widget.addWidget({ plans: widgetItems(todays ?? [], today) }).catch(() => {});
}

export async function loadCompanions({ state, account, server }: PlanTab) {
  const { token } = account();
  if (!token) return state.setState({ companions: [] });
  const answer = await server.soulList({ pageIndex: 1, pageSize: 2000 }).catch(() => null);
  if (answer && account().token === token) state.setState({ companions: answer.data ?? [] });
}
