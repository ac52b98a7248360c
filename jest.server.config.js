// The server, the scripts and the drawings run on Node alone.
module.exports = {
  displayName: 'server',
  testEnvironment: 'node',
  roots: ['<rootDir>/server', '<rootDir>/scripts', '<rootDir>/art', '<rootDir>/cozy-room'],
  setupFiles: ['<rootDir>/server/testing/setup.js'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    // Jest can't read the package's own list of them.
    '^chrono-node/(en|zh)$': '<rootDir>/node_modules/chrono-node/dist/cjs/locales/$1/index.js',
  },
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
};
