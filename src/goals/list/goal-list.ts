/*
 * Loads, saves and deletes goals, and keeps what the list screen shows in a store. Each function
 * gets the store, the server and the alert in one GoalList and reports failures through that alert
 * instead of throwing. The goals are never patched in place: after a successful save or delete the
 * whole list is fetched again.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { Goal } from '@/core/api/goals';
import { t } from '@/core/texts';
import type { showAlert } from '@/ui';
import { fieldsOf, type GoalForm } from '../goal-form';

export interface GoalListState {
  goals: Goal[];
  loading: boolean;
  /** They have come once; from then on the screen stays as it is while they are loaded anew. */
  loaded: boolean;
  /** The last try; without goals nobody knows then whether there are any. */
  failed: boolean;
  refreshing: boolean;
  /** The open dialog's. */
  form: GoalForm | null;
  saving: boolean;
}

/** The goals and all that they touch; a test hands in small functions of its own. */
export interface GoalList {
  state: StoreApi<GoalListState>;
  server: Pick<typeof api, 'goalList' | 'createGoal' | 'updateGoal' | 'deleteGoal'>;
  alert: typeof showAlert;
}

export const createGoalListState = () =>
  createStore<GoalListState>(() => ({
    goals: [],
    loading: true,
    loaded: false,
    failed: false,
    refreshing: false,
    form: null,
    saving: false,
  }));

export async function loadGoals({ state, server, alert }: GoalList) {
  try {
    const answer = await server.goalList({ pageIndex: 1, pageSize: 100, includeArchived: false });
    state.setState({ goals: answer?.data ?? [], failed: false });
  } catch {
    // The goals of the last good answer stay in the store, so a lost network does not empty the
    // screen.
    state.setState({ failed: true });
    alert(t('加载失败'), t('任务列表加载失败，请稍后重试。'));
  }
  // Reached after success and failure alike, so neither the loading sign nor the pull to refresh
  // can hang.
  state.setState({ loading: false, loaded: true, refreshing: false });
}

export function refreshGoals(list: GoalList) {
  list.state.setState({ refreshing: true });
  return loadGoals(list);
}

export async function saveGoal(list: GoalList) {
  const { state, server, alert } = list;
  const { form, saving } = state.getState();
  // A second tap during a save ends here; otherwise a new goal could be created twice.
  if (!form || saving) return;
  const fields = fieldsOf(form);
  // Checked before saving is set, so this way out has nothing to undo.
  if (!fields.title) return alert(t('请先填写任务名称'));
  state.setState({ saving: true });
  try {
    // An id means an existing goal. allowBarrage is sent only when a goal is created.
    if (form.id) await server.updateGoal({ id: form.id, ...fields });
    else await server.createGoal({ ...fields, allowBarrage: form.allowBarrage });
    // Closes the dialog only after the server has accepted; on failure the form stays open with
    // what was typed. The reload reports its own failure, so that isn't shown as a failed save.
    state.setState({ form: null });
    await refreshGoals(list);
  } catch {
    alert(t('保存失败'), t('请稍后重试。'));
  }
  state.setState({ saving: false });
}

export function confirmDeleteGoal(list: GoalList, { id }: Goal) {
  // A goal without an id can't be named to the server, so nothing is asked.
  if (!id) return;
  list.alert(t('删除任务'), t('删除后会解除与子计划的关联，是否继续？'), [
    { text: t('取消'), style: 'cancel' },
    { text: t('删除'), style: 'destructive', onPress: () => void deleteGoal(list, id) },
  ]);
}

async function deleteGoal(list: GoalList, id: Goal['id']) {
  try {
    await list.server.deleteGoal({ id });
  } catch {
    // Leaves without a reload, since the list has not changed.
    return list.alert(t('删除失败'), t('请稍后重试。'));
  }
  await refreshGoals(list);
}
