/** What the app and its native focus module say to each other. */

export type TimerMode = 'up' | 'down';

/** With it the phone's timers can speak to the server while the app is away. */
export interface FocusNativeTimerPayload {
  apiBaseUrl: string;
  token: string;
  userId: string;
  soulId: string;
  target: string;
  targetId: number | string;
  /** The plan item that the session counts for; empty when there is none. */
  planLogId: number | string;
  durationMinutes: number;
  focusMode: number;
  focusGroupId: string;
  timerMode: TimerMode;
  sound: string;
}

export interface FocusMiniOverlayPayload {
  title: string;
  message: string;
  /** What it says once a preparation has become a session. */
  resumeMessage: string;
  avatarBase64?: string | null;
  avatarUri?: string;
  seconds: number;
  mode: TimerMode;
  paused: boolean;
  /** End of the preparation or of the rest, else 0. */
  prepareUntilMs: number;
}

export interface FocusLiveActivityPayload {
  taskId?: number;
  apiBaseUrl?: string;
  nickName?: string;
  targetName?: string;
  desc?: string;
  avatar?: string;
  avatarRaw?: string;
  avatarToken?: string;
  /** 1, -1 running down, up; 10, -10 resting; 2 ended well; 3 ended otherwise. */
  state?: number;
  minute?: number;
  second?: number;
  startedAtMs?: number;
  durationSeconds?: number;
  restEndAtMs?: number;
  resumeStartedAtMs?: number;
  time?: string;
}

interface TimerEvent {
  firedAtMs: number;
  startedAtMs: number;
  durationSeconds: number;
  timerMode?: TimerMode;
  target?: string;
  targetId?: number | string | null;
}

export interface FocusPrepareExpiredEvent extends TimerEvent {
  sessionId: string;
  /** The task that the phone created by itself; empty when it created none. */
  nativeStartedTaskId?: number | string;
}

export interface FocusRunningExpiredEvent extends TimerEvent {
  taskId: number | string;
  nativeFinalized: boolean;
  audioPlayed: boolean;
}

export interface FocusPermissions {
  usageGranted: boolean;
  overlayGranted: boolean;
  notificationGranted?: boolean;
  requiresBatteryBypass: boolean;
  batteryBypassed: boolean;
}

export interface FocusModeManager {
  /** Modes: 1 serious, 2 hard-core, 3 a whitelist group of the user's. */
  startFocus(mode: number, groupId: string): Promise<boolean>;
  stopFocus(): Promise<boolean>;
  startFocusBreak(mode: number, groupId: string, seconds: number): Promise<boolean>;
  resumeFocusFromBreak(mode: number, groupId: string): Promise<boolean>;
  setShieldTitle(text: string): Promise<boolean>;
  setShieldMessage(text: string): Promise<boolean>;
  setShieldAvatar(image: string): Promise<boolean>;
  getShieldLastRender(): Promise<number>;

  getAuthorizationStatus(): Promise<FocusPermissions | null>;
  requestAuthorization(): Promise<boolean>;
  hasOverlayPermission(): Promise<boolean>;
  requestOverlayPermission(): Promise<boolean>;
  openUsageAccessSettings(): Promise<boolean>;
  openOverlaySettings(): Promise<boolean>;
  openNotificationSettings(): Promise<boolean>;
  openBatteryOptimizationSettings(): Promise<boolean>;
  openAutostartSettings(): Promise<boolean>;
  openAppPicker(): Promise<boolean>;
  openAppPickerForGroup(groupId: string): Promise<boolean>;

  showFocusMiniOverlay(payload: FocusMiniOverlayPayload): Promise<boolean>;
  hideFocusMiniOverlay(): Promise<boolean>;
  getFocusMiniOverlayMessage(): Promise<string | null>;

  startPrepareForegroundTimer(
    sessionId: string,
    prepareUntilMs: number,
    payload: Partial<FocusNativeTimerPayload>,
  ): Promise<boolean>;
  startRunningForegroundTimer(
    taskId: string,
    startedAtMs: number,
    durationSeconds: number,
    timerMode: TimerMode,
    payload: Partial<FocusNativeTimerPayload>,
  ): Promise<boolean>;
  setRunningForegroundTimerPaused(paused: boolean): Promise<boolean>;
  setRunningForegroundTimerPausedUntil(paused: boolean, untilMs: number): Promise<boolean>;
  setRunningForegroundTimerResultMessage(taskId: string, text: string): Promise<boolean>;
  setRunningForegroundTimerResultAudio(
    taskId: string,
    audioUrl: string,
    token: string,
  ): Promise<boolean>;
  stopForegroundTimer(): Promise<boolean>;
  consumePendingPrepareExpired(): Promise<FocusPrepareExpiredEvent | null>;
  consumePendingRunningExpired(): Promise<FocusRunningExpiredEvent | null>;

  startFocusLiveActivity(payload: FocusLiveActivityPayload): Promise<boolean>;
  updateFocusLiveActivity(payload: FocusLiveActivityPayload): Promise<boolean>;
  stopFocusLiveActivity(payload: FocusLiveActivityPayload): Promise<boolean>;
}
