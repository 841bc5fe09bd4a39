/*
 * Tests how `lockDataFolder` meets a damaged database: it refuses it untouched, or, with leave,
 * replaces it by what can be read. A small database is built once and kept in memory as `whole`.
 * `withBytes` makes damaged copies of it, which `start` and `salvaged` write into new folders, so
 * no test sees another's damage. The test of repeated rescues builds its own, since it needs one
 * from before an update.
 */
import assert from 'node:assert/strict';
import {
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { lockDataFolder } from './dataFolder.ts';
import { Database } from './db/database.ts';
import { titled } from './db/ids.ts';
import { SetupError } from './errors.ts';
import { log } from './log.ts';

const root = mkdtempSync(path.join(os.tmpdir(), 'home-'));
after(() => rmSync(root, { recursive: true, force: true }));

/** A database that was closed as a server closes it, so all of it is in the one file. */
function databaseOfAnna() {
  const file = path.join(root, 'home.db');
  const db = new Database(file);
  const times = { created_at: '', updated_at: '' };
  db.insert('users', { id: 'anna', email: 'anna@example.com', first_name: 'Annabel', created_at: '' });
  const home = (id: string, title: string) =>
    db.insert('homes', { id, owner_id: 'anna', title, email: `${id}@example.com`, ...times });
  home('home', 'Home');
  // Three digits each, so the order of the text is that of the numbers: of these 200, "Folder 200"
  // has index 100.
  for (let n = 100; n < 300; n++)
    db.insert('cards', { id: `${n}`, home_id: 'home', ...titled(`Folder ${n}`), ...times });
  // Too long for one page of 4096 bytes, so it runs on into others, and a file without its last
  // page has lost a part of it.
  home('last', 'x'.repeat(9000)); // at the end of the file
  db.close();
  return readFileSync(file);
}

const whole = databaseOfAnna();
/**
 * Replaces bytes and adds none, so all later pages stay where they were. The result is a new
 * buffer, and `whole` is not changed.
 */
const withBytes = (place: number, bytes: Buffer) =>
  Buffer.concat([whole.subarray(0, place), bytes, whole.subarray(place + bytes.length)]);

/** Takes the lock of a folder with this database, and answers the refusal, if there is one. */
function start(database: Buffer) {
  const folder = mkdtempSync(path.join(root, 'data-'));
  const file = path.join(folder, 'home.db');
  writeFileSync(file, database);
  try {
    // Lets go of the lock at once: only the taking is tested.
    lockDataFolder(folder)();
  } catch (error) {
    assert.ok(error instanceof SetupError, String(error));
    // The folder is new and has no lock file yet. The database is looked at before one is made, so
    // a refusal leaves none.
    assert.ok(readFileSync(file).equals(database) && !existsSync(path.join(folder, 'server.lock')));
    return error.message;
  }
}

test('a damaged database is refused as it is, wherever the damage lies', () => {
  assert.equal(start(whole), undefined);
  const text = whole.indexOf('Annabel');
  // The start of the page that holds the text: a text at byte 9000 is in the page from byte 8192.
  const page = Math.floor(text / 4096) * 4096;
  // One byte that UTF-8 does not allow, one page overwritten, and one page missing at the end.
  // Where nothing is refused, the empty text below fails to match.
  for (const damaged of [
    withBytes(text, Buffer.from([0xff])), // reading this text ends the driver's process
    withBytes(page, Buffer.alloc(4096, 7)),
    whole.subarray(0, whole.length - 4096),
  ])
    assert.match(start(damaged) ?? '', /home\.db is damaged\. With the server stopped, run `npm run restore/);
});

/** Starts on this database with leave to save what can be read of it. Answers the one that takes its place. */
function salvaged(damaged: Buffer) {
  const folder = mkdtempSync(path.join(root, 'data-'));
  const file = path.join(folder, 'home.db');
  writeFileSync(file, damaged);
  log.on = false;
  lockDataFolder(folder, true)();
  const kept = readdirSync(folder).find((name) => /^replaced-\d+\.db$/.test(name)) ?? '';
  assert.ok(readFileSync(path.join(folder, kept)).equals(damaged));
  // This time without leave: what took the damaged one's place must pass as whole.
  lockDataFolder(folder)();
  return new Database(file);
}

test('without a copy, a damaged database is replaced by what can be read of it, if somebody decides so', () => {
  const page = Math.floor(whole.indexOf('Folder 200') / 4096) * 4096;
  // Three kinds of damage in one file: a lost page among the folders, a missing end, and below a
  // broken letter in a name.
  const damaged = withBytes(page, Buffer.alloc(4096, 7)).subarray(0, -4096);
  damaged[damaged.indexOf('Annabel')] = 0xff;
  const db = salvaged(damaged);
  assert.equal(db.value('SELECT first_name FROM users'), '\ufffdnnabel');
  // The indexes know of what stood in the lost pages.
  assert.deepEqual(db.list('SELECT title FROM homes ORDER BY id'), ['Home', '?']);
  const folders = db.list('SELECT title FROM cards ORDER BY title');
  assert.deepEqual([folders.length, folders[100]], [200, 'Folder 200']);
  // "older" is a part of "Folder", so the search has to find all 200 folders again.
  assert.equal(db.value(`SELECT count(*) FROM card_search WHERE card_search MATCH 'text:older'`), 200);
  db.close();
});

test('a rescue writes over no copy, also when an update follows, and can be done again', () => {
  const folder = mkdtempSync(path.join(root, 'data-'));
  const file = path.join(folder, 'home.db');
  // Names of migrations are compared as text, so "0028_stored_days.sql" comes after this limit and
  // is still to be applied when the file is next opened.
  const old = new Database(file, undefined, '0027_z');
  old.value('PRAGMA foreign_keys = OFF'); // the owner's entry is lost
  // Takes the first address that a rescue would make up, so the lost owner has to get "lost-2".
  old.insert('users', { id: 'eve', email: 'lost-1@vorla.invalid', created_at: '' });
  old.insert('users', { id: 'anna', email: 'anna@example.com', first_name: 'Annabel', created_at: '' });
  const times = { created_at: '', updated_at: '' };
  old.insert('homes', { id: 'home', owner_id: 'gone', title: 'Home', email: 'home@example.com', ...times });
  old.close();
  writeFileSync(path.join(folder, 'before-update.db'), 'whole');
  log.on = false;
  // The second round damages what the first one left. By then the owner has an entry, so no
  // "lost-3" may appear.
  for (let rescue = 1; rescue <= 2; rescue++) {
    const damaged = readFileSync(file);
    damaged[damaged.indexOf('Annabel')] = 0xff;
    writeFileSync(file, damaged);
    lockDataFolder(folder, true)();
    const db = new Database(file);
    assert.deepEqual(db.list('SELECT email FROM users ORDER BY email'), [
      'anna@example.com',
      'lost-1@vorla.invalid',
      'lost-2@vorla.invalid',
    ]);
    // The rescue left another letter in place of the "A". Without the name as it was, the next
    // round would find no place to damage.
    db.run("UPDATE users SET first_name = 'Annabel'");
    db.close();
  }
  assert.equal(readFileSync(path.join(folder, 'before-update.db'), 'utf8'), 'whole');
  assert.ok(existsSync(path.join(folder, 'before-update-rescued-1.db')));

  // Stopped just before its last step.
  renameSync(file, path.join(folder, 'salvaged.db'));
  writeFileSync(path.join(folder, 'salvaged.db.part'), 'of an earlier one');
  lockDataFolder(folder)();
  assert.ok(existsSync(file) && !existsSync(path.join(folder, 'salvaged.db.part')));
});

test('no page is needed for that, whatever it tells of the others', () => {
  const pageOf = (text: string) => Math.floor(whole.indexOf(text) / 4096);
  // The first page to overwrite, how many, and the address expected afterwards. In the last case
  // 16 pages, or 65,536 bytes, are gone: her home still names an owner, who gets an address made
  // up for her.
  for (const [first, count, email] of [
    [0, 1, 'anna@example.com'], // where all others are found
    [pageOf('0001_people'), 1, 'anna@example.com'], // the version
    [pageOf('Annabel'), 1, 'anna@example.com'],
    [0, 16, 'lost-1@vorla.invalid'], // her entry and all that tells of it
  ] as const) {
    const db = salvaged(withBytes(first * 4096, Buffer.alloc(count * 4096, 7)));
    assert.deepEqual(db.list('SELECT email FROM users'), [email]);
    assert.equal(db.value('SELECT count(*) FROM cards'), 200);
    db.close();
  }
  // With no readable page at all, even leave to save does not help.
  assert.throws(() => salvaged(Buffer.alloc(9000, 7)), /nothing of it can be read/);
});
