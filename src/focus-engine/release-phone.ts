import type { Id } from '@/core/api';
import type { FocusEngine } from './engine';
import { markTaskRecentlyFinished } from './finished-tasks';
import { toId } from './task-record';

/** For a session that is over or left: what stays on the phone would keep it locked. */
export async function releasePhone(engine: FocusEngine) {
  const { phone } = engine;
  await Promise.all([
    phone.stopFocusMode(),
    phone.stopForegroundTimer(),
    phone.hideFocusMiniOverlay(),
    phone.stopFocusLiveActivity(),
  ]);
  await dropKeptEvents(engine);
}

/** Whoever read them later would take them for a session that has just begun, or succeeded. */
export async function dropKeptEvents({ phone }: FocusEngine) {
  await phone.consumePendingPrepareForegroundTimerEvent();
  await phone.consumePendingRunningForegroundTimerEvent();
}

/** The preparation came to nothing; what the phone made of it on its own must go too. */
export async function stopPhonePreparation(engine: FocusEngine, prepareSessionId: string | null) {
  const { phone } = engine;
  await phone.stopForegroundTimer();
  const event = await phone.consumePendingPrepareForegroundTimerEvent();
  const taskId = toId(event?.nativeStartedTaskId);
  if (taskId && event?.sessionId === prepareSessionId) await closeStrayTask(engine, taskId);
}

export async function closeStrayTask(engine: FocusEngine, taskId: Id) {
  await markTaskRecentlyFinished(engine, taskId, { failed: true }).catch(() => {});
  // Should this fail too, the next start ends the task that stayed behind.
  await engine.server.updateTask({ id: taskId, result: 1, lastChat: '0' }).catch(() => {});
}
