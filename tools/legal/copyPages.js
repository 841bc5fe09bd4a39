const { join } = require('node:path');
const { copyFiles, filesIn } = require('../lib/copyFiles');

const FOLDER = 'Web.bundle';

/** A page cannot use the fonts that the app has loaded, so the two that `page.css` names go with it. */
const FONTS = ['inter-latin-400-normal.woff2', 'inter-latin-600-normal.woff2'].map((file) =>
  require.resolve(`@fontsource/inter/files/${file}`),
);

/** Puts the project's `Web.bundle/` into `parent`. */
const copyPages = (projectRoot, parent) =>
  copyFiles([...filesIn(join(projectRoot, FOLDER)), ...FONTS], join(parent, FOLDER));

module.exports = { copyPages };
