const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { main } = require('./package.json');
const { copyPages } = require('./tools/legal/copyPages');

// Expo serves `public/` while developing and copies it into the browser build.
copyPages(__dirname, join(__dirname, 'public'));

const config = getDefaultConfig(__dirname);

// A module runs when one of its names is first used, not when the app starts. One that must run at start for what
// it does is imported without names in `shell/index.tsx`.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Pages for developers, such as the gallery, take the place of the app's entry: none of them gets into the app.
const { ENTRY } = process.env;
if (ENTRY) {
  config.resolver.resolveRequest = (context, name, platform) => {
    const found = context.resolveRequest(context, name, platform);
    return found.filePath === join(__dirname, main) ? { ...found, filePath: join(__dirname, ENTRY) } : found;
  };
}

module.exports = config;
