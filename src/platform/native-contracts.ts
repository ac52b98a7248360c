import type {
  FocusModeManager,
  FocusPrepareExpiredEvent,
  FocusRunningExpiredEvent,
} from './focus-mode-manager';

/**
 * The app's own native modules, by their names on the phone. Each method may be missing in an
 * older build. In the browser the simulated phone plays them all.
 */
export interface NativeContracts {
  FocusModeManager: FocusModeManager;
  PushModule: PushModule;
  AppConfig: AppConfig;
  AppClipboard: { copyText(text: string): Promise<boolean> };
  AppLifecycle: { exitForCodePushInstall(): Promise<unknown> };
  AppReview: { openStoreReviewPage(): Promise<boolean> };
}

export interface NativeEvents {
  FocusPrepareExpired: FocusPrepareExpiredEvent;
  FocusRunningExpired: FocusRunningExpiredEvent;
}

export interface OpenedPushNotification {
  payload: Record<string, string>;
  source: string;
}

export interface PushModule {
  getDeviceToken(): Promise<string>;
  requestAuthorization(): Promise<boolean>;
  setPushEnabled(enabled: boolean): Promise<boolean>;
  /** 0 not yet decided, 1 denied, anything above allowed. */
  getAuthorizationStatus(): Promise<number>;
  getRegistrationError(): Promise<string>;
  isRegisteredForRemoteNotifications(): Promise<boolean>;
  registerForRemoteNotifications(): Promise<boolean>;
  consumeOpenedNotification(): Promise<OpenedPushNotification | null>;
  consumePendingPlanReminderOpen(): Promise<boolean>;
  openNotificationSettings(): Promise<boolean>;
  cancelLocalNotification(id: string): Promise<boolean>;
}

export interface AppConfig {
  readonly appStore: string;
  readonly appVersion: string;
  readonly installerPackageName: string;
  getInstallerPackageName(): Promise<string>;
  isWechatInstalled(): Promise<boolean>;
  initializePrivacyDependentSdks(): Promise<boolean>;
}
