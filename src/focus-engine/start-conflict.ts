import type { NewTask } from '@/core/api';
import { t } from '@/core/texts';
import {
  retryPendingTaskFinalize,
  schedulePendingTaskFinalizeRetry,
  storedReport,
} from './completion';
import type { FocusEngine } from './engine';
import { endedAsFailed, isTaskRecentlyFinished } from './finished-tasks';
import { showRunningTaskConflict } from './running-task';
import { toId } from './task-record';

/**
 * The server refused a start because a task runs. It may be the start's own: made by the phone
 * while the app was away, or by a first call whose answer was lost.
 */
export async function findOwnTask(
  engine: FocusEngine,
  wanted: NewTask,
  { answerLost }: { answerLost: boolean },
) {
  const { server, session, phone } = engine;
  const task = await server.getCurrentRunningTask().catch(() => null);
  if (!task?.id) return null;

  const { stage } = session.getState();
  if (stage.is !== 'starting') return null;
  const event = stage.phoneEvent ?? (await phone.consumePendingPrepareForegroundTimerEvent());
  if (event?.sessionId === stage.id && toId(event?.nativeStartedTaskId) === task.id) {
    return { id: task.id, startedAt: event.startedAtMs || undefined };
  }
  const isSame =
    task.isCurrentDeviceOwner !== false &&
    task.soulId === wanted.soulId &&
    task.target === wanted.target &&
    task.duration === wanted.duration;
  return answerLost && isSame ? { id: task.id, startedAt: undefined } : null;
}

/** Answers whether the person was told what stands in the way. */
export async function explainConflict(engine: FocusEngine) {
  const { server, screen } = engine;
  const task = await server.getCurrentRunningTask().catch(() => null);
  if (!task?.id) return false;
  if (!(await isTaskRecentlyFinished(engine, task.id))) {
    await showRunningTaskConflict(engine, task);
    return true;
  }
  // It ended here, and only the server does not know yet.
  const told = await tellEnd(engine, task.id);
  if (!told) schedulePendingTaskFinalizeRetry(engine, 1200);
  screen.toast(told ? t('任务状态已同步，请再点一次开始') : t('任务状态同步中，请稍候'));
  return true;
}

async function tellEnd(engine: FocusEngine, taskId: number) {
  if (String((await storedReport(engine))?.payload?.id) === String(taskId)) {
    return retryPendingTaskFinalize(engine);
  }
  const result = (await endedAsFailed(engine, taskId)) ? 1 : 0;
  return engine.server.updateTask({ id: taskId, result, lastChat: '0' }).then(
    () => true,
    () => false,
  );
}
