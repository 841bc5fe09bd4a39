import { accessSync, constants, existsSync, mkdirSync } from 'node:fs';
import path from 'node:path';
import Libsql from 'libsql';
import { SetupError } from './errors.ts';

// One server a folder: a second would remove the first one's uploads and do its jobs again. The lock is an open
// transaction on an empty database, since that is a lock of the operating system, which ends with the process however
// it dies. The file itself means nothing, and stays.

const LOCK = 'server.lock';
const WRITTEN = ['.', LOCK, 'home.db', 'files', 'incoming', 'mail'];
/** Of two that start at the same moment, one must win. */
const WAIT_MS = 200;

/** A connection that nothing refers to would be collected, and its lock with it. */
const held = new Set<Libsql.Database>();

function ensureWritable(folder: string) {
  try {
    mkdirSync(folder, { recursive: true, mode: 0o700 }); // not for the machine's other users
    for (const file of WRITTEN.map((name) => path.join(folder, name)))
      if (existsSync(file)) accessSync(file, constants.R_OK | constants.W_OK);
  } catch (error) {
    const { path: where = folder } = error as NodeJS.ErrnoException;
    throw new SetupError(
      `${where} cannot be written to: give this user the right to, or set DATA_DIR to another folder.`,
    );
  }
}

/** Makes the folder if it is missing, and keeps other servers out of it. Answers what lets them in again. */
export function lockDataFolder(folder: string): () => void {
  ensureWritable(folder);
  const lock = new Libsql(path.join(folder, LOCK));
  try {
    lock.exec(`PRAGMA busy_timeout = ${WAIT_MS}; PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE`);
  } catch (error) {
    lock.close();
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error;
    throw new SetupError(
      `A home server is already running on ${folder}: stop it first, or set DATA_DIR to another folder.`,
    );
  }
  held.add(lock);
  return () => {
    if (held.delete(lock)) lock.close();
  };
}
