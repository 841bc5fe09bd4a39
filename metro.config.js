const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { main } = require('./package.json');
const { copyPages } = require('./tools/legal/copyPages');
const { copyVendorFiles } = require('./tools/lib/copyVendorFiles');

// Expo serves `public/` while developing and copies it into the browser build.
copyPages(__dirname, join(__dirname, 'public'));
copyVendorFiles(join(__dirname, 'public'));

const config = getDefaultConfig(__dirname);

// A module runs when one of its names is first used, not when the app starts. One that must run at start for what
// it does is imported without names in `shell/start.ts`.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

config.resolver.assetExts.push('woff2');

// The app and its GraphQL client only read and print documents. The other three quarters of the package are a server's.
const PART_IN_USE = new Map([['graphql', 'graphql/language']]);

// Pages for developers, such as the gallery, take the place of the app's entry: none of them gets into the app.
const { ENTRY } = process.env;

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, PART_IN_USE.get(name) ?? name, platform);
  const isReplaced = ENTRY && found.filePath === join(__dirname, main);
  return isReplaced ? { ...found, filePath: join(__dirname, ENTRY) } : found;
};

module.exports = config;
