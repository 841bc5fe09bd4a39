const fs = require('node:fs');
const { basename, join } = require('node:path');

const FOLDER = 'Web.bundle';

/** A page cannot use the fonts that the app has loaded, so the two that `page.css` names go with it. */
const FONTS = ['400Regular/Inter_400Regular.ttf', '600SemiBold/Inter_600SemiBold.ttf'].map((file) =>
  require.resolve(`@expo-google-fonts/inter/${file}`),
);

const isSame = (file, copy) => fs.existsSync(copy) && fs.readFileSync(file).equals(fs.readFileSync(copy));

/** Puts the project's `Web.bundle/` into `parent`. What is there already is left alone: a build may be reading it. */
function copyPages(projectRoot, parent) {
  const [source, target] = [join(projectRoot, FOLDER), join(parent, FOLDER)];
  const files = [...fs.readdirSync(source).map((name) => join(source, name)), ...FONTS];
  fs.mkdirSync(target, { recursive: true });

  for (const name of fs.readdirSync(target)) {
    if (!files.some((file) => basename(file) === name)) fs.rmSync(join(target, name), { force: true });
  }
  for (const file of files) {
    const copy = join(target, basename(file));
    if (!isSame(file, copy)) fs.copyFileSync(file, copy);
  }
}

module.exports = { copyPages };
