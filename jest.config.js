const { transform } = require('jest-expo/android/jest-preset');

const [sources, [, options]] = Object.entries(transform).find(([, [name]]) => name === 'babel-jest');

module.exports = {
  // The configurations that are built on this one share a cache.
  id: 'vorla',
  preset: 'jest-expo/android',
  resolver: 'react-native-worklets/jest/resolver',
  transform: { [sources]: ['./tools/jest/transformer.js', options] },
  setupFiles: [
    './tools/jest/engine.js',
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
    './tools/jest/setup.js',
  ],
  // So much only a fault takes, also where the machine is busy.
  testTimeout: 60_000,
  testPathIgnorePatterns: [
    '/node_modules/',
    '<rootDir>/server/',
    '<rootDir>/e2e/',
    '<rootDir>/dist/',
    '.spec.ts$',
  ],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/server/package.json'],
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-redux|react-navigation|@react-navigation/.*|react-native-svg|immutable|idb-keyval|redux-observable|@shopify/flash-list|@gorhom)/?)',
  ],
};
