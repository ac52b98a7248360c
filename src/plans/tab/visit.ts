import { formatDate } from '@/core/dates';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { t } from '@/core/texts';
import { addDays, addMonths, sameDayIn, startOfMonth } from '../calendar';
import { loadCompanions, loadPlans } from './loading';
import type { PlanTab } from './plan-tab';

/** Somebody looks at the tab, has signed in, or is back after a while. */
export function comeToFront(tab: PlanTab) {
  noteToday(tab);
  const { today, visitedOn, selectedDate } = tab.state.getState();
  tab.state.setState({ inFront: true, visitedOn: today });
  // Whoever left it on today wants to see today, also on the next morning.
  if (selectedDate === visitedOn) selectDay(tab, today);
  void promptNotificationPermissionIfNeeded(tab);
  void loadPlans(tab);
  void loadCompanions(tab);
}

/** Those who watch the day change keep the day that they look at. */
export const noteToday = ({ state }: PlanTab) => state.setState({ today: formatDate(new Date()) });

export function selectDay(tab: PlanTab, day: string) {
  const { visibleMonth } = tab.state.getState();
  tab.state.setState({ selectedDate: day });
  if (startOfMonth(day) !== visibleMonth) showMonth(tab, startOfMonth(day));
}

/** 1 is later, -1 earlier. */
export type Direction = 1 | -1;

export function shiftWeek(tab: PlanTab, direction: Direction) {
  const selectedDate = addDays(tab.state.getState().selectedDate, 7 * direction);
  tab.state.setState({ selectedDate });
  showMonth(tab, startOfMonth(selectedDate));
}

export function shiftMonth(tab: PlanTab, direction: Direction) {
  const { visibleMonth, selectedDate } = tab.state.getState();
  const month = addMonths(visibleMonth, direction);
  tab.state.setState({ selectedDate: sameDayIn(month, selectedDate) });
  showMonth(tab, month);
}

function showMonth(tab: PlanTab, visibleMonth: string) {
  tab.state.setState({ visibleMonth });
  noteToday(tab);
  // The month is drawn first: to ask for six weeks takes as long as that.
  setTimeout(() => void loadPlans(tab));
}

const PROMPT_GAP_MS = 48 * 3_600_000;
const ASKED_AT = STORAGE_KEYS.planNotificationPermissionPromptAt; // home asks for the same

let asking = false;

/** Without the permission no companion can remind anybody. */
async function promptNotificationPermissionIfNeeded({ account, push, alert }: PlanTab) {
  if (!account().token || asking) return;
  asking = true;
  const done = () => {
    asking = false;
  };
  try {
    const status = await push.getPushAuthorizationStatus();
    const askedAt = Number(await getString(ASKED_AT));
    const isTooSoon = askedAt > 0 && Date.now() - askedAt < PROMPT_GAP_MS;
    if ((status !== 0 && status !== 1) || isTooSoon) return done();
    // Written first: who kills the app to be rid of the question is rid of it.
    await setString(ASKED_AT, String(Date.now()));
    const openSettings = async () => {
      done();
      const opened = await push.openAppNotificationSettings().catch(() => false);
      if (!opened) alert(t('无法打开系统设置，请手动前往授权'));
    };
    alert(
      t('通知权限提醒'),
      t('为了您的角色更好的提醒您完成计划事项，请打开通知权限'),
      [
        { text: t('取消'), style: 'cancel', onPress: done },
        { text: t('确认'), onPress: openSettings },
      ],
      { cancelable: true, onDismiss: done },
    );
  } catch {
    done();
  }
}
