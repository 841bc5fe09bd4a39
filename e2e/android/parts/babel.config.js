const { join } = require('node:path');
const { inlineRequiresPlugin } = require('metro-transform-plugins');

const NOT_THE_APP = [join(__dirname, '../..'), join(__dirname, '../../../tools')];

/** As on the phone (`metro.config.js`), a module of the app runs when one of its names is first used. */
module.exports = {
  // Presets run from the last to the first: the imports must have become calls of `require` by then.
  presets: [
    { overrides: [{ exclude: NOT_THE_APP, plugins: [[inlineRequiresPlugin, { memoizeCalls: true }]] }] },
    'babel-preset-expo',
  ],
};
