/*
 * Shows a drafted goal and its plans as an editable form and has them created once the user
 * confirms. The route parameters seed one review object, whose store holds the goal, the plan
 * cards and the confirming and busy flags. The form, the cards and the dialog read that store and
 * write back through the functions of review.ts. The adopt button only opens the dialog; the
 * button inside the dialog starts the creation.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import type { GoalDraft, PlanDraft } from '@/core/api/goals';
import type { PlanRoutes } from '@/core/routes';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Button,
  ButtonRow,
  Dialog,
  Field,
  FlatScreen,
  SwitchRow,
  showAlert,
  Text,
  TextButton,
  UI_COLORS,
} from '@/ui';
import { getGoalCreatorInitialSoul } from '../goal-creator';
import { removeGoalAiDraftPendingJob } from '../jobs/pending-jobs';
import { PlanDraftCard } from './PlanDraftCard';
import { addPlan, adopt, askToAdopt, changeGoal, createReviewState, type Review } from './review';

type Props = NativeStackScreenProps<PlanRoutes, 'GoalAIDraftDetail'>;

/**
 * Bridges the untyped route parameters and the review: the id becomes a number, and the drafts are
 * normalized field by field in createReviewState, so the casts here check nothing.
 */
function createReview({ route, navigation }: Props): Review {
  const { soulId, goalDraft, planDrafts, jobId } = route.params;
  return {
    soulId: Number(soulId),
    state: createReviewState(goalDraft as GoalDraft | null, planDrafts as PlanDraft[]),
    server: api,
    alert: showAlert,
    // Only a draft opened with a jobId has a pending job to remove. The removal is not awaited and
    // its rejection is swallowed, because adopt calls this inside its try block and the goal
    // already exists by then.
    adopted: () => void (jobId && removeGoalAiDraftPendingJob(jobId).catch(() => {})),
    openPlans: (day) => navigation.navigate('PlanList', { day }),
  };
}

/** What the companion has laid out, until it fits. */
export function GoalAIDraftDetailScreen(props: Props) {
  const t = useT();
  const ownText = useOwnText();
  // The initializer runs once per mounted screen. Building the review in the render body would
  // make a new store each time and lose what was typed.
  const [review] = useState(() => createReview(props));
  const { plans, busy } = useStore(review.state);
  const goOn = () => {
    const { navigation, route } = props;
    const creator = getGoalCreatorInitialSoul();
    // From the list of goals, the talk is still closed.
    const isFromList = route.params.jobId && route.params.soulId === creator.id;
    // Going back is enough when the talk lies beneath this screen. Otherwise the talk replaces it,
    // so the draft doesn't stay in the stack behind the talk.
    if (!isFromList) return navigation.goBack();
    navigation.replace('GoalAICreate', { initialSoulId: creator.id, initialSoul: creator });
  };
  return (
    <FlatScreen
      title={t('草案详情')}
      bottom={
        <ButtonRow>
          <Button kind="second" label={t('返回继续对话')} onPress={goOn} style={styles.onTheHill} />
          <Button
            label={busy ? t('创建中...') : t('采用并创建')}
            disabled={busy}
            onPress={() => askToAdopt(review)}
          />
        </ButtonRow>
      }
    >
      <GoalFieldsOf review={review} />
      <View style={styles.heading}>
        <Text kind="sectionTitle" role="heading" style={styles.title}>
          {t('小计划')}
        </Text>
        <TextButton label={t('+ 添加')} onPress={() => addPlan(review)} />
      </View>
      {plans.some(({ repeatingPattern }) => repeatingPattern > 0) && (
        <Text tone="secondary" style={styles.note}>
          {ownText('重复的小计划会一直继续，直到你把它删掉。')}
        </Text>
      )}
      {plans.map((plan, i) => (
        <PlanDraftCard key={plan.localId} review={review} plan={plan} position={i + 1} />
      ))}
      <Confirmation review={review} />
    </FlatScreen>
  );
}

function GoalFieldsOf({ review }: { review: Review }) {
  const t = useT();
  const goal = useStore(review.state, (state) => state.goal);
  // Builds the shared props of one text field. The name is both the key read from the goal and the
  // key written back, so field('title', …) shows goal.title and changes only that.
  const field = (
    name: 'title' | 'description' | 'targetDate' | 'currentStatus',
    label: string,
  ) => ({
    label,
    placeholder: label,
    value: goal[name],
    onChangeText: (text: string) => changeGoal(review, { [name]: text }),
  });
  return (
    <View style={styles.goal}>
      <Text kind="sectionTitle" role="heading" style={styles.note}>
        {t('大任务')}
      </Text>
      <Field {...field('title', t('任务名称'))} />
      <Field {...field('description', t('任务描述'))} multiline />
      <Field {...field('targetDate', t('任务日期 YYYY-MM-DD'))} autoCapitalize="none" />
      <Field {...field('currentStatus', t('当前状态'))} />
    </View>
  );
}

/**
 * Visible while confirming is set. adopt clears that flag before it checks anything, so the dialog
 * is already told to close when an alert about a missing title or a wrong plan comes up.
 */
function Confirmation({ review }: { review: Review }) {
  const t = useT();
  const { confirming, goal, busy } = useStore(review.state);
  // Closing keeps the goal as it is, the switch below included; askToAdopt turns the switch on
  // again at the next opening.
  const close = () => review.state.setState({ confirming: false });
  return (
    <Dialog
      visible={confirming}
      title={t('确认创建')}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          <Button
            label={busy ? t('创建中...') : t('确认创建')}
            disabled={busy}
            onPress={() => void adopt(review)}
          />
        </ButtonRow>
      }
    >
      <SwitchRow
        label={t('匿名分享目标激励更多小伙伴')}
        value={goal.allowBarrage}
        onChange={(allowBarrage) => changeGoal(review, { allowBarrage })}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  goal: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', marginTop: 8, marginBottom: -8 },
  title: { flex: 1, marginLeft: 8 },
  note: { marginHorizontal: 8 },
  onTheHill: { backgroundColor: UI_COLORS.surface },
});
