import type { Completion, NewTask, RunningTask } from '@/core/api';
import { t } from '@/core/texts';
import {
  forgetReport,
  retryPendingTaskFinalize,
  schedulePendingTaskFinalizeRetry,
  storedReport,
} from './completion';
import type { FocusEngine } from './engine';
import {
  clearTaskRecentlyFinished,
  endedAsFailed,
  isTaskRecentlyFinished,
  markTaskRecentlyFinished,
} from './finished-tasks';
import { freePhoneOfEndedSession, releasePhone } from './release-phone';
import { wasBrokenOff } from './snapshot';
import { enter, idle, isWorking, type Stage } from './stage';
import { endOfLeftover, toId, toRestoreTask } from './task-record';

/** What is left of a session in which the app died: its report, and a phone locked for it. */
export async function settleEarlierSession(engine: FocusEngine) {
  try {
    if (!(await retryPendingTaskFinalize(engine))) return schedulePendingTaskFinalizeRetry(engine);
    if (!(await wasBrokenOff(engine))) return;
    const task = await engine.server.getCurrentRunningTask();
    if (!task?.id || task.isCurrentDeviceOwner === false) await freePhoneOfEndedSession(engine);
  } catch {
    // The next return to the app tries again.
  }
}

/** On an idle screen only. Meanwhile a start tap does nothing. */
export async function whileChecking(
  { session }: FocusEngine,
  /** `isOver` tells whether something else has begun, or the person has left. */
  work: (isOver: () => boolean) => Promise<void>,
) {
  const { stage } = session.getState();
  if (stage.is !== 'idle' || stage.checking) return;
  const checking: Stage = { is: 'idle', checking: true };
  const isOver = () => session.getState().stage !== checking;
  enter(session, checking);
  try {
    await work(isOver);
  } finally {
    if (!isOver()) enter(session, idle);
  }
}

/** Whether the start must stop here. What cannot be found out stops nobody. */
export async function checkRunningTaskBeforeStart(engine: FocusEngine) {
  try {
    if (!(await retryPendingTaskFinalize(engine))) {
      schedulePendingTaskFinalizeRetry(engine);
      engine.screen.toast(t('任务状态同步中，请稍候'));
      return true;
    }
    const task = await engine.server.getCurrentRunningTask();
    // Meanwhile the phone may have begun the session.
    if (isWorking(engine.session.getState())) return true;
    if (!task?.id || (await isTaskRecentlyFinished(engine, task.id))) {
      await freePhoneOfEndedSession(engine);
      return false;
    }
    await showRunningTaskConflict(engine, task);
    return true;
  } catch {
    return false;
  }
}

export async function showRunningTaskConflict(engine: FocusEngine, task: RunningTask) {
  const { screen, session, now } = engine;
  const message = t('检测到你在其他设备有进行中的专注任务。');
  const elsewhere = task.isCurrentDeviceOwner === false;
  const end = elsewhere ? t('结束远端任务') : t('结束当前');
  const goOn = t('去继续');
  const choice = elsewhere
    ? await screen.ask(t('你在另一台设备专注中'), message, [
        { text: t('取消'), style: 'cancel' },
        { text: end, style: 'destructive' },
      ])
    : await screen.ask(t('已有进行中任务'), message, [
        { text: end, style: 'destructive' },
        { text: goOn },
      ]);

  if (await isSettled(engine, task)) return;
  if (choice === end) {
    const done = elsewhere ? t('已结束远端任务，请重新开始专注') : t('已结束当前任务');
    screen.toast((await closeRunningTasks(engine, task)) ? done : t('结束失败，请重试'));
  }
  if (choice === goOn) {
    const { agent, target } = session.getState();
    const restoreTask = toRestoreTask(task, now());
    screen.replace('MakeProgress', {
      agent: {
        id: task.soulId,
        nickname: task.soulNickname || agent?.nickname || '',
        avatar: task.soulAvatar || agent?.avatar || '',
      },
      restoreTask: { ...restoreTask, target: restoreTask.target || target || t('专注中') },
    });
  }
}

/** While a question was open, its task may have been finished, or gone on with, by other roads. */
export const isSettled = async (engine: FocusEngine, { id }: RunningTask) =>
  isWorking(engine.session.getState()) || isTaskRecentlyFinished(engine, id);

/** Ends the task, and whatever the server names next; true when nothing runs any more. */
export async function closeRunningTasks(engine: FocusEngine, task: RunningTask) {
  const { server, screen } = engine;
  if (!toId(task.id)) {
    screen.toast(t('任务信息异常'));
    return false;
  }
  try {
    let next: RunningTask | null = task;
    for (let round = 0; round < 4 && next?.id; round++) {
      await closeRunningTask(engine, next);
      next = await server.getCurrentRunningTask();
      if (next?.id && (await isTaskRecentlyFinished(engine, next.id))) return true;
    }
    return !next?.id;
  } catch {
    return false;
  }
}

async function closeRunningTask(engine: FocusEngine, task: RunningTask) {
  // First the phone: its timer could still report a success.
  if (task.isCurrentDeviceOwner !== false) await releasePhone(engine);
  // A session that has ended by itself is told as it ended.
  const payload = (await storedReport(engine))?.payload;
  const ended = String(payload?.id) === String(task.id) ? payload : null;
  const report = ended ?? leftoverReport(engine, task);
  await markTaskRecentlyFinished(engine, task.id, { failed: report.result === 1 });
  try {
    await engine.server.updateTask(report);
    if (ended) await forgetReport(engine, task.id);
  } catch (error) {
    await clearTaskRecentlyFinished(engine, task.id);
    throw error;
  }
}

function leftoverReport({ now }: FocusEngine, task: RunningTask): Completion {
  const { success, seconds } = endOfLeftover(task, now());
  const isOurs = task.isCurrentDeviceOwner !== false;
  // What another device has done since, only that device knows.
  return isOurs && success
    ? { id: task.id, result: 0, actualDurationSecond: seconds, lastChat: '0' }
    : { id: task.id, result: 1, lastChat: '0' };
}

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
export async function settleConflict(engine: FocusEngine) {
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
