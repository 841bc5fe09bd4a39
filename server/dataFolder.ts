import { accessSync, constants, existsSync, mkdirSync } from 'node:fs';
import path from 'node:path';
import Libsql from 'libsql';
import { alreadyRunning, check, DATABASE, ensureWhole } from './db/whole.ts';
import { SetupError } from './errors.ts';

// One server a folder: a second would remove the first one's uploads and do its jobs again. The lock is an open
// transaction on an empty database, since that is a lock of the operating system, which ends with the process however
// it dies. The file itself means nothing, and stays. Where it is missing, the household's own database tells whether a
// server has it open: somebody may have deleted the lock to get past it.

const LOCK = 'server.lock';
const WRITTEN = ['.', LOCK, DATABASE, `${DATABASE}-wal`, 'files', 'incoming', 'mail'];
/** Of two that start at the same moment, one must win. */
const WAIT_MS = 200;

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

/** For a database that may be damaged or missing, and is to be replaced. */
export function lockForRestoring(folder: string) {
  ensureWritable(folder);
  if (check(path.join(folder, DATABASE), 'alone') === 'BUSY') throw alreadyRunning(folder);
  return takeLock(folder);
}

/**
 * Makes the folder if it is missing, and keeps other servers out of it. Answers what lets them in again. A damaged
 * database is refused, unless somebody has decided to go on with what can be read of it.
 */
export function lockDataFolder(folder: string, maySalvage = false): () => void {
  ensureWritable(folder);
  if (!existsSync(path.join(folder, LOCK))) {
    ensureWhole(folder, maySalvage, 'alone'); // before there is a lock again, which the next start would trust
    return takeLock(folder);
  }
  const unlock = takeLock(folder);
  try {
    ensureWhole(folder, maySalvage);
  } catch (error) {
    unlock();
    throw error;
  }
  return unlock;
}
