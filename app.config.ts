import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Velmora',
  slug: 'velmora',
  version: '3.1.0',
  scheme: 'zorbelrn',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  android: { package: 'com.orlenza.velmora' },
  ios: { bundleIdentifier: 'com.orlenza.velmora', supportsTablet: false },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
};

export default config;
