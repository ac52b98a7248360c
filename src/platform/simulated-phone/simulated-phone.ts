import type { NativeContracts } from '../native-contracts';
import type { PhoneStorage } from './memory';
import { createPermissions } from './permissions';

/** What a simulated phone stands on; a test hands in its own. */
export interface PhoneWorld {
  storage: PhoneStorage;
}

export type SimulatedPhone = ReturnType<typeof createSimulatedPhone>;

export function createSimulatedPhone({ storage }: PhoneWorld) {
  const permissions = createPermissions(storage);
  const yes = async () => true;
  const nothing = async () => null;

  const modules: Record<string, Record<string, (...args: never[]) => Promise<unknown>>> = {
    FocusModeManager: {
      getAuthorizationStatus: async () => ({
        usageGranted: permissions.isGranted('usage'),
        overlayGranted: permissions.isGranted('overlay'),
        notificationGranted: permissions.isGranted('notification'),
        requiresBatteryBypass: true,
        batteryBypassed: permissions.isGranted('battery'),
      }),
      consumePendingPrepareExpired: nothing,
      consumePendingRunningExpired: nothing,
      getFocusMiniOverlayMessage: async () => '',
    },
    PushModule: {
      getDeviceToken: async () => 'simulated-phone',
      getAuthorizationStatus: async () => (permissions.isGranted('notification') ? 2 : 1),
      getRegistrationError: async () => '',
      consumeOpenedNotification: nothing,
      consumePendingPlanReminderOpen: async () => false,
    },
    AppClipboard: {
      copyText: async (text: string) => navigator.clipboard.writeText(text).then(yes),
    },
  };

  return {
    permissions,
    /** A call of one of the app's native modules. */
    call: async (name: keyof NativeContracts, method: string, args: unknown[]) =>
      (modules[name]?.[method] ?? yes)(...(args as never[])),
    openSettings: async (_page: string) => true,
  };
}
