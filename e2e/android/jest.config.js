const { join } = require('node:path');
const unit = require('../../jest.config');

const OUR_SOURCES = '^(?!.*/node_modules/).*\\.[jt]sx?$';
const [[transformer, options]] = Object.values(unit.transform);

module.exports = {
  ...unit,
  rootDir: '../..',
  transform: {
    [OUR_SOURCES]: [transformer, { ...options, configFile: join(__dirname, 'parts/babel.config.js') }],
    ...unit.transform,
  },
  setupFiles: [...unit.setupFiles, '<rootDir>/e2e/android/parts/setup.js'],
  testMatch: ['<rootDir>/e2e/android/*.test.ts'],
  testPathIgnorePatterns: [],
  // The first stories also compile the app. What a story waits for has a shorter limit of its own.
  testTimeout: 600_000,
};
