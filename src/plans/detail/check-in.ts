/*
 * Carries out the taps on a plan's page. The main button leads by the plan's type to a focus
 * session, a step of progress or a plain completion, and the last two share one course: show the
 * predicted result, tell the server, then keep its answer or put everything back. The busy flag in
 * the store is raised before any wait, which keeps a second tap out.
 */
import type { PlanLog } from '@/core/api/plans';
import { t } from '@/core/texts';
import { isPastDateText } from '../calendar';
import {
  currentValueOf,
  FAILED,
  isCounted,
  PENDING,
  resolvePlanCompletionFeedback,
  TASK,
  TODO,
} from '../display';
import { progressReport } from '../progress-report';
import { startPlanFocus } from '../start-focus';
import { loadPlanDetail, type PlanDetail, planDay, type ShownPlan } from './plan-detail';
import { afterCompletion, afterProgress } from './prediction';

export function pressPrimaryButton(page: PlanDetail) {
  const { plan, busy } = page.state.getState();
  if (busy || isOver(page)) return;
  // A failed task gets no focus session, and the next line ends its tap, as it does for reminders.
  if (plan.type === TASK && plan.result !== FAILED) return startFocus(page);
  if (plan.type !== TODO) return;
  if (isCounted(plan)) return changeProgress(page, 1);
  if (plan.result === PENDING) return completeTodo(page);
}

const isOver = (page: PlanDetail) => isPastDateText(planDay(page), page.state.getState().today);

async function startFocus(page: PlanDetail) {
  const { state } = page;
  state.setState({ busy: true });
  await startPlanFocus(page, state.getState().plan);
  state.setState({ busy: false });
}

const completeTodo = (page: PlanDetail) =>
  checkIn(page, {
    predict: (shown) => afterCompletion(shown, planDay(page), new Date()),
    tell: ({ id }) => page.server.completeUserDefinedTask({ id }),
    refused: t('完成失败'),
  });

/** One step up or back. */
export function changeProgress(page: PlanDetail, direction: 1 | -1) {
  // There is nothing to take back at 0, so no report is made.
  if (direction < 0 && currentValueOf(page.state.getState().plan) === 0) return;
  // Made once, so that the prediction and the server work with the same amount.
  const report = progressReport('plan-detail-progress', page.state.getState().plan, direction);
  return checkIn(page, {
    predict: (shown) => afterProgress(shown, report.deltaValue, planDay(page), new Date()),
    async tell(plan) {
      const answer = await page.server.recordPlanProgress(report);
      const feedback = resolvePlanCompletionFeedback(answer);
      const name = feedback?.soulNickname || plan.soulNickname || t('小Zorbel');
      if (feedback) page.alert(name, feedback.text);
      return answer;
    },
    refused: t('记录失败'),
  });
}

interface CheckIn {
  /** What is shown before the server has answered. */
  predict: (shown: ShownPlan) => ShownPlan;
  tell: (plan: PlanLog) => Promise<Partial<PlanLog> | null>;
  refused: string;
}

async function checkIn(page: PlanDetail, { predict, tell, refused }: CheckIn) {
  const { state, alert, changed } = page;
  const { busy, loading, refreshing, loads, plan, detail, rows } = state.getState();
  // Asked again here because the undo button comes without passing through pressPrimaryButton.
  if (busy || plan.id == null || isOver(page)) return;

  // The three parts that a prediction may change, kept for a refusal.
  const before = { plan, detail, rows };
  // A load that is under way knows nothing of this check-in.
  state.setState({ ...predict(before), busy: true, loads: loads + 1 });
  try {
    const answer = await tell(plan);
    // Laid over the plan shown by now; an answer of null changes nothing.
    state.setState((shown) => ({ plan: { ...shown.plan, ...answer }, busy: false }));
  } catch {
    state.setState({ ...before, busy: false });
    alert(refused);
    // The raised count made the load under way late, so it will not clear its flags. A new one has
    // to, or the spinner would stay.
    if (loading || refreshing) await loadPlanDetail(page);
    return;
  }
  // Told after the server has accepted, so a refused check-in is never announced.
  changed({ action: 'update', at: Date.now(), ruleId: plan.ruleId });
  // Replaces the predicted figures with the server's own.
  await loadPlanDetail(page);
}
