import type { Id, RunningTask } from '@/core/api';
import type { RestoreTask } from '@/core/routes';
import type { TimerMode } from './session';

/** Reads numbers as leniently as the server writes them: "2", null and true are numbers too. */
export function toFiniteNumber(value: unknown) {
  if (typeof value === 'object' && value !== null) return undefined;
  const number = value === undefined ? Number.NaN : Number(value);
  return Number.isFinite(number) ? number : undefined;
}

/** Routes, storage and the phone's timers tell ids as text. */
export const toId = (value: unknown): Id | null => Number(value) || null;

export const toTaskTimerMode = (value: unknown): TimerMode =>
  value === 'up' || toFiniteNumber(value) === 2 ? 'up' : 'down';

/** Without a zone it is the device's local time. */
export function toTaskStartedAt(createTime: unknown, now: number) {
  const text = String(createTime ?? '').trim();
  const startedAt = Date.parse(text.includes('T') ? text : text.replace(' ', 'T'));
  return Number.isFinite(startedAt) ? startedAt : now;
}

export const toDurationMinutes = (value: unknown) =>
  Math.max(1, Math.round(toFiniteNumber(value) ?? 30));

function toTaskFinishedSeconds(task: Partial<RunningTask>, now: number) {
  const told = toFiniteNumber(task.runningSeconds) ?? 0;
  const seconds = told > 0 ? told : (now - toTaskStartedAt(task.createTime, now)) / 1000;
  return Math.max(1, Math.floor(seconds));
}

/**
 * How a task ends that nobody has ended yet. Whoever sat through a count-down has succeeded, even
 * if the app died meanwhile.
 */
export function endOfLeftover(task: RunningTask, now: number) {
  const seconds = toTaskFinishedSeconds(task, now);
  const planned = toDurationMinutes(task.duration) * 60;
  const isDone = toTaskTimerMode(task.timerMode) === 'down' && seconds >= planned;
  return { success: isDone, seconds: isDone ? planned : seconds };
}

export const toRestoreTask = (task: RunningTask, now: number): RestoreTask => ({
  id: task.id,
  target: task.target ?? '',
  targetId: task.targetId ?? null,
  durationMinutes: toDurationMinutes(task.duration),
  timerMode: toTaskTimerMode(task.timerMode),
  // By the server's count: the phone's clock may be hours off.
  startedAt: now - toTaskFinishedSeconds(task, now) * 1000,
});
