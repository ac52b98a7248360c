import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AgentRecord, Id, Target } from '@/core/api';
import type { PlanChangedEvent } from '@/core/events';
import type * as push from '@/core/push';
import { type EditorParams, formOf, type PlanForm } from './form';

export type EditorSheet =
  'companion' | 'task' | 'taskText' | 'reminder' | 'date' | 'time' | 'repeat';

/** Remembered for the next new plan. */
export type PlanLastSelection = Partial<
  Pick<
    PlanForm,
    'soulId' | 'targetId' | 'todoCompletionMode' | 'todoTargetCount' | 'focusTargetMinutes'
  >
>;

export interface PlanEditorState {
  form: PlanForm;
  /** What somebody has chosen or typed: nothing that comes later may take it away. */
  touched: (keyof PlanForm)[];
  /** null until they are there. */
  tasks: Target[] | null;
  companions: AgentRecord[] | null;
  /** Counts the loads of the tasks; only the newest one's answer is shown. */
  taskLoads: number;
  sheet: EditorSheet | null;
  /** The chosen one of the open sheet, until it is confirmed. */
  pendingId: Id | null;
  pendingTime: { hour: number; minute: number };
  /** Whose text is being written; a new one without an id. */
  writing: { id: Id | null; text: string };
  savingTask: boolean;
  madeTask: Target | null;
  saving: boolean;
  /** Once the server has made it, another try must not make a second one. */
  madeRuleId: Id | null;
  /** What the companion says to the saved plan. */
  tip: string;
}

/** All that the editor touches; a test hands in small functions of its own. */
export interface PlanEditor {
  params: EditorParams;
  state: StoreApi<PlanEditorState>;
  server: Pick<
    typeof api,
    | 'targetList'
    | 'soulList'
    | 'createTarget'
    | 'updateTarget'
    | 'getPlanRule'
    | 'createPlanRule'
    | 'updatePlanRule'
    | 'poke'
  >;
  push: Pick<
    typeof push,
    'bindPushTokenWithRetry' | 'cancelLocalNotification' | 'getPushDeviceToken'
  >;
  lastSelection: {
    read(): Promise<PlanLastSelection | null>;
    keep(selection: PlanLastSelection): Promise<void>;
  };
  changed(event: PlanChangedEvent): void;
  alert(title: string, message?: string): void;
  /** Goes back, unless somebody has done so already. */
  leave(): void;
}

export const createPlanEditorState = (params: EditorParams) =>
  createStore<PlanEditorState>(() => ({
    form: formOf(params),
    touched: [],
    tasks: null,
    companions: null,
    taskLoads: 0,
    sheet: null,
    pendingId: null,
    pendingTime: { hour: 8, minute: 0 },
    writing: { id: null, text: '' },
    savingTask: false,
    madeTask: null,
    saving: false,
    madeRuleId: null,
    tip: '',
  }));

/** Somebody chose or typed it. */
export const choose = ({ state }: PlanEditor, change: Partial<PlanForm>) =>
  state.setState(({ form, touched }) => ({
    form: { ...form, ...change },
    touched: [...touched, ...(Object.keys(change) as (keyof PlanForm)[])],
  }));

export interface ChosenCompanion {
  id: Id;
  nickname?: string | null;
  avatar?: string | null;
}

/** An only companion needs no choice, and a plan keeps its own, though it may be in no list. */
export function chosenCompanion(
  { params: { plan } }: Pick<PlanEditor, 'params'>,
  { form: { soulId }, companions }: Pick<PlanEditorState, 'form' | 'companions'>,
): ChosenCompanion | null {
  const listed = companions?.find(({ id }) => id === soulId);
  if (listed) return listed;
  if (!plan) return companions?.length === 1 ? companions[0]! : null;
  if (soulId === null) return null;
  return soulId === plan.soulId
    ? { id: soulId, nickname: plan.soulNickname, avatar: plan.soulAvatar }
    : { id: soulId };
}

export function chosenTask(
  { params: { plan } }: Pick<PlanEditor, 'params'>,
  { form: { targetId }, tasks }: Pick<PlanEditorState, 'form' | 'tasks'>,
): Target | null {
  const listed = tasks?.find(({ id }) => id === targetId);
  const own = targetId !== null && targetId === plan?.targetId && plan.target;
  return listed ?? (own ? { id: targetId, target: own } : null);
}
