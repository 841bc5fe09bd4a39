const { existsSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { main } = require('./package.json');
const { copyPages } = require('./tools/legal/copyPages');
const { copyVendorFiles } = require('./tools/lib/copyVendorFiles');

// Expo serves this folder while developing and copies it into a build. Only the browser has one (`FOR_BROWSER`).
const { EXPO_PUBLIC_FOLDER } = process.env;
if (EXPO_PUBLIC_FOLDER) {
  copyPages(__dirname, join(__dirname, EXPO_PUBLIC_FOLDER));
  copyVendorFiles(join(__dirname, EXPO_PUBLIC_FOLDER));
}

const config = getDefaultConfig(__dirname);

// All copies of the project on a machine share one cache, but a page drawn by the browser inside the app
// (`'use dom'`) is kept there with the path of the copy that built it, and every module with the settings of its build.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify([__dirname, ...settings.sort()]);

// A module runs when one of its names is first used, not when the app starts. One that must run at start for what
// it does is imported without names in `shell/start.ts`.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

config.resolver.assetExts.push('woff2');

// The app and its GraphQL client only read and print documents. The other three quarters of the package are a server's.
const PART_IN_USE = new Map([['graphql', 'graphql/language']]);

// Packages import these, yet an export never runs them: the text editor's build for developing, the check that the
// animations make of a neighbour's version while developing, and the gestures' former way in a browser.
const NEVER_RUN = /\/Lexical\w*\.dev\.js$|\/validate-worklets-version$|\/web_hammer\//;

// Pages for developers, such as the gallery, take the place of the app's entry: none of them gets into the app.
const { ENTRY } = process.env;

// The long lists measure through our file, which wraps the package's and says why. Should an upgrade move the
// package's file, `require.resolve` stops the build.
const LIST_MEASURING = {
  theirs: require.resolve('@shopify/flash-list/dist/recyclerview/utils/measureLayout.web.js'),
  ours: require.resolve('./ui/lists/parts/measureLayout.web.ts'),
};

/** The script brings the drawn pictures along for the browser: it could not fetch them once the server is gone. */
function findDrawing({ filePaths: [asset = ''] = [] }) {
  const drawing = asset.replace(/\.\w+$/, '.web.json');
  return existsSync(drawing) && drawing;
}

config.resolver.resolveRequest = (context, name, platform) => {
  if (!context.dev && NEVER_RUN.test(name)) return { type: 'empty' };
  const found = context.resolveRequest(context, PART_IN_USE.get(name) ?? name, platform);
  if (found.filePath === LIST_MEASURING.theirs && context.originModulePath !== LIST_MEASURING.ours) {
    return { ...found, filePath: LIST_MEASURING.ours };
  }
  const drawing = platform === 'web' && findDrawing(found);
  if (drawing) return { type: 'sourceFile', filePath: drawing };
  const isReplaced = ENTRY && found.filePath === join(__dirname, main);
  return isReplaced ? { ...found, filePath: join(__dirname, ENTRY) } : found;
};

module.exports = config;
