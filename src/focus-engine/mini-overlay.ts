/*
 * Shows the focus session in a small window over other apps while the app is away, and hides it
 * when the app is in front. The payload is built from the session state for each showing, so a
 * delayed or repeated call carries the present content. On Android a follower shows it again
 * whenever that content changes, and a fetched picture is added by a further showing.
 */
import { t } from '@/core/texts';
import type { FocusMiniOverlayPayload } from '@/platform/focus-mode-bridge';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import {
  fetchAvatarBase64,
  resolveAvatarFetchSource,
  resolveMiniOverlayLocalAvatarUri,
} from './media';
import { isAway } from './presence';
import type { FocusSession } from './session';
import { currentTimerMode, isWorking, type Stage, shownSeconds, taskOf } from './stage';

/** What the small window over other apps tells of the session. */
function overlayOf(state: FocusSession): FocusMiniOverlayPayload {
  const { stage } = state;
  const isPreparing = stage.is === 'preparing' || stage.is === 'starting';
  // The companion's newest line wins, then the task's target or the chosen one, then a fixed text.
  // It also travels as `resumeMessage` while the preparation notice is shown.
  const line = state.shieldMessage || (taskOf(state) ?? state).target || t('专注中，先回到Velmora');
  const localAvatar = resolveMiniOverlayLocalAvatarUri(state.agent);
  return {
    title: state.agent?.nickname || 'Velmora',
    message: isPreparing ? t('准备中，倒计时结束自动开始专注') : line,
    resumeMessage: line,
    avatarUri: localAvatar || resolveAvatarFetchSource(state.agent),
    seconds: isWorking(state) ? shownSeconds(state) : 0,
    mode: currentTimerMode(state),
    paused: stage.is !== 'running' && stage.is !== 'ending',
    prepareUntilMs: pausedUntil(stage),
  };
}

/**
 * Despite its name, `prepareUntilMs` also carries the end of a rest; 0 means there is no such
 * moment.
 */
function pausedUntil(stage: Stage) {
  if (stage.is === 'preparing') return stage.untilMs;
  return stage.is === 'resting' ? stage.rest.endAtMs : 0;
}

/** The notice is none of the companion's lines. */
export const isPreparingOverlayMessage = (text: string) =>
  text.includes('准备中') || text === t('准备中，倒计时结束自动开始专注');

/** Never over the app itself: the overlay counts for those who are elsewhere. */
export async function showMiniOverlay(engine: FocusEngine) {
  const { session, phone, account } = engine;
  // This also covers the delayed second call: if the person is back by then, it hides the window.
  if (!isAway(engine)) return void phone.hideFocusMiniOverlay();
  const { agent } = session.getState();
  const payload = overlayOf(session.getState());
  void phone.showFocusMiniOverlay(payload);
  if (resolveMiniOverlayLocalAvatarUri(agent)) return;
  const avatarBase64 = await fetchAvatarBase64(agent, account().token);
  // The fetch takes time, so both conditions are asked again and the payload is built anew.
  // Without a picture the first showing stands.
  if (avatarBase64 && isAway(engine) && isShown(session.getState())) {
    void phone.showFocusMiniOverlay({ ...overlayOf(session.getState()), avatarBase64 });
  }
}

const isShown = ({ stage }: FocusSession) => stage.is !== 'idle' && stage.is !== 'ending';

/** Follows what happens while the app is away. */
export const keepOverlay = (engine: FocusEngine) =>
  follow(
    engine.session,
    (state) => {
      if (engine.platform() !== 'android' || !isAway(engine) || !isShown(state)) return null;
      // The seconds are left out, so a ticking clock alone does not show the window again.
      const { message, mode, paused, prepareUntilMs } = overlayOf(state);
      return [message, mode, paused, prepareUntilMs, taskOf(state)?.startedAt];
    },
    (content) => {
      if (!content) return;
      void showMiniOverlay(engine);
      // Some phones lose the first one, as the app is still leaving.
      const again = setTimeout(() => void showMiniOverlay(engine), 420);
      // A newer content or the end of the session must not be followed by the older repeat.
      return () => clearTimeout(again);
    },
  );
