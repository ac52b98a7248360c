import type { OpenedPushNotification, PushModule } from './native-contracts';
import { callNative, nativeModule } from './native-module';
import { openAppSettings } from './open-url';

export type { OpenedPushNotification };

type Method = keyof PushModule;

const ask = <M extends Method>(method: M, ...args: Parameters<PushModule[M]>) =>
  callNative('PushModule', method, ...args).catch(() => undefined) as Promise<unknown>;

const flag = async <M extends Method>(method: M, ...args: Parameters<PushModule[M]>) =>
  Boolean(await ask(method, ...args));

const text = async (method: 'getDeviceToken' | 'getRegistrationError') =>
  String((await ask(method)) ?? '');

/** The phone's push registration. No operation ever fails. */
export const pushModule = {
  /** Which parts of it this build has; null without any. */
  parts: () => nativeModule('PushModule') ?? null,
  getDeviceToken: () => text('getDeviceToken'),
  getRegistrationError: () => text('getRegistrationError'),

  /** 0 not yet decided, 1 denied, anything above allowed; -1 when the phone cannot tell. */
  async getAuthorizationStatus() {
    const status = await ask('getAuthorizationStatus');
    return typeof status === 'number' ? status : -1;
  },
  requestAuthorization: () => flag('requestAuthorization'),
  setPushEnabled: (enabled: boolean) => flag('setPushEnabled', enabled),
  isRegisteredForRemoteNotifications: () => flag('isRegisteredForRemoteNotifications'),
  registerForRemoteNotifications: () => flag('registerForRemoteNotifications'),

  /** What the user opened last; it is handed out once. */
  async consumeOpenedNotification(): Promise<OpenedPushNotification | null> {
    const opened = await ask('consumeOpenedNotification');
    return typeof opened === 'object' && opened ? (opened as OpenedPushNotification) : null;
  },
  consumePendingPlanReminderOpen: () => flag('consumePendingPlanReminderOpen'),
  cancelLocalNotification: (id: string) => flag('cancelLocalNotification', id),

  /** The app's notification settings, else its page in the system's settings. */
  async openNotificationSettings() {
    const opened = await ask('openNotificationSettings');
    if (opened !== undefined) return Boolean(opened);
    return openAppSettings().then(
      () => true,
      () => false,
    );
  },
};
