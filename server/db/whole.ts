// Looks at each start whether the household's database is there and whole, and says what to do when it is not.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { SetupError } from '../errors.ts';
import { log } from '../log.ts';
import { copiesBeforeUpdate } from './database.ts';
import { salvage } from './salvage.ts';

export const DATABASE = 'home.db';
/** The folder of one stored file, in `files`. */
export const STORED = /^[\w-]{43}$/;
/** What could be read of a damaged database, once it is complete. */
const SALVAGED = 'salvaged.db';
const CHECK = fileURLToPath(new URL('./check.mjs', import.meta.url));

export const alreadyRunning = (folder: string) =>
  new SetupError(
    `A home server is already running on ${folder}: stop it first, or set DATA_DIR to another folder.`,
  );

const sizeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.size ?? 0;

/** What to do about a bad database. It is never mended, moved or deleted unasked. */
function putBack(folder: string) {
  const older = copiesBeforeUpdate(folder).map((name) => {
    const file = path.join(folder, name);
    const day = statSync(file).mtime.toISOString().slice(0, 10);
    return `, or ${file}, which is from before the update on ${day}`;
  });
  return `With the server stopped, run \`npm run restore -- COPY "${folder}"\`, where COPY is a copy of that folder${older.join('')}.`;
}

const WITHOUT_COPY =
  ' If there is no copy, start it once with DAMAGED_DATABASE=salvage, which saves what can still be read.';

const useless = (folder: string, trouble: string, otherwise = '') =>
  new SetupError(
    `${path.join(folder, DATABASE)} ${trouble}. ${putBack(folder)}${otherwise} To begin anew, move the whole folder away.`,
  );

/** Answers what the program says; only one that was to be `alone` tells that a server has the file open. */
export function check(file: string, ...alone: 'alone'[]) {
  const { stdout, signal, status } = spawnSync(process.execPath, [CHECK, file, ...alone], {
    stdio: ['ignore', 'pipe', 'ignore'],
    encoding: 'utf8',
  });
  const crashed = signal === 'SIGABRT' || Number(status) > 255; // the latter on Windows
  return crashed ? 'DAMAGED' : (stdout ?? '').trim();
}

/** Answers under which name the database of before is kept, if there was one. After a stop halfway it can be done again. */
export function replaceDatabase(folder: string, by: string) {
  const file = path.join(folder, DATABASE);
  const kept = path.join(folder, `replaced-${Math.trunc(statSync(by).mtimeMs)}.db`);
  const ends = ['', '-wal', '-shm'].filter((end) => existsSync(file + end));
  for (const end of ends) renameSync(file + end, kept + end);
  for (const end of ['-wal', '']) if (existsSync(by + end)) renameSync(by + end, file + end);
  return ends.length > 0 ? kept : '';
}

/** What a rescue has left that was stopped: it is begun anew, unless only its last step was missing. */
export function tidyRescue(folder: string) {
  const salvaged = path.join(folder, SALVAGED);
  for (const end of ['', '-wal', '-shm']) rmSync(`${salvaged}.part${end}`, { force: true });
  if (existsSync(salvaged)) replaceDatabase(folder, salvaged);
}

/** Puts what can still be read of the database in its place, and keeps the damaged one beside it. */
function replaceBySalvaged(folder: string) {
  const file = path.join(folder, DATABASE);
  const salvaged = path.join(folder, SALVAGED);
  log.warn(`${file} is damaged. What can still be read is being saved, which can take minutes.`);
  try {
    const losses = salvage(file, `${salvaged}.part`);
    if (!losses) throw useless(folder, 'is damaged, and nothing of it can be read');
    const { lost, unsure } = losses;
    renameSync(`${salvaged}.part`, salvaged);
    const kept = replaceDatabase(folder, salvaged);
    log.warn(
      [
        lost.length > 0 ? `Entries of these tables are lost, or only in part there: ${lost.join(', ')}.` : '',
        unsure.length > 0 ? `How many are lost of these is not known: ${unsure.join(', ')}.` : '',
        lost.length + unsure.length === 0 ? 'No entry is lost.' : '',
        `The damaged database is kept as ${kept}.`,
        copiesBeforeUpdate(folder).length > 0 ? `A copy may hold more. ${putBack(folder)}` : '',
        'Take DAMAGED_DATABASE out of the settings now; "Backing up" in server/README.md tells how to go on.',
      ]
        .filter(Boolean)
        .join(' '),
    );
  } finally {
    tidyRescue(folder);
  }
}

/** An empty database beside a household's things would show an empty home, as if all were lost. */
export function ensureWhole(folder: string, maySalvage: boolean, ...alone: 'alone'[]) {
  const file = path.join(folder, DATABASE);
  tidyRescue(folder);
  const isThere = sizeOf(file) > 0;
  const found = isThere ? check(file, ...alone) : 'EMPTY';
  if (found === 'BUSY') throw alreadyRunning(folder);
  if (found === 'EMPTY') {
    const files = path.join(folder, 'files');
    const isLeft =
      (existsSync(files) && readdirSync(files).some((name) => STORED.test(name))) ||
      copiesBeforeUpdate(folder).length > 0 ||
      (!isThere && sizeOf(`${file}-wal`) > 0);
    if (isLeft) throw useless(folder, "is missing or empty, but the household's other files are there");
  }
  if (found === 'DAMAGED') {
    if (!maySalvage) throw useless(folder, 'is damaged', WITHOUT_COPY);
    replaceBySalvaged(folder);
  }
  if (found === 'FLAWED')
    log.warn(`${file} is damaged in places: all can be read, but some changes may fail. ${putBack(folder)}`);
}
