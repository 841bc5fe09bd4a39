/*
 * Tests the profile, the deletion of accounts and the status mail by sending requests to a running
 * server, then looking at answers, socket messages, mails and rows. Most tests share one server
 * and keep apart by making their own people and homes. The test of the large account starts its
 * own, because it stops the jobs, restarts the server and counts all homes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { makeUpHome } from '../bench/home.ts';
import { ROWS_A_STEP } from '../db/steps.ts';
import { isSignedIn, signUp, uploadPicture } from '../test/accounts.ts';
import { document } from '../test/documents.ts';
import { takeMail, takeMails } from '../test/mailbox.ts';
import { Person, testServer } from '../test/server.ts';
import '../test/quickPasswords.ts';

const server = await testServer();
/**
 * Direct access, for states that are awkward to reach by requests and for rows that no answer
 * shows.
 */
const { db } = server.services;

test('names, language and settings change one by one, and the household sees the name', async () => {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const homeId = server.home(anna, bo);
  // Bo listens before the change, so that its message cannot be missed.
  const socket = await bo.listen();
  const { id } = anna;
  // The spaces are trimmed away, and the empty last name is stored as empty rather than skipped.
  await anna.call(document('UpdateUserNamesMutation'), { id, firstName: ' Ann ', lastName: '' });
  assert.deepEqual(await socket.next('prefetchHome'), { homeId });
  // Only the language is sent, so the names in the answer must be those from the call before.
  const { user } = await anna.call(document('UpdateUser'), { id, language: 'sv' });
  assert.deepEqual([user.firstName, user.lastName, user.language.label], ['Ann', '', 'sv']);
  for (const change of [{ language: 'de' }, { acceptPrivacy: false }])
    assert.equal((await anna.send(document('UpdateUser'), { id, ...change })).status, 400);

  // Two calls with one setting each: the second must not wipe out the first.
  await anna.call(document('UpdateUserSettings'), { settings: { sendPushInfoAddedByMe: false } });
  const changed = await anna.call(document('UpdateUserSettings'), {
    settings: { receivePushNewTodoAndTip: true },
  });
  assert.deepEqual(changed.updateUserSettings.settings, {
    sendPushInfoAddedByMe: false,
    receivePushNewTodoAndTip: true,
  });
});

test('a profile picture replaces the one before, and is never one of a home', async () => {
  const anna = server.person('Anna');
  // Gives back the whole answer, since the last use needs the status of a refusal.
  const show = async (image: string) => anna.send(document('UpdateUserImage'), { id: anna.id, image });
  const first = (await show(await uploadPicture(anna))).data.user.image.url;
  const second = (await show(await uploadPicture(anna))).data.user.image.url;
  // Choosing the second picture has deleted the file of the first.
  assert.deepEqual([(await fetch(first)).status, (await fetch(second)).status], [404, 200]);

  const image = await uploadPicture(anna);
  await show(image);
  // The same file is now taken into a home. It stops being the profile picture, and choosing it
  // again is refused because `setPicture` accepts files outside homes only.
  await anna.call(document('AddToHomeImages'), { home: server.home(anna), image });
  assert.equal((await anna.call(document('FetchUser'), { id: anna.id })).user.image, null);
  assert.equal((await show(image)).status, 400);
});

test('a deleted account takes its own homes along and leaves shared ones to their longest member', async () => {
  const [anna, bo, cleo] = [server.person('Anna'), server.person('Bo'), server.person('Cleo')];
  // One home of each kind: Anna's alone, Anna's with Cleo as a member, and Bo's with Anna as a
  // guest.
  const [alone, shared, visited] = [server.home(anna), server.home(anna, cleo), server.home(bo, anna)];
  // As text, '2999' sorts after any time of today, so Bo is the newest member and Cleo must
  // inherit.
  db.insert('home_members', { home_id: shared, user_id: bo.id, joined_at: '2999' });
  const [profile, hidden, cover] = [
    await uploadPicture(anna),
    await uploadPicture(anna),
    await uploadPicture(anna),
  ];
  await anna.call(document('UpdateUserImage'), { id: anna.id, image: profile });
  await anna.call(document('UpdateHomeImage'), { id: alone, image: hidden });
  await anna.call(document('UpdateHomeImage'), { id: shared, image: cover });
  const kitchen = server.card(shared, 'Kitchen', anna);
  const socket = await cleo.listen();

  assert.deepEqual(await anna.call(document('DeleteUser'), { id: anna.id }), { deleteUser: { id: anna.id } });
  assert.equal(await isSignedIn(anna), false);
  assert.deepEqual(await socket.next('prefetchHome'), { homeId: shared });
  // The first home is gone, so it has no owner to find; the second passes to Cleo, and Bo keeps
  // his.
  assert.deepEqual(
    [alone, shared, visited].map((id) => db.value('SELECT owner_id FROM homes WHERE id = ?', id)),
    [undefined, cleo.id, bo.id],
  );
  // The cover stays with the shared home, while the other two pictures go with the account and its
  // own home.
  assert.deepEqual(db.list('SELECT id FROM files WHERE id IN (?, ?, ?)', profile, hidden, cover), [cover]);
  assert.deepEqual(db.list('SELECT id FROM cards WHERE home_id = ?', shared), [kitchen]);
});

test('a large account is shut with the answer, and goes in steps that outlast a stop of the server', async () => {
  const stopping = await testServer();
  const { services } = stopping;
  const madeUp = () => services.db.transaction(() => makeUpHome(services, 100));
  const [own, shared] = [madeUp(), madeUp()];
  const { userId, homeId } = own;
  const email = 'gone@example.com';
  services.db.update('users', userId, { email });
  // Leaves the user as the sole member, so that this home has to go with the account.
  services.db.run('DELETE FROM home_members WHERE home_id = ? AND user_id <> ?', homeId, userId);
  services.db.insert('home_members', { home_id: shared.homeId, user_id: userId, joined_at: '2999' });
  // These rows belong to the leaving user but lie in a home that stays; the last check wants all
  // of them still there.
  services.db.run('UPDATE pions SET owner_id = ? WHERE home_id = ?', userId, shared.homeId);
  // Goes through `stopping.services` at each call, not through the constant above, so it also
  // works after the restart.
  const count = (table: string, id: string) =>
    stopping.services.db.value<number>(`SELECT count(*) FROM ${table} WHERE home_id = ?`, id) ?? 0;
  const [inOwn, inShared] = [count('pions', homeId), count('pions', shared.homeId)];
  const anna = new Person(stopping.url, userId, email, own.token);
  const [portrait, pinned] = [await uploadPicture(anna), await uploadPicture(anna)];
  // One picture now lies in the home and the other in none, which covers both kinds of file.
  services.db.update('files', pinned, { home_id: homeId });
  const addresses = services.db.list(
    `SELECT '/files/' || key || '/' || original FROM files WHERE id IN (?, ?)`,
    portrait,
    pinned,
  );
  const served = () => Promise.all(addresses.map(async (path) => (await fetch(stopping.url + path)).status));
  // Shows that the addresses are right, or the 404 further down would prove nothing.
  assert.deepEqual(await served(), [200, 200]);
  await signUp(stopping, `${userId}@deleted.invalid`); // no address of another's may stand in the way

  // With the jobs stopped, what is seen next is the work of the request itself.
  await services.jobs.stop();
  // GraphQL runs the fields of a mutation in turn, so the update comes when the account is already
  // shut, and must fail.
  const andThen = `mutation { deleteUser(id: "${userId}") { id } updateUser(firstName: "Back") { id } }`;
  assert.equal((await anna.send(andThen)).status, 401);
  assert.equal(services.db.value('SELECT first_name FROM users WHERE id = ?', userId), null);
  // The request may delete one step of rows at most and leaves the rest to the jobs.
  assert.ok(count('pions', homeId) >= inOwn - ROWS_A_STEP);
  assert.equal(await isSignedIn(anna), false);
  assert.deepEqual(await served(), [404, 404]);
  assert.deepEqual([count('home_members', homeId), count('home_members', shared.homeId)], [0, 2]);
  // The address is free at once, although the old account is not fully deleted yet, and the new
  // one inherits no homes.
  const again = await signUp(stopping, email);
  assert.deepEqual(await again.call('{ homes { id } }'), { homes: [] });

  // The deletion has to be picked up again after the restart; `settled` waits until it is through.
  await stopping.restart();
  await stopping.settled();
  assert.deepEqual(stopping.services.db.list('SELECT id FROM homes'), [shared.homeId]);
  assert.deepEqual(stopping.services.db.list('SELECT id FROM users WHERE id IN (?, ?)', userId, again.id), [
    again.id,
  ]);
  assert.deepEqual([count('files', homeId), count('pions', shared.homeId)], [0, inShared]);
});

test('the status of an asset is mailed to its household and to nobody whom the request names', async () => {
  // Anna acts and Bo reads Swedish, which shows whose language the mail takes.
  const [anna, bo] = [server.person('Anna'), server.person('Bo', 'sv')];
  const time = server.clock.now().toISOString();
  const asset = {
    id: 'pump',
    asset_id: 'A1',
    title: 'Pump',
    status: 'broken',
    created_at: time,
    updated_at: time,
  };
  db.insert('assets', { ...asset, home_id: server.home(anna, bo) });
  const type = 'statusUpdate';
  // Without a payload there is no asset to find, so the answer is false and not an error.
  assert.deepEqual(await anna.call(document('sendEmail'), { type }), { sendEmail: false });
  // `to` is there to be ignored: the receivers are the members of the asset's home.
  await anna.call(document('SendStatusUpdateEmailMutation'), {
    type,
    payload: { id: 'pump', to: 'eve@example.com' },
  });
  assert.match((await takeMail(server, bo.email)).text, /Anna har uppdaterat statusen för Pump: broken/);
  assert.deepEqual(await takeMails(server, 'eve@example.com'), []);
});
