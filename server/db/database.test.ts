/*
 * Tests the database inside a test server: nested transactions, what follows when a folder moves
 * or an item is deleted, the order of titles, and writing after another program's lock. The tests
 * share one server and its people, and run in order. The one that moves a folder counts rows of
 * whole tables, so tests that add items have to come after it.
 */
import assert from 'node:assert/strict';
import path from 'node:path';
import { test } from 'node:test';
import Libsql from 'libsql';
import { indexMovedLater } from '../search/moved.ts';
import { document } from '../test/documents.ts';
import { doneBy, part, photo } from '../test/samples.ts';
import { testServer } from '../test/server.ts';
import { newId, newSecret, titleKey } from './ids.ts';

const server = await testServer();
const { db } = server.services;
const anna = server.person('Anna');
const bo = server.person('Bo');
const time = server.clock.now().toISOString();
const row = (home: string) => ({ home_id: home, owner_id: anna.id, created_at: time, updated_at: time });
/**
 * Matches only the first three characters of the home's id, so homes whose ids begin alike would
 * be counted together.
 */
const found = (table: string, home: string, match: string) =>
  db.value<number>(
    `SELECT count(*) FROM ${table}_search WHERE ${table}_search MATCH ?`,
    `home:"${home.slice(0, 3)}" AND ${match}`,
  );

test('a transaction is whole or nothing, and what follows it waits for the disk', () => {
  const done: string[] = [];
  db.transaction(() => {
    db.afterCommit(() => done.push('outer'));
    // The inner transaction is a savepoint: its failure takes back the first name and drops its
    // waiting notice, while the outer one goes on.
    assert.throws(() =>
      db.transaction(() => {
        db.update('users', anna.id, { first_name: 'Lost' });
        db.afterCommit(() => done.push('inner'));
        throw new Error('no');
      }),
    );
    db.update('users', anna.id, { last_name: 'Kept' });
    // The outer transaction is still open, so not even its own notice has run.
    assert.deepEqual(done, []);
  });
  assert.deepEqual(done, ['outer']);
  assert.deepEqual(db.get('SELECT first_name, last_name FROM users WHERE id = ?', anna.id), {
    first_name: 'Anna',
    last_name: 'Kept',
  });
  assert.throws(() => db.transaction(() => Promise.resolve()), /must not wait/);
  // Keys are compared with the table's columns before they are put into the SQL, so this one never
  // gets there.
  assert.throws(() => db.update('users', anna.id, { 'role = 5, first_name': 'x' }), /no column/);
});

test('a folder takes its content along to another home, and away when it is deleted', async () => {
  // Bo shares only the first home, so what he has not seen must go when the folder leaves it.
  const [from, to] = [server.home(anna, bo), server.home(anna)];
  const [card, tag] = [server.card(from, 'Badrum', anna), server.card(from, 'Rum', anna)];
  const [pion, file, page] = [newId(), newId(), newId()];
  const stored = { ...row(from), original: 'a.jpg', mime: 'image/jpeg', size: 1 };
  db.insert('pions', { ...row(from), id: pion, card_id: card, type: 'receipt', payload: { title: 'Kakel' } });
  // A tag: it stands in "Rum" and refers to "Badrum", so it counts in the `tag_count` of "Badrum",
  // not in its `pion_count`.
  db.insert('pions', { ...row(from), id: newId(), card_id: tag, reference_id: card, type: 'card' });
  db.insert('files', {
    ...stored,
    home_id: null,
    id: file,
    key: newSecret(),
    kind: 'pdf',
    pion_id: pion,
    name: 'faktura.pdf',
  });
  db.insert('files', {
    ...stored,
    home_id: null,
    id: page,
    key: newSecret(),
    kind: 'image',
    parent_id: file,
    page: 1,
  });
  db.insert('file_words', { file_id: page, words: [], text: 'fogmassa 129 kr' });
  db.update('cards', card, { image_id: file });

  // One row, although two pions were added: nothing is unseen for Anna, who owns both.
  assert.deepEqual(db.list('SELECT user_id FROM unseen_pions'), [bo.id]);
  assert.deepEqual(db.get('SELECT pion_count, tag_count FROM cards WHERE id = ?', card), {
    pion_count: 1,
    tag_count: 1,
  });
  assert.throws(() => db.update('cards', card, { home_id: to }), /FOREIGN KEY/); // a tag must not cross homes
  db.run('DELETE FROM pions WHERE reference_id = ?', card);
  db.update('cards', card, { home_id: to });
  // The search follows in a job, so the test waits for it before it searches.
  indexMovedLater(server.services);
  await server.services.jobs.settled();

  // UNION drops duplicates, so a single value means that the pion, the file and its page have all
  // moved. A null left over from the inserts would be a second value.
  assert.deepEqual(db.list('SELECT home_id FROM pions UNION SELECT home_id FROM files'), [to]);
  assert.deepEqual(db.list('SELECT user_id FROM unseen_pions'), []);
  const matches = (home: string) => [
    found('card', home, 'text:"bad"'),
    found('pion', home, 'text:"kak"'),
    found('file', home, 'text:"fog"'),
  ];
  assert.deepEqual(
    [matches(from), matches(to)],
    [
      [0, 0, 0],
      [1, 1, 1],
    ],
  );

  // Takes the file and its page along: both are counted in `discarded`, the folder loses its
  // picture, and only the folder itself is still found.
  db.run('DELETE FROM pions WHERE id = ?', pion);
  assert.equal(db.value('SELECT image_id FROM cards WHERE id = ?', card), null);
  assert.deepEqual(matches(to), [1, 0, 0]);
  assert.equal(db.value<number>('SELECT count(*) FROM discarded'), 2);
});

test('titles sort as in a Swedish register and are found in any case', () => {
  const titles = ['Ö', 'z', 'Ärende', 'Åker', 'cafe', 'Café', 'A'];
  // The keys are compared with a plain `<`, so the Swedish order has to be in the keys themselves.
  assert.deepEqual(
    titles.sort((a, b) => (titleKey(a) < titleKey(b) ? -1 : 1)),
    ['A', 'cafe', 'Café', 'z', 'Åker', 'Ärende', 'Ö'],
  );
  // Case and extra spaces make no difference to a key, but an accent does.
  assert.equal(titleKey('  KÖK  och Bad'), titleKey('kök och bad'));
  assert.notEqual(titleKey('Café'), titleKey('Cafe'));
});

test('everything can be saved again as soon as another program lets go of the database', async () => {
  const cardId = server.card(server.home(anna), 'Kitchen');
  const other = new Libsql(path.join(server.dataDir, 'home.db'));
  // Refuses at once, where the usual setting would wait five seconds for the lock.
  db.value('PRAGMA busy_timeout = 0');
  // Takes the lock for writing, so the upload below cannot be saved and is answered with 503.
  other.exec('BEGIN IMMEDIATE');
  const upload = await anna.sendForm(document('CreateFile'), {}, part(await photo()));
  assert.equal(upload.status, 503);
  other.exec('COMMIT');
  other.close();
  // Back to what the constructor sets, since the connection is shared.
  db.value('PRAGMA busy_timeout = 5000');
  // Succeeds only if the refused write has left nothing open on the server's connection.
  await doneBy(anna).create({ cardId, type: 'note', payload: { content: 'Paint' } });
});
