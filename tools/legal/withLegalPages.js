const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');
const { copyPages } = require('./copyPages');

/** The config plugin that packs the pages into the Android app, where `getAuthSource` looks for them. */
module.exports = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const { projectRoot, platformProjectRoot } = mod.modRequest;
      const edition = process.env.EXPO_PUBLIC_EDITION === 'kavlo' ? 'kavlo' : 'vorla';
      copyPages(projectRoot, join(platformProjectRoot, 'app/src/main/assets', edition));
      return mod;
    },
  ]);
