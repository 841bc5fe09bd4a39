// Puts a copy of the household's folder back in its place: `npm run restore -- COPY [DATA_DIR]`. A copy of the database
// alone would name photos that have since been turned or deleted, and whose files are gone: they come back with it.
import { hash } from 'node:crypto';
import {
  closeSync,
  copyFileSync,
  existsSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import path from 'node:path';
import Libsql from 'libsql';
import { lockForRestoring } from './dataFolder.ts';
import type { FileRow } from './db/rows.ts';
import { check, DATABASE, replaceDatabase, STORED, tidyRescue } from './db/whole.ts';
import { isDiskFull, SetupError } from './errors.ts';
import { readSettings } from './settings.ts';

const PIECE = 1024 * 1024;

/** Of a file, or the names in a folder: a power cut after this takes nothing back. */
function flush(target: string) {
  const opened = openSync(target, 'r');
  fsyncSync(opened);
  closeSync(opened);
}

function areSame(...files: [string, string]) {
  const opened = files.map((file) => ({ file: openSync(file, 'r'), piece: Buffer.alloc(PIECE) }));
  const next = () =>
    opened.map(({ file, piece }) => piece.subarray(0, readSync(file, piece))) as [Buffer, Buffer];
  try {
    let [one, other] = next();
    while (one.length > 0 && one.equals(other)) [one, other] = next();
    return one.equals(other);
  } finally {
    for (const { file } of opened) closeSync(file);
  }
}

/**
 * Whether the present file is missing or damaged. Where the copy's is shorter, or the present one is as somebody has uploaded
 * it, the damage is the copy's.
 */
function isNeeded(copied: string, present: string, uploads: Set<unknown>) {
  if (!existsSync(present)) return true;
  const more = statSync(copied).size - statSync(present).size;
  if (more !== 0) return more > 0;
  return !areSame(copied, present) && !uploads.has(hash('md5', readFileSync(present)));
}

/** A copy may be older than some columns. */
function uploadsIn(database: string) {
  const opened = new Libsql(database);
  const rows = opened.prepare('SELECT * FROM files').all();
  opened.close();
  return rows as FileRow[];
}

/** Whoever takes a copy for whole may part with the only place that still has what it lacks. */
function tellOfMissing(uploads: FileRow[], to: string) {
  const missing = uploads.filter(({ key, source, original, size }) => {
    const sizes = [original, source ?? original].map(
      (name) => statSync(path.join(to, key, name), { throwIfNoEntry: false })?.size,
    );
    // That of the one that was sent, or that is shown since it was turned.
    return !sizes.every(Boolean) || !sizes.includes(size);
  });
  if (missing.length === 0) return console.log('Start the server now.');
  const names = missing.slice(0, 5).map(({ name, original }) => name ?? original);
  console.error(
    `NOT WHOLE: ${missing.length} of ${uploads.length} photos and documents are missing or cut short, here and in the copy, such as ${names.join(', ')}. If another copy has them, restore that one, and then this one again, before you start the server.`,
  );
}

/**
 * Brings back what is missing or damaged, and names it. Each file comes whole or not at all, so that it can be run again;
 * and the one in its place is kept, since the damage may as well be the copy's.
 */
function bringFiles(from: string, to: string, part: string, uploads: Set<unknown>) {
  if (from === to) return 0; // the copy is a database that lies beside them
  let count = 0;
  const folders = existsSync(from) ? readdirSync(from).filter((name) => STORED.test(name)) : [];
  for (const folder of folders) {
    mkdirSync(path.join(to, folder), { recursive: true });
    for (const name of readdirSync(path.join(from, folder))) {
      const [copied, target] = [path.join(from, folder, name), path.join(to, folder, name)];
      if (!isNeeded(copied, target, uploads)) continue;
      copyFileSync(copied, part);
      flush(part);
      const replaced = path.join(to, folder, `replaced-${name}`);
      if (existsSync(target)) renameSync(target, replaced);
      renameSync(part, target);
      console.log(
        `Back: ${target}${existsSync(replaced) ? `. What stood there is kept as ${replaced}` : ''}`,
      );
      count += 1;
    }
    flush(path.join(to, folder));
  }
  return count;
}

/** `copy` is a folder, or a database such as `before-update.db`, with its files in `files` beside it. */
function restore(copy: string, folder: string) {
  const source = statSync(copy, { throwIfNoEntry: false })?.isDirectory() ? path.join(copy, DATABASE) : copy;
  if (!statSync(source, { throwIfNoEntry: false }))
    throw new SetupError(`There is no ${source}: name the folder of a copy.`);
  const unlock = lockForRestoring(folder);
  const part = path.join(folder, 'restored.db.part');
  const clear = () => {
    for (const end of ['', '-wal', '-shm']) rmSync(part + end, { force: true });
  };
  try {
    clear();
    for (const end of ['', '-wal'])
      if (existsSync(source + end)) {
        copyFileSync(source + end, part + end);
        flush(part + end);
      }
    if (/EMPTY|DAMAGED/.test(check(part)))
      throw new SetupError(`${source} is damaged or empty too, so all was left as it is: try another copy.`);
    const uploads = uploadsIn(part);
    const files = path.join(folder, 'files');
    const sums = new Set(uploads.map(({ md5 }) => md5));
    const count = bringFiles(path.join(path.dirname(source), 'files'), files, `${part}-file`, sums);
    tidyRescue(folder); // else the next start would put what was rescued in the place of the copy
    const kept = replaceDatabase(folder, part);
    for (const changed of [folder, files]) if (existsSync(changed)) flush(changed);
    console.log(
      `${source} is back in ${folder}. Files that were missing or damaged and are back too: ${count}.${kept && ` The database of before is kept as ${kept}.`}`,
    );
    tellOfMissing(uploads, files);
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
  const { code, path: where } = error as NodeJS.ErrnoException;
  if (error instanceof SetupError) console.error(error.message);
  else if (isDiskFull(error))
    console.error('The disk is full: make some room and run it again. Nothing is lost.');
  else if (code === 'EACCES' || code === 'EPERM')
    console.error(`This user may not use ${where}: give it the right to, and run it again. Nothing is lost.`);
  else throw error;
  process.exitCode = 1;
}
