import { request } from '../request';
import type { Empty, Id, Iso, SoulRef } from './wire';

/** '1' counts down, '2' counts up. */
export type TimerModeCode = '1' | '2';

export interface NewTask {
  soulId: Id;
  target: string;
  targetId?: Id;
  planLogId?: Id;
  sound: string;
  duration: number; // minutes
  mode: 0 | 1 | 2 | 3;
  timerMode: TimerModeCode;
  platform: 'android' | 'ios';
  startedAtMs?: number;
}

/** How a session ended. */
export interface Completion {
  id: Id;
  result: 0 | 1; // 0 success, 1 failed or given up
  actualDurationSecond?: number;
  lastChat: string; // id of the last line, "0" for none
  gift?: string | null;
  chatLog?: string; // ids of the session's lines, joined by ","
}

export interface FocusTaskUpdateResult {
  favorChange: number;
  endorphinChange: number;
  totalFavor: number;
  lastChat: string;
  /** The outcome that counts: another device may have ended the session before. */
  result?: 0 | 1;
}

export interface RunningTask extends SoulRef {
  id: Id;
  isCurrentDeviceOwner: boolean;
  target: string;
  targetId: Id | null;
  duration: number; // minutes
  timerMode: TimerModeCode;
  createTime: Iso; // moved by the rests
  runningSeconds: number;
  totalFavor: number;
}

export interface RestReport {
  id: Id;
  action: 'start' | 'end';
  seconds: number;
}

export interface TaskReview {
  id: Id;
  reviewNote: string | null;
  completionQualityScore: 1 | 2 | 3 | 4 | 5 | null;
}

/** Refused with 409 while another task runs. */
export const createTask = (body: NewTask) => request<{ id: Id }>('/zorbel/task/create', { body });

export const updateTask = (body: Completion) =>
  request<FocusTaskUpdateResult>('/zorbel/task/update', { body });

export const updateTaskRestState = (body: RestReport) =>
  request<Empty>('/zorbel/task/restState', { body });

export const getCurrentRunningTask = () =>
  request<RunningTask | null>('/zorbel/task/currentRunning', { method: 'GET' });

export const updateTaskReview = (body: TaskReview) =>
  request<Empty>('/zorbel/task/review', { body, timeoutMs: 7000 });

/** Repairs favor: a failed task goes, and with it the favor it cost. */
export const fixFavor = (body: { id: Id }) => request<Empty>('/zorbel/task/delete', { body });

export const getEndorphinQuantityConsumed = (body: { duration: number }) =>
  request<number>('/zorbel/endorphin/quantityConsumed', { body });
