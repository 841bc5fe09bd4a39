// Looks at each start whether the household's database is there and whole, and says what to do when it is not.
import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { SetupError } from '../errors.ts';
import { log } from '../log.ts';
import { COPY_BEFORE_UPDATE } from './database.ts';
import { salvage } from './salvage.ts';

export const DATABASE = 'home.db';
/** The folder of one stored file, in `files`. */
export const STORED = /^[\w-]{43}$/;
const CHECK = new URL('./check.mjs', import.meta.url);

export const alreadyRunning = (folder: string) =>
  new SetupError(
    `A home server is already running on ${folder}: stop it first, or set DATA_DIR to another folder.`,
  );

const sizeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.size ?? 0;

/** What to do about a bad database. It is never mended, moved or deleted unasked. */
function putBack(folder: string) {
  const older = path.join(folder, COPY_BEFORE_UPDATE);
  const made = statSync(older, { throwIfNoEntry: false })?.mtime.toISOString().slice(0, 10);
  const orOlder = made ? `, or ${older}, which is from before the update on ${made}` : '';
  return `With the server stopped, run \`npm run restore -- COPY "${folder}"\`, where COPY is a copy of that folder${orOlder}.`;
}

const WITHOUT_COPY =
  ' If there is no copy, start it once with DAMAGED_DATABASE=salvage, which saves what can still be read.';

const useless = (folder: string, trouble: string, otherwise = '') =>
  new SetupError(
    `${path.join(folder, DATABASE)} ${trouble}. ${putBack(folder)}${otherwise} To begin anew, move the whole folder away.`,
  );

const runProgram = (program: URL, ...args: string[]) =>
  spawnSync(process.execPath, [fileURLToPath(program), ...args], {
    stdio: ['ignore', 'pipe', 'ignore'],
    encoding: 'utf8',
  });

/** Answers what the program says; only one that was to be `alone` tells that a server has the file open. */
export function check(file: string, ...alone: 'alone'[]) {
  const { stdout, signal, status } = runProgram(CHECK, file, ...alone);
  const crashed = signal === 'SIGABRT' || Number(status) > 255; // the latter on Windows
  return crashed ? 'DAMAGED' : (stdout ?? '').trim();
}

/** Answers under which name the database of before is kept, if there was one. */
export function replaceDatabase(folder: string, by: string) {
  const file = path.join(folder, DATABASE);
  const kept = path.join(folder, `replaced-${Date.now()}.db`);
  const ends = ['', '-wal', '-shm'].filter((end) => existsSync(file + end));
  for (const end of ends) renameSync(file + end, kept + end);
  for (const end of ['-wal', '']) if (existsSync(by + end)) renameSync(by + end, file + end);
  return ends.length > 0 ? kept : '';
}

/** Puts what can still be read of the database in its place, and keeps the damaged one beside it. */
function replaceBySalvaged(folder: string) {
  const file = path.join(folder, DATABASE);
  const part = path.join(folder, 'salvaged.db.part');
  const clear = () => {
    for (const end of ['', '-wal', '-shm']) rmSync(part + end, { force: true });
  };
  log.warn(`${file} is damaged. What can still be read is being saved, which can take minutes.`);
  clear();
  try {
    const losses = salvage(file, part);
    if (!losses) throw useless(folder, 'is damaged, and nothing of it can be read');
    const { lost, unsure } = losses;
    const kept = replaceDatabase(folder, part);
    log.warn(
      [
        lost.length > 0 ? `Entries of these tables are lost, or only in part there: ${lost.join(', ')}.` : '',
        unsure.length > 0 ? `How many are lost of these is not known: ${unsure.join(', ')}.` : '',
        lost.length + unsure.length === 0 ? 'No entry is lost.' : '',
        `The damaged database is kept as ${kept}.`,
        'Take DAMAGED_DATABASE out of the settings now; "Backing up" in server/README.md tells how to go on.',
      ]
        .filter(Boolean)
        .join(' '),
    );
  } finally {
    clear();
  }
}

/** An empty database beside a household's things would show an empty home, as if all were lost. */
export function ensureWhole(folder: string, maySalvage: boolean, ...alone: 'alone'[]) {
  const file = path.join(folder, DATABASE);
  const isThere = sizeOf(file) > 0;
  const found = isThere ? check(file, ...alone) : 'EMPTY';
  if (found === 'BUSY') throw alreadyRunning(folder);
  if (found === 'EMPTY') {
    const files = path.join(folder, 'files');
    const isLeft =
      (existsSync(files) && readdirSync(files).some((name) => STORED.test(name))) ||
      existsSync(path.join(folder, COPY_BEFORE_UPDATE)) ||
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
