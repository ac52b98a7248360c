// biome-ignore lint/correctness/useReactNativePlatformComponents: iOS stops at `isNeeded`
import { PermissionsAndroid, Platform } from 'react-native';

const POST_NOTIFICATIONS = PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS!;

/** The permission that Android asks for while the app runs. */
export const notificationPermission = {
  /** Before Android 13 there is nothing to ask. */
  isNeeded: () => Platform.OS === 'android' && Number(Platform.Version) >= 33,
  isHeld: (): Promise<boolean> => PermissionsAndroid.check(POST_NOTIFICATIONS),
  async request(): Promise<boolean> {
    return (await PermissionsAndroid.request(POST_NOTIFICATIONS)) === 'granted';
  },
};
