/*
 * Asks before deleting a plan's rule, and takes its days from the list only after the server has
 * agreed.
 */
import type { PlanLog } from '@/core/api/plans';
import { t } from '@/core/texts';
import { loadPlans } from './loading';
import type { PlanTab } from './plan-tab';

/** Takes the whole plan away, with all of its days. */
export function confirmDeletePlan(tab: PlanTab, { ruleId }: PlanLog) {
  if (!ruleId) return;
  tab.alert(t('删除计划'), t('确认删除该计划？'), [
    { text: t('取消'), style: 'cancel' },
    { text: t('删除'), style: 'destructive', onPress: () => void deletePlan(tab, ruleId) },
  ]);
}

async function deletePlan(tab: PlanTab, ruleId: PlanLog['ruleId']) {
  const { state, server, alert } = tab;
  try {
    await server.deletePlanRule({ id: ruleId });
  } catch {
    return alert(t('删除失败'));
  }
  // Every loaded day of the rule goes at once, without waiting for the reload that follows.
  state.setState(({ plans }) => ({ plans: plans.filter((plan) => plan.ruleId !== ruleId) }));
  await loadPlans(tab);
}
