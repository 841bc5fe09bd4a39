import assert from 'node:assert/strict';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { lockDataFolder } from './dataFolder.ts';
import { Database } from './db/database.ts';
import { SetupError } from './errors.ts';

const root = mkdtempSync(path.join(os.tmpdir(), 'home-'));
after(() => rmSync(root, { recursive: true, force: true }));

/** A database that was closed as a server closes it, so all of it is in the one file. */
function databaseOfAnna() {
  const file = path.join(root, 'home.db');
  const db = new Database(file);
  db.insert('users', { id: 'anna', email: 'anna@example.com', first_name: 'Annabel', created_at: '' });
  db.close();
  return readFileSync(file);
}

const whole = databaseOfAnna();
const withBytes = (place: number, bytes: Buffer) =>
  Buffer.concat([whole.subarray(0, place), bytes, whole.subarray(place + bytes.length)]);

/** Takes the lock of a folder with this database, and answers the refusal, if there is one. */
function start(database: Buffer, log?: string) {
  const folder = mkdtempSync(path.join(root, 'data-'));
  const file = path.join(folder, 'home.db');
  writeFileSync(file, database);
  if (log) writeFileSync(`${file}-wal`, log);
  try {
    lockDataFolder(folder)();
  } catch (error) {
    assert.ok(error instanceof SetupError, String(error));
    assert.ok(readFileSync(file).equals(database) && !existsSync(path.join(folder, 'server.lock')));
    return error.message;
  }
}

test('a damaged database is refused as it is, wherever the damage lies', () => {
  assert.equal(start(whole), undefined);
  const text = whole.indexOf('Annabel');
  const page = Math.floor(text / 4096) * 4096;
  for (const damaged of [
    withBytes(text, Buffer.from([0xff])), // reading this text ends the driver's process
    withBytes(page, Buffer.alloc(4096, 7)),
    whole.subarray(0, whole.length - 4096),
  ])
    assert.match(start(damaged) ?? '', /home\.db is damaged\. Put home\.db back .* if the copy has one\./);
  assert.match(start(whole.subarray(0, 4096), 'of another copy') ?? '', /move the old one away first/);
});
