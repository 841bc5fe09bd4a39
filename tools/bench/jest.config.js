// Runs the `.bench.ts` and `.bench.tsx` files with the root Jest settings.
module.exports = {
  ...require('../../jest.config.js'),
  rootDir: '../..',
  testMatch: ['**/*.bench.ts?(x)'],
};
