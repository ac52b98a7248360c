/*
 * Keeps the state of one goal's page in a store and does what the page asks: load, refresh, save
 * and delete. Each action gets the page object and reads the store when it runs, so server, alert
 * and leave can be replaced by others. Saving a goal and deleting a plan end with a fresh load,
 * which brings the plans back in line with the server. A failed request ends in an alert and
 * leaves goal and plans as they were.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { Goal } from '@/core/api/goals';
import type { PlanRule } from '@/core/api/plans';
import type { Id } from '@/core/api/wire';
import { t } from '@/core/texts';
import type { showAlert } from '@/ui';
import { fieldsOf, type GoalForm } from '../goal-form';

export type GoalPlan = PlanRule & { ruleId: Id };

export interface GoalDetailState {
  goal: Partial<Goal>;
  plans: GoalPlan[];
  loading: boolean;
  /** The last try; without plans nobody knows then whether there are any. */
  failed: boolean;
  refreshing: boolean;
  /** The open dialog's. */
  form: GoalForm | null;
  saving: boolean;
}

/** One goal with its plans, and all that its page touches. */
export interface GoalDetail {
  state: StoreApi<GoalDetailState>;
  server: Pick<typeof api, 'goalDetail' | 'updateGoal' | 'deleteGoal' | 'deletePlanRule'>;
  alert: typeof showAlert;
  leave(): void;
}

export const createGoalDetailState = (goal: Partial<Goal>) =>
  createStore<GoalDetailState>(() => ({
    goal,
    plans: [],
    loading: true,
    failed: false,
    refreshing: false,
    form: null,
    saving: false,
  }));

export async function loadGoal({ state, server, alert }: GoalDetail) {
  try {
    const answer = await server.goalDetail({ id: state.getState().goal.id! });
    // Deleting a plan needs its ruleId; where the answer has none, the plan's own id takes its
    // place.
    const plans = (answer?.plans ?? []).map((plan) => ({
      ...plan,
      ruleId: (plan as Partial<GoalPlan>).ruleId ?? plan.id,
    }));
    // An answer without a goal keeps the one already shown, but one without plans empties the
    // list.
    state.setState(({ goal }) => ({ goal: answer?.goal ?? goal, plans, failed: false }));
  } catch {
    state.setState({ failed: true });
    alert(t('加载失败'), t('任务详情加载失败，请稍后重试。'));
  }
  // Reached after success and failure alike, so neither indicator stays on.
  state.setState({ loading: false, refreshing: false });
}

export function refreshGoal(page: GoalDetail) {
  page.state.setState({ refreshing: true });
  return loadGoal(page);
}

export async function saveGoal(page: GoalDetail) {
  const { state, server, alert } = page;
  const { form, saving, goal } = state.getState();
  // A second tap ends here, because saving is set before the first await.
  if (!form || saving) return;
  const fields = fieldsOf(form);
  // fieldsOf has trimmed the title, so one of blanks alone is refused too.
  if (!fields.title) return alert(t('请先填写任务名称'));
  state.setState({ saving: true });
  try {
    const saved = await server.updateGoal({ id: goal.id!, ...fields });
    // Only success closes the dialog; after a failure the typed texts are still there.
    state.setState({ goal: saved ?? goal, form: null });
    // Not awaited: the dialog needn't wait for the reload, which catches a failed request itself.
    void refreshGoal(page);
  } catch {
    alert(t('保存失败'), t('请稍后重试。'));
  }
  state.setState({ saving: false });
}

export function confirmDeleteGoal(page: GoalDetail) {
  const { state, server, leave } = page;
  confirmDeletion(
    page,
    [t('删除任务'), t('删除后会解除该任务下的小计划关联，是否继续？')],
    async () => {
      // The id is read when the deletion is confirmed, and the page is left only once the server
      // has agreed.
      await server.deleteGoal({ id: state.getState().goal.id! });
      leave();
    },
  );
}

export function confirmDeletePlan(page: GoalDetail, { ruleId }: GoalPlan) {
  confirmDeletion(page, [t('删除小计划'), t('确认删除这条计划吗？')], async () => {
    await page.server.deletePlanRule({ id: ruleId });
    void refreshGoal(page);
  });
}

function confirmDeletion(
  { alert }: GoalDetail,
  [title, message]: [string, string],
  remove: () => Promise<void>,
) {
  // Alert buttons don't wait for a promise, so a rejection has to be caught here or nobody would
  // hear of it.
  const onPress = () => void remove().catch(() => alert(t('删除失败'), t('请稍后重试。')));
  alert(title, message, [
    { text: t('取消'), style: 'cancel' },
    { text: t('删除'), style: 'destructive', onPress },
  ]);
}
