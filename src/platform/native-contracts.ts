/*
 * Describes, by types alone, what the native modules take and answer and what their events carry.
 * NativeContracts maps a module's name to its methods, NativeEvents an event's name to its
 * payload, and the other interfaces fill in those two maps. Nothing here exists at run time, so
 * the compiler cannot tell when a signature differs from the native code; the two must be changed
 * together.
 */
import type {
  FocusModeManager,
  FocusPrepareExpiredEvent,
  FocusRunningExpiredEvent,
} from './focus-mode-manager';
import type { OneClickAnswer, OneClickAvailability } from './number-auth';
import type { WechatAnswer, WechatInterface } from './wechat-on-android';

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
  UploadFileModule: {
    copyContentUriToCache(uri: string, name: string | null): Promise<string>;
    cropImageToSquareToCache(uri: string, size: number): Promise<string>;
  };
  DesktopPetWidget: { addWidget(payload: Record<string, unknown>): Promise<unknown> };
  CozyRoomPerformance: { getProfile(): Promise<unknown> };
  AttributionModule: AttributionModule;
  GoogleSignIn: GoogleSignIn;
  /**
   * Unlike PushModule or AppConfig, this one answers through callbacks, so awaiting a call would
   * wait for nothing.
   */
  RCTWeChat: AndroidWechat;
  WeChat: WechatInterface;
  WechatLib: WechatInterface;
  QQSignIn: {
    isQQAvailable(): Promise<boolean>;
    /**
     * All three fields may be absent, so a fulfilled promise alone does not prove that there is a
     * token.
     */
    startSignIn(): Promise<{ accessToken?: string; openid?: string; unionid?: string | null }>;
  };
  AliyunNumberAuth: {
    /**
     * A plain value, read without await, unlike the methods below it.
     */
    readonly configured: boolean;
    readonly appStore: string;
    isOneClickAvailable(): Promise<OneClickAvailability>;
    startOneClickLogin(options: { protocolChecked?: boolean }): Promise<OneClickAnswer>;
  };
}

/**
 * The key is the event's name and its type is what a listener receives: for 'FocusRunningExpired'
 * the focus bridge hands its callback a FocusRunningExpiredEvent.
 */
export interface NativeEvents {
  FocusPrepareExpired: FocusPrepareExpiredEvent;
  FocusRunningExpired: FocusRunningExpiredEvent;
  WeChat_Resp: WechatAnswer;
  AttributionDeepLink: DeepLinkResult;
  cozyRoomPerformanceChanged: unknown;
  /** Somebody followed a link into the running app. */
  OpenedLink: string;
}

export interface OpenedPushNotification {
  /**
   * Values are text even where they stand for numbers or flags, so "0" is truthy until it is
   * parsed.
   */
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

export interface AttributionStart {
  devKey: string;
  isDebug: boolean;
  installConversionData: boolean;
  deepLinks: boolean;
  /** iOS only, as is the wait for the answer to the system's question about tracking. */
  appId?: string;
  trackingConsentWaitSeconds?: number;
}

export interface DeepLinkResult {
  /** Only "FOUND" brings a link. */
  status: string;
  /**
   * May be null or absent although a status came, so check it before reading a field.
   */
  data?: Record<string, unknown> | null;
  isDeferred?: boolean;
}

interface AttributionModule {
  start(options: AttributionStart): Promise<unknown>;
  setCustomerUserId(userId: string): Promise<unknown>;
  getDeviceUid(): Promise<string>;
  logEvent(name: string, values: Record<string, unknown>): Promise<unknown>;
}

interface GoogleSignIn {
  configure(options: {
    webClientId: string;
    offlineAccess: boolean;
    scopes: string[];
  }): Promise<unknown>;
  hasPlayServices(options: { showPlayServicesUpdateDialog: boolean }): Promise<unknown>;
  signIn(): Promise<{
    /**
     * Cancelling is an ordinary answer, not a rejection; startGoogleSignIn tests for it before the
     * token, or a cancelled sign-in without one would end in an error.
     */
    type: 'success' | 'cancelled';
    idToken?: string;
    email?: string | null;
    name?: string | null;
  }>;
}

/**
 * Both arguments are unknown, so a handler has to narrow them before use.
 */
type WechatCallback = (error: unknown, answer?: unknown) => void;

interface AndroidWechat {
  registerApp(appId: string, universalLink: null, done: WechatCallback): void;
  isWXAppInstalled(done: WechatCallback): void;
  sendAuthRequest(scope: string, state: string, done: WechatCallback): void;
}
