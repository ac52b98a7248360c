import type { Completion, RunningTask } from '@/core/api';
import type { FocusResultParams, MakeProgressParams } from '@/core/routes';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import type { FocusRunningExpiredEvent } from '@/platform/focus-mode-bridge';
import { calcLocalFocusFavorChange } from '@/rules/favor';
import { InteractionType } from '@/rules/moments';
import { retryPendingTaskFinalize, storedReport } from './completion';
import type { FocusEngine } from './engine';
import { fetchCompanionFavor, findCompanion, normalizeFavor, resolveTaskTotalFavor } from './favor';
import {
  clearTaskRecentlyFinished,
  isTaskRecentlyFinished,
  markTaskRecentlyFinished,
} from './finished-tasks';
import { earnCredit, keepPhone } from './kept-phone';
import { acceptPhoneCompletion } from './native-events';
import { freePhoneOfEndedSession, releasePhone } from './release-phone';
import { isOutdated } from './running-task';
import { clearCurrentTaskSnapshot, savedCompanionId } from './snapshot';
import { isWorking, type Stage } from './stage';
import { endOfLeftover, toFiniteNumber, toId, toRestoreTask } from './task-record';

const LATEST_RESULT_MS = 30 * 60_000;
const OWN_ROUTES = ['FocusLoading', 'MakeProgress', 'FocusResult'];

/** What was asked or told already; forgotten when another person signs in. */
interface Asked {
  userId: string;
  prompted: string;
}
const asked = new WeakMap<FocusEngine, Asked>();
const checks = new WeakMap<FocusEngine, Promise<void>>();

/**
 * Finds a session that outlived the app: ended on the phone, or still running on the server. For
 * the start of the app and every return to it, while somebody is signed in. It never fails.
 */
export function checkRunningTask(engine: FocusEngine): Promise<void> {
  const underWay = checks.get(engine);
  if (underWay) return underWay;
  const check = findRunningTask(engine)
    .catch(() => {})
    .finally(() => checks.delete(engine));
  checks.set(engine, check);
  return check;
}

const isFreeStage = (stage: Stage) => stage.is === 'idle' && !stage.checking;

const isFree = ({ session, screen, account }: FocusEngine) =>
  Boolean(account().userId) &&
  isFreeStage(session.getState().stage) &&
  !OWN_ROUTES.includes(screen.currentRoute()?.name ?? OWN_ROUTES[0]!);

async function findRunningTask(engine: FocusEngine) {
  const { server, phone, screen } = engine;
  returnToLostScreen(engine);
  // An unlock may have run out while the phone slept.
  void keepPhone(engine).catch(() => {});
  if (!isFree(engine)) return;
  // It floats over other apps for a session that this app knows nothing of.
  void phone.hideFocusMiniOverlay();
  const memory = memoryOf(engine);
  const isSent = await retryPendingTaskFinalize(engine);

  const ended = await phone.consumePendingRunningForegroundTimerEvent();
  if (ended && (await acceptPhoneCompletion(engine, ended))) {
    memory.prompted = '';
    // Whoever went on with it at the last moment sees its end there.
    if (!isFree(engine)) return;
    const soulId = await savedCompanionId(engine);
    await clearCurrentTaskSnapshot(engine);
    const isNews = engine.now() - ended.firedAtMs <= LATEST_RESULT_MS;
    if (isNews) await showPhoneResult(engine, ended, soulId);
    return;
  }

  const task = await server.getCurrentRunningTask();
  const isOurs = Boolean(task?.id) && task?.isCurrentDeviceOwner !== false;
  const unsent = isSent ? null : (await storedReport(engine))?.payload?.id;
  if (!isOurs || unsent === task?.id) await freePhoneOfEndedSession(engine);
  if (!task?.id) memory.prompted = '';
  // What ended here is over, whether the server knows yet or not.
  if (!task?.id || unsent === task.id || (await isTaskRecentlyFinished(engine, task.id))) return;

  const key = isOurs ? String(task.id) : `remote:${task.id}`;
  if (key === memory.prompted || !isFree(engine)) return;
  memory.prompted = key;
  if (isOurs) void offerToContinue(engine, task, memory);
  else screen.notice(t('你在另一台设备专注中'));
}

/** Another language builds all screens anew and begins at home, while the session goes on. */
function returnToLostScreen({ session, screen, account }: FocusEngine) {
  const { agent, planLogId, planTargetId, routeKey } = session.getState();
  if (!isWorking(session.getState()) || routeKey || !agent || !account().userId) return;
  screen.navigate('MakeProgress', {
    agent,
    ...(planLogId && { focusPlanLogId: planLogId }),
    ...(planTargetId && { focusPlanTargetId: planTargetId }),
  });
}

/** Whoever signs in next, even if it is the same person, is asked anew. */
export const forgetPrompts = (engine: FocusEngine) => void asked.delete(engine);

function memoryOf(engine: FocusEngine): Asked {
  const { userId } = engine.account();
  const known = asked.get(engine);
  if (known?.userId === userId) return known;
  const fresh = { userId, prompted: '' };
  asked.set(engine, fresh);
  return fresh;
}

async function offerToContinue(engine: FocusEngine, task: RunningTask, memory: Asked) {
  const { screen, now } = engine;
  const askedAt = now();
  const end = t('结束任务');
  const choice = await screen.ask(
    t('检测到进行中任务'),
    t('你有一个进行中的专注任务，是否继续？'),
    [{ text: end, style: 'destructive' }, { text: t('继续专注') }],
  );
  // The question may have been open for long.
  if (await isOutdated(engine, task)) return;
  if (choice !== end) {
    if (choice) screen.replace('MakeProgress', restorePayload(engine, task));
    return;
  }
  screen.showEndingTask(true);
  try {
    const runningSeconds = task.runningSeconds + (now() - askedAt) / 1000;
    screen.replace('FocusResult', await endLeftover(engine, { ...task, runningSeconds }));
  } catch {
    void screen.ask(t('结束任务失败'), t('请检查网络后重试。'));
  } finally {
    screen.showEndingTask(false);
    memory.prompted = '';
  }
}

const restorePayload = ({ now }: FocusEngine, task: RunningTask): MakeProgressParams => ({
  agent: {
    id: task.soulId,
    nickname: task.soulNickname ?? '',
    avatar: task.soulAvatar ?? '',
  },
  restoreTask: toRestoreTask(task, now()),
});

/** Fails when the server cannot be told. */
async function endLeftover(engine: FocusEngine, task: RunningTask): Promise<FocusResultParams> {
  const { server, now } = engine;
  const { success, seconds } = endOfLeftover(task, now());
  await markTaskRecentlyFinished(engine, task.id, { failed: !success });
  if (success) await earnCredit(engine, task.id, seconds);
  await releasePhone(engine);
  await clearCurrentTaskSnapshot(engine);
  const line = await server
    .poke({
      soulId: task.soulId,
      taskTarget: task.target ?? '',
      interactionType: success
        ? InteractionType.ZORBEL_SUCCESS_PRAISE
        : InteractionType.ZORBEL_FAILURE_ENCOURAGE,
      taskId: task.id,
      timeout: 6,
      streamAudio: true,
    })
    .catch(() => null);
  const gift = success ? t('小红花') : '';
  const report: Completion = {
    id: task.id,
    result: success ? 0 : 1,
    actualDurationSecond: seconds,
    lastChat: line?.text?.trim() || '0',
    gift,
    ...(line?.id && { chatLog: String(line.id) }),
  };
  const answer = await server.updateTask(report).catch(async (error) => {
    // It still runs: whoever tries again, as they are told to, must be asked again.
    await clearTaskRecentlyFinished(engine, task.id);
    throw error;
  });

  const before = resolveTaskTotalFavor(task) ?? 0;
  const favorChange =
    toFiniteNumber(answer?.favorChange) ?? calcLocalFocusFavorChange(success, before, seconds);
  const { agent, restoreTask } = restorePayload(engine, task);
  return {
    agent,
    taskId: task.id,
    success,
    timerMode: restoreTask?.timerMode,
    target: restoreTask?.target,
    favorChange,
    totalFavor:
      (await fetchCompanionFavor(engine, toId(task.soulId))) ??
      normalizeFavor(before + favorChange)!,
    endorphinChange: toFiniteNumber(answer?.endorphinChange) ?? 0,
    message: line?.text ?? '',
    gift,
    audio: line?.audio ?? '',
    audioStreamPath: line?.audioStreamPath ?? '',
    returnToHomeOnDone: true,
  };
}

const COMPANION_MS = 2000;

/** The phone tells what has ended, but not with whom: that was written down in the session. */
async function showPhoneResult(
  engine: FocusEngine,
  event: FocusRunningExpiredEvent,
  soulId: number | null,
) {
  const companion = await within(COMPANION_MS, findCompanion(engine, soulId));
  engine.screen.navigate('FocusResult', {
    agent: companion ?? { nickname: t('小Zorbel'), avatar: '' },
    taskId: toId(event.taskId) ?? undefined,
    success: true,
    timerMode: event.timerMode === 'up' ? 'up' : 'down',
    target: event.target?.trim() || t('专注任务'),
    // What the server gave comes with the result's own report.
    favorChange: calcLocalFocusFavorChange(true, 0, event.durationSeconds),
    totalFavor: normalizeFavor(companion?.favor) ?? 0,
    message: t('专注结束，继续保持。'),
    gift: '',
  });
}
