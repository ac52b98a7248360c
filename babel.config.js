module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web');
  const test = process.env.NODE_ENV === 'test';
  api.cache.using(() => `${web} ${test}`);
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [
      ...(test ? [requireLater] : []),
      ['react-native-worklets/plugin', steady({ omitNativeOnlyData: web })],
    ],
  };
};

/**
 * The plugin adds to its options with every file. Where that could be seen, no file would ever look
 * the same again, and the test runner would transform all of them anew each time.
 */
const steady = (options) =>
  Object.defineProperty(options, 'importForwarding', { writable: true, enumerable: false });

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
