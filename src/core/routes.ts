/*
 * Gives each screen's name the type of the parameters it is opened with, so the compiler can check
 * the caller as well as the screen. The maps nest: RootRoutes holds TabRoutes under Main, and
 * TabRoutes holds PlanRoutes under Plan, so a plan screen can be named from the root through both.
 * These are types alone, so no parameter is checked at run time. Where a map offers undefined
 * beside an object, the screen also opens without parameters.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import type { AgentRecord } from './api/companions';
import type { WelcomeBackItem } from './api/greeting';
import type { FocusDialogueOpenRequest } from './events';

/**
 * An id may be a number or a text, and 7 === '7' is false, so bring both sides to text before
 * comparing.
 */
type Id = string | number;

/** Some openers know no more of the companion than a name and a picture. */
export type RouteAgent = Partial<AgentRecord>;

/** A task that runs on the server and goes on in the focus screen. */
export interface RestoreTask {
  id: Id;
  target: string;
  targetId: Id | null;
  durationMinutes: number;
  timerMode: 'up' | 'down';
  startedAt: number;
}

/**
 * The type field decides what else is there: a preset has a mode, a group has an id.
 */
export type FocusModeSelectionResult =
  { type: 'preset'; mode: 0 | 1 | 2 } | { type: 'group'; groupId: string };

export interface FocusLoadingParams {
  agent: RouteAgent;
  /** Tells two launches with one companion apart. */
  launchNonce?: number;
  focusPlanLogId?: Id | null;
  focusPlanTargetId?: Id | null;
}

/**
 * All that is added here is optional, so the parameters of FocusLoading can be handed on to
 * MakeProgress as they are.
 */
export interface MakeProgressParams extends FocusLoadingParams {
  firstMessage?: string;
  firstAudio?: string;
  firstAudioUrl?: string;
  firstAudioStreamPath?: string;
  firstLogId?: string;
  restoredMessages?: string[];
  restoreTask?: RestoreTask;
  focusDialogueOpenRequest?: FocusDialogueOpenRequest;
  focusDialogueOpenRequestNonce?: number;
  focusModeSelectionResult?: FocusModeSelectionResult;
  focusModeSelectionNonce?: number;
}

export interface FocusResultParams {
  agent: RouteAgent;
  taskId?: Id;
  success: boolean;
  timerMode?: 'up' | 'down';
  target?: string;
  /**
   * May be a text: '5' + 3 gives '53', so convert it before any sum.
   */
  favorChange?: number | string;
  totalFavor?: number | string;
  endorphinChange?: number | string | null;
  message?: string;
  gift?: string;
  audio?: string;
  audioStreamPath?: string;
  returnToHomeOnDone?: boolean;
}

export interface FocusKickstartParams {
  agent: RouteAgent;
  target: string;
  /**
   * Must be given, even if as null, unlike focusPlanTargetId, which may be left out.
   */
  targetId: Id | null;
  mode?: 'start' | 'stuck';
}

interface LectureParams {
  agent: RouteAgent;
  materialId: Id;
  materialTitle: string;
}

export type PlanRoutes = {
  /** With a day to look at, else the one that was chosen last. */
  PlanList: { day: string } | undefined;
  PlanAdd: { type: 0 | 1 | 2; plan?: object; goalId?: Id };
  /**
   * The type object says nothing of the fields, so the screen has to narrow the plan before it
   * reads one.
   */
  PlanDetail: { plan: object };
  GoalList: undefined;
  GoalGalaxy: undefined;
  GoalDetail: { goal: object };
  GoalAICreate: { initialSoulId?: Id; initialSoul?: RouteAgent } | undefined;
  GoalAIDraftDetail: {
    soulId: Id;
    goalDraft: object | null;
    planDrafts: object[];
    /** The job that it comes from, which is over once the draft is taken. */
    jobId?: string;
  };
};

export type TabRoutes = {
  Home: undefined;
  Plan: NavigatorScreenParams<PlanRoutes> | undefined;
  Ta: undefined;
  Mine: undefined;
};

export type LoginFormEntry =
  'direct' | 'one_click_unavailable' | 'one_click_switch' | 'one_click_fallback';

export type AuthRoutes = {
  Login: undefined;
  LoginForm: { mode: 'phone' | 'email'; entry?: LoginFormEntry };
  /**
   * RootRoutes has a WebView of the same form; keep the two in step.
   */
  WebView: { url: string; title?: string };
};

/**
 * A type and not an interface, because NativeStackScreenProps asks for a map with a text index,
 * which an interface does not satisfy.
 */
export type RootRoutes = {
  Main: NavigatorScreenParams<TabRoutes> | undefined;
  Auth: { redirectToHomeAfterLogin?: boolean } | undefined;
  WebView: { url: string; title?: string };
  WelcomeBack: { item: WelcomeBackItem };

  FocusLoading: FocusLoadingParams;
  MakeProgress: MakeProgressParams;
  FocusKickstart: FocusKickstartParams;
  FocusResult: FocusResultParams;
  FocusRecords: { agent?: AgentRecord } | undefined;
  FocusSummary: undefined;

  FocusModeSelect: {
    /**
     * Goes up to 3, while a preset in FocusModeSelectionResult ends at 2.
     */
    value: 0 | 1 | 2 | 3;
    activeGroupId: string | null;
    /** The route that gets the answer. */
    sourceRouteKey: string;
    agent?: RouteAgent;
  };
  RebateMode: { agent: RouteAgent; target: string; targetId: Id | null; focusRouteKey: string };
  FocusPermissionGuide: undefined;

  AgentDetail: { agent: AgentRecord };
  AgentEdit: { agent?: AgentRecord } | undefined;
  AgentPlaza: undefined;
  AgentDiary: { agent: AgentRecord };
  DiaryWrite: { agentId: Id };
  FavorChange: { agent: AgentRecord };

  StoryLearning: {
    agent: RouteAgent;
    target?: string;
    targetId?: Id | null;
    taskId?: Id | null;
    initialTab?: 'story' | 'lecture';
  };
  /**
   * The exam is optional, so plain LectureParams open the quiz too.
   */
  LectureQuiz: LectureParams & { examId?: Id };
  LectureExamList: LectureParams;
  LectureWrongBook: LectureParams;

  MyVoice: undefined;
  VoiceReportCreate: {
    reportContentType: number;
    reportContentId?: number;
    sourceLabel?: string;
  };
  VoiceReportRecords: undefined;
  VoiceReportDetail: { id: Id };

  SelfProfile: undefined;
  Settings: undefined;
  AccountSecurity: undefined;
  AiKeyConfig: undefined;
  AboutUs: undefined;
  GiftRecords: undefined;

  Endorphin: undefined;
  EndorphinInfo: undefined;
  DesktopPet: undefined;
  DesktopPetGuide: undefined;
  Homeland: undefined;
  CozyRoom: { initialRoleId?: Id | null } | undefined;
  StudyRoom: { agent?: RouteAgent } | undefined;
};

/** What a root screen is given: `({ route, navigation }: ScreenProps<'AgentDetail'>)`. */
export type ScreenProps<Name extends keyof RootRoutes> = NativeStackScreenProps<RootRoutes, Name>;

/**
 * The imports make this file a module, so only a global declaration reaches the namespace from
 * which React Navigation's hooks take their default types. Tabs such as Home are not among these
 * names and are reached through Main.
 */
declare global {
  namespace ReactNavigation {
    // Screens of the plan tab reach both the tab's routes and the root's by name.
    interface RootParamList extends RootRoutes, PlanRoutes {}
  }
}
