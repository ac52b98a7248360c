/*
 * Reacts when the app goes out of sight and when it comes back. Leaving can cost a hard-core
 * session and otherwise has the companion say a word. Returning brings the clocks up to date at
 * once, while it waits for the phone to tell what it did alone, and ends a session whose time is
 * over or which the server no longer has. A session can end during such a wait, so the state is
 * read again before a line is said or an end is set.
 */
import { t } from '@/core/texts';
import type { AppStateName } from '@/platform/app-state';
import { HARD_CORE } from '@/rules/focus-mode';
import { InteractionType } from '@/rules/moments';
import { syncElapsedSeconds } from './clock';
import { clearEarlierSession } from './earlier-session';
import { endFocusSession, isPlanOver } from './end';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { prefetchLine, readyLine, sayReadyLine } from './line-cache';
import { sayFreshLine } from './lines';
import { clearLeftLiveActivity } from './live-activity';
import { isPreparingOverlayMessage } from './mini-overlay';
import { consumePendingNativeTimerEvents } from './native-events';
import { tickPreparation } from './preparation';
import { isAway, tellPresence } from './presence';
import { tickRest } from './rest';
import { sayUnlessSaid } from './say';
import { writeCurrentTaskSnapshot } from './snapshot';
import { isWorking, stillRuns, taskOf } from './stage';

export function handleStateChange(engine: FocusEngine, appState: AppStateName) {
  const { session } = engine;
  // The same state reported twice must not count as a second departure.
  if (appState === session.getState().appState) return;
  // Has to be asked before the new state is stored, since isAway answers for the state in the
  // session.
  const wasAway = isAway(engine);
  session.setState({ appState });
  // A change between two states that both count as away is stored and does nothing else.
  if (!wasAway && isAway(engine)) leaveApp(engine);
  else if (appState === 'active') returnToApp(engine);
}

function leaveApp(engine: FocusEngine) {
  const { session, phone } = engine;
  session.setState(({ departures }) => ({ departures: departures + 1 }));
  tellPresence(engine);
  failHardCoreSession(engine);
  // Read after the hard-core check, which may have begun to end the session.
  const state = session.getState();
  const { is } = state.stage;
  if (is === 'idle') void phone.hideFocusMiniOverlay();
  writeCurrentTaskSnapshot(engine);
  // A session left after one second stays silent; from two seconds on there is a goodbye.
  if (is === 'running' && state.elapsedSeconds >= 2) void sayOnLeaving(engine);
}

async function sayOnLeaving(engine: FocusEngine) {
  const type = InteractionType.ZORBEL_MINIMIZE_APP_AFTER_START;
  // Kept from before the wait, so that a goodbye meant for this task is not said in a session that
  // began meanwhile.
  const task = taskOf(engine.session.getState());
  const line = await readyLine(engine, type, 5000);
  if (!task || !stillRuns(engine.session.getState(), task.id)) return;
  if (line) return sayReadyLine(engine, line);
  await sayFreshLine(engine, type);
  // Reached only when no line was ready: the next departure should find one.
  prefetchLine(engine, type);
}

/** In order: what happened meanwhile comes before what is counted on from here. */
function returnToApp(engine: FocusEngine) {
  const { session, phone } = engine;
  tellPresence(engine);
  if (!isWorking(session.getState())) {
    void phone.hideFocusMiniOverlay();
    void clearEarlierSession(engine);
  }
  // The server is asked after the phone's own events are taken in, because these may have ended
  // the session already. catchUp runs only to its first wait here, so the steps below come before
  // the rest of it.
  void catchUp(engine).then(() => endIfEndedElsewhere(engine));
  tickRest(engine);
  clearLeftLiveActivity(engine);
  // Must come before the question whether the plan is over: no timer may have counted while the
  // phone slept.
  syncElapsedSeconds(engine);
  tickPreparation(engine);
  if (isPlanOver(session.getState())) {
    void endFocusSession(engine, true, { clearLiveActivity: true });
  }
}

/** Takes over what the phone has done, and the last words that it showed. */
async function catchUp(engine: FocusEngine) {
  const { session, phone } = engine;
  // Asked for before the overlay is hidden, so that its last words can be carried into the app.
  const text = (await phone.getFocusMiniOverlayMessage()).trim();
  // First of all: a phone that has slept may take long to tell what happened.
  if (!isAway(engine)) void phone.hideFocusMiniOverlay();
  await consumePendingNativeTimerEvents(engine);
  // Whoever has left again in the meantime gets these words at a later return, if the overlay
  // still shows them.
  if (isAway(engine)) return;
  const { target } = session.getState();
  const task = taskOf(session.getState());
  // The overlay also shows the target or a standing hint. Neither was said by the companion, so
  // they must not become messages.
  const isLine = ![task?.target, target, t('专注中，先回到Velmora')].includes(text);
  if (!text || !isLine || isPreparingOverlayMessage(text)) return;
  // Without a task there is no talk to add to; the line waits in the session until sayStashedLine
  // finds one.
  if (task) sayUnlessSaid(engine, text);
  else session.setState({ stashedOverlayLine: text });
}

/** Else the phone would stay locked for a session that another device has ended. */
async function endIfEndedElsewhere(engine: FocusEngine) {
  const { session, server } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'running') return;
  // Keeps two cases apart: an answer without a task gives an object with an undefined id, a failed
  // request gives null. Being offline must not end a session.
  const known = await server.getCurrentRunningTask().then(
    (task) => ({ id: task?.id }),
    () => null,
  );
  // Leaves the session alone without an answer, when the server runs the same task, or when it
  // ended here during the request. With task 7 here and none on the server, the ids differ and the
  // session ends as failed.
  if (!known || known.id === stage.task.id || !stillRuns(session.getState(), stage.task.id)) return;
  await endFocusSession(engine, false, { clearLiveActivity: true });
}

export const sayStashedLine = (engine: FocusEngine) =>
  follow(
    engine.session,
    (state) => taskOf(state) && state.stashedOverlayLine,
    (text) => {
      if (!text) return;
      // Emptied before it is said, so that the line comes once; the change this causes stops at
      // the check above.
      engine.session.setState({ stashedOverlayLine: '' });
      sayUnlessSaid(engine, text);
    },
  );

/** Once out of sight, a hard-core session is lost. */
export function failHardCoreSession(engine: FocusEngine) {
  const { focusMode, stage } = engine.session.getState();
  // Leaving during the preparation costs nothing, since only a running session can fail.
  if (focusMode !== HARD_CORE || stage.is !== 'running') return;
  void endFocusSession(engine, false, { clearLiveActivity: true });
}

/** A phone that locks itself after half a minute must not fail a person who does everything right. */
export const keepScreenOn = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage, focusMode, screenFocused }) =>
      stage.is === 'running' && focusMode === HARD_CORE && screenFocused,
    (on) => engine.phone.keepScreenOn(on),
  );
