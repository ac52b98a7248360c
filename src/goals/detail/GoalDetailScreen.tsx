/*
 * Shows one goal with its plans and leads to the screens and dialogs that change them. The goal's
 * data live in a store made once per screen, and the functions of goal-detail get it together with
 * the server, the alert and the way back. Each time the screen comes into focus the goal is loaded
 * again, so changes made in PlanAdd show up on return. The rendered parts read from that store and
 * write the open form back to it; only the sheet for adding is kept in React state.
 */
import { useFocusEffect } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useCallback, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import type { Goal } from '@/core/api/goals';
import type { PlanType } from '@/core/api/plans';
import { isGoalCreatorSoul, LOCAL_AVATAR } from '@/core/companion-kinds';
import type { PlanRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Button, FlatScreen, Loading, showAlert, Text, UI_COLORS } from '@/ui';
import { GoalDialog } from '../GoalDialog';
import { formOf } from '../goal-form';
import { AddSheet } from './AddSheet';
import { GoalCard } from './GoalCard';
import {
  confirmDeleteGoal,
  confirmDeletePlan,
  createGoalDetailState,
  type GoalDetail,
  type GoalPlan,
  loadGoal,
  refreshGoal,
  saveGoal,
} from './goal-detail';
import { RuleCard } from './RuleCard';

/** One goal, and the small plans that lead to it. */
export function GoalDetailScreen({
  route,
  navigation,
}: NativeStackScreenProps<PlanRoutes, 'GoalDetail'>) {
  const t = useT();
  // The initializer runs on the first render only, so the object stays the same and the goal from
  // the route is just the starting value. Later route params do not reach the store.
  const [page] = useState<GoalDetail>(() => ({
    state: createGoalDetailState(route.params.goal as Partial<Goal>),
    server: api,
    alert: showAlert,
    // goBack acts on the navigator, not on this screen. If the user has moved on before an answer
    // arrives, it could close the wrong screen.
    leave: () => navigation.isFocused() && navigation.goBack(),
  }));
  // Without a selector this draws again at every change of the store, including each keystroke in
  // the form.
  const { goal, plans, loading, failed, refreshing, form, saving } = useStore(page.state);
  const [adding, setAdding] = useState(false);

  useFocusEffect(
    useCallback(() => {
      // Set before the request, so that the spinner takes the place of the list at every return,
      // not just the first time.
      page.state.setState({ loading: true });
      void loadGoal(page);
    }, [page]),
  );

  // The sheet is closed first because this screen stays mounted below PlanAdd; it would still be
  // open on the way back.
  const add = (type: PlanType) => {
    setAdding(false);
    navigation.navigate('PlanAdd', { type, goalId: goal.id });
  };
  // The type may be missing or text: '2' becomes 2, undefined becomes NaN and then 0. What
  // partnerOf answers is spread after the plan, so its name and picture win over the plan's own.
  const edit = (plan: GoalPlan) =>
    navigation.navigate('PlanAdd', {
      type: (Number(plan.type) || 0) as PlanType,
      plan: { ...plan, ...partnerOf(plan, t('小Zorbel')), goalId: goal.id ?? null },
      goalId: goal.id,
    });

  // A failed load offers a retry only when there are no plans to show; with plans on screen,
  // pulling down is the way to try again. The form is merged only while there is one, so a late
  // change can't reopen a closed dialog.
  return (
    <FlatScreen
      title={goal.title || t('任务详情')}
      bottom={<Button label={t('添加小计划')} onPress={() => setAdding(true)} />}
    >
      {(room) => (
        <>
          {loading ? (
            <Loading />
          ) : (
            <ScrollView
              contentContainerStyle={[room, { gap: 12 }]}
              refreshControl={
                <RefreshControl
                  refreshing={refreshing}
                  onRefresh={() => void refreshGoal(page)}
                  progressViewOffset={room.paddingTop}
                  tintColor={UI_COLORS.accent}
                  colors={[UI_COLORS.accent]}
                />
              }
            >
              <GoalCard
                goal={goal}
                count={plans.length}
                onEdit={() => page.state.setState({ form: formOf(goal) })}
                onDelete={() => confirmDeleteGoal(page)}
              />
              {plans.map((plan) => (
                <RuleCard
                  key={plan.ruleId}
                  plan={plan}
                  onEdit={() => edit(plan)}
                  onDelete={() => confirmDeletePlan(page, plan)}
                />
              ))}
              {plans.length === 0 &&
                (failed ? (
                  <Button
                    kind="second"
                    label={t('重试')}
                    busy={refreshing}
                    onPress={() => void refreshGoal(page)}
                    style={{ alignSelf: 'center' }}
                  />
                ) : (
                  <Text tone="secondary" centred style={{ padding: 24 }}>
                    {t('这个任务还没有小计划，先添加一条。')}
                  </Text>
                ))}
            </ScrollView>
          )}
          <AddSheet visible={adding} onClose={() => setAdding(false)} onChoose={add} />
          <GoalDialog
            form={form}
            saving={saving}
            onChange={(change) => page.state.setState({ form: form && { ...form, ...change } })}
            onClose={() => page.state.setState({ form: null })}
            onSave={() => void saveGoal(page)}
          />
        </>
      )}
    </FlatScreen>
  );
}

/** The goals' creator stands in no list of companions, so the editor can't look him up. */
const partnerOf = ({ soulId }: GoalPlan, name: string) =>
  isGoalCreatorSoul({ id: soulId }) ? { soulNickname: name, soulAvatar: LOCAL_AVATAR } : {};
