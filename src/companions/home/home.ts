import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { AuthState } from '@/core/auth';
import type { navigate } from '@/core/navigation';
import type * as push from '@/core/push';
import type { AudioPlayer } from '@/platform/audio-player';
import type { desktopPetWidget } from '@/platform/desktop-pet-widget';
import type * as homeland from '../homeland-data';
import { type CompanionList, noCompanions } from './companion-list';
import { type NotificationPrompt, noPrompt } from './notification-prompt';
import type { PokeLines } from './poke-line';
import type { Said } from './said';
import { noPlans, type TodaysPlans } from './todays-plans';

export interface HomeState extends CompanionList, TodaysPlans, NotificationPrompt {
  focusStatus: homeland.HomelandFocusStatus | null;
  /** The way into a session is opening; a second tap does nothing. */
  starting: boolean;
  /** A companion is being heard. */
  speaking: boolean;
  /** What the shown companion has just said; people read it where else he is described. */
  said: Said | null;
  inFront: boolean;
  /** When the tab came to the front last. */
  inFrontSince: number;
  /** The tab stays open for days, and the light outside follows them. */
  hour: number;
  /** Whose plans and mood are shown, "YYYY-MM-DD". */
  day: string;
}

/** All that the home tab touches; a test hands in small functions of its own. */
export interface Home {
  state: StoreApi<HomeState>;
  lines: PokeLines;
  /** Asked at each use, and again after each answer: somebody else may have signed in. */
  account(): Pick<AuthState, 'token' | 'userId'>;
  server: Pick<typeof api, 'soulList' | 'planList' | 'poke'>;
  homeland: Pick<typeof homeland, 'refreshHomelandFocusStatus' | 'refreshHomelandAction'>;
  player: AudioPlayer;
  widget: typeof desktopPetWidget;
  push: Pick<
    typeof push,
    'getPushAuthorizationStatus' | 'requestPushAuthorization' | 'openAppNotificationSettings'
  >;
  navigate: typeof navigate;
  alert(title: string): void;
  track(event: string, properties: Record<string, unknown>): void;
}

export const createHomeState = () =>
  createStore<HomeState>(() => ({
    ...noCompanions,
    ...noPlans,
    ...noPrompt,
    focusStatus: null,
    starting: false,
    speaking: false,
    said: null,
    inFront: true,
    inFrontSince: Date.now(),
    hour: new Date().getHours(),
    day: '',
  }));
