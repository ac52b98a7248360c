import type { ExpoConfig } from 'expo/config';

const { UPDATES_URL, UPDATES_CERTIFICATE, UPDATES_DEPLOYMENT = '' } = process.env;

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
    adaptiveIcon: {
      foregroundImage: './src/assets/app/adaptive-foreground.png',
      backgroundImage: './src/assets/app/adaptive-background.png',
    },
  },
  ios: { bundleIdentifier: 'com.orlenza.velmora', supportsTablet: false },
  web: { bundler: 'metro', output: 'single', favicon: './src/assets/app/favicon.png' },
  plugins: [
    // Without it a phone falls silent as soon as somebody leaves the app. Nobody is recorded.
    ['expo-audio', { recordAudioAndroid: false, microphonePermission: false }],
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
