/*
 * Turns taps on the focus screen into actions, chosen by the stage in the session's state. The
 * main button and the back button share one path towards an end, askToEnd, which picks between a
 * short message, silence, and the question whether to finish or give up. The other handlers open
 * and close the target and sound sheets through session state, or hand a selection of that state
 * to another screen. They read the state at the moment of the tap and keep nothing between taps.
 */
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { requestFinish, requestGiveUp } from './end-question';
import type { FocusEngine } from './engine';
import { beginFromTap, cancelFocusPreparation } from './preparation';
import type { FocusSession } from './session';
import { companionId, enter, idle, isOvertime, isWorking, taskOf } from './stage';

const SHORTEST_MS = 5000;

/** What the big button does. */
export function handleMainButtonPress(engine: FocusEngine) {
  const { session, screen } = engine;
  // Stage 'starting' has no case here, so a tap during it does nothing, while the back button
  // answers it with a loading message.
  switch (session.getState().stage.is) {
    case 'idle':
      return beginFromTap(engine);
    case 'preparing':
      return cancelFocusPreparation(engine);
    case 'resting':
      return screen.toast(t('休息中，请先结束休息'));
    case 'running':
    case 'ending':
      return askToEnd(engine);
  }
}

/** What the back button does, and every other way out of the screen. */
export function handleBackPress(engine: FocusEngine) {
  const { session, screen } = engine;
  switch (session.getState().stage.is) {
    case 'idle':
      return leaveScreen(engine);
    case 'preparing':
      return cancelFocusPreparation(engine);
    case 'starting':
      return screen.toast(t('加载中...'));
    // Running, resting and ending come here, and askToEnd tells them apart.
    default:
      return askToEnd(engine);
  }
}

/** The screen must not go while this holds. */
export const keepsScreen = isWorking;

function askToEnd(engine: FocusEngine) {
  const { session, screen, now } = engine;
  const state = session.getState();
  // A task started at 100000 is held until 105000: at 104999 the difference is 4999 and the toast
  // appears. Without a task the start counts as 0, so the check lets the tap through.
  if (now() - (taskOf(state)?.startedAt ?? 0) < SHORTEST_MS) {
    return screen.toast(t('至少坚持5s吧～'));
  }
  if (state.stage.is === 'ending') return;
  // Reached from the back button; the main button answers a rest before it gets here.
  if (state.stage.is === 'resting') return screen.toast(t('休息中，请先结束休息'));
  return isOvertime(state) ? requestFinish(engine) : requestGiveUp(engine);
}

/**
 * The guide's keys are emptied before the screen goes. A failed write is swallowed, so it cannot
 * keep the person here.
 */
async function leaveScreen({ storage, screen }: FocusEngine) {
  // Nobody is to be led back here by a guide that was left half-way.
  await Promise.all([
    storage.setString(STORAGE_KEYS.focusPermissionGuidePending, ''),
    storage.setString(STORAGE_KEYS.focusPermissionGuideAutoStarted, ''),
    storage.setJson(STORAGE_KEYS.focusPermissionGuideReturnPayload, null),
  ]).catch(() => {});
  if (!screen.goBack()) screen.resetTo('Main');
}

export type MainButton = 'start' | 'cancel' | 'starting' | 'giveup' | 'finish';

/** What the big button says; with "cancel" goes the countdown. */
export function mainButtonOf(session: FocusSession): MainButton {
  const { is } = session.stage;
  if (is === 'idle') return 'start';
  if (is === 'preparing') return 'cancel';
  if (is === 'starting') return 'starting';
  // Running, resting and ending share these two answers, and overtime alone decides between them.
  return isOvertime(session) ? 'finish' : 'giveup';
}

/** The way to somebody who helps to begin, or to go on. */
export function openKickstart({ session, screen }: FocusEngine) {
  const state = session.getState();
  const { agent, target, targetId, stage } = state;
  const running = stage.is === 'running' || stage.is === 'resting';
  // Preparing, starting and ending are refused, as is a session without an agent or companion id.
  if (!agent || !companionId(state) || (stage.is !== 'idle' && !running)) return;
  if (target.trim()) {
    // A target of " essay " during a rest goes out as "essay" with mode 'stuck'; from idle the
    // mode is 'start'.
    const mode = running ? 'stuck' : 'start';
    screen.navigate('FocusKickstart', { agent, target: target.trim(), targetId, mode });
  } else if (!running) {
    // Sets the sheet's state directly, because openTargetSheet would turn kickstartAfterTarget
    // back to false. In a running session without a target nothing happens.
    session.setState({ kickstartAfterTarget: true, targetSheetVisible: true });
  }
}

export function openTargetSheet({ session, screen }: FocusEngine) {
  if (isWorking(session.getState())) return void screen.ask(t('任务中无法修改'));
  // A start that is still being checked is off: nobody chooses a task while another one begins.
  enter(session, idle, { kickstartAfterTarget: false, targetSheetVisible: true });
}

/**
 * Drops the kickstart wish with the sheet, so that it does not outlive a choice that was
 * abandoned.
 */
export const closeTargetSheet = ({ session }: FocusEngine) =>
  session.setState({ kickstartAfterTarget: false, targetSheetVisible: false });

export function openSoundSheet({ session, screen }: FocusEngine) {
  const { is } = session.getState().stage;
  // Blocks just the way into a session; while one runs or rests, the sound may still be changed.
  if (is === 'preparing' || is === 'starting') return void screen.ask(t('任务中无法修改'));
  session.setState({ soundSheetVisible: true });
}

/**
 * The flag comes after the spread, so the new settings and the closing of the sheet land in one
 * update.
 */
export const applySoundSettings = (
  { session }: FocusEngine,
  settings: Pick<FocusSession, 'soundOn' | 'sceneSound'>,
) => session.setState({ ...settings, soundSheetVisible: false });

export const closeSoundSheet = ({ session }: FocusEngine) =>
  session.setState({ soundSheetVisible: false });

/** To the companion that keeps the phone, or may. */
export function openRebateMode({ session, screen }: FocusEngine) {
  const state = session.getState();
  if (isWorking(state)) return void screen.ask(t('任务中无法修改'));
  // Without an agent these four are undefined instead of an error.
  const { id, modelId, nickname, avatar } = state.agent ?? {};
  screen.navigate('RebateMode', {
    agent: { id, modelId, nickname, avatar },
    target: state.target,
    targetId: state.targetId,
    focusRouteKey: state.routeKey,
  });
}

export function openModeSelect({ session, screen }: FocusEngine) {
  const state = session.getState();
  if (isWorking(state)) return void screen.ask(t('任务中无法修改'));
  const { focusMode, activeGroupId, routeKey, agent } = state;
  const { id, modelId, nickname, avatar } = agent ?? {};
  // The session's routeKey travels as sourceRouteKey here, but as focusRouteKey to RebateMode.
  screen.navigate('FocusModeSelect', {
    value: focusMode,
    activeGroupId,
    sourceRouteKey: routeKey,
    agent: { id, modelId, nickname, avatar },
  });
}
