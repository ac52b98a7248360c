import { Linking } from 'react-native';
import { clientPlatform } from './client-platform';
import type {
  FocusLiveActivityPayload,
  FocusMiniOverlayPayload,
  FocusModeManager,
  FocusNativeTimerPayload,
  FocusPermissions,
  FocusPrepareExpiredEvent,
  FocusRunningExpiredEvent,
  TimerMode,
} from './focus-mode-manager';
import { nativeModule, onNativeEvent } from './native-module';

export type * from './focus-mode-manager';

export interface FocusAuthorizationStatus {
  granted: boolean;
  usageGranted: boolean;
  overlayGranted: boolean;
  notificationGranted: boolean;
  requiresBatteryBypass: boolean;
  batteryBypassed: boolean;
}

type Method = keyof FocusModeManager;
type Args<M extends Method> = Parameters<FocusModeManager[M]>;

const PAUSE_UNTIL = 'setRunningForegroundTimerPausedUntil';

/** The phone that the bridge leads to; a test hands in one of its own. */
export interface FocusPhone {
  clientPlatform: typeof clientPlatform;
  nativeModule: (name: 'FocusModeManager') => Partial<FocusModeManager> | undefined;
  onNativeEvent: typeof onNativeEvent;
}

export type FocusModeBridge = ReturnType<typeof createFocusModeBridge>;

/** The one way to the phone's focus module. No operation ever fails. */
export function createFocusModeBridge(phone: FocusPhone) {
  const on = (platform: 'android' | 'ios') => phone.clientPlatform() === platform;
  const has = (method: Method) =>
    typeof phone.nativeModule('FocusModeManager')?.[method] === 'function';

  /** What the phone answers; nothing when the method is missing or the call fails. */
  const ask = async <M extends Method>(method: M, ...args: Args<M>) => {
    try {
      const module = phone.nativeModule('FocusModeManager') as Record<Method, Ask> | undefined;
      return (await module?.[method]?.(...args)) as Answer<M> | undefined;
    } catch {
      return undefined;
    }
  };
  const flag = async <M extends Method>(method: M, ...args: Args<M>) =>
    Boolean(await ask(method, ...args));
  const androidFlag = async <M extends Method>(method: M, ...args: Args<M>) =>
    on('android') && flag(method, ...args);
  const iosFlag = async <M extends Method>(method: M, ...args: Args<M>) =>
    on('ios') && flag(method, ...args);

  return {
    /** Without it this build can neither restrict other apps nor show anything over them. */
    hasFocusModule: () => phone.nativeModule('FocusModeManager') !== undefined,

    startFocusMode: (mode: number, groupId?: string | null) =>
      flag('startFocus', mode, groupId ?? ''),
    stopFocusMode: () => flag('stopFocus'),
    startFocusBreak: (mode: number, groupId: string | null | undefined, seconds: number) =>
      flag('startFocusBreak', mode, groupId ?? '', seconds),
    resumeFocusFromBreak: (mode: number, groupId?: string | null) =>
      flag('resumeFocusFromBreak', mode, groupId ?? ''),

    setFocusShieldTitle: (text: string) => flag('setShieldTitle', text),
    setFocusShieldMessage: (text: string) => flag('setShieldMessage', text),
    /** Base64 picture data, or a `data:image` address. */
    setFocusShieldAvatar: (image: string) => flag('setShieldAvatar', image),
    getFocusShieldLastRender: async () => Number(await ask('getShieldLastRender')) || 0,

    async getFocusAuthorizationStatus(): Promise<FocusAuthorizationStatus> {
      return authorization(on('android') ? await ask('getAuthorizationStatus') : undefined);
    },
    requestFocusAuthorization,
    hasFocusOverlayPermission: () => androidFlag('hasOverlayPermission'),
    requestFocusOverlayPermission: () => androidFlag('requestOverlayPermission'),
    openFocusUsageAccessSettings: () => androidFlag('openUsageAccessSettings'),
    openFocusOverlaySettings: () => androidFlag('openOverlaySettings'),
    openFocusNotificationSettings: () => androidFlag('openNotificationSettings'),
    openFocusBatteryOptimizationSettings: () => androidFlag('openBatteryOptimizationSettings'),
    openFocusAutostartSettings: () => androidFlag('openAutostartSettings'),

    openFocusAppPicker: async () =>
      has('openAppPicker') ? flag('openAppPicker') : tellOfMissingPicker(),
    openFocusAppPickerForGroup: async (groupId: string) =>
      has('openAppPickerForGroup') ? flag('openAppPickerForGroup', groupId) : tellOfMissingPicker(),

    showFocusMiniOverlay: (payload: FocusMiniOverlayPayload) =>
      androidFlag('showFocusMiniOverlay', payload),
    hideFocusMiniOverlay: () => androidFlag('hideFocusMiniOverlay'),
    getFocusMiniOverlayMessage: async () =>
      on('android') ? String((await ask('getFocusMiniOverlayMessage')) ?? '') : '',

    startPrepareForegroundTimer: (
      sessionId: string,
      prepareUntilMs: number,
      payload?: FocusNativeTimerPayload | null,
    ) => androidFlag('startPrepareForegroundTimer', sessionId, prepareUntilMs, payload ?? {}),
    startRunningForegroundTimer: (
      taskId: string,
      startedAtMs: number,
      durationSeconds: number,
      timerMode: TimerMode,
      payload?: FocusNativeTimerPayload | null,
    ) =>
      androidFlag(
        'startRunningForegroundTimer',
        taskId,
        startedAtMs,
        durationSeconds,
        timerMode,
        payload ?? {},
      ),
    /** With an end the phone counts on by itself from there. */
    async setRunningForegroundTimerPaused(paused: boolean, untilMs?: number | null) {
      if (!has('setRunningForegroundTimerPaused')) return false;
      return untilMs && untilMs > 0 && Number.isFinite(untilMs) && has(PAUSE_UNTIL)
        ? androidFlag(PAUSE_UNTIL, paused, Math.floor(untilMs))
        : androidFlag('setRunningForegroundTimerPaused', paused);
    },
    setRunningForegroundTimerResultMessage: (taskId: string, text: string) =>
      androidFlag('setRunningForegroundTimerResultMessage', taskId, text),
    setRunningForegroundTimerResultAudio: (
      taskId: string,
      audioUrl: string,
      token?: string | null,
    ) => androidFlag('setRunningForegroundTimerResultAudio', taskId, audioUrl, token ?? ''),
    stopForegroundTimer: () => androidFlag('stopForegroundTimer'),
    /** The event that fired while nobody listened; it is handed out once. */
    consumePendingPrepareForegroundTimerEvent:
      async (): Promise<FocusPrepareExpiredEvent | null> =>
        on('android') ? recordOrNull(await ask('consumePendingPrepareExpired')) : null,
    consumePendingRunningForegroundTimerEvent:
      async (): Promise<FocusRunningExpiredEvent | null> =>
        on('android') ? recordOrNull(await ask('consumePendingRunningExpired')) : null,

    startFocusLiveActivity: (payload: FocusLiveActivityPayload) =>
      iosFlag('startFocusLiveActivity', payload),
    updateFocusLiveActivity: (payload: FocusLiveActivityPayload) =>
      iosFlag('updateFocusLiveActivity', payload),
    stopFocusLiveActivity: (payload?: FocusLiveActivityPayload | null) =>
      iosFlag('stopFocusLiveActivity', payload ?? {}),

    /** Both events come on Android only; the answer ends the listening. */
    onFocusPrepareExpired: (run: (event: FocusPrepareExpiredEvent) => void) =>
      on('android')
        ? phone.onNativeEvent('FocusModeManager', 'FocusPrepareExpired', run)
        : () => {},
    onFocusRunningExpired: (run: (event: FocusRunningExpiredEvent) => void) =>
      on('android')
        ? phone.onNativeEvent('FocusModeManager', 'FocusRunningExpired', run)
        : () => {},
  };

  /** Without an answer of its own, Android is sent to its settings page. */
  async function requestFocusAuthorization(): Promise<boolean> {
    const answer = await ask('requestAuthorization');
    if (answer !== undefined) return Boolean(answer);
    if (!on('android')) return flag('requestAuthorization');
    try {
      await Linking.sendIntent('android.settings.USAGE_ACCESS_SETTINGS');
      return true;
    } catch {
      return Linking.openSettings().then(
        () => true,
        () => false,
      );
    }
  }

  function tellOfMissingPicker() {
    showMissingPicker(
      on('android') ? '当前设备暂不支持应用白名单选择' : '该功能仅支持 iOS 16 及以上',
    );
    return false;
  }
}

export const focusModeBridge = createFocusModeBridge({
  clientPlatform,
  nativeModule,
  onNativeEvent,
});

type Ask = (...args: unknown[]) => Promise<unknown>;
type Answer<M extends Method> = Awaited<ReturnType<FocusModeManager[M]>>;

const recordOrNull = <T>(answer: T | null | undefined) =>
  typeof answer === 'object' && answer ? answer : null;

function authorization(answer: FocusPermissions | null | undefined): FocusAuthorizationStatus {
  const usageGranted = Boolean(answer?.usageGranted);
  const overlayGranted = Boolean(answer?.overlayGranted);
  // Older phones have no such permission, and their answer no such field.
  const notificationGranted = answer !== undefined && Boolean(answer?.notificationGranted ?? true);
  const requiresBatteryBypass = Boolean(answer?.requiresBatteryBypass);
  const batteryBypassed = Boolean(answer?.batteryBypassed);
  const batteryWillDo = !requiresBatteryBypass || batteryBypassed;
  return {
    granted: usageGranted && overlayGranted && notificationGranted && batteryWillDo,
    usageGranted,
    overlayGranted,
    notificationGranted,
    requiresBatteryBypass,
    batteryBypassed,
  };
}

export type MissingPickerText = '当前设备暂不支持应用白名单选择' | '该功能仅支持 iOS 16 及以上';

let showMissingPicker: (text: MissingPickerText) => void = () => {};

/** The shell says how a person learns that this device cannot choose apps. */
export function whenAppPickerIsMissing(show: (text: MissingPickerText) => void) {
  showMissingPicker = show;
}
