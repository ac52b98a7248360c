/*
 * Shows the goals with the draft jobs above them, and opens the dialog in which a goal is made or
 * edited. Goals, flags and the open form live in a store that belongs to this screen; the
 * functions of goal-list change it, and useStore draws the result. The jobs come by a way of their
 * own, through useDraftJobs, and don't wait for the goals. Gaining focus loads the goals anew, so
 * changes made on other screens appear on return.
 */
import { useFocusEffect } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useCallback, useState } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import type { PlanRoutes } from '@/core/routes';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Empty, FlatScreen, Loading, showAlert, UI_COLORS } from '@/ui';
import { GoalDialog } from '../GoalDialog';
import { getGoalCreatorInitialSoul } from '../goal-creator';
import { emptyForm, formOf } from '../goal-form';
import { DraftJobs } from './DraftJobs';
import { GoalCard } from './GoalCard';
import {
  confirmDeleteGoal,
  createGoalListState,
  type GoalList,
  loadGoals,
  refreshGoals,
  saveGoal,
} from './goal-list';
import { useDraftJobs } from './use-draft-jobs';

/**
 * The real server and dialogs are put in here, the one place where the screen ties goal-list to
 * them.
 */
const createGoalList = (): GoalList => ({
  state: createGoalListState(),
  server: api,
  alert: showAlert,
});

/** What somebody wants to get done, and what is being planned right now. */
export function GoalListScreen({ navigation }: NativeStackScreenProps<PlanRoutes, 'GoalList'>) {
  const t = useT();
  const ownText = useOwnText();
  // The function itself is handed over, not its result, so the store is made once for each mounted
  // screen. The list stays the same object, and the focus effect below does not run again on each
  // render.
  const [list] = useState(createGoalList);
  // Without a selector, any change of the store draws the screen again, typing in the dialog
  // included.
  const { goals, loading, loaded, failed, refreshing, form, saving } = useStore(list.state);
  const jobs = useDraftJobs();

  useFocusEffect(
    useCallback(() => {
      // Goals that are already there stay visible, because the loading sign stands only in the
      // place of an empty list.
      list.state.setState({ loading: true });
      // Needs no catch of its own: loadGoals turns a failed request into the failed flag and an
      // alert.
      void loadGoals(list);
    }, [list]),
  );

  const planTogether = () => {
    const initialSoul = getGoalCreatorInitialSoul();
    navigation.navigate('GoalAICreate', { initialSoulId: initialSoul.id, initialSoul });
  };
  // The buttons wait for the first answer, and a failed one counts, so a goal can be begun even
  // then. With no goals, a retry after a failure shows the loading sign instead of the error. The
  // invitation to create a first goal appears only if there are no draft jobs either.
  return (
    <FlatScreen
      title={t('目标')}
      bottom={
        loaded && (
          <ButtonRow>
            <Button
              kind="second"
              label={t('小Zorbel创建')}
              onPress={planTogether}
              style={onTheHill}
            />
            <Button
              label={t('自己来建')}
              onPress={() => list.state.setState({ form: emptyForm })}
            />
          </ButtonRow>
        )
      }
    >
      {(room) => (
        <>
          <FlatList
            data={goals}
            keyExtractor={(goal, i) => String(goal.id ?? `goal-${i}`)}
            renderItem={({ item }) => (
              <GoalCard
                goal={item}
                onOpen={() => navigation.navigate('GoalDetail', { goal: item })}
                onEdit={() => list.state.setState({ form: formOf(item) })}
                onDelete={() => confirmDeleteGoal(list, item)}
              />
            )}
            ListHeaderComponent={jobs.length > 0 ? <DraftJobs jobs={jobs} /> : null}
            ListEmptyComponent={
              loading || (failed && refreshing) ? (
                <Loading />
              ) : failed ? (
                <Empty
                  text={ownText('请检查网络后再试一次')}
                  action={{ label: t('重试'), onPress: () => void refreshGoals(list) }}
                />
              ) : jobs.length === 0 ? (
                <Empty text={t('还没有目标，先创建一个吧')} />
              ) : null
            }
            contentContainerStyle={[room, { flexGrow: 1, gap: 12 }]}
            refreshControl={
              <RefreshControl
                refreshing={refreshing}
                onRefresh={() => void refreshGoals(list)}
                progressViewOffset={room.paddingTop}
                tintColor={UI_COLORS.accent}
                colors={[UI_COLORS.accent]}
              />
            }
          />
          <GoalDialog
            form={form}
            saving={saving}
            onChange={(change) => list.state.setState({ form: form && { ...form, ...change } })}
            onClose={() => list.state.setState({ form: null })}
            onSave={() => void saveGoal(list)}
          />
        </>
      )}
    </FlatScreen>
  );
}

const onTheHill = { backgroundColor: UI_COLORS.surface };
