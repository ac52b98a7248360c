import { apiBaseUrl, resolveRemoteMediaUri } from '@/core/settings/environment';
import type { FocusNativeTimerPayload } from '@/platform/focus-mode-bridge';
import { InteractionType } from '@/rules/moments';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { prefetchLine } from './line-cache';
import { tokenFor } from './media';
import { isAway } from './presence';
import type { FocusSession } from './session';
import { companionId, currentTimerMode, taskOf } from './stage';

/** With it the phone can speak to the server while the app is away. */
export function nativeTimerPayload(engine: FocusEngine): FocusNativeTimerPayload | null {
  const state = engine.session.getState();
  const { token, userId } = engine.account();
  const soulId = companionId(state);
  if (!soulId) return null;
  return {
    apiBaseUrl: apiBaseUrl(),
    token,
    userId,
    soulId: String(soulId),
    target: (taskOf(state) ?? state).target,
    targetId: (taskOf(state) ?? state).targetId ?? '',
    planLogId: planLogOf(state) ?? '',
    durationMinutes: state.durationMinutes,
    focusMode: state.focusMode,
    focusGroupId: state.activeGroupId ?? '',
    timerMode: currentTimerMode(state),
    sound: soundName(state),
  };
}

export const soundName = ({ sceneSound }: Pick<FocusSession, 'sceneSound'>) =>
  sceneSound && sceneSound.kind !== 'none' ? sceneSound.name : '';

/** Somebody who came for a plan may have chosen another task meanwhile. */
export const planLogOf = ({ targetId, planTargetId, planLogId }: FocusSession) =>
  targetId && targetId === planTargetId ? planLogId : null;

/** The phone counts along with every session, and can end one that outlives the app. */
export const keepPhoneTimer = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ stage }) => {
      if (stage.is === 'resting') return stage.rest.endAtMs;
      return stage.is === 'running' && [stage.task.id, stage.task.startedAt];
    },
    () => {
      const { stage } = engine.session.getState();
      if (stage.is === 'resting') {
        void engine.phone.setRunningForegroundTimerPaused(true, stage.rest.endAtMs);
      } else if (stage.is === 'running') {
        const { task } = stage;
        void engine.phone.startRunningForegroundTimer(
          String(task.id),
          task.startedAt,
          task.durationSeconds,
          task.timerMode,
          nativeTimerPayload(engine),
        );
      }
    },
  );

/** A count-down may end while the app is away: the phone then shows and speaks the praise. */
export function handOverPraise(engine: FocusEngine) {
  const PRAISE = InteractionType.ZORBEL_SUCCESS_PRAISE;
  return follow(
    engine.session,
    (state) => {
      const mayEndAway = state.stage.is === 'running' && currentTimerMode(state) === 'down';
      if (!mayEndAway || engine.platform() !== 'android' || !isAway(engine)) return null;
      return state.lines[PRAISE] ?? 'missing';
    },
    (line) => {
      if (line === 'missing') prefetchLine(engine, PRAISE);
      if (!line || line === 'missing') return;
      const state = engine.session.getState();
      const taskId = String(taskOf(state)?.id);
      const text = line.text?.trim();
      // What was handed over before the voice was switched off is taken back by an empty address.
      const address = state.soundOn ? resolveRemoteMediaUri(line.audioStreamPath) : '';
      if (text) void engine.phone.setRunningForegroundTimerResultMessage(taskId, text);
      const token = tokenFor(address, engine.account().token);
      void engine.phone.setRunningForegroundTimerResultAudio(taskId, address, token);
    },
  );
}
