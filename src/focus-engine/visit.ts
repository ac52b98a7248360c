/*
 * Runs the life of a focus screen on the shared engine. openVisit claims the engine under the
 * route's key, starts the background work and, if no session is working, resets the state and
 * loads what an idle screen needs. updateVisit takes in the route's params, at the opening and at
 * later changes, and skips launches and mode choices it has already handled. setScreenFocused
 * handles another screen coming on top, which does not end the visit. The close function from
 * openVisit ends it, but only while its route still holds the engine.
 */
import { onFocusKickstartStartRequested } from '@/core/events';
import type { MakeProgressParams } from '@/core/routes';
import { appState } from '@/platform/app-state';
import { InteractionType } from '@/rules/moments';
import { failHardCoreSession, handleStateChange, keepScreenOn, sayStashedLine } from './away';
import { startElapsedTicker, syncElapsedSeconds } from './clock';
import { stopPendingTaskFinalizeRetry } from './completion';
import { restoreConversation, startTypewriter } from './conversation';
import { clearEarlierSession } from './earlier-session';
import { watchSessionEnd } from './end';
import type { FocusEngine } from './engine';
import { normalizeFavor } from './favor';
import { followHistory, keepHistory } from './history-cache';
import { holdKeptPhone } from './kept-phone-watch';
import { loadLastTarget } from './last-target';
import {
  encourage,
  prefetchLine,
  prepareClosingLines,
  resetLineAndVoiceQueues,
} from './line-cache';
import { keepLiveActivity } from './live-activity';
import { keepOverlay } from './mini-overlay';
import {
  consumePendingNativeTimerEvents,
  greetAfterTakeover,
  handleFocusPrepareExpired,
  handleFocusRunningExpired,
} from './native-events';
import { handOverPraise, keepPhoneTimer } from './phone-timer';
import { cancelFocusPreparation, prepareFromKickstart, startPreparationTicks } from './preparation';
import { startRestCountdown } from './rest';
import { restoreRunningSession } from './restore';
import { say } from './say';
import { idleSession, noDialogs, type OpeningLine } from './session';
import { applyModeSelection, loadGroups, loadSettings } from './settings';
import { keepShield } from './shield';
import { keepSnapshot } from './snapshot';
import { companionId, isWorking } from './stage';
import { toId } from './task-record';
import { normalizeConversationMessages } from './texts';
import { silenceScreen, voiceEnded } from './voice-channel';

/** What goes on by itself while a screen is there. */
const backgroundWork: ((engine: FocusEngine) => () => void)[] = [
  startElapsedTicker,
  startPreparationTicks,
  startRestCountdown,
  startTypewriter,
  watchSessionEnd,
  keepSnapshot,
  keepPhoneTimer,
  keepShield,
  holdKeptPhone,
  keepOverlay,
  keepLiveActivity,
  keepScreenOn,
  followHistory,
  keepHistory,
  prepareClosingLines,
  handOverPraise,
  encourage,
  greetAfterTakeover,
  sayStashedLine,
  (engine: FocusEngine) => engine.player.onEnd(() => voiceEnded(engine)),
  (engine: FocusEngine) => appState.onChange((state) => handleStateChange(engine, state)),
  (engine: FocusEngine) =>
    engine.phone.onFocusPrepareExpired((event) => void handleFocusPrepareExpired(engine, event)),
  (engine: FocusEngine) =>
    engine.phone.onFocusRunningExpired((event) => void handleFocusRunningExpired(engine, event)),
  (engine: FocusEngine) =>
    onFocusKickstartStartRequested((request) => prepareFromKickstart(engine, request)),
];

export interface FocusRoute {
  /**
   * Names the screen that holds the engine; openVisit and its close compare it with the session's
   * routeKey.
   */
  key: string;
  params: MakeProgressParams;
}

/**
 * Stops the background work of an engine's latest visit. The entry stays after leaveVisit, so the
 * next openVisit runs the same stoppers again, and each of them must bear a second call.
 */
const ends = new WeakMap<FocusEngine, () => void>();

/**
 * The focus screen is here, or here again from below another one; the answer ends the visit. The
 * newest screen has the engine, and one that is drawn anew finds its session as it was.
 */
export function openVisit(engine: FocusEngine, { key, params }: FocusRoute) {
  const { session } = engine;
  const close = () => {
    // A replaced screen may unmount late. If B opened over A, routeKey is already B's, so A's
    // close does nothing and B's work goes on.
    if (session.getState().routeKey === key) leaveVisit(engine);
  };
  // The hook calls this on mounting and at each return of focus; a second call must not start the
  // work twice.
  if (session.getState().routeKey === key) return close;

  // Ends the former screen's work first, or two sets of timers and listeners would act on one
  // session.
  ends.get(engine)?.();
  const isFresh = !isWorking(session.getState());
  // Comes before the work starts, so that each starter finds the new routeKey and, on a fresh
  // visit, the idle state.
  session.setState(({ visit }) => ({
    ...(isFresh && idleSession),
    visit: visit + 1,
    routeKey: key,
    appState: appState.current(),
  }));
  const work = backgroundWork.map((start) => start(engine));
  ends.set(engine, () => {
    for (const end of work) end();
  });
  // beginVisit runs synchronously up to its loads, so the companion is in the store before
  // openVisit returns. A working session skips all that and keeps its state.
  const begun = isFresh ? beginVisit(engine, params) : Promise.resolve();
  // After the loads: a session that the phone began needs to know what it is about.
  begun.then(() => consumePendingNativeTimerEvents(engine)).catch(() => {});
  return close;
}

async function beginVisit(engine: FocusEngine, params: MakeProgressParams) {
  updateVisit(engine, params);
  prefetchLine(engine, InteractionType.ZORBEL_POKE_BEFORE_START);
  void clearEarlierSession(engine);
  // allSettled, so that one failed load neither cuts the others short nor holds back the phone's
  // pending events.
  await Promise.allSettled([loadSettings(engine), loadGroups(engine), loadLastTarget(engine)]);
}

function leaveVisit(engine: FocusEngine) {
  const { session, phone, push } = engine;
  // Without its screen nothing would count it down, nor call it back.
  cancelFocusPreparation(engine);
  ends.get(engine)?.();
  stopPendingTaskFinalizeRetry(engine);
  resetLineAndVoiceQueues(engine);
  void phone.hideFocusMiniOverlay();
  push.setPushPresenceRestHoldActive(false);
  // Read after the cancel above, so it judges the stage that cancelling leaves. A working session
  // keeps its state for the next screen to take up.
  const isIdle = !isWorking(session.getState());
  session.setState(({ visit }) => ({
    ...(isIdle && idleSession),
    visit: visit + 1,
    routeKey: '',
  }));
}

/** For each change of the route's parameters; what was taken before is not taken again. */
export function updateVisit(engine: FocusEngine, params: MakeProgressParams) {
  const { session } = engine;
  // First, so that the restore and the opening line find the new companion in the store.
  meetCompanion(engine, params.agent);
  // toId turns "12" into 12 and a missing id into null, so params without a plan clear the one
  // from before.
  session.setState({
    planLogId: toId(params.focusPlanLogId),
    planTargetId: toId(params.focusPlanTargetId),
  });
  if (params.restoreTask) void restoreRunningSession(engine, params.restoreTask);
  hearOpeningLine(engine, params);

  const { focusModeSelectionResult: choice, focusModeSelectionNonce: nonce = 0 } = params;
  // A nonce of 0 counts as no choice. It is stored before the choice is applied, so the same
  // params coming again don't apply it twice.
  if (choice && nonce && nonce !== session.getState().modeNonce) {
    session.setState({ modeNonce: nonce });
    void applyModeSelection(engine, choice);
  }
}

function meetCompanion({ session }: FocusEngine, agent: MakeProgressParams['agent']) {
  // Example: a route opened with favor 10 and the session has moved it to 12. The same agent with
  // 10 again is no news and 12 stays; a route that now says 15 is taken over. Another companion
  // without a usable favor starts at 0.
  const before = session.getState();
  const isSame = companionId(before) === companionId({ agent });
  const favor = normalizeFavor(agent.favor) ?? (isSame ? before.favor : 0);
  // The route keeps the favor of its opening, which a session has moved since.
  const isNews = !isSame || agent.favor !== before.agent?.favor;
  session.setState({ agent, ...(isNews && { favor }), ...(!isSame && { shieldMessage: '' }) });
}

/** Each launch of the screen begins with a line of its own, said once. */
function hearOpeningLine(engine: FocusEngine, params: MakeProgressParams) {
  const { session } = engine;
  const { launchNonce = 0, firstMessage, firstAudio, firstAudioStreamPath, firstLogId } = params;
  const restored = normalizeConversationMessages(params.restoredMessages);
  // The launch is recognised by these values together, so a raised launchNonce lets the same words
  // be said again.
  const launch = JSON.stringify([launchNonce, firstMessage, firstAudio, firstLogId, restored]);
  // While a session works the launch isn't recorded, so the same params can still be heard at a
  // later update.
  if (launch === session.getState().launch || isWorking(session.getState())) return;

  const logIds = firstLogId ? [firstLogId] : [];
  session.setState({ launch, opening: openingOf(params), logIds, initialLogIds: logIds });
  restoreConversation(engine, restored);
  // A restored conversation takes the place of the opening line, which is then not spoken.
  if (restored.length > 0) return;
  const opening = {
    text: firstMessage,
    audio: firstAudio,
    audioStreamPath: firstAudioStreamPath,
    interactionType: InteractionType.ZORBEL_OPENING_SCENE,
  };
  void say(engine, opening, { counted: false }); // it has been, since the loading screen
}

/**
 * Keeps just the fields that hold text, trimmed: " Hi " becomes "Hi", and a blank or missing one
 * gets no key at all.
 */
function openingOf(params: MakeProgressParams): OpeningLine {
  const { firstMessage, firstAudio, firstAudioUrl, firstAudioStreamPath, firstLogId } = params;
  const fields = { firstMessage, firstAudio, firstAudioUrl, firstAudioStreamPath, firstLogId };
  return Object.fromEntries(
    Object.entries(fields).flatMap(([name, text]) => (text?.trim() ? [[name, text.trim()]] : [])),
  );
}

/** Under another screen a session goes on, but for a hard-core one. */
export function setScreenFocused(engine: FocusEngine, screenFocused: boolean) {
  const { session } = engine;
  if (screenFocused === session.getState().screenFocused) return;
  // Set before anything below, because the voice channel reads it: from here on it refuses new
  // voices that aren't marked `anywhere`.
  session.setState({ screenFocused });
  if (screenFocused) {
    // Brings the shown time up to date at once on return, without waiting for the next tick.
    syncElapsedSeconds(engine);
    loadGroups(engine).catch(() => {});
    // Whoever had to sign in first would touch somebody without words.
    if (!isWorking(session.getState()))
      prefetchLine(engine, InteractionType.ZORBEL_POKE_BEFORE_START);
  } else {
    failHardCoreSession(engine);
    // Closes open dialogs, so none is still waiting when the person comes back.
    session.setState(noDialogs);
    silenceScreen(engine);
  }
}
