/*
 * Runs the operations behind the activity, news, favourites, timeline and suggested actions
 * against one server and database that all the tests share. Each test starts with `household`,
 * which makes two people, a home and a folder for it, so that what it counts does not depend on
 * the rows of the others. Pions go straight into the table; what is tested goes through documents
 * sent as one of the two people.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { newId } from '../db/ids.ts';
import { document } from '../test/documents.ts';
import { type Person, testServer } from '../test/server.ts';

const server = await testServer();
const { db } = server.services;

type Item = { id: string; title: string; __typename?: string };
const titles = (items: Item[]) => items.map(({ title }) => title);

function household() {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const homeId = server.home(anna, bo);
  const kitchen = server.card(homeId, 'Kitchen');
  // Inserts the row past the operations that would normally make a pion, so a test can choose any
  // type, payload and owner. Left out, `cardId` means the kitchen; an explicit null means no
  // folder at all, which the lists of loose pions need.
  function pion(type: string, payload: object, owner: Person | null, cardId: string | null = kitchen) {
    const id = newId();
    const time = server.clock.now().toISOString();
    const row = { id, type, payload, home_id: homeId, card_id: cardId, owner_id: owner?.id };
    db.insert('pions', { ...row, created_at: time, updated_at: time });
    return id;
  }
  return { anna, bo, homeId, kitchen, pion };
}

const see = (person: Person, ...ids: string[]) => person.call(document('PionsView'), { ids });

test('the activity has all four lists; what is seen leaves the counts of that person only', async () => {
  const { anna, bo, pion } = household();
  pion('note', { title: 'Her own' }, anna);
  // Five pions for Anna to see at once. Her own note is not among them, and must turn up as new
  // for Bo alone.
  const seen = [
    pion('action', { title: 'To do' }, null),
    pion('tip', { title: 'Tip' }, null),
    pion('note', { title: 'His note' }, bo),
    pion('note', { title: 'Shared', source: 'shareExtension' }, anna, null),
    pion('note', { title: 'Loose' }, bo, null),
  ];
  // Puts the answer in a fixed order: the total, then count and titles for to-do, new, inbox and
  // tips, then the tips already read. A to-do carries its title in its payload, the others on the
  // item itself.
  async function activityOf(person: Person) {
    const { count, items } = (await person.call(document('Activity'))).activity;
    const { todo, new: fresh, inbox, tips } = items;
    return [
      count,
      [todo.count, ...titles(todo.items.map(({ payload }: { payload: Item }) => payload))],
      ...[fresh, inbox, tips].map((tab) => [tab.count, ...titles(tab.items)]),
      titles(tips.readItems),
    ];
  }

  // The total adds up the tabs, 1 + 2 + 1 + 1 = 5, so 'Loose' counts twice: as new and in the
  // inbox. 'Shared' is in the inbox too but not in its count, being Anna's own.
  assert.deepEqual(await activityOf(anna), [
    5,
    [1, 'To do'],
    [2, 'Loose', 'His note'],
    [1, 'Loose', 'Shared'],
    [1, 'Tip'],
    [],
  ]);
  await see(anna, ...seen);
  // Seeing a to-do does not do it, so it still counts. The inbox keeps its items with a count of
  // 0, and the tip moves to those read.
  assert.deepEqual(await activityOf(anna), [1, [1, 'To do'], [0], [0, 'Loose', 'Shared'], [0], ['Tip']]);
  // For Bo nothing has been seen: 1 + 1 + 1 + 1 = 4. Here 'Shared' is the one that counts in the
  // inbox, and 'Loose' is his own.
  assert.deepEqual(await activityOf(bo), [
    4,
    [1, 'To do'],
    [1, 'Her own'],
    [1, 'Loose', 'Shared'],
    [1, 'Tip'],
    [],
  ]);
});

test('what is new holds unseen pions, tasks and articles, until each is seen', async () => {
  const { anna, bo, homeId, pion } = household();
  const note = pion('note', { title: 'His note' }, bo);
  const { tasksList } = await bo.call(document('CreateCrowList'), {
    home: homeId,
    payload: { title: 'Spring' },
  });
  const add = async (person: Person, title: string) =>
    (await person.call(document('CreateCrow'), { homeId, payload: { title, crow_list_id: tasksList.id } }))
      .task.id;
  // A person's own task is no news to her, so the list below must hold 'His' without 'Hers'.
  await add(anna, 'Hers');
  const his = await add(bo, 'His');
  const news = async () => (await anna.call(document('NewContentByHome'), { homeId })).newContentByHome;

  // This relies on the order of the items: the one note, then the one list with unseen tasks, then
  // the articles.
  const [first, list, ...articles] = (await news()).items;
  assert.deepEqual([first.id, first.cardInfo.title, first.createdBy.firstName], [note, 'Kitchen', 'Bo']);
  assert.deepEqual([list.homeInfo.id, titles(list.tasks)], [homeId, ['His']]);
  assert.equal((await fetch(articles[0].image.url)).status, 200);

  await see(anna, note);
  // An id that names no task must not keep the others in the same call from being marked as seen.
  await anna.call(document('ViewCrows'), { ids: [his, 'gone'] });
  await anna.call(document('ReadHomeFeedArticles'), {
    homeId,
    feedArticleIds: articles.map(({ id }: Item) => id),
  });
  assert.deepEqual(await news(), { count: 0, items: [] });
});

test('what was mailed to the home stays among the news until somebody has sorted it', async () => {
  const { anna, bo, homeId, kitchen, pion } = household();
  // The source 'email' together with no folder is what keeps these notes in the news; the test
  // below takes away one or the other.
  const mailed = (title: string) => pion('note', { title, source: 'email' }, anna, null);
  const invoice = mailed('Invoice');
  const recipe = mailed('Recipe');
  // Articles are dropped because they are news to everybody here and would hide what is being
  // compared.
  const newTo = async (person: Person) =>
    (await person.call(document('NewContentByHome'), { homeId })).newContentByHome.items
      .filter(({ __typename }: Item) => __typename !== 'FeedArticle')
      .map(({ title }: Item) => title);

  // Once seen, an ordinary note leaves the news; these must stay, for Anna too although she owns
  // them.
  for (const person of [anna, bo]) await see(person, invoice, recipe);
  assert.deepEqual(
    [await newTo(anna), await newTo(bo)],
    [
      ['Recipe', 'Invoice'],
      ['Recipe', 'Invoice'],
    ],
  );
  // There are two ways to sort: filing the invoice in a folder, or clearing the source of the
  // recipe. Bo does both, and they must be gone for Anna as well.
  await bo.call(document('MovePion'), { pionIds: [invoice], cardId: kitchen });
  await bo.call(document('UpdatePion'), { id: recipe, type: 'note', payload: { source: null } });
  assert.deepEqual([await newTo(anna), await newTo(bo)], [[], []]);
});

test('lists cost the same number of queries however long they are', async () => {
  const { anna, bo, homeId, pion } = household();
  // Each call first adds one favourite pion of each of the six types, in a new folder each, so the
  // second call reads lists made from twelve pions instead of six.
  async function cost() {
    for (const type of ['note', 'photo', 'tip', 'action', 'receipt', 'timeline']) {
      await anna.call(document('AddToFavorites'), {
        objectId: pion(type, {}, bo, server.card(homeId, newId())),
      });
    }
    // Read only after the pions are stored, so that the difference covers the four reading
    // operations and not the inserts.
    const before = db.count;
    for (const name of ['Activity', 'NewContentByHome', 'Favorites', 'TimelinesQuery'])
      await anna.call(document(name), { homeId });
    return db.count - before;
  }
  assert.equal(await cost(), await cost());
});

test('the timeline leaves out the events that are hidden from it, and an event without the flag is on it', async () => {
  const { anna, homeId, pion } = household();
  pion('timeline', { eventTitle: 'New tap', startDate: '2021-05-01', showOnTimeline: true }, anna);
  pion('timeline', { eventTitle: 'Old tap', startDate: '1991-05-01' }, anna);
  pion('timeline', { eventTitle: 'Hidden', startDate: '2022-05-01', showOnTimeline: false }, anna);
  const { timelines } = await anna.call(document('TimelinesQuery'), { homeId });
  // The missing flag must come back as true, not as null.
  assert.deepEqual(
    timelines.map((event: Record<string, unknown>) => [
      event.eventTitle,
      event.cardTitle,
      event.showOnTimeline,
    ]),
    [
      ['New tap', 'Kitchen', true],
      ['Old tap', 'Kitchen', true],
    ],
  );
});

test('favourites are each member’s own, keep their order, and go with their thing', async () => {
  const { anna, bo, homeId, kitchen, pion } = household();
  const note = pion('note', { title: 'Note' }, anna);
  const { tasksList } = await anna.call(document('CreateCrowList'), {
    home: homeId,
    payload: { title: 'List' },
  });
  const favourites = async (person: Person) =>
    titles((await person.call(document('Favorites'), { homeId })).favorites.items);

  const elsewhere = server.card(server.home(anna), 'Boat');
  // The note is added twice and must appear once, at the place of its second adding. The boat is
  // in another home and null names nothing, so neither shows up here.
  for (const objectId of [note, tasksList.id, kitchen, elsewhere, note, null])
    await anna.call(document('AddToFavorites'), { objectId });
  assert.deepEqual([await favourites(anna), await favourites(bo)], [['List', 'Kitchen', 'Note'], []]);

  // Entries with an unknown id or none are passed over. The list is not named by its id, so it
  // comes after those that are.
  const reorderData = [{ id: note, type: 'pion' }, { id: 'gone' }, { type: 'crowList' }, { id: kitchen }];
  await anna.call(document('ReorderFavorites'), { homeId, reorderData });
  assert.deepEqual(await favourites(anna), ['Note', 'Kitchen', 'List']);

  // The favourite goes with the deleted list, and removing it once more below must do no harm.
  await bo.call(document('DeleteCrowList'), tasksList);
  for (const objectId of [tasksList.id, note]) await anna.call(document('DeleteFromFavorites'), { objectId });
  assert.deepEqual(await favourites(anna), ['Kitchen']);
});

test('a tap counts for that person and home, whatever else its record claims', async () => {
  const { anna, bo, homeId } = household();
  const actionsOf = async (person: Person, home: string) =>
    (await person.call(document('SuggestedActions'), { home })).suggestedActions;
  const actions = await actionsOf(anna, homeId);
  const action = actions[0];
  const has = (list: { taskId: string }[], id: string) => list.some(({ taskId }) => taskId === id);
  assert.ok(!has(actions, 'home-mail'), 'no mail arrives');
  assert.ok(!has(actions, 'invite'), 'Bo lives there too');
  // In a home with a single member the invitation is still offered.
  assert.ok(has(await actionsOf(anna, server.home(anna)), 'invite'));
  // Uses `send` rather than `call`, because the refusals below are checked by their status.
  const tap = (person: Person, suggestedAction: object) =>
    person.send(document('SuggestedActionTap'), { suggestedAction });

  await tap(anna, action);
  // The first tap stores a count of 1 and the second raises it to 2; the 90 and the title sent
  // along change nothing.
  const { suggestedAction } = (await tap(anna, { ...action, readCount: 90, title: 'Mine' })).data;
  assert.deepEqual(suggestedAction, {
    ...action,
    read: true,
    readCount: 2,
    updatedAt: suggestedAction.updatedAt,
  });
  // Taps are stored by person and home, so the same action stays unread for Bo, and for Anna in
  // another home.
  assert.equal((await actionsOf(bo, homeId))[0].read, false);
  assert.equal((await actionsOf(anna, server.home(anna)))[0].read, false);

  // Membership is checked before the action is looked up: a stranger gets 403 even for a real
  // action, a member 404 for an unknown one.
  assert.equal((await tap(server.person('Stranger'), action)).status, 403);
  assert.equal((await tap(anna, { id: `${homeId}:unknown` })).status, 404);
});
