import type * as api from '@/core/api';
import type * as navigation from '@/core/navigation';
import type * as storage from '@/core/storage';
import type { AudioPlayer } from '@/platform/audio-player';
import type { FocusModeBridge } from '@/platform/focus-mode-bridge';
import type { FocusSessionStore } from './session';

/**
 * Everything that a session touches. The app has one engine, `focusEngine`; a test hands in small
 * functions of its own.
 */
export interface FocusEngine {
  /** The only state that the parts of the engine share; views subscribe to slices of it. */
  session: FocusSessionStore;
  now(): number;
  platform(): 'android' | 'ios';
  server: Pick<
    typeof api,
    | 'createTask'
    | 'updateTask'
    | 'getCurrentRunningTask'
    | 'updateTaskRestState'
    | 'soulList'
    | 'poke'
    | 'consumeFocusDialogueChatLog'
    | 'getTargetVideo'
    | 'abandonRebateMode'
    | 'getFocusDialogueTimeline'
  >;
  storage: Pick<typeof storage, 'getString' | 'setString' | 'getJson' | 'setJson' | 'updateJson'>;
  phone: FocusModeBridge & { keepScreenOn(on: boolean): void; hasLiveActivity(): boolean };
  push: {
    bindPushTokenWithRetry(options: { timeoutMs: number; intervalMs: number }): Promise<boolean>;
    reportPushPresenceState(state: 'active' | 'inactive'): Promise<boolean>;
    setPushPresenceRestHoldActive(active: boolean): void;
  };
  player: AudioPlayer;
  /** Asked at each use: a session outlives a change of the user record. */
  account(): { token: string; userId: string; encouragementIntervalMinute: number | null };
  screen: {
    /** The chosen button's text; null when the question was dismissed. */
    ask(title: string, message?: string, buttons?: Choice[]): Promise<string | null>;
    toast(text: string, ms?: number): void;
    /** Near the top of whatever is shown. */
    notice(text: string): void;
    /** Nothing can be touched while a session that outlived the app is being ended. */
    showEndingTask(ending: boolean): void;
  } & Pick<typeof navigation, 'navigate' | 'replace' | 'goBack' | 'resetTo' | 'currentRoute'>;
  track(event: string, properties: Record<string, unknown>): void;
}

export interface Choice {
  text: string;
  style?: 'cancel' | 'destructive';
}
