import { STORAGE_KEYS } from '@/core/storage';
import type {
  FocusPrepareExpiredEvent,
  FocusRunningExpiredEvent,
} from '@/platform/focus-mode-bridge';
import { InteractionType } from '@/rules/moments';
import { retryPendingTaskFinalize, storedReport, storeReport } from './completion';
import { endFocusSession } from './end';
import type { FocusEngine } from './engine';
import { isTaskRecentlyFinished, markTaskRecentlyFinished } from './finished-tasks';
import { follow } from './follow';
import { earnCredit } from './kept-phone';
import { sayFreshLine } from './lines';
import { isAway } from './presence';
import { closeStrayTask, releasePhone } from './release-phone';
import { checkRunningTaskBeforeStart } from './running-task';
import { changeRunning, taskOf, whileChecking } from './stage';
import { enterSession, startFocusSession } from './start';
import { toId } from './task-record';

const LATEST_START_MS = 10 * 60_000;

/** The phone has counted a preparation to its end. Answers whether a session comes of it. */
export async function handleFocusPrepareExpired(
  engine: FocusEngine,
  event: FocusPrepareExpiredEvent,
) {
  const { session, now } = engine;
  const taskId = toId(event.nativeStartedTaskId);
  if (taskId && (await isTaskRecentlyFinished(engine, taskId))) return false;

  const { stage, endedPreparation } = session.getState();
  if (stage.is === 'starting') {
    // Should the server refuse this start, the phone's may be the reason.
    session.setState({ stage: { ...stage, phoneEvent: event } });
    return false;
  }
  if (event.sessionId === endedPreparation) {
    const isStray = taskId !== taskOf(session.getState())?.id;
    if (taskId && isStray) await closeStrayTask(engine, taskId);
    return false;
  }
  if (stage.is === 'preparing' && event.sessionId === stage.id) {
    if (taskId) takeOver(engine, event, taskId);
    else void startFocusSession(engine);
    return true;
  }
  if (stage.is !== 'idle' || now() - event.firedAtMs > LATEST_START_MS) return false;
  await startLate(engine, event, taskId);
  return true;
}

/** The app died in the preparation. What came of it since, only the server knows. */
async function startLate(
  engine: FocusEngine,
  event: FocusPrepareExpiredEvent,
  taskId: number | null,
) {
  await whileChecking(engine.session, async (isOver) => {
    if (taskId) {
      const running = await engine.server.getCurrentRunningTask().catch(() => null);
      if (running?.id === taskId && !isOver()) takeOver(engine, event, taskId);
    } else if (!(await checkRunningTaskBeforeStart(engine)) && !isOver()) {
      void startFocusSession(engine);
    }
  });
}

/** The phone began the session while the app was away; it is as old as the phone says. */
function takeOver(engine: FocusEngine, event: FocusPrepareExpiredEvent, taskId: number) {
  const { session, storage, now } = engine;
  const plan = session.getState();
  const durationSeconds =
    event.durationSeconds > 0 ? event.durationSeconds : plan.durationMinutes * 60;
  const durationMinutes = Math.max(1, Math.round(durationSeconds / 60));
  if (durationMinutes !== plan.durationMinutes) {
    session.setState({ durationMinutes });
    storage.setString(STORAGE_KEYS.focusDurationMinutes, String(durationMinutes)).catch(() => {});
  }
  const task = {
    id: taskId,
    target: event.target || plan.target,
    targetId: toId(event.targetId) ?? plan.targetId,
    durationSeconds,
    timerMode: event.timerMode ?? plan.timerMode,
    startedAt: event.startedAtMs > 0 ? event.startedAtMs : now(),
  };
  enterSession(engine, task, { greeted: false });
}

/** Nobody was there to be greeted when the phone began the session. */
export const greetAfterTakeover = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage }) => stage.is === 'running' && !stage.greeted && !isAway(engine) && stage.task.id,
    (taskId) => {
      if (!taskId) return;
      changeRunning(engine.session, taskId, { greeted: true });
      void sayFreshLine(engine, InteractionType.ZORBEL_CLICK_START, {
        heard: false,
        timeout: 8,
        streamAudio: true,
        waitIfPendingMs: 1200,
      });
    },
  );

/** The phone has counted a session to its end. Answers whether that ends ours. */
export async function handleFocusRunningExpired(
  engine: FocusEngine,
  event: FocusRunningExpiredEvent,
) {
  const { session } = engine;
  const { stage } = session.getState();
  if (stage.is === 'idle') {
    await acceptPhoneCompletion(engine, event);
    return false;
  }
  const counts =
    stage.is === 'ending' || (stage.is === 'running' && stage.waitsFor !== 'restriction');
  if (!counts || stage.task.id !== toId(event.taskId) || stage.task.timerMode !== 'down')
    return false;

  const phoneEnd = { finalized: event.nativeFinalized, audioPlayed: event.audioPlayed };
  if (stage.is === 'ending') session.setState({ stage: { ...stage, phone: phoneEnd } });
  else void endFocusSession(engine, true, { clearLiveActivity: true, phoneEnd });
  return true;
}

/** A session that outlived the app, and ended on the phone, counts. Answers whether it is news. */
export async function acceptPhoneCompletion(engine: FocusEngine, event: FocusRunningExpiredEvent) {
  const id = toId(event.taskId);
  if (!id || (await isTaskRecentlyFinished(engine, id))) return false;
  await markTaskRecentlyFinished(engine, id);
  await earnCredit(engine, id, event.durationSeconds);
  const stored = await storedReport(engine);
  if (!event.nativeFinalized && stored?.payload?.id !== id) {
    const seconds = event.durationSeconds;
    const report = { id, result: 0, actualDurationSecond: seconds, lastChat: '0' } as const;
    // What cannot be stored is told at once, or never.
    await storeReport(engine, report).catch(() => engine.server.updateTask(report));
  }
  await releasePhone(engine);
  await retryPendingTaskFinalize(engine);
  return true;
}

const readings = new WeakMap<FocusEngine, Promise<void>>();

/** For the events that came while nobody listened. Each is handed out once, so all wait for one reading. */
export function consumePendingNativeTimerEvents(engine: FocusEngine) {
  const underWay = readings.get(engine);
  if (underWay) return underWay;
  const reading = readNativeTimerEvents(engine).finally(() => readings.delete(engine));
  readings.set(engine, reading);
  return reading;
}

async function readNativeTimerEvents(engine: FocusEngine) {
  const { phone, session } = engine;
  const readPreparation = async () => {
    const prepared = await phone.consumePendingPrepareForegroundTimerEvent();
    if (prepared) await handleFocusPrepareExpired(engine, prepared);
  };
  // What the phone has begun since may be over already, and must begin here before it ends.
  const isPreparing = session.getState().stage.is === 'preparing';
  if (isPreparing) await readPreparation();
  const ended = await phone.consumePendingRunningForegroundTimerEvent();
  if (ended && (await handleFocusRunningExpired(engine, ended))) return;
  if (!isPreparing) await readPreparation();
}
