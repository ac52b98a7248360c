/*
 * Turns earned focus time into rests and leads back from them. toggleRest starts a rest or ends
 * the running one early; the countdown ends it at its deadline, and both ways go through endRest.
 * That moves the task's start forward by the time used, so the focus clock leaves the rest out.
 * Between start and end, `beginnings` keeps the promises of the server's and the phone's first
 * calls, which the end must wait for. The server's answers hold up neither the stage nor the
 * phone.
 */
import { t } from '@/core/texts';
import { HARD_CORE } from '@/rules/focus-mode';
import { InteractionType } from '@/rules/moments';
import { earnedRestSeconds } from '@/rules/rest';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { fetchCompanionLine, type LineRequest, saysSomething } from './lines';
import { holdPresence, isAway, tellPresence } from './presence';
import { say } from './say';
import type { FocusSession } from './session';
import { type ActiveTask, changeRunning, enter, type Rest, stillRuns, taskOf } from './stage';

export const isRestAllowed = ({ focusMode }: Pick<FocusSession, 'focusMode'>) =>
  focusMode !== HARD_CORE;

/**
 * All that was earned so far, less what this task has used: in debug mode 60 seconds are there at
 * once, and 20 used leave 40. The floor of 0 matters when debug mode is switched off after its
 * minute was spent.
 */
export function availableRestSeconds(session: FocusSession) {
  const earned = (session.debugEnabled ? 60 : 0) + earnedRestSeconds(session.elapsedSeconds);
  return Math.max(0, earned - (taskOf(session)?.restedSeconds ?? 0));
}

/** The rest control: takes all the rest there is, or ends the one that runs. */
export function toggleRest(engine: FocusEngine) {
  const { session, screen } = engine;
  const state = session.getState();
  const { stage } = state;
  if (stage.is === 'resting') return endRestEarly(engine);
  // A running stage that still waits, for its restored talk or for the restriction after the last
  // rest, takes no new rest; the phone would get both orders at once.
  if (stage.is !== 'running' || stage.waitsFor) return;
  if (!isRestAllowed(state)) return screen.toast(t('硬核模式暂不支持休息'));
  const seconds = availableRestSeconds(state);
  if (seconds === 0) return screen.toast(t('每专注20分钟，可积累5分钟休息时间'));
  startRest(engine, stage.task, seconds);
}

/** The end of a rest waits for what its start has begun, or server and phone would rest on. */
const beginnings = new WeakMap<
  FocusEngine,
  { told: Promise<unknown>; onBreak: Promise<boolean> }
>();

function startRest(engine: FocusEngine, task: ActiveTask, seconds: number) {
  const { session, now } = engine;
  enter(session, {
    is: 'resting',
    task,
    rest: {
      startedAtMs: now(),
      endAtMs: now() + seconds * 1000,
      grantedSeconds: seconds,
      leftSeconds: seconds,
    },
  });
  holdPresence(engine);
  // Set in the same turn as the stage, with no await between, so an end can never find the
  // promises of an earlier rest.
  beginnings.set(engine, {
    told: sendRestState(engine, task.id, 'start', seconds),
    onBreak: liftRestriction(engine, seconds),
  });
  void sayAboutRest(
    engine,
    InteractionType.ZORBEL_CLICK_REST_NOTICE,
    t('先休息一下，休息好了别忘了回来继续专注。'),
    { restMinutes: Math.ceil(seconds / 60) },
  );
}

/**
 * Answers whether the phone itself keeps a break that can be resumed. If it refuses one, the
 * restriction is stopped altogether, and the end of the rest has to start it anew.
 */
async function liftRestriction({ session, phone }: FocusEngine, seconds: number) {
  const { focusMode, activeGroupId } = session.getState();
  if (focusMode === 0) return false;
  const onBreak = await phone.startFocusBreak(focusMode, activeGroupId, seconds);
  if (!onBreak) await phone.stopFocusMode();
  return onBreak;
}

async function endRestEarly(engine: FocusEngine) {
  await endRest(engine);
  await sayAboutRest(
    engine,
    InteractionType.ZORBEL_CLICK_REST_EARLY_RESTART,
    t('你提前结束了休息，回来继续专注吧。'),
  );
}

async function endRest(engine: FocusEngine, { automatic = false } = {}) {
  const { session, screen, now } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'resting') return;
  const { task, rest } = stage;
  const rested = Math.ceil((now() - rest.startedAtMs) / 1000);
  // Held between 0 and what was granted: 20 seconds of 60 count as 20, ten minutes asleep count as
  // 60, and a clock set back counts as 0.
  const used = Math.min(Math.max(0, rested), rest.grantedSeconds);
  // The stage changes before anything is awaited. Ticks and taps that come during the wait find no
  // rest any more, so the same rest cannot be ended twice.
  enter(session, {
    is: 'running',
    // A moved start keeps the clock right even if the app dies now.
    task: {
      ...task,
      startedAt: task.startedAt + used * 1000,
      restedSeconds: task.restedSeconds + used,
    },
    greeted: true,
    waitsFor: 'restriction',
  });
  tellPresence(engine);
  const { told, onBreak } = beginnings.get(engine) ?? {};
  // Zero after a full rest, otherwise negative: 20 used of 60 gives -40.
  const unused = used - rest.grantedSeconds;
  // Chained, not awaited: the end is sent once the start is answered, while the phone is
  // restricted without waiting for either. A failed start does not break the chain, since
  // sendRestState swallows the error.
  Promise.resolve(told).then(() => sendRestState(engine, task.id, 'end', unused));
  try {
    await restrictAfterRest(engine, task.id, (await onBreak) ?? false);
  } finally {
    // Also when the phone fails; a stage left waiting would refuse each further rest.
    changeRunning(session, task.id, { waitsFor: null });
  }
  if (automatic) screen.toast(t('休息结束，已恢复专注限制'));
}

async function restrictAfterRest(
  { session, phone }: FocusEngine,
  taskId: number,
  wasOnBreak: boolean,
) {
  const { focusMode, activeGroupId } = session.getState();
  // Waiting for the break's beginning took time. If the session has ended since, restricting now
  // would lock a phone that nothing would free again for this task.
  if (focusMode === 0 || !stillRuns(session.getState(), taskId)) return;
  if (wasOnBreak) await phone.resumeFocusFromBreak(focusMode, activeGroupId);
  else await phone.startFocusMode(focusMode, activeGroupId);
}

/** The server only keeps count; a rest goes on without its answer. */
async function sendRestState(
  { server }: FocusEngine,
  id: number,
  action: 'start' | 'end',
  seconds: number,
) {
  await server.updateTaskRestState({ id, action, seconds }).catch(() => {});
}

async function sayAboutRest(
  engine: FocusEngine,
  type: number,
  otherwise: string,
  request: LineRequest = {},
) {
  const { session, platform } = engine;
  const { departures } = session.getState();
  // Noted before the line is fetched, so that words which come late are dropped if that task no
  // longer runs.
  const task = taskOf(session.getState());
  const line = await fetchCompanionLine(engine, type, {
    timeout: 5,
    streamAudio: true,
    ...request,
  });
  const state = session.getState();
  if (!task || !stillRuns(state, task.id)) return;
  // Whoever left meanwhile has heard something newer.
  if (platform() === 'android' && state.departures !== departures) return;
  const heard = platform() === 'ios' || !isAway(engine);
  void say(engine, saysSomething(line) ? line : { text: otherwise }, { heard });
}

/** Counts the rest down, and ends it however late that is noticed. */
export const startRestCountdown = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage }) => stage.is === 'resting',
    (resting) => {
      if (!resting) return;
      tickRest(engine);
      const timer = setInterval(() => tickRest(engine), 300);
      return () => clearInterval(timer);
    },
  );

export function tickRest(engine: FocusEngine) {
  const { session, now } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'resting') return;
  const { rest } = stage;
  const change = (changes: Partial<Rest>) =>
    session.setState({ stage: { ...stage, rest: { ...rest, ...changes } } });
  // Rounded up, so 0 means that the deadline is reached. With a tick each 300 ms, the state
  // changes only when the whole second does.
  const left = Math.max(0, Math.ceil((rest.endAtMs - now()) / 1000));
  if (left > rest.grantedSeconds) {
    // The clock was set back; the rest must not last as long as that.
    const endAtMs = now() + rest.grantedSeconds * 1000;
    // The start moves along with the end. Left in the future, it would make the time used
    // negative, and endRest would count the rest as 0.
    change({ startedAtMs: now(), endAtMs, leftSeconds: rest.grantedSeconds });
  } else if (left !== rest.leftSeconds) {
    change({ leftSeconds: left });
  }
  if (left === 0) void endRest(engine, { automatic: true });
}
