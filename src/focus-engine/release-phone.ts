import type { Id } from '@/core/api';
import type { FocusEngine } from './engine';
import { markTaskRecentlyFinished } from './finished-tasks';
import { keepPhone } from './kept-phone';
import { clearCurrentTaskSnapshot, wasBrokenOff } from './snapshot';
import { isWorking } from './stage';
import { toId } from './task-record';

/** For a session that is over or left: neither restricted, nor counting, nor telling of it. */
export async function releasePhone(engine: FocusEngine) {
  const { phone } = engine;
  await Promise.all([
    unlockPhone(engine),
    phone.hideFocusMiniOverlay(),
    phone.stopFocusLiveActivity(),
  ]);
}

/**
 * What shows outside the app stays, for an end has a last word to say there. A phone that a
 * companion keeps goes back to it.
 */
export async function unlockPhone(engine: FocusEngine) {
  const { phone } = engine;
  await Promise.all([phone.stopFocusMode(), phone.stopForegroundTimer()]);
  await keepPhone(engine).catch(() => {});
  await dropKeptEvents(engine);
}

/** The app died in a session that has ended since; the phone may still be locked for it. */
export async function freePhoneOfEndedSession(engine: FocusEngine) {
  if (!(await wasBrokenOff(engine)) || isWorking(engine.session.getState())) return;
  await releasePhone(engine);
  await clearCurrentTaskSnapshot(engine);
}

/** Whoever read them later would take them for a session that has just begun, or succeeded. */
async function dropKeptEvents({ phone }: FocusEngine) {
  await phone.consumePendingPrepareForegroundTimerEvent();
  await phone.consumePendingRunningForegroundTimerEvent();
}

/**
 * The preparation is over. Its event is kept until it is asked for, and would start a session
 * after the next start of the app; a task that the phone made beside the session's own must go.
 * Answers when the phone began the session's own.
 */
export async function endPhonePreparation(
  engine: FocusEngine,
  preparationId: string,
  ownTaskId?: Id,
) {
  const { phone } = engine;
  await phone.stopForegroundTimer();
  const event = await phone.consumePendingPrepareForegroundTimerEvent();
  const taskId = toId(event?.nativeStartedTaskId);
  if (event?.sessionId !== preparationId || !taskId) return null;
  if (taskId === ownTaskId) return event.startedAtMs || null;
  // A slow server must hold up neither a start nor the release of the phone.
  void closeStrayTask(engine, taskId);
  return null;
}

export async function closeStrayTask(engine: FocusEngine, taskId: Id) {
  await markTaskRecentlyFinished(engine, taskId, { failed: true });
  // Nobody has focused in it, however late the server hears of its end.
  const report = { id: taskId, result: 1, actualDurationSecond: 0, lastChat: '0' } as const;
  // Should this fail too, the next start ends the task that stayed behind.
  await engine.server.updateTask(report).catch(() => {});
}
