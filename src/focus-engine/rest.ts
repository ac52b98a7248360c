import { t } from '@/core/texts';
import { HARD_CORE } from '@/rules/focus-mode';
import { InteractionType } from '@/rules/moments';
import { earnedRestSeconds } from '@/rules/rest';
import { appendConversationLine } from './conversation';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { fetchCompanionLine, type LineFetchOptions, showCompanionLine } from './lines';
import { stillRuns } from './phase';
import { holdPresence, isAway, tellPresence } from './presence';
import { type FocusSession, noRest } from './session';

export const isRestAllowed = ({ focusMode }: Pick<FocusSession, 'focusMode'>) =>
  focusMode !== HARD_CORE;

type Earner = Pick<FocusSession, 'elapsedSeconds' | 'restUsedSeconds' | 'debugEnabled'>;

export const availableRestSeconds = ({ elapsedSeconds, restUsedSeconds, debugEnabled }: Earner) =>
  Math.max(0, (debugEnabled ? 60 : 0) + earnedRestSeconds(elapsedSeconds) - restUsedSeconds);

/** The rest control: takes all the rest there is, or ends the one that runs. */
export function toggleRest(engine: FocusEngine) {
  const { session, screen } = engine;
  const state = session.getState();
  if (!state.running || state.sessionBusy || state.restEnding) return;
  if (state.resting) return endRestEarly(engine);
  if (!isRestAllowed(state)) return screen.toast(t('硬核模式暂不支持休息'));
  const seconds = availableRestSeconds(state);
  if (seconds === 0) return screen.toast(t('每专注20分钟，可积累5分钟休息时间'));
  startRest(engine, seconds);
}

/** The end of a rest waits for what its start has begun, or server and phone would rest on. */
const beginnings = new WeakMap<
  FocusEngine,
  { told: Promise<unknown>; onBreak: Promise<boolean> }
>();

function startRest(engine: FocusEngine, seconds: number) {
  const { session, now } = engine;
  const { activeTask } = session.getState();
  session.setState({
    resting: true,
    endQuestion: null,
    restStartedAtMs: now(),
    restGrantedSeconds: seconds,
    restEndAtMs: now() + seconds * 1000,
    restRemainingSeconds: seconds,
  });
  holdPresence(engine);
  beginnings.set(engine, {
    told: sendRestState(engine, activeTask?.id, 'start', seconds),
    onBreak: liftRestriction(engine, seconds),
  });
  void sayAboutRest(
    engine,
    InteractionType.ZORBEL_CLICK_REST_NOTICE,
    t('先休息一下，休息好了别忘了回来继续专注。'),
    { restMinutes: Math.ceil(seconds / 60) },
  );
}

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

export async function endRest(engine: FocusEngine, { automatic = false } = {}) {
  const { session, screen, now } = engine;
  const { running, resting, activeTask, ...rest } = session.getState();
  if (!running || !resting || !activeTask) return;

  const rested = Math.ceil((now() - rest.restStartedAtMs) / 1000);
  const used = Math.min(Math.max(0, rested), rest.restGrantedSeconds);
  session.setState({
    ...noRest,
    restEnding: true,
    restUsedSeconds: rest.restUsedSeconds + used,
    // A moved start keeps the clock right even if the app dies now.
    activeTask: { ...activeTask, startedAt: activeTask.startedAt + used * 1000 },
  });
  tellPresence(engine);
  const { told, onBreak } = beginnings.get(engine) ?? {};
  const unused = used - rest.restGrantedSeconds;
  Promise.resolve(told).then(() => sendRestState(engine, activeTask.id, 'end', unused));
  try {
    await restrictAfterRest(engine, activeTask.id, (await onBreak) ?? false);
  } finally {
    if (stillRuns(session.getState(), activeTask.id)) session.setState({ restEnding: false });
  }
  if (automatic) screen.toast(t('休息结束，已恢复专注限制'));
}

async function restrictAfterRest(
  { session, phone }: FocusEngine,
  taskId: number,
  wasOnBreak: boolean,
) {
  const { focusMode, activeGroupId } = session.getState();
  if (focusMode === 0 || !stillRuns(session.getState(), taskId)) return;
  if (wasOnBreak) await phone.resumeFocusFromBreak(focusMode, activeGroupId);
  else await phone.startFocusMode(focusMode, activeGroupId);
}

/** The server only keeps count; a rest goes on without its answer. */
async function sendRestState(
  { server }: FocusEngine,
  id: number | undefined,
  action: 'start' | 'end',
  seconds: number,
) {
  if (id) await server.updateTaskRestState({ id, action, seconds }).catch(() => {});
}

async function sayAboutRest(
  engine: FocusEngine,
  type: number,
  otherwise: string,
  options: LineFetchOptions = {},
) {
  const { session, platform } = engine;
  const { activeTask, departures } = session.getState();
  const line = await fetchCompanionLine(engine, type, {
    timeout: 5,
    streamAudio: true,
    waitIfPendingMs: 1200,
    ...options,
  });
  const state = session.getState();
  if (!activeTask || !stillRuns(state, activeTask.id)) return;
  // Whoever left meanwhile has heard something newer.
  if (platform() === 'android' && state.departures !== departures) return;
  if (line?.text || line?.audio || line?.audioStreamPath) {
    showCompanionLine(engine, line, { log: true, play: platform() === 'ios' || !isAway(engine) });
  } else {
    appendConversationLine(engine, otherwise);
  }
}

/** Counts the rest down, and ends it however late that is noticed. */
export const startRestCountdown = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ resting }) => resting,
    (resting) => {
      if (!resting) return;
      tickRest(engine);
      const timer = setInterval(() => tickRest(engine), 300);
      return () => clearInterval(timer);
    },
  );

export function tickRest(engine: FocusEngine) {
  const { session, now } = engine;
  const { restEndAtMs, restGrantedSeconds, restRemainingSeconds } = session.getState();
  if (!restEndAtMs) return;
  const left = Math.max(0, Math.ceil((restEndAtMs - now()) / 1000));
  if (left > restGrantedSeconds) {
    // The clock was set back; the rest must not last as long as that.
    session.setState({
      restStartedAtMs: now(),
      restEndAtMs: now() + restGrantedSeconds * 1000,
      restRemainingSeconds: restGrantedSeconds,
    });
  } else if (left !== restRemainingSeconds) {
    session.setState({ restRemainingSeconds: left });
  }
  if (left === 0) void endRest(engine, { automatic: true });
}
