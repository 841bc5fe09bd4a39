/*
 * These tests open database files with different sets of migrations and check what an update does
 * to data already there. Some build a later version by adding SQL files to a copy of the real
 * migrations folder, others stop before a named migration, fill in rows as they were then, and
 * open the file again with the full set. Opening is what runs the missing migrations, so each test
 * prepares a file, opens it, and reads the result back. The last one compares the written schema
 * with the one that the migrations produce.
 */
import assert from 'node:assert/strict';
import {
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { matchOf } from '../search/match.ts';
import { Database, MIGRATIONS } from './database.ts';
import { titled, titleKey } from './ids.ts';
import type { CardRow } from './rows.ts';
import { describeTables, SCHEMA } from './schema.ts';

const root = mkdtempSync(path.join(os.tmpdir(), 'home-'));
// Everything the tests write lies below this one folder, so a single removal at the end clears it,
// even when a test fails halfway and leaves files behind.
after(() => rmSync(root, { recursive: true, force: true }));

/** The migrations of a version that has these after the present ones. */
function version(...later: string[]) {
  const folder = mkdtempSync(path.join(root, 'version-'));
  cpSync(path.join(import.meta.dirname, '..', 'migrations'), folder, { recursive: true });
  // The place goes into the name, so two later migrations become 9000_later.sql and 9001_later.sql
  // and keep the order of the arguments. Versions that begin with the same SQL thus share the name
  // of that file too.
  for (const [place, sql] of later.entries()) writeFileSync(path.join(folder, `900${place}_later.sql`), sql);
  return folder;
}

/**
 * Changes every user, so the first name tells which migration ran last.
 */
const rename = (name: string) => `UPDATE users SET first_name = '${name}'`;

/** Starts a version on a file, and answers whom it finds there. */
function namesIn(file: string, migrations: string) {
  const db = new Database(file, migrations);
  const names = db.list('SELECT first_name FROM users');
  db.close();
  return names;
}

function dataOfAnna() {
  const folder = mkdtempSync(path.join(root, 'data-'));
  const file = path.join(folder, 'home.db');
  // Left open, as after a kill: what was written last is not in the file itself yet.
  const db = new Database(file);
  // This row may still be only in the log beside the file, so a copy of home.db alone could miss
  // it.
  db.insert('users', { id: 'anna', email: 'anna@example.com', first_name: 'Anna', created_at: '' });
  return { folder, file, copy: path.join(folder, 'before-update.db') };
}

test('an update keeps one copy, which the version before it can open', () => {
  const { folder, file, copy } = dataOfAnna();
  const [first, second, third] = [version(), version(rename('Bo')), version(rename('Bo'), rename('Cleo'))];
  namesIn(file, first);
  assert.ok(!existsSync(copy));

  // The second opening has nothing left to run, and must not replace the copy by one made after
  // the update.
  assert.deepEqual([namesIn(file, second), namesIn(file, second)], [['Bo'], ['Bo']]);
  assert.throws(() => namesIn(file, first), /newer version/);
  // Only the copy is taken along, without a log, so it has to be complete by itself. The older
  // version opens a duplicate, which leaves the copy as it was.
  const restored = path.join(root, 'restored.db');
  cpSync(copy, restored);
  assert.deepEqual(namesIn(restored, first), ['Anna']);

  namesIn(file, third);
  assert.deepEqual(
    readdirSync(folder).filter((name) => !name.startsWith('home.db')),
    ['before-update.db'],
  );
  // The copy now holds the state before the third version: Bo, neither Anna nor Cleo.
  assert.deepEqual(namesIn(copy, second), ['Bo']);
});

test('an update that fails halfway, or cannot make its copy, changes nothing', () => {
  const { file, copy } = dataOfAnna();
  // A folder in the place of the copy makes the copying fail.
  mkdirSync(copy);
  assert.throws(() => namesIn(file, version(rename('Bo'))), /could not be copied/);
  rmSync(copy, { recursive: true });
  // The rename succeeds before the second migration fails, so finding Anna afterwards shows that
  // both were undone together. That the version without them still opens the file shows that
  // neither was recorded.
  assert.throws(() => namesIn(file, version(rename('Bo'), 'DROP TABLE nothing_there')), /no such table/);
  assert.deepEqual(namesIn(file, version()), ['Anna']);
});

const times = { created_at: '', updated_at: '' };

/** The data of a server without the migrations from this one on. */
function homeBefore(migration: string) {
  const file = path.join(mkdtempSync(path.join(root, 'data-')), 'home.db');
  // The third argument names the first migration that is not run, so rows must fit the tables as
  // they were before it.
  const old = new Database(file, MIGRATIONS, migration);
  old.insert('users', { id: 'anna', email: 'anna@example.com', first_name: 'Anna', created_at: '' });
  old.insert('homes', { id: 'home', owner_id: 'anna', title: 'Home', email: 'home@example.com', ...times });
  return { file, old };
}

test('an update sorts the folders of before by the value of their numbers, and finds them as it finds new ones', () => {
  const { file, old } = homeBefore('0023');
  // Expected sort keys include "rum 0000000010" and "rum 0000000002". The number with eleven
  // digits is already longer than the padding and stays as it is.
  const titles = ['Rum 10', 'Rum 2', '', 'Café 007 B12', '12345678901 Åk 3', 'WC/Bad'];
  for (const title of titles)
    old.insert('cards', { id: title, home_id: 'home', title, title_key: titleKey(title), ...times });
  old.close();

  const db = new Database(file);
  const keys = db.all<CardRow>('SELECT title, title_key, sort_key FROM cards ORDER BY row');
  // The keys that the migration made must equal those that titled makes for new cards. The rows
  // are spread into plain objects because the strict deepEqual compares prototypes as well.
  assert.deepEqual(
    keys.map((row) => ({ ...row })),
    titles.map(titled),
  );
  const found =
    'SELECT title FROM card_search CROSS JOIN cards ON row = card_search.rowid WHERE card_search MATCH ?';
  assert.deepEqual(db.list(found, matchOf('home', 'bad')), ['WC/Bad']);
  db.close();
});

test('an update turns the moments that stood for chosen days into the days that they were at home', () => {
  const { file, old } = homeBefore('0028');
  const evening = '2026-10-31T19:30:41.318Z'; // past eight in Stockholm
  const settings = { timeZone: 'Europe/Stockholm' };
  old.update('homes', 'home', {
    sections: { settings, construction: { constructionDate: { date: evening } } },
  });
  old.insert('tasks', { id: 'task', home_id: 'home', due_date: evening, position: 0, ...times });
  // eventTitle holds the same text as startDate but must come back unchanged: a value is converted
  // for the field it is in, not for looking like a moment.
  const payload = { startDate: evening, purchased_at: '1970-01-01T00:00:00.000Z', eventTitle: evening };
  old.insert('pions', { id: 'event', home_id: 'home', type: 'timeline', payload, position: 0, ...times });
  old.close();

  const db = new Database(file);
  const kept = (sql: string) => JSON.parse(db.value(sql) ?? '');
  assert.equal(db.value('SELECT due_date FROM tasks'), '2026-10-31');
  assert.deepEqual(kept('SELECT payload FROM pions'), {
    startDate: '2026-10-31',
    purchased_at: '1970-01-01',
    eventTitle: evening,
  });
  assert.equal(kept('SELECT sections FROM homes').construction.constructionDate.date, '2026-10-31');
  db.close();
});

test('schema.sql shows the tables as they are now', () => {
  // Compared as whole texts, so a difference in spacing alone also fails.
  const fits = readFileSync(SCHEMA, 'utf8') === describeTables();
  assert.ok(fits, 'server/db/schema.sql no longer fits the migrations: run `npm run schema`.');
});
