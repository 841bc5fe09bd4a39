/*
 * Runs the restore program as a child process against a data folder and a copy of it, both in a
 * temporary directory, and checks what is on disk afterwards. Each photo is one letter, damaged in
 * its own way here or in the copy. The copy must be taken between the first inserts and the
 * damage, since the assertions compare the two states.
 */
import assert from 'node:assert/strict';
import { spawnSync } from 'node:child_process';
import { hash } from 'node:crypto';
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
import { Database } from './db/database.ts';

const root = mkdtempSync(path.join(os.tmpdir(), 'home-'));
after(() => rmSync(root, { recursive: true, force: true }));

/**
 * Answers only stderr, where refusals and the list of missing photos go; the names of files
 * brought back go to stdout and are dropped.
 */
function restore(...args: string[]) {
  const program = path.join(import.meta.dirname, 'restore.ts');
  return spawnSync(process.execPath, ['--import', 'tsx', program, ...args], { encoding: 'utf8' }).stderr;
}

test('a copy is put back with the photos that have gone since, and what came later is kept', () => {
  const [data, copy, bad] = ['data', 'copy', 'bad'].map((name) => path.join(root, name)) as [
    string,
    string,
    string,
  ];
  const photo = (letter: string) => path.join('files', letter.repeat(43), 'original.jpg');
  const addPhoto = (letter: string) => {
    mkdirSync(path.dirname(path.join(data, photo(letter))), { recursive: true });
    writeFileSync(path.join(data, photo(letter)), letter);
  };
  for (const letter of 'acdef') addPhoto(letter);
  const db = new Database(path.join(data, 'home.db'));
  db.insert('users', { id: 'anna', email: 'anna@example.com', created_at: '' });
  // The size fits a file of one letter. The sum is what lets the present "f" win over a copy of
  // equal length.
  const uploaded = { original: 'original.jpg', mime: 'image/jpeg', size: 1, md5: hash('md5', 'f') };
  const row = { kind: 'image', created_at: '', updated_at: '', ...uploaded };
  db.insert('files', { ...row, id: 'f', key: 'f'.repeat(43) });
  db.insert('files', { ...row, id: 'g', key: 'g'.repeat(43), name: 'Lost.jpg' });
  cpSync(data, copy, { recursive: true }); // with the latest changes in home.db-wal
  db.run('DELETE FROM users');
  db.close();
  // "a" is gone and "c" is shorter than its copy, so both come back. "d" has the right length, but
  // its sum belongs to no upload, so the copy wins.
  rmSync(path.join(data, 'files', 'a'.repeat(43)), { recursive: true });
  addPhoto('b');
  writeFileSync(path.join(data, photo('c')), ''); // cut short by a power cut
  writeFileSync(path.join(data, photo('d')), '\0');
  writeFileSync(path.join(copy, photo('e')), '');
  writeFileSync(path.join(copy, photo('f')), '\0');
  cpSync(path.join(data, 'home.db'), path.join(data, 'salvaged.db')); // of a rescue that was cut off

  writeFileSync(bad, 'no database');
  assert.match(restore(bad, data), /bad is damaged/);
  // Two rows are in the copied database: "f" has its file, "g" never had one in either place.
  assert.match(restore(copy, data), /^NOT WHOLE: 1 of 2 .* Lost\.jpg/);
  assert.deepEqual(
    [...'abcdef'].map((letter) => readFileSync(path.join(data, photo(letter)), 'utf8')),
    [...'abcdef'],
  );
  assert.ok(!existsSync(path.join(data, 'salvaged.db')));
  const names = (file: string) => {
    const opened = new Database(path.join(data, file));
    const ids = opened.list('SELECT id FROM users');
    opened.close();
    return ids;
  };
  assert.deepEqual(names('home.db'), ['anna']);
  // The users were deleted after copying, so an empty list shows that the later database was set
  // aside, not overwritten.
  assert.deepEqual(names(readdirSync(data).find((name) => /^replaced-\d+\.db$/.test(name)) ?? ''), []);
});
