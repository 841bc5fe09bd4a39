import assert from 'node:assert/strict';
import { test } from 'node:test';
import { endSession, endSessions } from '../accounts/sessions.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();
const { db, notify } = server.services;
const anna = server.person('Anna');
const bo = server.person('Bo');
const home = server.home(anna, bo);

test('what changes in a home is heard by its members, and by nobody else', async () => {
  const cleo = server.person('Cleo');
  const [hers, his, outsider] = await Promise.all([anna.listen(), bo.listen(), cleo.listen()]);
  const silent = new Promise((resolve) => setTimeout(resolve, 100));

  db.transaction(() => notify.home(home, 'prefetchHome', { homeId: home }));
  assert.deepEqual(await his.next('prefetchHome'), { homeId: home });
  await hers.next('prefetchHome');

  assert.throws(() =>
    db.transaction(() => {
      notify.home(home, 'prefetchTimeline', { homeId: home });
      throw new Error('The change failed, so nobody hears of it.');
    }),
  );
  db.run('DELETE FROM home_members WHERE user_id = ?', bo.id);
  notify.home(home, 'prefetchCard', { cardId: 'x' });
  await hers.next('prefetchCard');
  await silent;
  const names = [hers, his, outsider].map(({ heard }) =>
    heard.map(({ notice }) => notice).filter((notice) => notice !== 'authorized'),
  );
  assert.deepEqual(names, [[], [], []]);
});

test('the session that caused a change is spared, the other devices of the person are not', async () => {
  const phone = await anna.listen();
  const session = db.value('SELECT id FROM sessions WHERE user_id = ?', anna.id) as string;
  notify.except(session).user(anna.id, 'prefetchSuggestedAction', {});
  notify.user(anna.id, 'prefetchShareHomeInvites', {});
  await phone.next('prefetchShareHomeInvites');
  assert.ok(!phone.heard.some(({ notice }) => notice === 'prefetchSuggestedAction'));
});

test('the other windows of a browser hear what one has changed, and that one does not', async () => {
  const [one, two] = [await anna.listen('one'), await anna.listen('two')];
  const rename = 'mutation ($id: ID) { updateHome(id: $id, title: "Villa") { id } }';
  await anna.send(rename, { id: home }, { 'x-vorla-window': 'one' });
  await two.next('prefetchHome');
  notify.user(anna.id, 'prefetchShareHomeInvites', {});
  await one.next('prefetchShareHomeInvites');
  assert.ok(!one.heard.some(({ notice }) => notice === 'prefetchHome'));
});

test('whoever comes up hears how long ago there was news for them', async () => {
  const quietFor = async (person: typeof anna) =>
    (await person.listen()).heard.find(({ notice }) => notice === 'authorized')?.payload.quietFor;
  notify.user(anna.id, 'prefetchShareHomeInvites', {});
  const [hers, nobodys] = [await quietFor(anna), await quietFor(server.person('Dora'))];
  assert.ok(hers >= 0 && hers < nobodys, `${hers} ${nobodys}`);
});

test('an ended session closes its socket, and its token opens none', async () => {
  const listener = await bo.listen();
  const closed = new Promise((resolve) => listener.socket.on('disconnect', resolve));
  endSession(server.services, db.value('SELECT id FROM sessions WHERE user_id = ?', bo.id) as string);
  endSessions(server.services, bo.id);
  assert.equal(await closed, 'io server disconnect');
  const answer = await Promise.race([
    bo.listen(),
    new Promise((resolve) => setTimeout(() => resolve('silence'), 200)),
  ]);
  assert.equal(answer, 'silence');
});
