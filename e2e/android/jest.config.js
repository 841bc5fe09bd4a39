const { join } = require('node:path');
const { transform } = require('jest-expo/android/jest-preset');
const unit = require('../../jest.config');

const [sources, [babelJest, options]] = Object.entries(transform).find(([, [name]]) => name === 'babel-jest');

module.exports = {
  ...unit,
  rootDir: '../..',
  transform: { [sources]: [babelJest, { ...options, configFile: join(__dirname, 'parts/babel.config.js') }] },
  setupFiles: [...unit.setupFiles, '<rootDir>/e2e/android/parts/setup.js'],
  testMatch: ['<rootDir>/e2e/android/*.test.ts'],
  testPathIgnorePatterns: [],
  testTimeout: 240_000,
};
