const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { toldBy } = require('./scripts/web-build/first-script.cjs');
require('./scripts/web-build/late-scripts.cjs');

const config = getDefaultConfig(__dirname);
// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
config.serializer.customSerializer = toldBy(config.serializer.customSerializer);

/** In a browser these stand in for parts of packages. */
const standIns = {
  'react-native-reanimated': 'src/platform/motion.web.tsx',
  '../src/async-require/asyncRequireModule': 'src/platform/import-later.web.ts',
};
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && Object.hasOwn(standIns, name)
    ? { type: 'sourceFile', filePath: join(__dirname, standIns[name]) }
    : context.resolveRequest(context, name, platform);

// The settings of a build are written into its code, which must not turn up in the next build.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([config.cacheVersion, settings.sort()]);

module.exports = config;
