import { createStore } from 'zustand/vanilla';
import type { Id, PokeReply } from '@/core/api';
import type { MakeProgressParams, RouteAgent } from '@/core/routes';
import type { AppStateName } from '@/platform/app-state';
import type { TimerMode } from '@/platform/focus-mode-bridge';
import type { FocusMode } from '@/rules/focus-mode';
import { type DialogueHistory, emptyHistory } from './dialogue-history';
import { idle, type Stage } from './stage';

export type { TimerMode };

export interface FocusWhitelistGroup {
  id: string;
  name: string;
  updatedAt: number;
}

export interface SceneSoundItem {
  id: Id | string;
  kind: string; // "none" for silence
  name: string;
  audioSource?: unknown;
}

/** A companion's line, with the moment for which it was said. */
export type CompanionLine = Partial<PokeReply> & { interactionType: number };

/** Prepared on another screen, where it may have been heard already. */
export type StartLine = CompanionLine & { audioPlayed: boolean };

export interface ConversationLine {
  from: 'person' | 'companion';
  text: string;
  createTime: string;
  clientOrder: number; // tells the lines apart
}

/** Whether the session is to end now: the companion thinks, asks, and is answered. */
export interface EndQuestion {
  kind: 'giveup' | 'finish';
  step: 'thinking' | 'asked' | 'answered';
  words: string;
}

/** The line with which the companion received the person; what is empty is left out. */
export type OpeningLine = Partial<
  Pick<
    MakeProgressParams,
    'firstMessage' | 'firstAudio' | 'firstAudioUrl' | 'firstAudioStreamPath' | 'firstLogId'
  >
>;

export interface Voice {
  audio?: string | null; // base64
  audioStreamPath?: string | null;
  type: number | null;
  /** What it says. */
  words?: string;
  /** Also while another screen is in front. */
  anywhere?: boolean;
}

/** One voice at a time; what began under an older `nonce` is superseded. */
export interface VoiceState {
  nonce: number;
  current: Voice | null;
  /** Cuts in as soon as the current one is silent. */
  next: Voice | null;
  queue: Voice[];
}

/** All that the parts of the engine share, and all that a view can draw. */
export interface FocusSession {
  // What the next session is to be; while one runs, its own task counts
  agent: RouteAgent | null;
  favor: number;
  target: string;
  targetId: Id | null;
  targetPreview: string;
  targetVideo: string;
  /** The plan item that led here, and the task that it is about. */
  planLogId: Id | null;
  planTargetId: Id | null;
  durationMinutes: number;
  timerMode: TimerMode;
  debugEnabled: boolean;
  soundOn: boolean;
  sceneSound: SceneSoundItem | null;
  focusMode: FocusMode;
  groups: FocusWhitelistGroup[];
  activeGroupId: string | null;
  /** A companion keeps the phone: mode and group are those of the hand-over. */
  rebateModeEnabled: boolean;
  /** What it says over the apps that it keeps closed. */
  roleMessage: string;

  // Where the session stands
  stage: Stage;
  elapsedSeconds: number;
  /** The phone's event for this preparation comes too late to start anything. */
  endedPreparation: string | null;

  // What the companion says
  opening: OpeningLine;
  messages: ConversationLine[];
  lineTime: number; // when the newest of them came
  latestLine: string;
  shieldMessage: string;
  /** Read from the overlay before a session ran. */
  stashedOverlayLine: string;
  /** The lines that the server is told of at the end, and those that every session begins with. */
  logIds: string[];
  initialLogIds: string[];
  /** The line that is being typed out, and those behind it. */
  typing: { text: string; clientOrder: number; shown: number } | null;
  toType: string[];
  /** Lines on their way that will be shown. */
  visibleFetches: number;
  voice: VoiceState;
  /** Lines fetched ahead, by interaction type. */
  lines: Partial<Record<number, CompanionLine>>;
  history: DialogueHistory;
  historyOf: string; // the cache that has been read into it

  // What is open on the screen
  targetSheetVisible: boolean;
  kickstartAfterTarget: boolean;
  soundSheetVisible: boolean;
  endQuestion: EndQuestion | null;

  // Where the person is
  /** Rises with every screen; what an earlier one began is over. */
  visit: number;
  routeKey: string;
  /** The opening line, and the chooser's answer, that were taken from the route already. */
  launch: string;
  modeNonce: number;
  screenFocused: boolean;
  appState: AppStateName;
  departures: number; // how often the app was left

  // What the phone still does for a session
  /** The session for which the phone restricts its apps: task, mode and group. */
  restrictedFor: string;
  /** Still tells of an end that the person has not seen. */
  liveActivityLeft: boolean;
}

export const noDialogs = {
  targetSheetVisible: false,
  kickstartAfterTarget: false,
  soundSheetVisible: false,
  endQuestion: null,
} satisfies Partial<FocusSession>;

export const idleSession: FocusSession = {
  agent: null,
  favor: 0,
  target: '',
  targetId: null,
  targetPreview: '',
  targetVideo: '',
  planLogId: null,
  planTargetId: null,
  durationMinutes: 30,
  timerMode: 'down',
  debugEnabled: false,
  soundOn: true,
  sceneSound: null,
  focusMode: 0,
  groups: [],
  activeGroupId: null,
  rebateModeEnabled: false,
  roleMessage: '',

  ...noDialogs,
  stage: idle,
  elapsedSeconds: 0,
  endedPreparation: null,

  opening: {},
  messages: [],
  lineTime: 0,
  latestLine: '',
  shieldMessage: '',
  stashedOverlayLine: '',
  logIds: [],
  initialLogIds: [],
  typing: null,
  toType: [],
  visibleFetches: 0,
  lines: {},
  voice: { nonce: 0, current: null, next: null, queue: [] },
  history: emptyHistory,
  historyOf: '',

  restrictedFor: '',
  liveActivityLeft: false,

  visit: 0,
  routeKey: '',
  launch: '',
  modeNonce: 0,
  screenFocused: true,
  appState: 'active',
  departures: 0,
};

export const createFocusSession = () => createStore<FocusSession>(() => idleSession);
export type FocusSessionStore = ReturnType<typeof createFocusSession>;
