import { spawnSync } from 'node:child_process';
import {
  accessSync,
  constants,
  existsSync,
  mkdirSync,
  readdirSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import Libsql from 'libsql';
import { COPY_BEFORE_UPDATE } from './db/database.ts';
import { SetupError } from './errors.ts';
import { log } from './log.ts';

// One server a folder: a second would remove the first one's uploads and do its jobs again. The lock is an open
// transaction on an empty database, since that is a lock of the operating system, which ends with the process however
// it dies. The file itself means nothing, and stays. Where it is missing, the household's own database tells whether a
// server has it open: somebody may have deleted the lock to get past it.

const LOCK = 'server.lock';
const DATABASE = 'home.db';
/** The folder of one stored file, in `files`. */
const STORED = /^[\w-]{43}$/;
const WRITTEN = ['.', LOCK, DATABASE, 'files', 'incoming', 'mail'];
/** Of two that start at the same moment, one must win. */
const WAIT_MS = 200;

const program = (name: string) => fileURLToPath(new URL(`db/${name}`, import.meta.url));
const CHECK = program('check.mjs');
const SALVAGE = program('salvage.mjs');

/** A connection that nothing refers to would be collected, and its lock with it. */
const held = new Set<Libsql.Database>();

/** Node's own way of making the folders above never ends where the system allows none, as in /proc. */
function makeFolder(folder: string) {
  if (existsSync(folder)) return;
  makeFolder(path.dirname(folder));
  try {
    mkdirSync(folder, { mode: 0o700 }); // not for the machine's other users
  } catch (error) {
    if (!existsSync(folder)) throw error; // else another start was faster
  }
}

function ensureWritable(folder: string) {
  try {
    makeFolder(folder);
    for (const file of WRITTEN.map((name) => path.join(folder, name)))
      if (existsSync(file)) accessSync(file, constants.R_OK | constants.W_OK);
  } catch (error) {
    const { path: where = folder } = error as NodeJS.ErrnoException;
    throw new SetupError(
      `${where} cannot be written to: give this user the right to, or set DATA_DIR to another folder.`,
    );
  }
}

const alreadyRunning = (folder: string) =>
  new SetupError(
    `A home server is already running on ${folder}: stop it first, or set DATA_DIR to another folder.`,
  );

const sizeOf = (file: string) => statSync(file, { throwIfNoEntry: false })?.size ?? 0;

/** What to do about a bad database. It is never mended, moved or deleted unasked. */
function putBack(folder: string) {
  const isLogLeft = sizeOf(path.join(folder, `${DATABASE}-wal`)) > 0; // it would be written into the copy
  const copy = statSync(path.join(folder, COPY_BEFORE_UPDATE), { throwIfNoEntry: false });
  return [
    `Put ${DATABASE} back from a copy of the folder, with ${DATABASE}-wal if the copy has one`,
    isLogLeft ? ' (move the old one away first)' : '',
    copy
      ? `, or rename ${COPY_BEFORE_UPDATE}, which is from before the update on ${copy.mtime.toISOString().slice(0, 10)}`
      : '',
    '.',
  ].join('');
}

const WITHOUT_COPY =
  ' If there is no copy, start it once with DAMAGED_DATABASE=salvage, which saves what can still be read.';

const useless = (folder: string, trouble: string, otherwise = '') =>
  new SetupError(
    `${path.join(folder, DATABASE)} ${trouble}. ${putBack(folder)}${otherwise} To begin anew, move the whole folder away.`,
  );

const runProgram = (...args: string[]) =>
  spawnSync(process.execPath, args, { stdio: ['ignore', 'pipe', 'ignore'], encoding: 'utf8' });

/** Answers what the program says; only one that was to be `alone` tells that a server has the file open. */
function check(file: string, ...alone: 'alone'[]) {
  const { stdout, signal, status } = runProgram(CHECK, file, ...alone);
  const crashed = signal === 'SIGABRT' || Number(status) > 255; // the latter on Windows
  return crashed ? 'DAMAGED' : (stdout ?? '').trim();
}

/** Puts what can still be read of the database in its place, and keeps the damaged one beside it. */
function salvage(folder: string) {
  const file = path.join(folder, DATABASE);
  const part = path.join(folder, 'salvaged.db.part');
  log.warn(`${file} is damaged. What can still be read is being saved, which can take minutes.`);
  rmSync(part, { force: true });
  const lines = (runProgram(SALVAGE, file, part).stdout ?? '').trim().split('\n');
  if (lines.pop() !== 'done') {
    rmSync(part, { force: true });
    throw useless(
      folder,
      'is damaged, and what can be read of it could not be saved: it is too little, or there is no room for a second file of its size',
    );
  }
  const kept = path.join(folder, `damaged-${Date.now()}.db`);
  for (const end of ['', '-wal', '-shm']) if (existsSync(file + end)) renameSync(file + end, kept + end);
  renameSync(part, file);
  const lost =
    lines.length > 0 ? `Some entries of these tables are lost: ${lines.join(', ')}.` : 'No entry is lost.';
  log.warn(`${lost} The damaged database is kept as ${kept}. Take DAMAGED_DATABASE out of the settings now.`);
}

/** An empty database beside a household's things would show an empty home, as if all were lost. */
function ensureWhole(folder: string, isSalvaged: boolean, ...alone: 'alone'[]) {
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
    if (!isSalvaged) throw useless(folder, 'is damaged', WITHOUT_COPY);
    salvage(folder);
  }
  if (found === 'FLAWED')
    log.warn(
      `${file} is damaged in places: all can be read, but some changes may fail. To mend that, stop the server. ${putBack(folder)}`,
    );
}

function takeLock(folder: string) {
  const lock = new Libsql(path.join(folder, LOCK));
  try {
    lock.exec(`PRAGMA busy_timeout = ${WAIT_MS}; PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE`);
  } catch (error) {
    lock.close();
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error;
    throw alreadyRunning(folder);
  }
  held.add(lock);
  return () => {
    if (held.delete(lock)) lock.close();
  };
}

/**
 * Makes the folder if it is missing, and keeps other servers out of it. Answers what lets them in again. A damaged
 * database is refused, unless somebody has decided to go on with what can be read of it.
 */
export function lockDataFolder(folder: string, isSalvaged = false): () => void {
  ensureWritable(folder);
  if (!existsSync(path.join(folder, LOCK))) {
    ensureWhole(folder, isSalvaged, 'alone'); // before there is a lock again, which the next start would trust
    return takeLock(folder);
  }
  const unlock = takeLock(folder);
  try {
    ensureWhole(folder, isSalvaged);
  } catch (error) {
    unlock();
    throw error;
  }
  return unlock;
}
