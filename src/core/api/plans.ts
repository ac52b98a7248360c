/*
 * Describes plans and sends the calls that list, change and complete them. A rule says what is
 * planned and how it repeats, a log is that rule on one day, and a record is one change of a log's
 * progress. Lists and completed tasks come back as logs, while creating, reading and updating a
 * rule answer with the rule.
 */
import { request } from '../request';
import type { Day, Empty, Id, LocalTime, SoulRef } from './wire';

/** 0 task, 1 to-do, 2 reminder */
export type PlanType = 0 | 1 | 2;
/** 0 once, 1 weekly, 2 fortnightly, 3 monthly, 4 yearly */
export type RepeatingPattern = 0 | 1 | 2 | 3 | 4;
/** 0 done, 1 failed, 2 pending */
export type PlanResult = 0 | 1 | 2;

export interface PlanProgress {
  progressMode?: 'none' | 'once' | 'duration' | 'quantity';
  targetValue?: number;
  progressUnit?: 'minute' | 'count';
  stepValue?: number;
}

export interface PlanRule extends PlanProgress {
  id: Id;
  type: PlanType;
  soulId: Id;
  targetId?: Id;
  target?: string;
  remindSubject?: string;
  time: string; // "HH:MM:SS"
  date: Day;
  repeatingPattern: RepeatingPattern;
  dayOfWeek?: string; // "1,3", 1 is Monday
  goalId?: Id;
}

/** What a rule plans for one day. */
export interface PlanLog extends PlanRule, SoulRef {
  /**
   * `id` and `ruleId` are both plain numbers to the compiler, so it does not notice when one is
   * passed for the other.
   */
  ruleId: Id;
  result: PlanResult;
  currentValue: number;
  createTime: LocalTime;
  completedAt: LocalTime | null;
  updateTime: LocalTime;
  chatText?: string;
  startDateList?: Day[];
}

export type PlanProgressResult = PlanLog & { completionFeedbackTriggered?: boolean };

export interface PlanRecord extends PlanProgress {
  id: Id;
  planLogId: Id;
  date: Day;
  deltaValue: number;
  valueBefore: number;
  valueAfter: number;
  currentValue: number;
  state: 'done' | 'open' | 'miss';
  result: PlanResult;
  createTime: LocalTime;
  completedAt: LocalTime | null;
  sourceType: string;
  note?: string;
  chatText?: string;
  plan?: Partial<PlanLog>;
}

export interface PlanDetailResult {
  plan: PlanLog;
  records: PlanRecord[];
  heatmap: { date: Day; state: 'empty' | 'done' | 'over' | 'miss' }[]; // oldest first
  stats: {
    completedCount: number;
    totalMinutes: number;
    totalCount: number;
    completionRate: number;
    totalDays: number;
  };
}

/**
 * `id` is dropped and added again as optional, so a form may leave it out or send ''. `target` is
 * dropped for good: a new rule names its target by `targetId`.
 */
export type NewPlanRule = Omit<PlanRule, 'id' | 'target'> & { id?: Id | '' };

/**
 * A resend of the same tap has to keep its key, because a new key makes it look like another tap.
 */
export interface PlanProgressReport {
  id: Id;
  deltaValue: number;
  sourceType: 'manual';
  idempotencyKey: string; // a new one for every tap
}

export const planList = (body: { date: Day; days: number }) =>
  request<PlanLog[]>('/zorbel/plan/list', { body });

/**
 * `id` must be given even when it is null, while the other fields may be missing.
 */
export const planDetail = (body: { id: Id | null; ruleId?: Id; date?: Day; days?: number }) =>
  request<PlanDetailResult>('/zorbel/plan/detail', { body });

export const getPlanRule = (body: { id: Id }) => request<PlanRule>('/zorbel/plan/rule', { body });

export const createPlanRule = (body: NewPlanRule) =>
  request<PlanRule>('/zorbel/plan/rule/create', { body });

/**
 * The intersection narrows `id` from optional or '' to a number, so an update without a rule's id
 * does not compile.
 */
export const updatePlanRule = (body: NewPlanRule & { id: Id }) =>
  request<PlanRule>('/zorbel/plan/rule/update', { body });

export const deletePlanRule = (body: { id: Id }) =>
  request<Empty>('/zorbel/plan/rule/delete', { body });

export const completeUserDefinedTask = (body: { id: Id }) =>
  request<PlanLog>('/zorbel/plan/completeUserDefinedTask', { body });

export const recordPlanProgress = (body: PlanProgressReport) =>
  request<PlanProgressResult>('/zorbel/plan/progress/record', { body });
