/*
 * Turns an authorization status into the sentence that names what still has to be allowed.
 */
import { inList, t } from '@/core/texts';
import type { FocusAuthorizationStatus } from '@/platform/focus-mode-bridge';

/** What has to be allowed before other apps can be closed. */
export function missingPermissions(status: FocusAuthorizationStatus) {
  const missing = [
    !status.usageGranted && t('使用情况访问权限'),
    !status.overlayGranted && t('悬浮窗权限'),
    !status.notificationGranted && t('通知权限'),
    status.requiresBatteryBypass && !status.batteryBypassed && t('关闭省电优化'),
  ].filter((name) => name !== false);
  // With nothing on the list the placeholder would stay empty, so a general sentence is used. The
  // battery entry counts just where the device requires it.
  return missing.length > 0
    ? t('请先完成以下授权：{{var0}}', { var0: inList(missing) })
    : t('请先完成深度专注权限授权');
}
