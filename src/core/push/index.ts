/*
 * Gathers the push functions under one import and adds the report of an opened notification. That
 * report tracks an attempt, then a single result, and resolves to whether the server took the id.
 */
import { pushModule } from '@/platform/push-module';
import { track } from '../analytics';
import { reportPushOpen } from '../api/push';

export { bindPushTokenIfNeeded, bindPushTokenWithRetry, isPushWanted } from './binding';
export { requestPushAuthorization } from './permission';
export {
  reportPushPresenceState,
  setPushEnabled,
  setPushPresenceRestHoldActive,
  silencePush,
} from './presence';

/**
 * Taken off the module once, at import, and called without it as `this`.
 */
export const {
  getDeviceToken: getPushDeviceToken,
  getAuthorizationStatus: getPushAuthorizationStatus,
  getRegistrationError: getPushRegistrationError,
  isRegisteredForRemoteNotifications,
  registerForRemoteNotifications,
  consumeOpenedNotification: consumeOpenedPushNotification,
  consumePendingPlanReminderOpen,
  cancelLocalNotification,
  openNotificationSettings: openAppNotificationSettings,
} = pushModule;

/** Tells the server which notification the user opened. True when it knows. */
export async function reportOpenedPushMessage(
  id: string | null | undefined,
  origin: { source?: string; pushType?: string } = {},
) {
  const messageId = (id ?? '').trim();
  // Only the last eight characters of the id go to the analytics.
  const about = {
    source: origin.source?.trim() || 'unknown',
    pushType: origin.pushType?.trim() || undefined,
    messageIdPresent: Boolean(messageId),
    messageIdTail: messageId.slice(-8),
  };
  // No reason means success.
  const result = (failureReason?: string) => {
    track('push_open_report_result', { ...about, success: !failureReason, failureReason });
    return !failureReason;
  };

  track('push_open_report_attempt', about);
  if (!messageId) return result('empty_message_id');
  // Both handlers sit in one `then`, so a refusal becomes false instead of a rejection, and an
  // error while tracking the success isn't tracked as a failed call.
  return reportPushOpen({ messageId }).then(
    () => result(),
    () => result('api_failed'),
  );
}
