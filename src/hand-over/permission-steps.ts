import type { FocusAuthorizationStatus } from '@/platform/focus-mode-bridge';

/** What Android must allow before a session can restrict other apps, each on a page of its own. */
export type PermissionStep = 'usage' | 'overlay' | 'notification' | 'battery';

export const nothingGranted: FocusAuthorizationStatus = {
  granted: false,
  usageGranted: false,
  overlayGranted: false,
  notificationGranted: false,
  requiresBatteryBypass: false,
  batteryBypassed: false,
};

export const isStepGranted = (status: FocusAuthorizationStatus, step: PermissionStep) =>
  ({
    usage: status.usageGranted,
    overlay: status.overlayGranted,
    notification: status.notificationGranted,
    battery: status.batteryBypassed,
  })[step];

const STEPS: PermissionStep[] = ['usage', 'overlay', 'notification', 'battery'];

export const isAnythingGranted = (status: FocusAuthorizationStatus) =>
  STEPS.some((step) => isStepGranted(status, step));

/** Not every device needs the exemption from battery optimisation. */
export const getNextStep = (status: FocusAuthorizationStatus) =>
  STEPS.find(
    (step) => !isStepGranted(status, step) && (step !== 'battery' || status.requiresBatteryBypass),
  );
