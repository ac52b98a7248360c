/*
 * Turns a finished preparation into a running session. The server's task is made first, then the
 * phone's own countdown is ended and the apps are restricted, and only then does the stage become
 * 'running'. An error on this path leads to `undoStart`, which goes back to idle, frees the phone
 * and closes a task that was already made. A sign-out does not interrupt a start but marks its
 * stage as dropped, which `restrictApps` looks for between its waits.
 */
import type { Id, NewTask } from '@/core/api';
import { reasonOf } from '@/core/reason';
import { ApiError } from '@/core/request';
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { pause, within } from '@/core/waiting';
import { HAND_OVER } from '@/rules/focus-mode';
import { InteractionType } from '@/rules/moments';
import { elapsedSeconds } from './clock';
import type { FocusEngine } from './engine';
import { returnUnlockEarly } from './kept-phone';
import { prefetchLine, prefetchRunningLines, resetSessionLineCaches } from './line-cache';
import { sayFreshLine, saysSomething } from './lines';
import { planLogOf, soundName } from './phone-timer';
import { tellPresence } from './presence';
import { closeStrayTask, endPhonePreparation, releasePhone } from './release-phone';
import { say } from './say';
import type { CompanionLine, FocusSession, StartLine } from './session';
import { dressShield, noteRestricted } from './shield';
import { clearCurrentTaskSnapshot } from './snapshot';
import {
  type ActiveTask,
  companionId,
  enter,
  idle,
  type Stage,
  stillRuns,
  whileChecking,
} from './stage';
import { explainConflict, findOwnTask } from './start-conflict';
import { toId } from './task-record';
import { isTransportFailure } from './texts';

/** The preparation is over: from here on a session runs, or everything is as it was before. */
export async function startFocusSession(engine: FocusEngine) {
  const { session, screen, now } = engine;
  // The plan as it was before the first wait. Task, restriction and session are all built from
  // this one copy, so a later change in the store cannot make them differ.
  const plan = session.getState();
  const { stage } = plan;
  // The stage becomes 'starting' below without a wait in between, so a second call ends here and
  // cannot make a second task.
  if (stage.is !== 'idle' && stage.is !== 'preparing') return;
  if (!plan.target || !companionId(plan)) {
    enter(session, idle, { targetSheetVisible: !plan.target });
    if (plan.target) await screen.ask(t('角色信息异常'));
    return;
  }

  // A start straight from idle has no preparation, hence no id and no line brought along.
  const { id = '', startLine = null } = stage.is === 'preparing' ? stage : {};
  enter(session, { is: 'starting', id, phoneEvent: null, dropped: false });
  // Stays undefined until the server has made a task; `undoStart` closes one only if it is set.
  let taskId: Id | undefined;
  try {
    await bindPush(engine);
    const made = await createTask(engine, plan);
    taskId = made.id;
    void rememberPlannedMinutes(engine, made.id, plan.durationMinutes);
    const begun = await endPhonePreparation(engine, id, made.id);
    resetSessionLineCaches(engine, { resetLogs: false });
    await restrictApps(engine, plan);
    // The start time comes from the conflict's own task, else from the phone, else from the clock.
    // If the phone began at 10:00:04 and the answer came at 10:00:07, the session counts from
    // 10:00:04.
    enterSession(engine, {
      id: made.id,
      target: plan.target,
      targetId: plan.targetId,
      durationSeconds: plan.durationMinutes * 60,
      timerMode: plan.timerMode,
      startedAt: made.startedAt ?? begun ?? now(),
    });
    // Has to follow `enterSession`: the key is made from the task in the stage, and without one it
    // would be empty.
    noteRestricted(engine);
  } catch (error) {
    return undoStart(engine, id, taskId, error);
  }
  engine.track('focus_started', { taskId: String(taskId), ...trackedPlan(plan) });
  // Outside the `try`, so that trouble with a line does not undo a session that already runs.
  await sayStartLine(engine, taskId, startLine);
}

/** The one way into a session. */
export function enterSession(
  engine: FocusEngine,
  begun: Omit<ActiveTask, 'restedSeconds'>,
  { greeted = true, waitsFor = null }: Partial<Extract<Stage, { is: 'running' }>> = {},
) {
  const { session, now } = engine;
  const task = { ...begun, restedSeconds: 0 };
  // `enter` would carry over the old elapsed seconds for a stage with a task, so they are counted
  // from the task's start and passed along.
  enter(
    session,
    { is: 'running', task, greeted, waitsFor },
    { elapsedSeconds: elapsedSeconds(task, now()) },
  );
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
  // The first `catch` repeats a call whose answer was lost, once. The second sees errors of both
  // calls: a 409 on the repeat may come from the task that the first call made, and `answerLost`
  // lets `findOwnTask` accept one with the same companion, target and duration.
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

/**
 * Needs a plan with a companion; `startFocusSession` turns away those without one before it gets
 * here.
 */
function newTask({ platform }: FocusEngine, plan: FocusSession): NewTask {
  const { target, targetId, durationMinutes, focusMode, timerMode } = plan;
  return {
    soulId: companionId(plan)!,
    target,
    targetId: targetId ?? undefined,
    planLogId: planLogOf(plan) ?? undefined,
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
    if (isDropped(engine)) throw new Error();
  };
  // Comes before the return for mode 0, so that a start without restriction is undone after a
  // sign-out too.
  stopIfDropped();
  if (focusMode === 0) return;
  // Nobody focuses beside a phone that is lent out.
  if (focusMode === HAND_OVER) await returnUnlockEarly(engine);
  await dressShield(engine);
  stopIfDropped();
  if (!(await engine.phone.startFocusMode(focusMode, activeGroupId))) {
    throw new Error(t('专注模式开启失败，请确认权限后重试'));
  }
  // The sign-out may have come while the phone was being locked. Throwing leads to `undoStart`,
  // which releases that lock.
  stopIfDropped();
}

function isDropped({ session }: FocusEngine) {
  const { stage } = session.getState();
  return stage.is !== 'starting' || stage.dropped;
}

async function undoStart(
  engine: FocusEngine,
  preparationId: string,
  taskId: Id | undefined,
  error: unknown,
) {
  const { session, track, screen } = engine;
  const { name } = error as Error;
  const { focusMode } = session.getState();
  // Must be read before the stage becomes idle. `isDropped` is true for any stage but 'starting',
  // so asked later it would suppress every dialog.
  const nobodyIsThere = isDropped(engine);
  track('focus_start_result', {
    success: false,
    errorCode: name ?? 'unknown',
    focusMode,
  });
  enter(session, idle);
  // The release waits for the preparation's end, but nothing here waits for either, so the dialog
  // is not held up by them.
  void endPhonePreparation(engine, preparationId).then(() => releasePhone(engine));
  if (taskId) void closeStrayTask(engine, taskId);
  void clearCurrentTaskSnapshot(engine);
  tellPresence(engine);
  if (nobodyIsThere) return;
  // Start taps do nothing until the dialogs are answered.
  await whileChecking(engine.session, async () => {
    if (isConflict(error) && (await explainConflict(engine))) return;
    await screen.ask(t('开始失败'), reasonOf(error));
  });
}

async function sayStartLine(engine: FocusEngine, taskId: Id, brought: StartLine | null) {
  const { session } = engine;
  let line: CompanionLine | null = brought;
  // A line from the kickstart is used as it is, and voiced only if it was not before. Without one,
  // or with one that says nothing, a fresh line is asked for.
  if (brought && saysSomething(brought)) {
    void say(engine, brought, { heard: !brought.audioPlayed });
  } else {
    line = await sayFreshLine(engine, InteractionType.ZORBEL_CLICK_START, {
      timeout: 9,
      streamAudio: true,
      waitIfPendingMs: 2200,
    });
  }
  // An end that came meanwhile has lines of its own.
  if (!stillRuns(session.getState(), taskId)) return;
  // With no line to be had, a plain text names the target, so the session does not begin in
  // silence.
  if (!saysSomething(line)) {
    const { target } = session.getState();
    void say(engine, { text: t('已开始：{{var0}}，先完成这一件。', { var0: target }) });
  }
  prefetchRunningLines(engine);
}
