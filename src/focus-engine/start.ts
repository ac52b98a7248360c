import type { Id, NewTask } from '@/core/api';
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { pause, within } from '@/core/waiting';
import { elapsedSeconds } from './clock';
import { appendConversationLine } from './conversation';
import type { FocusEngine } from './engine';
import { InteractionType } from './interaction-types';
import { prefetchLine, prefetchRunningLines, resetSessionLineCaches } from './line-cache';
import { fetchCompanionLine, showCompanionLine } from './lines';
import { companionId, stillRuns } from './phase';
import { soundName } from './phone-timer';
import { tellPresence } from './presence';
import { closeStrayTask, endPhonePreparation, releasePhone } from './release-phone';
import { findOwnTask, settleConflict, whileChecking } from './running-task';
import {
  type ActiveTask,
  type CompanionLine,
  type FocusSession,
  noRest,
  preparationOver,
} from './session';
import { dressShield, noteRestricted } from './shield';
import { clearCurrentTaskSnapshot } from './snapshot';
import { toId } from './task-record';
import { isTransportFailure } from './texts';

/** The preparation is over: from here on a session runs, or everything is as it was before. */
export async function startFocusSession(engine: FocusEngine) {
  const { session, screen, now } = engine;
  const plan = session.getState();
  if (plan.sessionBusy || plan.running) return;
  if (!plan.target || !companionId(plan)) {
    session.setState({ ...preparationOver(plan), targetSheetVisible: !plan.target });
    if (plan.target) await screen.ask(t('角色信息异常'));
    return;
  }

  session.setState({ preparing: true, startTriggered: true, sessionBusy: true });
  let taskId: Id | undefined;
  try {
    await bindPush(engine);
    const made = await createTask(engine, plan);
    taskId = made.id;
    void rememberPlannedMinutes(engine, made.id, plan.durationMinutes);
    const begun = await endPhonePreparation(engine, plan.prepareSessionId, made.id);
    resetSessionLineCaches(engine, { resetLogs: false });
    await restrictApps(engine, plan);
    enterSession(engine, {
      id: made.id,
      target: plan.target,
      targetId: plan.targetId,
      durationSeconds: plan.durationMinutes * 60,
      timerMode: plan.timerMode,
      startedAt: made.startedAt ?? begun ?? now(),
    });
    noteRestricted(engine);
  } catch (error) {
    return undoStart(engine, taskId, error);
  }
  engine.track('focus_started', { taskId: String(taskId), ...trackedPlan(plan) });
  await sayStartLine(engine, taskId);
}

/** The one way into a session, in a single write: nobody sees half of it. */
export function enterSession(engine: FocusEngine, activeTask: ActiveTask) {
  const { session, now } = engine;
  session.setState((state) => ({
    ...preparationOver(state),
    ...noRest,
    running: true,
    finalizedByPhone: false,
    audioPlayedByPhone: false,
    activeTask,
    elapsedSeconds: elapsedSeconds(activeTask, now()),
  }));
  tellPresence(engine);
  prefetchLine(engine, InteractionType.ZORBEL_CLICK_ABORT_AFTER_START);
}

/** Lets the server's messages find this phone; a slow one must not hold up a start. */
const bindPush = ({ push }: FocusEngine) =>
  within(
    1200,
    push
      .bindPushTokenWithRetry({ timeoutMs: 1200, intervalMs: 300 })
      .then(() => push.reportPushPresenceState('active')),
  );

async function createTask(engine: FocusEngine, plan: FocusSession) {
  const { server, track, now } = engine;
  const task = newTask(engine, plan);
  const clickedAt = now();
  track('focus_start_click', trackedPlan(plan));

  let answerLost = false;
  const create = async () => {
    const id = toId((await server.createTask(task))?.id);
    if (!id) throw new Error();
    return { id, startedAt: undefined };
  };
  const made = await create()
    .catch(async (error) => {
      if (!isTransportFailure(error)) throw error;
      answerLost = true;
      await pause(450);
      return create();
    })
    .catch(async (error) => {
      const own = isConflict(error) && (await findOwnTask(engine, task, { answerLost }));
      if (!own) throw error;
      return own;
    });
  track('focus_start_result', {
    success: true,
    taskId: String(made.id),
    durationMs: now() - clickedAt,
  });
  return made;
}

const isConflict = (error: unknown) => error instanceof ApiError && error.code === 409;

function newTask({ platform }: FocusEngine, plan: FocusSession): NewTask {
  const { target, targetId, planLogId, planTargetId, durationMinutes, focusMode, timerMode } = plan;
  return {
    soulId: companionId(plan)!,
    target,
    targetId: targetId ?? undefined,
    // Somebody who came for a plan may have chosen another task meanwhile.
    planLogId: targetId && targetId === planTargetId ? (planLogId ?? undefined) : undefined,
    sound: soundName(plan),
    duration: durationMinutes,
    mode: focusMode,
    timerMode: timerMode === 'up' ? '2' : '1',
    platform: platform(),
  };
}

const trackedPlan = (plan: FocusSession) => ({
  agentId: String(companionId(plan)),
  targetId: plan.targetId,
  durationMinutes: plan.durationMinutes,
  timerMode: plan.timerMode,
  focusMode: plan.focusMode,
});

/** The records screen shows it beside the time that was really focused. */
const rememberPlannedMinutes = ({ storage }: FocusEngine, taskId: Id, minutes: number) =>
  storage
    .updateJson<Record<string, number>>(STORAGE_KEYS.focusTaskPlanDurationMap, (planned) => ({
      ...planned,
      [taskId]: minutes,
    }))
    .catch(() => {});

async function restrictApps(engine: FocusEngine, { focusMode, activeGroupId }: FocusSession) {
  const stopIfDropped = () => {
    // Signing out takes the preparation away.
    if (!engine.session.getState().preparing) throw new Error();
  };
  stopIfDropped();
  if (focusMode === 0) return;
  await dressShield(engine);
  stopIfDropped();
  if (!(await engine.phone.startFocusMode(focusMode, activeGroupId))) {
    throw new Error(t('专注模式开启失败，请确认权限后重试'));
  }
  stopIfDropped();
}

async function undoStart(engine: FocusEngine, taskId: Id | undefined, error: unknown) {
  const { session, track, screen } = engine;
  const { name } = error as Error;
  const { preparing, prepareSessionId, focusMode } = session.getState();
  track('focus_start_result', {
    success: false,
    errorCode: name ?? 'unknown',
    focusMode,
  });
  session.setState((state) => ({ ...preparationOver(state), sessionBusy: false }));
  void endPhonePreparation(engine, prepareSessionId).then(() => releasePhone(engine));
  if (taskId) void closeStrayTask(engine, taskId);
  void clearCurrentTaskSnapshot(engine);
  tellPresence(engine);
  if (!preparing) return; // signed out meanwhile: there is nobody to tell
  await whileChecking(engine, async () => {
    if (isConflict(error) && (await settleConflict(engine))) return;
    await screen.ask(t('开始失败'), reasonOf(error));
  });
}

/** Until it is there most controls wait; then the session is on its own. */
async function sayStartLine(engine: FocusEngine, taskId: Id) {
  const { session } = engine;
  const { pendingStartLine, target } = session.getState();
  session.setState({ pendingStartLine: null });

  let line: CompanionLine | null = pendingStartLine;
  if (pendingStartLine && saysSomething(pendingStartLine)) {
    showCompanionLine(engine, pendingStartLine, { log: true, play: !pendingStartLine.audioPlayed });
  } else {
    line = await fetchCompanionLine(engine, InteractionType.ZORBEL_CLICK_START, {
      log: true,
      append: true,
      play: true,
      timeout: 9,
      streamAudio: true,
      waitIfPendingMs: 2200,
    });
  }
  // An end that came meanwhile has flags and lines of its own.
  if (!stillRuns(session.getState(), taskId)) return;
  if (!saysSomething(line)) {
    appendConversationLine(engine, t('已开始：{{var0}}，先完成这一件。', { var0: target }));
  }
  prefetchRunningLines(engine);
  session.setState({ sessionBusy: false });
}

const saysSomething = (line: CompanionLine | null) =>
  Boolean(line?.text?.trim() || line?.audio || line?.audioStreamPath);
