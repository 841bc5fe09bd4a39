/*
 * Runs a server against a database that is not allowed to grow, then checks that writes answer 507
 * with a reason while reads go on. The last test uses a job that throws the same error for as long
 * as `isFull` is set, and counts in `done` only runs that get past it. The server and its database
 * are shared by the tests, so the first one lifts its page limit and read-only mode again before
 * it ends.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { areas } from '../areas.ts';
import { errorAnswer } from '../http/graphql.ts';
import { log } from '../log.ts';
import type { Area } from '../operations.ts';
import { document } from './documents.ts';
import { household } from './household.ts';
import { testServer } from './server.ts';

const noRoom = () => Object.assign(new Error('write'), { code: 'ENOSPC', syscall: 'write' });
let isFull = true;
let done = 0;
const area = areas[0] as Area;
area.jobs = {
  ...area.jobs,
  'test.write': () => {
    if (isFull) throw noRoom();
    done += 1;
  },
};

const server = await testServer();
const { db } = server.services;
const NO_ROOM = /no room left/;

test('on a full disk everything can be read, and what cannot be saved says why', async (t) => {
  const { anna, home } = household(server);
  const card = server.card(home, 'Kitchen');
  // 60,000 characters need new pages; a short note might still fit into free space of the existing
  // ones.
  const note = { cardId: card, type: 'note', payload: { content: 'Paint '.repeat(10_000) } };
  const logged = t.mock.method(log, 'write', () => {});

  db.get('PRAGMA max_page_count = 1'); // the file stays as large as it is
  for (const _ of [1, 2]) {
    const { status, message } = await anna.refused(document('CreatePion'), note);
    assert.equal(status, 507);
    assert.match(message ?? '', NO_ROOM);
  }
  // Two refusals, one entry: the repeated failure is not logged again.
  assert.equal(logged.mock.callCount(), 1);

  // An app keeps what its last run has left until the server says that it is done.
  const left = { query: document('CreatePion'), variables: note, requestId: 'left' };
  const handOver = async () => {
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${anna.token}` };
    const body = JSON.stringify({ query: '{ __typename }', before: [left] });
    return (await fetch(`${server.url}/graphql`, { method: 'POST', headers, body })).status;
  };
  // The query itself stores nothing, so the 507 comes from the request in `before`, and the app
  // knows to keep it.
  assert.equal(await handOver(), 507);

  db.get('PRAGMA query_only = ON');
  const { cards } = await anna.call(document('AllHomeCards'), { homeId: home });
  assert.equal(cards.items.length, 1);
  db.get('PRAGMA query_only = OFF');

  db.get('PRAGMA max_page_count = 1000000');
  assert.equal(await handOver(), 200);
  // The note was sent four times, twice under the id `left`, and only the last attempt may leave a
  // row.
  assert.equal(db.value('SELECT count(*) FROM pions WHERE card_id = ?', card), 1);
});

test('it is known by what the file system and the library for pictures say', (t) => {
  t.mock.method(log, 'write', () => {});
  const errors = [noRoom(), new Error('wbuffer_write: write failed\nunix error: No space left on device')];
  for (const error of errors) assert.match(JSON.stringify(errorAnswer(error, 'en')), NO_ROOM);
  // The app keeps what it could not send to a server that is away.
  const held = Object.assign(new Error('database is locked'), { code: 'SQLITE_BUSY' });
  assert.deepEqual(errorAnswer(held, 'en'), { status: 503, body: {} });
});

test('work after an answer waits for room, however long that takes', async (t) => {
  t.mock.method(log, 'write', () => {});
  server.services.jobs.add('test.write');
  for (let time = 0; time < 12; time++) {
    server.services.jobs.wake();
    await pause(10);
  }
  isFull = false;
  await server.settled();
  // 0 would mean that the job was given up during the failed runs, 2 that it ran again after
  // succeeding.
  assert.equal(done, 1);
});
