/**
 * Everything that a build of the app can be told, each from the environment variable that it names.
 * The bundler writes the values into the code, so each name must stand here in full; whoever builds
 * for others sets them for `npm start` and for the phones' bundles alike.
 */
export const buildSettings = {
  /** The server of the developer's loop; a page is served by its own server otherwise. */
  apiOrigin: process.env.EXPO_PUBLIC_API_ORIGIN ?? '',
  /** A phone's servers: one for builds of the Play store, one for all others, each with its test. */
  apiGlobalProd: process.env.EXPO_PUBLIC_API_GLOBAL_PROD ?? '',
  apiGlobalTest: process.env.EXPO_PUBLIC_API_GLOBAL_TEST ?? '',
  apiDomesticProd: process.env.EXPO_PUBLIC_API_DOMESTIC_PROD ?? '',
  apiDomesticTest: process.env.EXPO_PUBLIC_API_DOMESTIC_TEST ?? '',
  /** Another address by which a test server is known. */
  apiTestAddress: process.env.EXPO_PUBLIC_API_TEST_ADDRESS ?? '',
  /** Where the hours that all people have focused are told. */
  landingMetricsUrl: process.env.EXPO_PUBLIC_LANDING_METRICS_URL ?? '',

  /** Pages around the app; for those that are not set the server has pages of its own. */
  pages: {
    /** The two texts that people agree to. */
    agreement: process.env.EXPO_PUBLIC_USER_AGREEMENT_URL ?? '',
    privacy: process.env.EXPO_PUBLIC_PRIVACY_POLICY_URL ?? '',
    filing: process.env.EXPO_PUBLIC_FILING_URL ?? '',
    help: process.env.EXPO_PUBLIC_HELP_URL ?? '',
    events: process.env.EXPO_PUBLIC_EVENTS_URL ?? '',
    /** The maker's profile on a social network. */
    followUs: process.env.EXPO_PUBLIC_FOLLOW_US_URL ?? '',
    /** Where people find an AI key of their own. */
    aiKey: process.env.EXPO_PUBLIC_AI_KEY_URL ?? '',
    /** What to do when a voice can't be cloned. */
    cloneHelp: process.env.EXPO_PUBLIC_CLONE_HELP_URL ?? '',
  },
  /** Where people write when they need help. */
  supportMail: process.env.EXPO_PUBLIC_SUPPORT_MAIL || 'support@velmora.example',
  copyright: process.env.EXPO_PUBLIC_COPYRIGHT || '© 2026 Velmora',

  /** Under which names the app is registered with those who sign people in. */
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID ?? 'wx0000000000000000',
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? 'velmora-web-client',
  /** A phone number that gets no code by message; the server reads the same variable. */
  smsSkipPhoneNumber: process.env.EXPO_PUBLIC_SMS_SKIP_PHONE_NUMBER ?? '',

  /** The app's number in Apple's store. */
  appStoreId: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',

  /** The places from which newer code comes. */
  updateKeys: {
    ios: {
      prod: process.env.EXPO_PUBLIC_UPDATE_KEY_IOS_PROD || 'ios-production',
      test: process.env.EXPO_PUBLIC_UPDATE_KEY_IOS_TEST || 'ios-staging',
    },
    domestic: {
      prod: process.env.EXPO_PUBLIC_UPDATE_KEY_DOMESTIC_PROD || 'android-domestic-production',
      test: process.env.EXPO_PUBLIC_UPDATE_KEY_DOMESTIC_TEST || 'android-domestic-staging',
    },
    play: {
      prod: process.env.EXPO_PUBLIC_UPDATE_KEY_PLAY_PROD || 'android-play-production',
      test: process.env.EXPO_PUBLIC_UPDATE_KEY_PLAY_TEST || 'android-play-staging',
    },
    // Older builds carry these; no new one asks for them.
    recognised: {
      prod: process.env.EXPO_PUBLIC_UPDATE_KEY_OLD_PROD ?? '',
      test: process.env.EXPO_PUBLIC_UPDATE_KEY_OLD_TEST ?? '',
    },
  },
};
