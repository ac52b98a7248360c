import { applicationId } from 'expo-application';
import { buildSettings } from './build-settings';
import { clientPlatform } from './client-platform';
import { callNative, nativeModule } from './native-module';
import { openUrl } from './open-url';

/** The app's page in whatever store the device has; on iOS none until the app has its number there. */
const storePage = () =>
  clientPlatform() === 'android'
    ? `market://details?id=${applicationId}`
    : buildSettings.appStoreId &&
      `itms-apps://apps.apple.com/app/id${buildSettings.appStoreId}?action=write-review`;

const hasModule = () => typeof nativeModule('AppReview')?.openStoreReviewPage === 'function';

export const appReview = {
  isAvailable: () => hasModule() || Boolean(storePage()),

  /** False when no store on the device could open the app's page. */
  async openStoreReviewPage() {
    if (hasModule()) return Boolean(await callNative('AppReview', 'openStoreReviewPage'));
    const page = storePage();
    if (!page) return false;
    return openUrl(page).then(
      () => true,
      () => false,
    );
  },
};
