import type { Completion, RunningTask } from '@/core/api';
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
  isTaskRecentlyFinished,
  markTaskRecentlyFinished,
} from './finished-tasks';
import { freePhoneOfEndedSession, releasePhone } from './release-phone';
import { isWorking } from './stage';
import { endOfLeftover, toId, toRestoreTask } from './task-record';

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

  if (await isOutdated(engine, task)) return;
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
export const isOutdated = async (engine: FocusEngine, { id }: RunningTask) =>
  isWorking(engine.session.getState()) || isTaskRecentlyFinished(engine, id);

/** Ends the task, and whatever the server names next; true when nothing runs any more. */
async function closeRunningTasks(engine: FocusEngine, task: RunningTask) {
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
