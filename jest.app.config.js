module.exports = {
  displayName: 'app',
  preset: 'jest-expo',
  resolver: 'react-native-worklets/jest/resolver',
  roots: ['<rootDir>/src'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    // The server in the seeded days needs it, and this resolver knows no such parts of a package.
    '^chrono-node/(\\w+)$': '<rootDir>/node_modules/chrono-node/dist/cjs/locales/$1/index.js',
    // The phone's storage, in memory.
    '^@react-native-async-storage/async-storage$':
      '@react-native-async-storage/async-storage/jest/async-storage-mock',
  },
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/jest.app.setup.js'],
};
