/*
 * Follows to-dos and tips through a running server, from the tag, title or payload that changes to
 * the notices, lists and pushes that come of it. The tests share one server, and each takes a
 * household of its own from it. Folders and pions that a test merely needs are put there by
 * helpers, while the change under test goes through a call by a member.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Notifier } from '../notify.ts';
import { document } from '../test/documents.ts';
import { household, titles } from '../test/household.ts';
import { type Person, testServer } from '../test/server.ts';

const server = await testServer();

const todos = async (person: Person, card: string): Promise<{ id: string; actionType: string }[]> =>
  (await person.call(document('CardActionPions'), { card })).actionPions;
const kinds = async (person: Person, card: string) =>
  (await todos(person, card)).map((todo) => todo.actionType);
const tag = (person: Person, id: string, ...tags: string[]) =>
  person.call(document('UpdateCardTags'), { id, tags: tags.map((title) => ({ title })) });

test('to-dos follow the tags, until they are done or dismissed', async () => {
  const { anna, bo, home, pion } = household(server);
  const card = server.card(home, 'Thing');
  const hears = await bo.listen();
  await tag(anna, card, 'Sak');
  assert.deepEqual(await hears.next('prefetchCardActionPions'), { cardId: card });
  assert.deepEqual(await kinds(bo, card), ['enterBrandAndModel']);
  await tag(anna, card, 'Room');
  assert.deepEqual(await kinds(bo, card), ['takeRoomPhotos']);
  await tag(anna, card, 'Room', 'Sak');
  assert.deepEqual(await kinds(bo, card), ['takeRoomPhotos', 'enterBrandAndModel']);

  // The first to-do is `takeRoomPhotos`, and deleting it counts as a dismissal. Clearing the tags
  // then withdraws `enterBrandAndModel` without a dismissal, so with both tags back the list is
  // empty for two reasons: one tile was dismissed, and the other asks for a brand that lies there
  // already.
  await bo.call('mutation($id: ID) { deletePion(id: $id) { id } }', { id: (await todos(bo, card))[0]?.id });
  await tag(anna, card);
  pion(card, 'brand');
  await tag(anna, card, 'Room', 'Sak');
  assert.deepEqual(await kinds(bo, card), []);
});

test('a to-do is done once the folder has what it asks for, by whatever way', async () => {
  const { anna, bo, home, pion } = household(server);
  const card = server.card(home, 'Fridge');
  await tag(anna, card, 'Item');
  const id = pion(card, 'brand');
  assert.deepEqual(await kinds(bo, card), ['enterBrandAndModel']);

  // Anna listens too, although the change is hers: `finishTodos` lifts the exception for the
  // caller, so she must hear of it like Bo.
  const listeners = [await anna.listen(), await bo.listen()];
  await anna.call(document('UpdatePion'), { id, payload: { brand: 'Solvik', model: 'KF 340' } });
  for (const hears of listeners)
    assert.deepEqual(await hears.next('prefetchCardActionPions'), { cardId: card });
  assert.deepEqual(await kinds(bo, card), []);
});

test('tips follow the title, and each member reads them in their own language', async () => {
  const { anna, home } = household(server);
  const { card } = await anna.call(document('CreateCard'), { home, title: 'Diskmaskin' });
  const tips = async (language: string) =>
    (await anna.send(document('CardTipPions'), { card: card.id }, { 'accept-language': language })).data
      .cardTipPions;
  assert.deepEqual(titles(await tips('en')), ['Clean the filter']);
  const [{ title, payload, read }] = await tips('sv');
  assert.deepEqual(
    [title, payload.title, payload.toScreen, read],
    ['Rengör silen', title, 'TasksLists', false],
  );

  // The tip of the old title must go as the new one comes, or two titles would be listed here.
  await anna.call(document('UpdateCard'), { id: card.id, title: 'Smoke alarm' });
  assert.deepEqual(titles(await tips('en')), ['Test it once a month']);
  await anna.call(document('DeleteCard'), { id: card.id });
  assert.equal((await anna.refused(document('CardTipPions'), { card: card.id })).status, 404);
});

test('a dismissal is pushed once, however many phones report it', async (t) => {
  const { anna, bo, home } = household(server);
  const cardId = server.card(home, 'Lamp');
  await tag(anna, cardId, 'Item');
  // The mock starts after the tagging, which pushes news of the new to-do itself. It sits on the
  // prototype to reach the notifier of the server that already runs.
  const push = t.mock.method(Notifier.prototype, 'push');
  const dismissal = { cardId, actionPionType: 'enterBrandAndModel' };
  for (const person of [anna, bo, anna])
    await person.call(document('SendDismissActionPionPushNotification'), dismissal);
  assert.deepEqual(
    push.mock.calls.map((call) => call.arguments[1].payload),
    [{ type: 5, ...dismissal }],
  );
  assert.deepEqual(await kinds(bo, cardId), []);
});
