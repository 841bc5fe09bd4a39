import assert from 'node:assert/strict';
import { EventEmitter, once } from 'node:events';
import { test } from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { areas } from './areas.ts';
import type { Area } from './operations.ts';
import { doneBy, photo, site } from './test/samples.ts';
import { testServer } from './test/server.ts';
import { pictureWork } from './threads.ts';

const done: string[] = [];
const events = new EventEmitter();
let broken = true;
const area = areas[0] as Area;
area.jobs = {
  ...area.jobs,
  'test.note': ({ name }: { name: string }) => {
    if (name === 'broken' && broken) throw new Error('The other service does not answer.');
    done.push(name);
    events.emit(name);
  },
  'test.old': { lane: 'catchingUp', run: () => void done.push('old') },
};
const server = await testServer();

test('work is done after its change, at its time, once for each subject, again after a failure, and after a restart', async () => {
  const { db, jobs } = server.services;
  assert.throws(() =>
    db.transaction(() => {
      jobs.add('test.note', { name: 'never' });
      throw new Error('The change failed.');
    }),
  );
  jobs.add('test.note', { name: 'old' }, { subject: 'one', after: 60_000 });
  jobs.add('test.note', { name: 'later' }, { subject: 'one', after: 60_000 });
  jobs.add('test.note', { name: 'broken' });
  jobs.add('test.note', { name: 'now' });
  await server.settled();
  assert.deepEqual(done, ['now']);

  await server.restart();
  broken = false;
  server.clock.forward(61_000);
  await server.settled();
  assert.deepEqual(done, ['now', 'broken', 'later']);
});

test('what was put off by a clock that ran years ahead is done in time', async () => {
  const YEARS = 1e11;
  done.length = 0;
  broken = true;
  server.clock.forward(YEARS);
  server.services.jobs.add('test.note', { name: 'later' }, { after: 60_000 });
  server.services.jobs.add('test.note', { name: 'broken' });
  await server.settled();
  broken = false;
  server.clock.forward(-YEARS);
  await server.settled();
  assert.deepEqual(done, []);
  server.clock.forward(61_000);
  await server.settled();
  assert.deepEqual(done, ['broken', 'later']);
});

test('a full disk holds work up without ending the server, and what ended it too often is given up', async () => {
  const { db, jobs } = server.services;
  done.length = 0;
  db.run('ALTER TABLE jobs RENAME TO unreadable');
  jobs.wake();
  await pause(20);
  db.run('ALTER TABLE unreadable RENAME TO jobs');
  db.run(`CREATE TRIGGER full BEFORE UPDATE ON jobs BEGIN SELECT RAISE(ABORT, 'The disk is full.'); END`);
  jobs.add('test.note', { name: 'held up' });
  jobs.add('test.note', { name: 'deadly' }, { subject: 'deadly' });
  await new Promise(setImmediate);
  await jobs.stop();
  assert.deepEqual(done, []);

  db.run('DROP TRIGGER full');
  db.run(`UPDATE jobs SET tries = 8 WHERE subject = 'deadly'`);
  await server.restart();
  await server.settled();
  assert.deepEqual(done, ['held up']);
});

test('a picture that is being read holds up no link, neither holds up quick work, and old work waits for all', {
  timeout: 60_000,
}, async (t) => {
  const host = await site((_, response) => events.emit('visited', response));
  const busy = await testServer({ fetchOutside: true, fetchHosts: [host] });
  const anna = busy.person('Anna');
  const home = busy.home(anna);
  const { create, store } = doneBy(anna);
  const picture = await store(await photo());

  const released = once(events, 'released');
  t.signal.addEventListener('abort', () => events.emit('released'));
  const held = [pictureWork(() => released), pictureWork(() => released)];
  await create({ home, type: 'receipt', payload: { files: [picture.id] } });
  const visited = once(events, 'visited');
  await create({ home, type: 'url', payload: { url: `http://${host}/slow` } });
  const [response] = await visited;
  busy.services.jobs.add('test.old');
  busy.services.jobs.add('test.note', { name: 'quick' });
  await once(events, 'quick');
  assert.deepEqual(busy.services.db.list(`SELECT kind FROM jobs WHERE kind <> 'test.note' ORDER BY kind`), [
    'readWords',
    'test.old',
    'visitLink',
  ]);

  response.end();
  events.emit('released');
  await Promise.all([...held, busy.settled()]);
  assert.equal(done.at(-1), 'old');
});
