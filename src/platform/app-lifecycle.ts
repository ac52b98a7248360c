import { callNative, nativeModule } from './native-module';

export const appLifecycle = {
  canExit: () => typeof nativeModule('AppLifecycle')?.exitForCodePushInstall === 'function',
  /** Ends the app, so that an update waiting for the next start is taken then. */
  async exitForCodePushInstall(): Promise<void> {
    await callNative('AppLifecycle', 'exitForCodePushInstall');
  },
};
