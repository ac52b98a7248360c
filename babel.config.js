module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web');
  api.cache.using(() => String(web));
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: web }]],
  };
};
