import { type RequestOptions, request } from '../request';
import type { ByUser, Empty } from './wire';

interface PushDevice {
  deviceType: 1 | 2; // 2 on iOS
  locale: string;
  country: string;
  timezone: string;
  platform: 'android' | 'ios';
  pushEnabled: boolean;
}

export type PushBindRequest = PushDevice & ByUser & { deviceToken: string };
export type PushPresenceState = 'active' | 'inactive';
export type PushPresenceRequest = PushDevice & { state: PushPresenceState; deviceToken?: string };

/** What the server sends to a phone by its push token. */
export interface PushNotification {
  id: number;
  title: string;
  text: string;
  /** Of whoever speaks; empty or the app's own mark without one. */
  picture: string;
  /** The app withdraws it by this name. */
  key: string;
  type: string;
  /** When it was due. */
  at: number;
}

// These run by themselves, so an expired token is none of their business.
const quiet: RequestOptions = { suppressTokenExpiredEvent: true };

export const bindUmengDeviceToken = (body: PushBindRequest) =>
  request<Empty>('/jpush/bind_umeng', { ...quiet, body });

export const reportPushPresence = (body: PushPresenceRequest) =>
  request<Empty>('/jpush/presence', { ...quiet, body });

export const reportPushOpen = (body: { messageId: string }) =>
  request<Empty>('/jpush/push_open', { ...quiet, body });
