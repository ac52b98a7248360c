import { Linking } from 'react-native';

/** Opens an address outside the app; fails when nothing on the device can open it. */
export const openUrl = async (address: string): Promise<void> => {
  await Linking.openURL(address);
};

/** Opens the app's own page in the system's settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();
