const { join } = require('node:path');
const { copyFiles, filesIn } = require('../lib/copyFiles');

const FOLDER = 'Web.bundle';

/** A page cannot use the fonts that the app has loaded, so the two that `page.css` names go with it. */
const FONTS = ['400Regular/Inter_400Regular.ttf', '600SemiBold/Inter_600SemiBold.ttf'].map((file) =>
  require.resolve(`@expo-google-fonts/inter/${file}`),
);

/** Puts the project's `Web.bundle/` into `parent`. */
const copyPages = (projectRoot, parent) =>
  copyFiles([...filesIn(join(projectRoot, FOLDER)), ...FONTS], join(parent, FOLDER));

module.exports = { copyPages };
