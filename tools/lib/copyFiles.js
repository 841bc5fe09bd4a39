const fs = require('node:fs');
const { basename, join } = require('node:path');

const isSame = (file, copy) => fs.existsSync(copy) && fs.readFileSync(file).equals(fs.readFileSync(copy));

const filesIn = (folder) => fs.readdirSync(folder).map((name) => join(folder, name));

/** Makes `target` hold these files and no others. What is there already is left alone: a build may be reading it. */
function copyFiles(files, target) {
  fs.mkdirSync(target, { recursive: true });
  for (const name of fs.readdirSync(target)) {
    if (!files.some((file) => basename(file) === name)) fs.rmSync(join(target, name), { force: true });
  }
  for (const file of files) {
    const copy = join(target, basename(file));
    if (!isSame(file, copy)) fs.copyFileSync(file, copy);
  }
}

module.exports = { copyFiles, filesIn };
