/*
 * Reads what came of past sessions: pages of ended sessions and gifts, sums for a period, the
 * streak and an activity heatmap. A period's comment can be had directly as a string or as an
 * `AsyncJob` that the calls in `jobs.ts` follow. These calls only ask for data and keep none.
 */
import { request } from '../request';
import type { AgentRecord } from './companions';
import type { AsyncJob } from './jobs';
import type { ByUser, Day, Id, LocalTime, Page, PageRequest, SoulRef } from './wire';

/** A session that has ended. */
export interface FocusTask extends SoulRef {
  id: Id;
  result: 0 | 1; // 0 success, 1 failed or given up
  createTime: LocalTime;
  target: string;
  duration: number; // minutes planned
  /**
   * In seconds, unlike the planned `duration`: 25 planned minutes compare with 1500 here.
   */
  actualDurationSecond: number;
  actualDurationMinute: number;
  favorChange: number;
  lastChat: string;
  completionQualityScore: 1 | 2 | 3 | 4 | 5 | null;
  reviewNote: string | null;
  reviewReply: string | null;
}

/**
 * The companion is given by name and picture alone. Without a `soulId`, a gift cannot be traced to
 * a companion by id.
 */
export interface GiftRecord {
  id: Id;
  gift: string;
  soulNickname: string;
  soulAvatar: string;
  createTime: LocalTime;
  updateTime: LocalTime;
}

/** 1 day, 2 week, 3 month, 4 year */
export type SummaryMode = 1 | 2 | 3 | 4;

/**
 * `date` and `mode` belong together: mode 3 goes with the first day of a month, mode 4 with the
 * first of January.
 */
export interface SummaryRequest extends ByUser {
  date: Day; // the first one of the period
  mode: SummaryMode;
}

/**
 * Only `summary` and a companion's `lastTaskDate` may be missing; the lists are always declared,
 * so a period without sessions is expected to bring them empty.
 */
export interface FocusSummaryReply {
  reminderAll: number;
  reminderComplete: number;
  totalTime: { time: number; sameTermTime: number };
  taskHourTime: { hour: number; minute: number }[];
  taskDateTime: { date: Day; minute: number }[];
  taskMonthTime: { month: number; minute: number }[];
  targetTime: { target: string; minute: number }[];
  taskSoulTime: { soul: AgentRecord; minute: number; lastTaskDate?: Day }[];
  summary?: string;
}

export interface FocusStatus {
  focusedToday: boolean;
  streakDays: number;
  daysSinceLastFocus?: number; // missing before the first focus
}

/** Of all users; lies beside the API at "/landing/data/metrics.json". */
export interface LandingMetrics {
  totalFocusMinutes: number;
  fractionDigits?: number;
}

export interface ActivityHeatmapDay {
  date: Day;
  count: number;
  level: number;
}

export const taskList = (body: PageRequest & { soulId?: Id; owner?: Id | string }) =>
  request<Page<FocusTask>>('/zorbel/task/list', { body });

/**
 * Answers with the same records as `taskList`, but needs a companion.
 */
export const listFavorChange = (body: PageRequest & { soulId: Id }) =>
  request<Page<FocusTask>>('/zorbel/task/listFavorChange', { body });

export const giftRecordList = (body: PageRequest) =>
  request<Page<GiftRecord>>('/zorbel/task/listGift', { body });

export const taskSummary = (body: SummaryRequest) =>
  request<FocusSummaryReply>('/zorbel/task/summary', { body });

/** A companion's comment on the period. */
export const taskSummaryChat = (body: SummaryRequest & { soulId: string }) =>
  request<string>('/zorbel/task/summaryChat', { body });

/**
 * The answer is the job, not the text. The comment is in `result` once the job has succeeded, so
 * the caller has to follow `jobId` until then.
 */
export const taskSummaryChatJob = (
  body: SummaryRequest & { soulId: string; lane: 'foreground' | 'preload' },
) => request<AsyncJob<string>>('/zorbel/task/v2/summaryChat', { body });

export const getFocusStatus = () => request<FocusStatus>('/zorbel/focus/status', { method: 'GET' });

/**
 * Without an argument the body is an empty object, which leaves the number of days to the server.
 */
export const activityHeatmap = (body: { days?: number } = {}) =>
  request<{ days: ActivityHeatmapDay[] }>('/zorbel/plan/activityHeatmap', { body });
