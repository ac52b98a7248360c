import type {
  FocusNativeTimerPayload,
  FocusPrepareExpiredEvent,
  FocusRunningExpiredEvent,
  TimerMode,
} from '../focus-mode-manager';
import { remember } from './memory';
import { createTaskServer } from './task-server';
import type { PhoneWorld } from './world';

type Payload = Partial<FocusNativeTimerPayload>;

export interface PrepareTimer {
  sessionId: string;
  untilMs: number;
  payload: Payload;
}

export interface RunningTimer {
  taskId: string;
  startedAtMs: number;
  durationSeconds: number;
  timerMode: TimerMode;
  payload: Payload;
  /** A rest holds the timer from here, until its end if that is known. */
  pausedAtMs?: number;
  pausedUntilMs?: number;
  resultMessage?: string;
  resultAudio?: { url: string; token: string };
}

export interface TimerHooks {
  /** Whether somebody had the app in front of them at that moment. */
  wasInFront(time: number): boolean;
  /** The phone began a session by itself. */
  onStarted(payload: Payload): void;
  /** A count-down is over; answers whether the companion's voice was heard. */
  onFinished(timer: RunningTimer, caughtUp: { late: boolean }): Promise<boolean>;
}

/**
 * An end that is caught up later than this is not spoken any more. A browser wakes a hidden page
 * once a minute, and those who work beside it want to hear.
 */
const HEARD_MS = 90_000;

/** When a count-down ends, rests taken into account; never for one that is held. */
function endOf({ timerMode, durationSeconds, ...timer }: RunningTimer) {
  if (timerMode === 'up') return Number.POSITIVE_INFINITY;
  return startOf({ timerMode, durationSeconds, ...timer }) + durationSeconds * 1000;
}

/** A rest moves the start, so that what is left after it is what was left before it. */
const startOf = ({ startedAtMs, pausedAtMs, pausedUntilMs }: RunningTimer) =>
  pausedAtMs === undefined
    ? startedAtMs
    : startedAtMs + (pausedUntilMs ?? Number.POSITIVE_INFINITY) - pausedAtMs;

/**
 * The preparation's and the session's timer. They count without the app; what ended while the
 * phone itself stood still is caught up in order, with its true times.
 */
export function createTimers(world: PhoneWorld, hooks: TimerHooks) {
  const { events, now } = world;
  const server = createTaskServer(world);
  const memory = remember(world.storage, 'timers', {
    prepare: null as PrepareTimer | null,
    running: null as RunningTimer | null,
    keptPrepare: null as FocusPrepareExpiredEvent | null,
    keptRunning: null as FocusRunningExpiredEvent | null,
  });

  let alarm: ReturnType<typeof setTimeout> | undefined;
  let atWork: Promise<void> | undefined;

  /** Ends whatever is over by now, one after the other. */
  function settle(): Promise<void> {
    atWork ??= endAllDue().finally(() => {
      atWork = undefined;
      setAlarm();
    });
    return atWork;
  }

  async function endAllDue() {
    for (;;) {
      const { prepare, running } = memory.get();
      if (prepare && prepare.untilMs <= now()) await endPreparation(prepare);
      else if (running && endOf(running) <= now()) await endSession(running);
      else return;
    }
  }

  function setAlarm() {
    clearTimeout(alarm);
    const { prepare, running } = memory.get();
    const next = Math.min(
      prepare?.untilMs ?? Number.POSITIVE_INFINITY,
      running ? endOf(running) : Number.POSITIVE_INFINITY,
    );
    // A longer time-out would fire at once.
    if (next < Number.POSITIVE_INFINITY) {
      alarm = setTimeout(settle, Math.min(Math.max(0, next - now()), 2 ** 31 - 1));
    }
  }

  async function endPreparation(prepare: PrepareTimer) {
    const { sessionId, untilMs, payload } = prepare;
    const session = {
      startedAtMs: untilMs,
      durationSeconds: (payload.durationMinutes ?? 0) * 60,
      timerMode: payload.timerMode ?? 'down',
    };
    const taskId = hooks.wasInFront(untilMs) ? null : await server.create(payload, untilMs);
    // Meanwhile the app may have cancelled, or started a session of its own.
    if (memory.get().prepare === prepare) {
      memory.set({ prepare: null, running: taskId ? { taskId, ...session, payload } : null });
      if (taskId) hooks.onStarted(payload);
    }
    const event = {
      sessionId,
      firedAtMs: untilMs,
      nativeStartedTaskId: taskId ?? '',
      ...session,
      target: payload.target,
      targetId: payload.targetId,
    };
    memory.set({ keptPrepare: event });
    events.emit('FocusPrepareExpired', event);
  }

  async function endSession(timer: RunningTimer) {
    const { taskId, durationSeconds, timerMode, payload } = timer;
    const firedAtMs = endOf(timer);
    const away = !hooks.wasInFront(firedAtMs);
    const late = now() - firedAtMs > HEARD_MS;

    const nativeFinalized = away && (await server.finish(payload, taskId, durationSeconds));
    if (memory.get().running?.taskId === taskId) memory.set({ running: null });
    const event = {
      taskId,
      firedAtMs,
      nativeFinalized,
      audioPlayed: away && (await hooks.onFinished(timer, { late })),
      startedAtMs: startOf(timer),
      durationSeconds,
      timerMode,
      target: payload.target,
      targetId: payload.targetId,
    };
    memory.set({ keptRunning: event });
    events.emit('FocusRunningExpired', event);
  }

  function changeRunning(taskId: string, change: Partial<RunningTimer>) {
    const { running } = memory.get();
    if (running?.taskId !== taskId) return false;
    memory.set({ running: { ...running, ...change } });
    return true;
  }

  return {
    settle,
    state: () => memory.get(),

    startPrepare(prepare: PrepareTimer) {
      memory.set({ prepare, running: null });
      setAlarm();
      return true;
    },
    startRunning(running: RunningTimer) {
      const before = memory.get().running;
      // A rest starts the timer of the same task anew; its result is still the one handed over.
      const { resultMessage, resultAudio } = before?.taskId === running.taskId ? before : {};
      memory.set({ prepare: null, running: { resultMessage, resultAudio, ...running } });
      setAlarm();
      return true;
    },
    pause(paused: boolean, untilMs?: number) {
      const { running } = memory.get();
      if (!running) return false;
      const { pausedAtMs, pausedUntilMs, ...timer } = running;
      const heldUntil = Math.min(now(), pausedUntilMs ?? Number.POSITIVE_INFINITY);
      const startedAtMs =
        timer.startedAtMs + (pausedAtMs === undefined ? 0 : heldUntil - pausedAtMs);
      const hold = paused ? { pausedAtMs: now(), pausedUntilMs: untilMs } : {};
      memory.set({ running: { ...timer, startedAtMs, ...hold } });
      setAlarm();
      return true;
    },
    setResultMessage: (taskId: string, resultMessage: string) =>
      changeRunning(taskId, { resultMessage }),
    setResultAudio: (taskId: string, url: string, token: string) =>
      changeRunning(taskId, { resultAudio: { url, token } }),
    stop() {
      memory.set({ prepare: null, running: null });
      setAlarm();
      return true;
    },

    async takeKeptPrepare() {
      await settle();
      const { keptPrepare } = memory.get();
      memory.set({ keptPrepare: null });
      return keptPrepare;
    },
    async takeKeptRunning() {
      await settle();
      const { keptRunning } = memory.get();
      memory.set({ keptRunning: null });
      return keptRunning;
    },
  };
}
