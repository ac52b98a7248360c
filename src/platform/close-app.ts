import { BackHandler } from 'react-native';

/** Only Android lets an app close itself. */
export const closeApp = async (): Promise<void> => BackHandler.exitApp();
