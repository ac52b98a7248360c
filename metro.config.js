const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { toldBy } = require('./scripts/first-script.cjs');
require('./scripts/late-scripts.cjs');

const config = getDefaultConfig(__dirname);
// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
config.serializer.customSerializer = toldBy(config.serializer.customSerializer);

const browsersMotion = join(__dirname, 'src/platform/motion.web.tsx');
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && name === 'react-native-reanimated'
    ? { type: 'sourceFile', filePath: browsersMotion }
    : context.resolveRequest(context, name, platform);

module.exports = config;
