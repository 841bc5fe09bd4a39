module.exports = {
  preset: 'jest-expo/android',
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: [
    './tools/jest/engine.js',
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
    './tools/jest/setup.js',
  ],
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
