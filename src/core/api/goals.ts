/*
 * Calls for goals and for the talk with a companion that drafts them. A draft can come in the
 * answer to `goalAiDialogue`, or from a job that is created first and then asked after by its
 * `jobId`. Drafts have no id and are typed apart from stored goals, so keeping one takes a
 * `createGoal` of its own.
 */
import { request } from '../request';
import type { PlanRule, PlanType, RepeatingPattern } from './plans';
import type { Day, Empty, Id, Page, PageRequest } from './wire';

export interface Goal {
  id: Id;
  title: string;
  description: string | null;
  /** As it was typed; a day, if all is well. */
  targetDate: string | null;
  currentStatus: string | null;
  allowBarrage: boolean;
  planCount: number;
}

/**
 * `Pick` leaves all four fields required, so an update passes the whole set, with null where there
 * is no value; only the title cannot be null.
 */
export type GoalFields = Pick<Goal, 'title' | 'description' | 'targetDate' | 'currentStatus'>;

export interface GoalDraft {
  title: string;
  description: string;
  targetDate: Day;
  currentStatus: string;
}

export interface PlanDraft {
  type: PlanType;
  target: string;
  remindSubject: string;
  date: Day;
  time: string;
  repeatingPattern: RepeatingPattern;
  dayOfWeek: string;
}

export interface GoalMessage {
  role: 'user' | 'assistant';
  content: string;
  /** When it was written: "tomorrow" is another day when the talk goes on later. */
  at?: number;
}

export interface GoalAiDialogueRequest {
  soulId: Id;
  generateDraft: boolean;
  messages: GoalMessage[];
  /** In which to answer; else that of the sign-in. */
  language?: string;
}

export interface GoalAiDialogueResult {
  reply: string;
  /**
   * May be null as well as absent, so a check for undefined alone is not enough.
   */
  goalDraft?: GoalDraft | null;
  planDrafts?: PlanDraft[];
  draftHint?: string;
}

/**
 * `result` and `error` are both optional, so go by `status` before reading either.
 */
export interface GoalAiDraftJob {
  jobId: string;
  status: 'queued' | 'running' | 'completed' | 'failed';
  progress: number;
  result?: GoalAiDialogueResult;
  error?: string;
}

export const goalList = (body: PageRequest & { includeArchived: boolean }) =>
  request<Page<Goal>>('/zorbel/goal/list', { body });

export const goalDetail = (body: { id: Id }) =>
  request<{ goal: Goal; plans: PlanRule[] }>('/zorbel/goal/detail', { body });

export const createGoal = (body: GoalFields & { allowBarrage: boolean }) =>
  request<Goal>('/zorbel/goal/create', { body });

/**
 * `allowBarrage` is taken on creation but is not among the fields of an update.
 */
export const updateGoal = (body: GoalFields & { id: Id }) =>
  request<Goal>('/zorbel/goal/update', { body });

export const deleteGoal = (body: { id: Id }) => request<Empty>('/zorbel/goal/delete', { body });

/**
 * The reply comes within this one request, hence the long limit; creating the job answers with the
 * job alone and gets 15 s.
 */
export const goalAiDialogue = (body: GoalAiDialogueRequest) =>
  request<GoalAiDialogueResult>('/zorbel/goal/ai/dialogue', { body, timeoutMs: 60_000 });

export const goalAiDraftAsyncCreate = (body: Omit<GoalAiDialogueRequest, 'generateDraft'>) =>
  request<GoalAiDraftJob>('/zorbel/goal/ai/draft/async/create', { body, timeoutMs: 15_000 });

/** The server holds the answer for up to `waitSeconds`, so the request lasts longer. */
export const goalAiDraftAsyncStatus = (body: { jobId: string; waitSeconds?: number }) =>
  request<GoalAiDraftJob>('/zorbel/goal/ai/draft/async/status', {
    body,
    timeoutMs: body.waitSeconds ? (body.waitSeconds + 5) * 1000 : 15_000,
  });

export const deleteGoalAiHistory = (body: { soulId: Id }) =>
  request<Empty>('/zorbel/goal/ai/history/delete', { body });
