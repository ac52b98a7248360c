import { callNative, nativeModule } from './native-module';

const constant = (name: 'appStore' | 'appVersion' | 'installerPackageName') =>
  String(nativeModule('AppConfig')?.[name] ?? '').trim();

/** How the build was made and installed. Nothing here ever fails; what is unknown is empty. */
export const appConfig = {
  /** "play" or the domestic build. */
  appStore: () => constant('appStore'),
  appVersion: () => constant('appVersion'),
  async installerPackageName() {
    const known = constant('installerPackageName');
    return known || String((await ask('getInstallerPackageName')) ?? '').trim();
  },
  isWechatInstalled: async () => Boolean(await ask('isWechatInstalled')),
  /** Starts the services that may only run after the user's consent. */
  initializePrivacyDependentSdks: async () => Boolean(await ask('initializePrivacyDependentSdks')),
};

const ask = (
  method: 'getInstallerPackageName' | 'isWechatInstalled' | 'initializePrivacyDependentSdks',
): Promise<unknown> => callNative('AppConfig', method).catch(() => undefined);
