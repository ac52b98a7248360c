/*
 * Closes the app through the AppLifecycle module's exit method; a failed call rejects.
 */
import type * as phone from './close-app';
import { callNative } from './native-module';

export const closeApp: typeof phone.closeApp = async () => {
  await callNative('AppLifecycle', 'exitForCodePushInstall');
};
