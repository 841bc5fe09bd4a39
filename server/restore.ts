// Puts a copy of the household's folder back in its place: `npm run restore -- COPY [DATA_DIR]`. A copy of the database
// alone would name photos that have since been turned or deleted, and whose files are gone: they come back with it.
import { copyFileSync, existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import { lockForRestoring } from './dataFolder.ts';
import { check, DATABASE, replaceDatabase, STORED } from './db/whole.ts';
import { isDiskFull, SetupError } from './errors.ts';
import { readSettings } from './settings.ts';

/** Answers how many files were missing. Each comes whole or not at all, so that it can be run again. */
function bringFiles(from: string, to: string, part: string) {
  let count = 0;
  const folders = existsSync(from) ? readdirSync(from).filter((name) => STORED.test(name)) : [];
  for (const folder of folders) {
    mkdirSync(path.join(to, folder), { recursive: true });
    for (const name of readdirSync(path.join(from, folder))) {
      const target = path.join(to, folder, name);
      if (existsSync(target)) continue;
      copyFileSync(path.join(from, folder, name), part);
      renameSync(part, target);
      count += 1;
    }
  }
  return count;
}

/** `copy` is a folder, or a database such as `before-update.db`, with its files in `files` beside it. */
function restore(copy: string, folder: string) {
  const source = statSync(copy, { throwIfNoEntry: false })?.isDirectory() ? path.join(copy, DATABASE) : copy;
  if (!existsSync(source)) throw new SetupError(`There is no ${source}: name the folder of a copy.`);
  const unlock = lockForRestoring(folder);
  const part = path.join(folder, 'restored.db.part');
  const clear = () => {
    for (const end of ['', '-wal', '-shm']) rmSync(part + end, { force: true });
  };
  try {
    clear();
    for (const end of ['', '-wal']) if (existsSync(source + end)) copyFileSync(source + end, part + end);
    if (/EMPTY|DAMAGED/.test(check(part)))
      throw new SetupError(`${source} is damaged or empty too, so all was left as it is: try another copy.`);
    const count = bringFiles(
      path.join(path.dirname(source), 'files'),
      path.join(folder, 'files'),
      `${part}-file`,
    );
    const kept = replaceDatabase(folder, part);
    console.log(
      `${source} is back in ${folder}. Missing files that are back too: ${count}.${kept && ` The database of before is kept as ${kept}.`} Start the server now.`,
    );
  } finally {
    clear();
    rmSync(`${part}-file`, { force: true });
    unlock();
  }
}

try {
  const [, , copy, folder = readSettings().dataDir] = process.argv;
  if (!copy) throw new SetupError('Name the copy: npm run restore -- COPY.');
  restore(path.resolve(copy), path.resolve(folder));
} catch (error) {
  if (!isDiskFull(error) && !(error instanceof SetupError)) throw error;
  console.error(
    error instanceof SetupError
      ? error.message
      : 'The disk is full: make some room and run it again. Nothing is lost.',
  );
  process.exitCode = 1;
}
