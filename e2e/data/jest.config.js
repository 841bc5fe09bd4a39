const unit = require('../../jest.config');

module.exports = {
  ...unit,
  rootDir: '../..',
  setupFiles: [...unit.setupFiles, '<rootDir>/e2e/data/parts/setup.js'],
  testMatch: ['<rootDir>/e2e/data/*.test.ts'],
  testPathIgnorePatterns: [],
  testTimeout: 120_000,
  // Each phone's modules leave something open, and a runner without workers would wait for that for ever.
  forceExit: true,
};
