/*
 * Carries a tap on a plan to the server and its answer back into the tab's state. Both entry
 * points go through whileBusy, which lets one piece of work run at a time by means of busyId. A
 * check-in then completes the plan or records a step, merges the answer into the list, reloads the
 * list in the background and lets the companion speak last. A refusal ends in an alert and leaves
 * the plan as it was.
 */
import type { PlanLog } from '@/core/api/plans';
import { ApiError } from '@/core/request';
import { t } from '@/core/texts';
import {
  currentValueOf,
  DONE,
  isCounted,
  PENDING,
  resolvePlanCompletionFeedback,
  TASK,
  TODO,
} from '../display';
import { progressReport } from '../progress-report';
import { startPlanFocus } from '../start-focus';
import { loadPlans } from './loading';
import type { CompanionTip, PlanTab } from './plan-tab';
import type { Direction } from './visit';

interface Told {
  /** The plan as the server holds it now. */
  plan: Partial<PlanLog> | null;
  tip: CompanionTip | null;
}

/** A tap on a card's own button. */
export function handlePlanAction(tab: PlanTab, plan: PlanLog) {
  if (plan.type === TASK && plan.result !== 1) return startFocus(tab, plan);
  if (plan.type !== TODO || plan.result !== PENDING) return;
  return checkIn(tab, plan, async () => {
    // Asked inside the check-in, so that busyId already holds off a second tap while the rule is
    // fetched.
    const current = isCounted(plan) ? plan : await withRulesProgress(tab, plan);
    return isCounted(current) ? record(tab, current, 1) : complete(tab, current);
  });
}

/** One step up or back. */
export function changeProgress(tab: PlanTab, plan: PlanLog, direction: Direction) {
  // Progress cannot go below 0, so a step back from there sends nothing.
  if (direction < 0 && currentValueOf(plan) === 0) return;
  return checkIn(tab, plan, () => record(tab, plan, direction));
}

const startFocus = (tab: PlanTab, plan: PlanLog) =>
  whileBusy(tab, plan, () => {
    // Compared as strings, since an id may be a number on one side and text on the other; the
    // plan's soulId may match either of a companion's two ids.
    const key = String(plan.soulId);
    const known = tab.state
      .getState()
      .companions.find(({ id, modelId }) => String(id) === key || String(modelId) === key);
    return startPlanFocus(tab, plan, known);
  });

/** Its rule may count by now, though this day was planned before. */
async function withRulesProgress({ server }: PlanTab, plan: PlanLog): Promise<PlanLog> {
  if (!plan.ruleId) return plan;
  // If the rule cannot be had, the plan stays uncounted and is simply completed.
  const rule = await server.getPlanRule({ id: plan.ruleId }).catch(() => null);
  if (rule?.progressMode !== 'quantity') return plan;
  const { progressMode, targetValue, progressUnit, stepValue } = rule;
  // Only the rule's way of counting is taken over; what the plan has reached so far stays its own.
  return { ...plan, progressMode, targetValue, progressUnit, stepValue };
}

const complete = (tab: PlanTab, plan: PlanLog) =>
  unlessRefused(tab, t('完成失败'), async () => {
    const answer = await tab.server.completeUserDefinedTask({ id: plan.id });
    const text = (answer?.chatText ?? '').trim();
    return { plan: answer, tip: text ? { text } : null };
  });

const record = (tab: PlanTab, plan: PlanLog, direction: Direction) =>
  unlessRefused(tab, t('记录失败'), async () => {
    const report = progressReport('plan-progress', plan, direction);
    const answer = await tab.server.recordPlanProgress(report);
    return { plan: answer, tip: resolvePlanCompletionFeedback(answer) };
  });

/**
 * Null stands for a refusal that people have already been told about, so checkIn stops there.
 */
async function unlessRefused(tab: PlanTab, title: string, tell: () => Promise<Told>) {
  try {
    return await tell();
  } catch (error) {
    tab.alert(title);
    // It may have been deleted on another phone.
    if (error instanceof ApiError) void loadPlans(tab);
    return null;
  }
}

const checkIn = (tab: PlanTab, plan: PlanLog, tell: () => Promise<Told | null>) =>
  whileBusy(tab, plan, async () => {
    const { account, state } = tab;
    const { token } = account();
    const told = await tell();
    // If the account changed during the wait, the answer belongs to somebody else's list and is
    // dropped.
    if (!told || account().token !== token) return;
    // The server's fields win; a null answer leaves the plan as it is.
    const now = { ...plan, ...told.plan };
    state.setState(({ plans }) => ({
      plans: plans.map((other) => (other.id === plan.id ? now : other)),
    }));
    // Not awaited, so the buttons are free again before the list has come.
    void loadPlans(tab);
    if (told.tip) sayLater(tab, now, told.tip, plan.result !== DONE && now.result === DONE);
  });

const SEEN_MS = 820; // the badge has opened

/** They speak when people have seen for themselves what they did. */
function sayLater({ state }: PlanTab, plan: PlanLog, tip: CompanionTip, isNewlyDone: boolean) {
  const { soulAvatar, soulNickname } = plan;
  const say = () => {
    // Asked when the timer fires, not when it is set: whoever has left the tab by then gets no
    // tip.
    if (state.getState().inFront) {
      state.setState({
        tip: {
          text: tip.text,
          soulAvatar: tip.soulAvatar || soulAvatar,
          soulNickname: tip.soulNickname || soulNickname,
        },
      });
    }
  };
  // Even a wait of 0 goes through a timer, so busyId is cleared before the tip appears.
  setTimeout(say, isNewlyDone ? SEEN_MS : 0);
}

/** One plan at a time; a tap on another one, or a second on the same, does nothing. */
async function whileBusy({ state }: PlanTab, { id }: PlanLog, work: () => Promise<unknown>) {
  // No await stands between this check and setting busyId, so two quick taps cannot both get
  // through.
  if (id == null || state.getState().busyId !== null) return;
  state.setState({ busyId: id });
  try {
    await work();
  } finally {
    // Also cleared when the work throws; otherwise no button would work again.
    state.setState({ busyId: null });
  }
}
