const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { main } = require('./package.json');
const { copyPages } = require('./tools/legal/copyPages');

// Expo serves `public/` while developing and copies it into the browser build.
copyPages(__dirname, join(__dirname, 'public'));

const config = getDefaultConfig(__dirname);

// Pages for developers, such as the gallery, take the place of the app's entry: none of them gets into the app.
const { ENTRY } = process.env;
if (ENTRY) {
  config.resolver.resolveRequest = (context, name, platform) => {
    const found = context.resolveRequest(context, name, platform);
    return found.filePath === join(__dirname, main) ? { ...found, filePath: join(__dirname, ENTRY) } : found;
  };
}

module.exports = config;
