/*
 * Plays the push side of the phone: a device token, a switch for push, and a note of what was
 * tapped. The module that the app calls, the notifications and the returned functions all work on
 * one record, stored under "push". A tap is written down by `open` or `openPlanReminder` and waits
 * there until the app takes it with the matching consume method.
 */
import type { OpenedPushNotification, PushModule } from '../native-contracts';
import { remember } from './memory';
import { createNotifications } from './notifications';
import type { Permissions } from './permissions';
import type { PhonePerson, PhoneWorld } from './world';

const STATUS = { undecided: 0, refused: 1, granted: 2 };

export function createPush(world: PhoneWorld, permissions: Permissions, person: PhonePerson) {
  const { storage, platform } = world;
  const memory = remember(storage, 'push', {
    token: `phone-${Math.random().toString(36).slice(2, 14)}`,
    enabled: true,
    opened: null as OpenedPushNotification | null,
    reminderOpened: false,
  });
  // The token is this phone's for good.
  memory.set({});

  const open = (opened: OpenedPushNotification) => memory.set({ opened });
  const openPlanReminder = () => memory.set({ reminderOpened: true });
  // Token and permission are handed over as functions, so a token set later or a permission taken
  // away counts the next time they are asked.
  const notifications = createNotifications(world, {
    token: () => memory.get().token,
    isAllowed: () => memory.get().enabled && permissions.isGranted('notification'),
    open,
    openPlanReminder,
  });

  const module: PushModule = {
    getDeviceToken: async () => memory.get().token,
    // On Android the question is the system's own, and this module only tells the answer.
    requestAuthorization: async () =>
      platform === 'ios' ? person.allows('notification') : permissions.isGranted('notification'),
    async setPushEnabled(enabled) {
      memory.set({ enabled });
      return true;
    },
    // The decision's name picks the number: a refused permission answers 1, a granted one 2.
    getAuthorizationStatus: async () => STATUS[permissions.decision('notification')],
    getRegistrationError: async () => '',
    isRegisteredForRemoteNotifications: async () => memory.get().token !== '',
    registerForRemoteNotifications: async () => true,
    async consumeOpenedNotification() {
      // Read before the clearing, so the tap is handed over once; a second call answers null until
      // something new is opened.
      const { opened } = memory.get();
      memory.set({ opened: null });
      return opened;
    },
    async consumePendingPlanReminderOpen() {
      const { reminderOpened } = memory.get();
      memory.set({ reminderOpened: false });
      return reminderOpened;
    },
    async openNotificationSettings() {
      person.changesSettings('notification');
      return true;
    },
    async cancelLocalNotification(key) {
      notifications.withdraw(key);
      return true;
    },
  };

  return {
    module,
    setToken: (token: string) => memory.set({ token }),
    open,
    openPlanReminder,
    notifications,
  };
}
