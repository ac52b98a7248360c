import { callNative, nativeModule } from './native-module';

export const appReview = {
  isAvailable: () => typeof nativeModule('AppReview')?.openStoreReviewPage === 'function',
  /** False when no store on the device could open the app's page. */
  openStoreReviewPage: async () => Boolean(await callNative('AppReview', 'openStoreReviewPage')),
};
