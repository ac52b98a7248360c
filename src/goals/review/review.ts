/*
 * Holds a draft while it is edited and turns it into a goal with its plans. createReviewState
 * normalizes the draft into a store, the change functions replace parts of that store, and
 * askToAdopt raises the confirming flag. adopt then checks everything first and only afterwards
 * calls the server: the goal, then for each plan a target where needed and a rule. Server, alert
 * and navigation come in through the Review object.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { GoalDraft, PlanDraft } from '@/core/api/goals';
import type { NewPlanRule } from '@/core/api/plans';
import type { Id } from '@/core/api/wire';
import { formatDate } from '@/core/dates';
import { textOf } from '@/core/foreign-values';
import { ownText, t } from '@/core/texts';
import type { showAlert } from '@/ui';
import { emptyForm, fieldsOf, type GoalForm } from '../goal-form';
import {
  canCome,
  createEmptyPlanDraft,
  type EditablePlanDraft,
  fromGoalPlanDraft,
  normalizeDateValue,
  normalizeTimeValue,
  REMINDER,
  weekdaysOf,
  wordsOf,
} from './plan-card';

export interface ReviewState {
  goal: GoalForm;
  plans: EditablePlanDraft[];
  /** The last question before all of it is made. */
  confirming: boolean;
  /**
   * Set from before the first server call until the last has settled.
   */
  busy: boolean;
}

/** A draft that is looked at, and all that it touches; a test hands in small functions of its own. */
export interface Review {
  soulId: Id;
  state: StoreApi<ReviewState>;
  server: Pick<typeof api, 'createGoal' | 'createTarget' | 'createPlanRule'>;
  alert: typeof showAlert;
  /** It became a goal: there is nothing left to look at. */
  adopted(): void;
  /** At the day on which they begin. */
  openPlans(day: string): void;
}

/**
 * An absent or malformed target date becomes today's date in UTC. The index that map passes on
 * keeps the localIds of cards made in the same millisecond apart.
 */
export const createReviewState = (goalDraft: GoalDraft | null, planDrafts: PlanDraft[]) =>
  createStore<ReviewState>(() => ({
    goal: {
      ...emptyForm,
      title: textOf(goalDraft?.title),
      description: textOf(goalDraft?.description),
      targetDate: normalizeDateValue(goalDraft?.targetDate),
      currentStatus: textOf(goalDraft?.currentStatus),
    },
    plans: planDrafts.map(fromGoalPlanDraft),
    confirming: false,
    busy: false,
  }));

/**
 * setState merges only the top level, so the goal is spread to keep its other fields.
 */
export const changeGoal = ({ state }: Review, change: Partial<GoalForm>) =>
  state.setState(({ goal }) => ({ goal: { ...goal, ...change } }));

export const changePlan = (
  { state }: Review,
  localId: string,
  change: Partial<EditablePlanDraft>,
) =>
  state.setState(({ plans }) => ({
    plans: plans.map((plan) => (plan.localId === localId ? { ...plan, ...change } : plan)),
  }));

export const addPlan = ({ state }: Review) =>
  state.setState(({ plans }) => ({ plans: [...plans, createEmptyPlanDraft()] }));

export const removePlan = ({ state }: Review, localId: string) =>
  state.setState(({ plans }) => {
    const rest = plans.filter((plan) => plan.localId !== localId);
    // Taking away the last card leaves a fresh blank one to type into.
    return { plans: rest.length > 0 ? rest : [createEmptyPlanDraft()] };
  });

export function askToAdopt(review: Review) {
  // Sharing is switched on at each opening, even if it was switched off before a cancel.
  changeGoal(review, { allowBarrage: true });
  review.state.setState({ confirming: true });
}

/** The draft becomes a goal and its plans, one call after another. */
export async function adopt(review: Review) {
  const { state, server, alert, adopted, openPlans } = review;
  // A snapshot: edits made while the calls run don't reach the server.
  const { goal, plans, busy } = state.getState();
  state.setState({ confirming: false });
  if (busy) return;
  const fields = fieldsOf(goal);
  // Cards without words drop out before canCome, so a bad date on an empty card blocks nothing.
  const wanted = plans.filter((plan) => wordsOf(plan) !== '');
  if (!fields.title) return alert(t('任务名称不能为空'));
  if (wanted.length === 0) return alert(t('请至少保留 1 条有效小计划'));
  const wrong = wanted.find((plan) => !canCome(plan));
  if (wrong) {
    // The server would refuse it when half of the goal is made.
    const position = plans.indexOf(wrong) + 1;
    return alert(ownText('请改一下第 {{position}} 条小计划的日期、时间或重复', { position }));
  }

  // Nothing is awaited between reading busy and setting it, so a second press can't slip in.
  state.setState({ busy: true });
  try {
    const made = await server.createGoal({
      ...fields,
      targetDate: normalizeDateValue(goal.targetDate),
      allowBarrage: goal.allowBarrage,
    });
    // A missing id gives NaN, which the next line treats like 0 and sends to the catch block.
    const goalId = Number(made?.id);
    if (!goalId) throw new Error('The goal has no id');
    let count = 0;
    // makePlan gives null when a target came back without an id, and such a plan isn't counted.
    for (const plan of wanted) if (await makePlan(review, goalId, plan)) count += 1;
    adopted();
    const told = t('已创建 1 个任务，{{var0}} 条小计划。', { var0: count });
    alert(t('创建成功'), told, [{ text: t('好的'), onPress: () => openPlans(firstDayOf(wanted)) }]);
  } catch {
    alert(t('创建失败'), t('请稍后重试。'));
  } finally {
    // Runs after success and failure alike; the cards were never touched, so the user can try
    // again.
    state.setState({ busy: false });
  }
}

/** What began earlier is seen today. */
function firstDayOf(plans: EditablePlanDraft[]) {
  const [first = ''] = plans.map(({ date }) => normalizeDateValue(date)).sort();
  // Dates written year first sort as text, so the second is the later: plans from 2026-03-02
  // looked at on 2026-03-05 open on the 5th.
  return [first, formatDate(new Date())].sort()[1]!;
}

async function makePlan({ server, soulId }: Review, goalId: Id, plan: EditablePlanDraft) {
  const words = wordsOf(plan);
  // Undefined unless the plan is weekly or every two weeks; the key is then left out of the rule.
  const dayOfWeek = weekdaysOf(plan);
  const rule = {
    goalId,
    soulId,
    type: plan.type as NewPlanRule['type'],
    date: normalizeDateValue(plan.date),
    time: normalizeTimeValue(plan.time),
    repeatingPattern: plan.repeatingPattern as NewPlanRule['repeatingPattern'],
    ...(dayOfWeek && { dayOfWeek }),
  };
  // A reminder carries its words in the rule itself; the other types need a target first, whose id
  // the rule refers to.
  if (plan.type === REMINDER) return server.createPlanRule({ ...rule, remindSubject: words });
  const target = await server.createTarget({ target: words });
  return target?.id ? server.createPlanRule({ ...rule, targetId: target.id }) : null;
}
