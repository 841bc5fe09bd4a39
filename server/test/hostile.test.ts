// What somebody tries who means harm, beyond naming other people's things (`strangers.test.ts`).
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { existsSync } from 'node:fs';
import { request } from 'node:http';
import { Readable } from 'node:stream';
import { test } from 'node:test';
import { startServer } from '../app.ts';
import { message } from '../messages.ts';
import { PASSWORD, signUp } from './accounts.ts';
import { document } from './documents.ts';
import { household } from './household.ts';
import { doneBy } from './samples.ts';
import { testServer } from './server.ts';
import './quickPasswords.ts';

const server = await testServer();
/**
 * A server of its own, so that the low limit and the believed `x-forwarded-for` header do not
 * touch the other tests.
 */
const guarded = await testServer({ trustProxy: true, openCallsPerMinute: 3 });

test('signs that the database cannot keep neither end the server nor cut a text off', async () => {
  const { anna, home } = household(server);
  // Half of a surrogate pair has no UTF-8 form. The query after it only has to be answered.
  await anna.call(document('DismissSuggestionsMutation'), { homeId: home, suggestions: ['\ud800'] });
  await anna.call(document('PriorityTitlesSuggestionsQuery'), {
    type: 'priorityTitles',
    context: [{ home }],
  });

  // The NUL becomes U+FFFD, so the `b` behind it survives instead of the title ending at `a`.
  const { task } = await anna.call(document('CreateCrow'), { homeId: home, payload: { title: 'a\0b' } });
  assert.equal(task.title, 'a\ufffdb');
  // `String.raw` makes these real backslashes followed by letters, not escapes. They look like the
  // signs replaced above once the text is JSON, yet must come back unchanged.
  const content = String.raw`C:\ud800 \\u0000 🏠`;
  assert.equal((await doneBy(anna).create({ home, type: 'note', payload: { content } })).content, content);
});

test('documents that would keep the server busy, or that it does not serve, are refused', async () => {
  const { anna, home, pion } = household(server);
  const card = server.card(home, 'Kitchen');
  // With 40 notes on the card, each `pions` level multiplies by 40: four levels would ask for 40^4
  // = 2,560,000 ids.
  for (let count = 0; count < 40; count++) pion(card, 'note');
  const circle = `{ card(id: "${card}") { ${'pions { cardInfo { '.repeat(4)} id ${'} } '.repeat(4)} } }`;
  // Fifty aliases of one mutation, put inside a fragment below, so counting only the top-level
  // selections would find a single one.
  const resets = Array.from({ length: 50 }, (_, place) => `r${place}: passwordReset(email: "a@example.com")`);
  for (const query of [circle, `mutation { ... on Mutation { ${resets} } }`])
    assert.equal((await anna.refused(query)).message, message('tooComplex', 'en'));
  for (const query of [
    '{ __schema { types { name } } }',
    'subscription { homes }',
    'mutation { createPDF(upload: [null]) { id } }',
  ])
    assert.equal((await anna.refused(query)).status, 400, query);

  // Half a million letters for a title are not a reason to refuse: `call` expects a normal answer.
  await anna.call(document('TitleSuggestionsQuery'), { type: 'titles', title: 'room '.repeat(100_000) });
});

test('the limit of open calls counts each one of a network, whatever address the caller claims', async () => {
  // One request holds two open calls. With three allowed per minute, the second request of the
  // same minute brings the count to four, whereas counting requests would let all three pass.
  const twice =
    'mutation { a: passwordReset(email: "a@example.com") b: passwordReset(email: "b@example.com") }';
  // In the first row only the last entry stays the same, and the changing ones before it must not
  // count as new callers. In the second row the addresses differ but share their first four
  // groups, 2001:db8:0:0, and so belong to one /64 network.
  const callers = [
    ['192.0.2.1, 203.0.113.9', '192.0.2.2, 203.0.113.9', '192.0.2.3, 203.0.113.9'],
    ['2001:db8::1', '2001:db8:0:0:1::', '2001:db8::2:0:0:1'],
  ];
  for (const addresses of callers) {
    const statuses: number[] = [];
    // Three, so that two of them fall into the same minute.
    for (const address of addresses)
      statuses.push((await guarded.nobody().send(twice, {}, { 'x-forwarded-for': address })).status);
    assert.ok(statuses.includes(400));
  }
});

test('strangers hold up nobody who is signed in, however many addresses they have', async () => {
  const flood = Array.from({ length: 40 }, (_, place) => {
    const headers = {
      'content-type': 'application/json',
      'transfer-encoding': 'chunked',
      'x-forwarded-for': `192.0.2.${place}`,
    };
    // Without a listener, the error of a connection that is cut would end the test process.
    const sending = request(`${guarded.url}/graphql`, { method: 'POST', headers }).on('error', () => {});
    sending.flushHeaders();
    return sending;
  });
  await once(flood.at(-1) as (typeof flood)[0], 'response'); // that there is no more room for them
  const text = 'x'.repeat(100_000);
  // The unused variable `text` only makes the body large, so a signed-in caller is shown to get
  // room for 100,000 letters while the others still wait.
  assert.equal((await guarded.person('Anna').send('{ homes { id } }', { text })).status, 200);
  for (const sending of flood) sending.destroy();
});

test('who has left a home sees its pictures no more through a scene of their own', async () => {
  const { bo, home, file } = household(server);
  const notes = [{ file: file({ home_id: home }) }];
  const { id } = await doneBy(bo).store('a map', { notes });
  // Asks afresh each time. The first answer must hold a picture, or the `null` after leaving would
  // prove nothing.
  const picture = async () => (await bo.call(document('UpdateFile'), { id })).file.notes[0].image;
  assert.ok(await picture());
  await bo.call(document('removeUserFromHome'), { id: home, userId: bo.id });
  assert.equal(await picture(), null);
});

test('a page that moves to another home with its receipt is no cover in the old one', async () => {
  const { anna, bo, home, pion, file } = household(server);
  const receipt = pion(null, 'receipt');
  // The page reaches its home by two steps, from page to PDF and from PDF to receipt, so moving
  // the receipt must change who may see the page.
  const page = file({ parent_id: file({ kind: 'pdf', pion_id: receipt }), page: 1 });
  const id = server.card(home, 'Car');
  await anna.call(document('CardSetCoverPhoto'), { id, image: page });
  await anna.call(document('MovePion'), {
    cardId: server.card(server.home(anna), 'Mine'),
    pionIds: [receipt],
  });
  // Asked as Bo, who is not in the new home; Anna belongs to both.
  assert.equal((await bo.call(document('Card'), { id })).card.image, null);
});

test('a new password closes the sockets that the old token opened', { timeout: 20_000 }, async () => {
  const cia = await signUp(server, 'cia@example.com');
  const { socket } = await cia.listen();
  // Listens before the password changes, since the event could otherwise pass unnoticed and the
  // wait would run into the timeout.
  const closed = new Promise((resolve) => socket.once('disconnect', resolve));
  const newPassword = 'red-door8';
  await cia.call(document('ChangePasswordMutation'), {
    oldPassword: PASSWORD,
    newPassword,
    newPasswordConfirm: newPassword,
  });
  await closed;
});

test('a second start on the same folder leaves running uploads alone', async () => {
  const { files, settings } = server.services;
  const upload = await files.receive(Readable.from([Buffer.from('a film')]), 'film', '');
  // Port 0 lets the system pick a free one, so that refusal must come from the folder and not from
  // a port in use.
  for (const port of [Number(new URL(server.url).port), 0])
    await assert.rejects(startServer({ ...settings, port }), /already running/);
  assert.ok(existsSync(upload.path));
});
