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

const FINGERPRINT = /[.-][0-9a-f]{32}(?=\.)/;
const EARLIER_VERSIONS = 5;

/**
 * A page that was opened before an update goes on asking for the files of its build, and a browser may bring it back from
 * its cache long after. So of each file with a fingerprint in its name, the next build keeps some earlier versions.
 */
function copyEarlierVersions(build, next) {
  if (!fs.existsSync(build)) return;
  const builtAt = (file) => fs.statSync(join(build, file)).mtimeMs;
  const files = fs.readdirSync(build, { recursive: true }).filter((file) => FINGERPRINT.test(file));
  const count = {};
  for (const file of files.sort((one, other) => builtAt(other) - builtAt(one))) {
    const name = file.replace(FINGERPRINT, '');
    count[name] = (count[name] ?? 0) + 1;
    if (count[name] > EARLIER_VERSIONS) continue;
    fs.cpSync(join(build, file), join(next, file), { force: false, preserveTimestamps: true });
  }
}

module.exports = { copyEarlierVersions, copyFiles, filesIn };
