import { createStore } from 'zustand/vanilla';
import type { Id, PokeReply } from '@/core/api';
import type { MakeProgressParams, RouteAgent } from '@/core/routes';
import type { AppStateName } from '@/platform/app-state';
import type { FocusPrepareExpiredEvent, TimerMode } from '@/platform/focus-mode-bridge';
import { type DialogueHistory, emptyHistory } from './dialogue-history';

export type { TimerMode };

/** 0 restricts nothing, 1 is serious, 2 hard-core, 3 allows one group of apps. */
export type FocusMode = 0 | 1 | 2 | 3;
/** Leaving the app or the screen fails the session. */
export const HARD_CORE = 2;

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

/** The session's task on the server. */
export interface ActiveTask {
  id: Id;
  target: string;
  targetId: Id | null;
  durationSeconds: number;
  timerMode: TimerMode;
  startedAt: number; // epoch ms; a rest moves it forward
}

/** A companion's line, with the moment for which it was said. */
export type CompanionLine = Partial<PokeReply> & { interactionType: number };

/** Prepared on another screen, where it may have been heard already. */
export type StartLine = CompanionLine & { audioPlayed: boolean };

export interface ConversationLine {
  text: string;
  createTime: string;
  clientOrder: number; // tells the lines apart
}

export type EndKind = 'giveup' | 'finish';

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

  // Where the session stands
  activeTask: ActiveTask | null;
  elapsedSeconds: number;
  preparing: boolean;
  running: boolean;
  resting: boolean;
  ending: boolean;
  /** A start or an end is at work. */
  sessionBusy: boolean;
  /** A start tap is being checked. */
  checking: boolean;
  /** The lines of a restored task are still being read. */
  restoring: boolean;
  /** The phone's timer saw the end too: it has told the server, and perhaps said the praise. */
  finalizedByPhone: boolean;
  audioPlayedByPhone: boolean;
  /** The phone began the session, and the companion has not greeted it yet. */
  startLineDue: boolean;

  // The seconds before it begins
  prepareCountdown: number;
  prepareUntilMs: number | null;
  prepareSessionId: string | null;
  /** The preparation is over, and its one start has been called. */
  startTriggered: boolean;
  /** The phone's event for this preparation comes too late to start anything. */
  settledPrepareId: string | null;
  /** Came while a start was at work: it may prove that a conflicting task is the start's own. */
  heldPrepareEvent: FocusPrepareExpiredEvent | null;
  pendingStartLine: StartLine | null;

  // Rests
  restUsedSeconds: number;
  restEndAtMs: number | null;
  restRemainingSeconds: number;
  restStartedAtMs: number;
  restGrantedSeconds: number;
  restEnding: boolean;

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
  endConfirmVisible: boolean;
  endConfirmText: string;
  endConfirmKind: EndKind;
  giveUpLinePending: boolean;
  finishLinePending: boolean;
  abandoning: boolean;
  finishing: boolean;
  endingShown: boolean;
  /** Asked for while a line was still speaking. */
  deferredConfirm: EndKind | null;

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

export const noPreparation = {
  preparing: false,
  startTriggered: false,
  prepareCountdown: 5,
  prepareUntilMs: null,
  prepareSessionId: null,
} satisfies Partial<FocusSession>;

/** No late event of the phone may start the same preparation again. */
export const preparationOver = ({ prepareSessionId, settledPrepareId }: FocusSession) => ({
  ...noPreparation,
  heldPrepareEvent: null,
  settledPrepareId: prepareSessionId ?? settledPrepareId,
});

export const noRest = {
  resting: false,
  restEnding: false,
  restUsedSeconds: 0,
  restEndAtMs: null,
  restRemainingSeconds: 0,
  restStartedAtMs: 0,
  restGrantedSeconds: 0,
} satisfies Partial<FocusSession>;

export const noDialogs = {
  targetSheetVisible: false,
  kickstartAfterTarget: false,
  soundSheetVisible: false,
  endConfirmVisible: false,
  endConfirmKind: 'giveup',
  giveUpLinePending: false,
  finishLinePending: false,
  abandoning: false,
  finishing: false,
  endingShown: false,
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

  ...noPreparation,
  ...noRest,
  ...noDialogs,
  endConfirmText: '坚持就是胜利',
  activeTask: null,
  elapsedSeconds: 0,
  running: false,
  ending: false,
  sessionBusy: false,
  checking: false,
  restoring: false,
  finalizedByPhone: false,
  audioPlayedByPhone: false,
  startLineDue: false,
  settledPrepareId: null,
  heldPrepareEvent: null,
  pendingStartLine: null,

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
  deferredConfirm: null,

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
