/*
 * Tries out what is left of the stored data after a process is ended by SIGKILL, once while photos
 * are written and once during a deletion. Each test starts another program as a child process,
 * waits until that is dead, and then opens the same folder with `testServer` to compare the
 * database with what the child had reported. The child must be gone first, so that no two
 * processes work on one folder.
 */
import assert from 'node:assert/strict';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, readdir, rm, stat } from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { fileURLToPath } from 'node:url';
import { document } from './documents.ts';
import { Person, testServer } from './server.ts';

const dataDir = await mkdtemp(path.join(os.tmpdir(), 'home-'));
after(() => rm(dataDir, { recursive: true, force: true }));

const start = (program: string, folder: string) =>
  spawn(process.execPath, ['--import', 'tsx', fileURLToPath(new URL(program, import.meta.url))], {
    env: { ...process.env, DATA_DIR: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });

/** Lets the writer work until it has named so many photos, then ends it in the middle of the next. */
async function writeAndKill(enough: number): Promise<string[]> {
  const writer = start('writer.ts', dataDir);
  let said = '';
  writer.stdout.on('data', (text) => {
    said += text;
    // Seven finished lines split into eight pieces, the last being whatever follows the final
    // newline, so `> 7` holds from the seventh line on.
    if (said.split('\n').length > enough) writer.kill('SIGKILL');
  });
  // 'close' comes only after the output has been read to its end, so names still in the pipe at
  // the kill count too.
  await new Promise((resolve) => writer.on('close', resolve));
  return said.split('\n').slice(0, -1);
}

test('after a power cut everything answered is there, and nothing half', async () => {
  // The second run starts on the folder just as the first kill left it.
  const done = [...(await writeAndKill(7)), ...(await writeAndKill(20))];
  assert.ok(done.length >= 27);

  const { services } = await testServer({ dataDir });
  const { db, files } = services;
  await files.sweep();
  const kept = db.list('SELECT id FROM pions');
  assert.deepEqual(
    done.filter((id) => !kept.includes(id)),
    [],
  );

  const rows = db.all<{ pion_id: string; key: string; original: string; size: number }>(
    'SELECT * FROM files',
  );
  assert.deepEqual(rows.map((row) => row.pion_id).sort(), kept.sort());
  for (const row of rows) assert.equal((await stat(files.path(row.key, row.original))).size, row.size);
  assert.deepEqual((await readdir(path.join(dataDir, 'files'))).sort(), rows.map((row) => row.key).sort());
  assert.deepEqual(await readdir(path.join(dataDir, 'incoming')), []);
});

test('a deletion that a power cut ends inside a step is finished after it, and takes nothing else along', async (t) => {
  const folder = path.join(dataDir, 'deleting');
  const deleter = start('deleter.ts', folder);
  t.after(() => deleter.kill());
  const killed = once(deleter, 'close');
  const { url, own, other, items } = JSON.parse(String(await once(deleter.stdout, 'data')));
  await new Person(url, '', '', own.token).call(document('DeleteUser'), { id: own.userId });
  assert.deepEqual(await killed, [null, 'SIGKILL']);

  const server = await testServer({ dataDir: folder });
  const { db } = server.services;
  assert.equal(db.list('SELECT id FROM homes').length, 2);
  // Both homes are still listed until the clock moves on; after that only the other one may be.
  server.clock.forward(60_000);
  await server.settled();
  assert.deepEqual(db.list('SELECT id FROM homes'), [other.homeId]);
  assert.equal(db.value('SELECT count(*) FROM pions'), items);
  assert.equal(db.get('SELECT 1 FROM users WHERE id = ?', own.userId), undefined);
});
