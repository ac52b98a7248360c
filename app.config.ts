import type { ExpoConfig } from 'expo/config';

const {
  UPDATES_URL,
  UPDATES_CERTIFICATE,
  UPDATES_DEPLOYMENT = '',
  /** Stores take a build only with a higher one than they have. */
  BUILD_NUMBER = '1',
} = process.env;

/** Newer code comes over the air only from a server that signs it. */
const updates: ExpoConfig['updates'] =
  UPDATES_URL && UPDATES_CERTIFICATE
    ? {
        url: UPDATES_URL,
        checkAutomatically: 'NEVER', // the app itself asks
        codeSigningCertificate: UPDATES_CERTIFICATE,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        requestHeaders: { 'expo-channel-name': UPDATES_DEPLOYMENT },
      }
    : { enabled: false };

const config: ExpoConfig = {
  name: 'Velmora',
  slug: 'velmora',
  version: '3.1.0',
  scheme: 'zorbelrn',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './src/assets/app/icon.png',
  android: {
    package: 'com.orlenza.velmora',
    versionCode: Number(BUILD_NUMBER),
    // The choice of pictures could also take new ones, which nobody here is offered.
    blockedPermissions: ['android.permission.CAMERA'],
    adaptiveIcon: {
      foregroundImage: './src/assets/app/adaptive-foreground.png',
      backgroundImage: './src/assets/app/adaptive-background.png',
    },
  },
  ios: {
    bundleIdentifier: 'com.orlenza.velmora',
    buildNumber: BUILD_NUMBER,
    supportsTablet: false,
  },
  locales: {
    'zh-Hans': { ios: { NSPhotoLibraryUsageDescription: '你选的图片会用在角色、任务和头像上。' } },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    // Without it a phone falls silent as soon as somebody leaves the app. Nobody is recorded.
    ['expo-audio', { recordAudioAndroid: false, microphonePermission: false }],
    [
      'expo-image-picker',
      {
        photosPermission:
          'The pictures you choose are shown on companions, tasks and your profile.',
        microphonePermission: false,
      },
    ],
    [
      'expo-splash-screen',
      {
        image: './src/assets/app/adaptive-foreground.png',
        imageWidth: 240,
        backgroundColor: '#F1F5DA',
      },
    ],
  ],
  runtimeVersion: { policy: 'appVersion' },
  updates,
  experiments: { reactCompiler: true },
};

export default config;
