/*
 * Answers for the notification permission from the simulated phone: whether it is held is read
 * from the permissions, while a request goes to the person.
 */
import type { notificationPermission as phonePermission } from './notification-permission';
import { build } from './simulated-phone/build';
import { simulatedPhone } from './simulated-phone/load';

export const notificationPermission: typeof phonePermission = {
  isNeeded: () => build.platform === 'android',
  isHeld: async () => (await simulatedPhone()).permissions.isGranted('notification'),
  request: async () => (await simulatedPhone()).person.allows('notification'),
};
