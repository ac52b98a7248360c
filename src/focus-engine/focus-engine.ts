/*
 * Binds the engine's interface to the app's real clock, server, storage, phone, player and
 * screens, around one session store created when the module loads. Loading it also registers the
 * dropping of the session before a sign-out. The parts of the engine get this object handed in,
 * which is why a test can replace it.
 */
import { track } from '@/core/analytics';
import * as api from '@/core/api';
import { auth, beforeSignOut } from '@/core/auth';
import * as navigation from '@/core/navigation';
import { voicePlayer } from '@/core/player';
import * as push from '@/core/push';
import { showEndingTask, showRootNotice } from '@/core/root-overlays';
import { serverConfig } from '@/core/settings/config';
import * as storage from '@/core/storage';
import { t } from '@/core/texts';
import { clientPlatform } from '@/platform/client-platform';
import { deviceFacts } from '@/platform/device';
import { focusModeBridge } from '@/platform/focus-mode-bridge';
import { keepScreenOn } from '@/platform/keep-awake';
import { showAlert, showToast } from '@/ui';
import type { Choice, FocusEngine } from './engine';
import { createFocusSession } from './session';
import { dropFocusSession } from './sign-out';

/** The app's one engine. */
export const focusEngine: FocusEngine = {
  session: createFocusSession(),
  now: () => Date.now(),
  platform: clientPlatform,
  server: api,
  storage,
  phone: { ...focusModeBridge, keepScreenOn, hasLiveActivity },
  push,
  player: voicePlayer,
  account() {
    // Read anew at each call, with '' in place of a missing token or user, so that callers can use
    // both as strings.
    const { token, userId } = auth.getState();
    return {
      token: token ?? '',
      userId: userId ?? '',
      encouragementIntervalMinute:
        serverConfig.getState().config?.encouragementIntervalMinute ?? null,
    };
  },
  screen: {
    ...navigation,
    ask,
    toast: (text, ms = 1500) => showToast(text, ms),
    notice: showRootNotice,
    showEndingTask,
  },
  track: (event, properties) => void track(event, properties),
};

// A session would keep its screen open, and the phone locked, for somebody who is gone.
beforeSignOut(() => dropFocusSession(focusEngine));

/** Since iOS 16.1. */
function hasLiveActivity() {
  // Only major and minor count: '16.1.2' is read as 16.1. A missing version becomes NaN, which
  // fails the comparison, so the answer is no.
  return clientPlatform() === 'ios' && Number.parseFloat(deviceFacts().osVersion ?? '') >= 16.1;
}

/** A question without a way to say nothing must be answered; what is only told has one button. */
function ask(title: string, message?: string, choices: Choice[] = []) {
  return new Promise<string | null>((resolve) => {
    const buttons = choices.length > 0 ? choices : [{ text: t('确定') }];
    // Two plain choices cannot be dismissed, but one with the style 'cancel' among them makes it
    // possible, and the caller must then expect null.
    const cancelable = choices.length === 0 || choices.some(({ style }) => style === 'cancel');
    // A promise settles once, so a dismissal reported after a press does not replace the chosen
    // text.
    showAlert(
      title,
      message,
      buttons.map((button) => ({ ...button, onPress: () => resolve(button.text) })),
      { cancelable, onDismiss: () => resolve(null) },
    );
  });
}
