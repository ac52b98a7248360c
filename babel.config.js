module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web');
  const test = process.env.NODE_ENV === 'test';
  api.cache.using(() => `${web} ${test}`);
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [
      ...(test ? [requireLater] : []),
      ['react-native-worklets/plugin', { omitNativeOnlyData: web }],
    ],
  };
};

/** The test runner knows no `import()`. */
const requireLater = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      if (path.node.callee.type !== 'Import') return;
      const later = template.expression('Promise.resolve().then(() => require(MODULE))');
      path.replaceWith(later({ MODULE: path.node.arguments[0] }));
    },
  },
});
