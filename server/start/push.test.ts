/*
 * Tests pushed messages from the call that causes them to what a pretend provider receives. One
 * server and one provider serve all the tests, so people and phones are made anew in each, while
 * the count of access tokens runs on. Messages are sent by jobs, so a test lets the server settle
 * before it looks at what came.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { endSessions, openSession } from '../accounts/sessions.ts';
import { readSettings } from '../settings.ts';
import { uploadPicture } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { pushProvider } from '../test/pushProvider.ts';
import { doneBy, photo } from '../test/samples.ts';
import { Person, testServer } from '../test/server.ts';
import { providerOf } from './parts/provider.ts';

const provider = await pushProvider();
const server = await testServer(provider.settings);
const { db, notify } = server.services;

/**
 * Without the wait, a job that is still running would look like a message that was never sent.
 */
async function arrived() {
  await server.settled();
  return provider.take();
}
const phonesReached = async () => (await arrived()).map(({ to }) => to);
/**
 * It has a title, so it is shown on the phone and raises the badge; a payload alone would do
 * neither.
 */
const knock = (...people: Person[]) =>
  notify.push(
    people.map(({ id }) => id),
    { payload: { type: 7 }, title: { en: 'Look', sv: 'Titta' } },
  );

test('a new task or item reaches the others in their language, if both sides want that', async () => {
  const [anna, bo, cia] = [server.person('Anna'), server.person('Bo', 'sv'), server.person('Cia')];
  const homeId = server.home(anna, bo, cia);
  // Each phone is named after its owner, so `to` below tells who was reached.
  for (const [phone, person] of Object.entries({ anna, bo, cia })) await provider.register(person, phone);
  const add = (title: string) => anna.call(document('CreateCrow'), { homeId, payload: { title } });

  const { task } = await add('Oil the deck');
  const payload = { type: 23, homeId, item: { id: task.id, type: 'task', taskListId: null } };
  assert.deepEqual(await arrived(), [
    { to: 'bo', payload, title: 'Anna lade till en uppgift', body: 'Oil the deck' },
    { to: 'cia', payload, title: 'Anna added a task', body: 'Oil the deck' },
  ]);
  // Two messages went out on one token, which `Provider` kept between them.
  assert.equal(provider.accessTokens.length, 1);

  const { create, attach } = doneBy(anna);
  const cardId = server.card(homeId, 'Kitchen');
  const album = await create({ cardId, type: 'photo' });
  assert.deepEqual(await arrived(), []); // there is nothing to see yet
  const ways = [
    async () => attach(album.id, await photo()),
    () => create({ cardId, type: 'note', payload: { title: 'Paint' } }),
    () => create({ cardId, type: 'note', payload: { content: 'White' } }),
  ];
  for (const fill of ways) {
    await fill();
    assert.deepEqual(
      (await arrived()).map(({ body }) => body),
      ['Anna har lagt till något i Kitchen.', 'Anna has added something to Kitchen.'],
    );
  }

  db.update('users', bo.id, { settings: { receivePushInfoAddedByUser: false } });
  // `shortened` keeps 239 letters and adds the ellipsis, which makes 240. Bo has just turned these
  // messages off, so only Cia is left.
  await add('x'.repeat(5000));
  assert.deepEqual(
    (await arrived()).map(({ to, body }) => [to, body?.length]),
    [['cia', 240]],
  );

  // Cia still wants them, so the silence that follows comes from the sender's setting alone.
  db.update('users', anna.id, { settings: { sendPushInfoAddedByMe: false } });
  await add('Buy her present');
  assert.deepEqual(await arrived(), []);
});

test('the phone that caused a message does not get it; the same person’s other phone does', async () => {
  const anna = server.person('Anna');
  await provider.register(anna, 'phone');
  // The tablet needs a session of its own. `setDevice` deletes the row of the same session, so
  // with Anna's first one the tablet would replace the phone.
  await provider.register(
    new Person(server.url, anna.id, anna.email, openSession(server.services, anna.id)),
    'tablet',
  );
  const session = db.value('SELECT session_id FROM devices WHERE id = ?', 'phone') ?? null;
  notify.except(session).push(anna.id, { payload: { type: 5 } });
  // No title or body was given, so the payload arrives alone.
  assert.deepEqual(await arrived(), [{ to: 'tablet', payload: { type: 5 } }]);
});

test('a phone is one person’s at a time, and only they can unregister it or reset its badge', async () => {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const phone = { deviceId: 'handed-on' };
  const badge = () => db.value<number>('SELECT badge FROM devices WHERE id = ?', phone.deviceId);
  await provider.register(anna, phone.deviceId);
  // Same device id, so this deletes Anna's row and she has no phone left to reach.
  await provider.register(bo, phone.deviceId);
  knock(anna);
  assert.deepEqual(await arrived(), []);

  knock(bo);
  assert.deepEqual(await phonesReached(), ['handed-on']);
  // Neither call by Anna matches a row, since the user must match too. The badge of 1 further down
  // shows that Bo's row is still there and its count untouched.
  await anna.call(document('ResetDeviceBadge'), phone);
  assert.equal((await anna.call(document('UnsetDevice'), phone)).unsetDevice.deviceToken, null);
  assert.equal(badge(), 1);

  await bo.call(document('ResetDeviceBadge'), phone);
  assert.equal(badge(), 0);
  await bo.call(document('UnsetDevice'), phone);
  knock(bo);
  assert.deepEqual(await arrived(), []);
});

test('a message outlasts a provider that is away, but not a sign-out', async () => {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  await provider.register(anna, 'stays');
  await provider.register(bo, 'signs-out');
  // One failure for each of the two messages. Both make `send` throw, so the jobs stay for another
  // try, and the 401 also drops the access token.
  provider.failures.push([503, {}], [401, {}]);
  knock(anna, bo);
  assert.deepEqual(await arrived(), []);

  endSessions(server.services, bo.id);
  // Makes the waiting jobs due. `deliverPush` looks the token up again at that moment, finds none
  // for Bo and sends nothing.
  server.clock.forward(60_000);
  assert.deepEqual(await phonesReached(), ['stays']);
  // One token from the first test, and one fetched after the 401.
  assert.equal(provider.accessTokens.length, 2);
});

test('a phone is forgotten when the provider says that the app is gone, and for no other refusal', async () => {
  const anna = server.person('Anna');
  await provider.register(anna, 'old');
  // Both answers are a 404, and only the error code in the body tells them apart. The second case
  // must come last, because it removes the phone.
  for (const [error, reached] of [
    [{ status: 'NOT_FOUND' }, ['old']],
    [{ status: 'NOT_FOUND', details: [{ errorCode: 'UNREGISTERED' }] }, []],
  ]) {
    provider.failures.push([404, { error }]);
    knock(anna);
    await server.settled();
    // The first knock met the failure; this one shows whether the phone is still registered.
    knock(anna);
    assert.deepEqual(await phonesReached(), reached);
  }
});

test('a file that is no key is told by the name of its setting', () => {
  // This test's own source serves as the file: it can be read, but it is not JSON.
  assert.throws(
    () => providerOf(readSettings({ PUSH_SERVICE_ACCOUNT: import.meta.filename })),
    /PUSH_SERVICE_ACCOUNT/,
  );
});

test('the picture of a pushed invitation is not at the address that the inviter happened to use', async () => {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const homeId = server.home(anna);
  db.update('homes', homeId, { image_id: await uploadPicture(anna) });
  await provider.register(bo, 'invited');
  const underAnotherName = new Person(server.url.replace('localhost', '127.0.0.1'), anna.id, '', anna.token);
  await underAnotherName.call(document('ShareHome'), { homeId, email: bo.email });
  assert.ok(JSON.stringify(await arrived()).includes(`"largeUrl":"${server.services.publicUrl()}/files/`));
});
