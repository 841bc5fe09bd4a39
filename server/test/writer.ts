/*
 * Starts the server in its own process and uses its database and file services directly: one user
 * and home first, then rounds of three photos beside an upload whose result nothing uses. An id is
 * printed only after both files are kept and both rows are written.
 */
import { Readable } from 'node:stream';
import { startServer } from '../app.ts';
import { newId } from '../db/ids.ts';
import { readSettings } from '../settings.ts';

// Run by crash.test.ts, which ends it without warning. It adds photos for ever and names each that is done.

const { services } = await startServer({ ...readSettings(), port: 0, log: false });
const { db, files } = services;
const time = new Date().toISOString();
const times = { created_at: time, updated_at: time };
const [user, home] = [newId(), newId()];
db.insert('users', { id: user, email: `${user}@example.com`, created_at: time });
db.insert('homes', { id: home, owner_id: user, title: 'Home', email: `${home}@home.localhost`, ...times });

async function addPhoto() {
  const [id, key] = [newId(), files.newKey()];
  await files.keep(key, 'original.jpg', Buffer.alloc(100_000, 1));
  await files.keep(key, 'small.jpg', Buffer.alloc(1_000, 1));
  // Both rows or neither: the process may end between the two inserts, and no pion may be left
  // without its file row.
  db.transaction(() => {
    db.insert('pions', { id, home_id: home, type: 'photo', ...times });
    const stored = {
      id: newId(),
      key,
      kind: 'image',
      original: 'original.jpg',
      mime: 'image/jpeg',
      size: 100_000,
    };
    db.insert('files', { ...stored, pion_id: id, ...times });
  });
  process.stdout.write(`${id}\n`);
}

for (;;) {
  const abandoned = files.receive(Readable.from([Buffer.alloc(200_000)]), 'left.jpg', 'image/jpeg');
  await Promise.all([addPhoto(), addPhoto(), addPhoto(), abandoned]);
}
