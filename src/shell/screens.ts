/*
 * Ties the names of routes to the components that draw them, in one table each for the tabs, the
 * plan stack and the root stack. The Record types take their keys from the route types, so a route
 * without a screen, or a screen without a route, is a type error. Most entries hand lazyScreen a
 * function that imports the module and picks its named export, so the import waits until that
 * function is called. HomeScreen and FocusLoadingScreen are imported at the top instead and load
 * together with this module. Screen accepts any props, so a mismatch with a route's parameters is
 * not noticed here.
 */
import type { ComponentType } from 'react';
import { HomeScreen } from '@/companions/home/HomeScreen';
import type { PlanRoutes, RootRoutes, TabRoutes } from '@/core/routes';
import { FocusLoadingScreen } from '@/session-outcome/loading/FocusLoadingScreen';
import { lazyScreen } from './lazy-screen';

// Whoever brings a screen puts it into its line, and changes nothing else:
//
//   Settings: lazyScreen(async () => (await import('@/mine/SettingsScreen')).SettingsScreen),
//
// How a route is presented stands in RootStack.tsx.

// biome-ignore lint/suspicious/noExplicitAny: every screen has props of its own
type Screen = ComponentType<any>;

/**
 * Plan is left out of the keys because it has no single component; its screens are in the next
 * table. The lazy components are made once, when this module loads, and have to stay outside any
 * render: React takes a new component type for a different screen and would throw away the state
 * of the old one. Ta shows the same DesktopPetScreen as the root route DesktopPet. The module is
 * loaded once for both, but each route has its own lazy wrapper, and a change to that screen
 * appears in both places.
 */
export const tabScreens: Record<Exclude<keyof TabRoutes, 'Plan'>, Screen> = {
  Home: HomeScreen,

  Ta: lazyScreen(async () => (await import('@/world/desk-pet/DesktopPetScreen')).DesktopPetScreen),

  Mine: lazyScreen(async () => (await import('@/mine/tab/MineScreen')).MineScreen),
};

/** The plan tab is a stack of its own. */
export const planScreens: Record<keyof PlanRoutes, Screen> = {
  PlanList: lazyScreen(async () => (await import('@/plans/tab/PlanScreen')).PlanScreen),

  PlanAdd: lazyScreen(async () => (await import('@/plans/editor/PlanAddScreen')).PlanAddScreen),

  PlanDetail: lazyScreen(
    async () => (await import('@/plans/detail/PlanDetailScreen')).PlanDetailScreen,
  ),

  GoalList: lazyScreen(async () => (await import('@/goals/list/GoalListScreen')).GoalListScreen),

  GoalGalaxy: lazyScreen(
    async () => (await import('@/goals/galaxy/GoalGalaxyScreen')).GoalGalaxyScreen,
  ),

  GoalDetail: lazyScreen(
    async () => (await import('@/goals/detail/GoalDetailScreen')).GoalDetailScreen,
  ),

  GoalAICreate: lazyScreen(
    async () => (await import('@/goals/talk/GoalAICreateScreen')).GoalAICreateScreen,
  ),

  GoalAIDraftDetail: lazyScreen(
    async () => (await import('@/goals/review/GoalAIDraftDetailScreen')).GoalAIDraftDetailScreen,
  ),
};

/** All but the shell's own three. */
export const rootScreens: Record<Exclude<keyof RootRoutes, 'Main' | 'Auth' | 'WebView'>, Screen> = {
  // A session's way in and out
  FocusLoading: FocusLoadingScreen, // small, and asks for the first line while the next one comes

  FocusKickstart: lazyScreen(
    async () =>
      (await import('@/session-outcome/kickstart/FocusKickstartScreen')).FocusKickstartScreen,
  ),

  FocusResult: lazyScreen(
    async () => (await import('@/session-outcome/result/FocusResultScreen')).FocusResultScreen,
  ),

  FocusRecords: lazyScreen(
    async () => (await import('@/session-outcome/records/FocusRecordsScreen')).FocusRecordsScreen,
  ),

  FocusSummary: lazyScreen(
    async () => (await import('@/session-outcome/summary/FocusSummaryScreen')).FocusSummaryScreen,
  ),

  // Focus screen
  MakeProgress: lazyScreen(async () => (await import('@/focus-screen/FocusScreen')).FocusScreen),

  // What steps aside during a session
  FocusModeSelect: lazyScreen(
    async () => (await import('@/hand-over/FocusModeSelectScreen')).FocusModeSelectScreen,
  ),

  RebateMode: lazyScreen(
    async () => (await import('@/hand-over/RebateModeScreen')).RebateModeScreen,
  ),

  FocusPermissionGuide: lazyScreen(
    async () => (await import('@/hand-over/FocusPermissionGuideScreen')).FocusPermissionGuideScreen,
  ),

  // Companions
  AgentDetail: lazyScreen(
    async () => (await import('@/companions/page/AgentDetailScreen')).AgentDetailScreen,
  ),

  AgentPlaza: lazyScreen(
    async () => (await import('@/companions/plaza/CharacterPlazaScreen')).CharacterPlazaScreen,
  ),

  AgentDiary: lazyScreen(
    async () => (await import('@/companions/diary/AgentDiaryScreen')).AgentDiaryScreen,
  ),

  DiaryWrite: lazyScreen(
    async () => (await import('@/companions/diary/DiaryWriteScreen')).DiaryWriteScreen,
  ),

  FavorChange: lazyScreen(
    async () => (await import('@/session-outcome/favor/FavorChangeScreen')).FavorChangeScreen,
  ),

  WelcomeBack: lazyScreen(
    async () => (await import('./welcome-back/WelcomeBackScreen')).WelcomeBackScreen,
  ),

  // Character editor
  AgentEdit: lazyScreen(
    async () => (await import('@/character-editor/AgentEditScreen')).AgentEditScreen,
  ),

  // Voices
  MyVoice: lazyScreen(async () => (await import('@/voices/MyVoiceScreen')).MyVoiceScreen),

  VoiceReportCreate: lazyScreen(
    async () => (await import('@/voices/reports/VoiceReportCreateScreen')).VoiceReportCreateScreen,
  ),

  VoiceReportRecords: lazyScreen(
    async () =>
      (await import('@/voices/reports/VoiceReportRecordsScreen')).VoiceReportRecordsScreen,
  ),

  VoiceReportDetail: lazyScreen(
    async () => (await import('@/voices/reports/VoiceReportDetailScreen')).VoiceReportDetailScreen,
  ),

  // Learning
  StoryLearning: lazyScreen(
    async () => (await import('@/learning/StoryLearningScreen')).StoryLearningScreen,
  ),

  LectureQuiz: lazyScreen(
    async () => (await import('@/learning/exams/LectureQuizScreen')).LectureQuizScreen,
  ),

  LectureExamList: lazyScreen(
    async () => (await import('@/learning/exams/LectureExamListScreen')).LectureExamListScreen,
  ),

  LectureWrongBook: lazyScreen(
    async () => (await import('@/learning/exams/LectureWrongBookScreen')).LectureWrongBookScreen,
  ),

  // Mine
  SelfProfile: lazyScreen(
    async () => (await import('@/mine/profile/SelfProfileScreen')).SelfProfileScreen,
  ),

  Settings: lazyScreen(async () => (await import('@/mine/settings/SettingsScreen')).SettingsScreen),

  AccountSecurity: lazyScreen(
    async () => (await import('@/mine/settings/AccountSecurityScreen')).AccountSecurityScreen,
  ),

  AiKeyConfig: lazyScreen(
    async () => (await import('@/mine/settings/AiKeyConfigScreen')).AiKeyConfigScreen,
  ),

  AboutUs: lazyScreen(async () => (await import('@/mine/about/AboutUsScreen')).AboutUsScreen),

  GiftRecords: lazyScreen(
    async () => (await import('@/session-outcome/gifts/GiftRecordsScreen')).GiftRecordsScreen,
  ),

  // World
  Endorphin: lazyScreen(
    async () => (await import('@/mine/endorphin/EndorphinScreen')).EndorphinScreen,
  ),

  EndorphinInfo: lazyScreen(
    async () => (await import('@/mine/endorphin/EndorphinInfoScreen')).EndorphinInfoScreen,
  ),

  DesktopPet: lazyScreen(
    async () => (await import('@/world/desk-pet/DesktopPetScreen')).DesktopPetScreen,
  ),

  DesktopPetGuide: lazyScreen(
    async () => (await import('@/world/desk-pet/DesktopPetGuideScreen')).DesktopPetGuideScreen,
  ),

  Homeland: lazyScreen(
    async () => (await import('@/world/homeland/HomelandScreen')).HomelandScreen,
  ),

  CozyRoom: lazyScreen(
    async () => (await import('@/world/cozy-room/rooms/CozyRoomScreen')).CozyRoomScreen,
  ),

  StudyRoom: lazyScreen(
    async () => (await import('@/world/study-room/StudyRoomScreen')).StudyRoomScreen,
  ),
};
