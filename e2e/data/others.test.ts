/*
 * Checks that what one person changes in a shared home reaches the state of the others, and that
 * late answers, lost connections and restarts leave that state true. A test usually starts from
 * household, lets Anna act, and reads Bo's state through selectors. An action given to does is
 * awaited, one given to dispatch is left under way on purpose, and ask sends a raw GraphQL
 * mutation. Updates that come by themselves arrive at no fixed moment, so they are expected inside
 * eventually, while the result of an awaited fetch is checked at once.
 */
import { toPlain } from '@/core/immutable';
import { allHomeCards, cards, createCard, moveCard, updateCardTitle } from '@/data/cards/actions';
import { getInfoPionsByCardJS } from '@/data/cards/pionSelectors';
import { getCardByTitle, getCardsJs } from '@/data/cards/selectors';
import { inbox } from '@/data/general/actions';
import { isInInbox } from '@/data/general/activitySelectors';
import { homesCount } from '@/data/general/selectors';
import {
  addHomeImage,
  deleteHome,
  deleteHomeImage,
  home,
  homeImages,
  homes,
  updateHome,
} from '@/data/homes/actions';
import { getHomeByIdJs, getHomeId, getHomeTitle, getHomeUsers } from '@/data/homes/selectors';
import { cardlessPions } from '@/data/information/actions';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { createPion, deletePion, pion, updatePion } from '@/data/pions/actions';
import { getCreatedPion } from '@/data/pions/selectors';
import { favorites, homeFavorites, recent, whatsNew } from '@/data/quickStart/actions';
import { getFavoriteItems, getNewActivity, getRecentlyOpenedItems } from '@/data/quickStart/selectors';
import type { Pion } from '@/data/records';
import { tasksLists } from '@/data/tasks/actions';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

/**
 * Signs in Bo and Anna, lets Anna make the Villa and take Bo in, then adds the folders one after
 * another. It returns when Bo's list equals titles exactly, so titles must be given in the order
 * in which folders shows them, which is by title. Without titles an empty list already ends the
 * wait, so it then proves nothing about what Bo has received.
 */
async function household(...titles: string[]) {
  const bo = await Person.signedIn(server(), 'Bo');
  const anna = await Person.signedIn(server(), 'Anna');
  const villa = await anna.makeHome('Villa');
  await anna.takeIn(bo);
  for (const title of titles) await anna.does(createCard.fetch({ home: villa, title }));
  await eventually(() => expect(bo.folders).toEqual(titles));
  return { anna, bo, villa };
}

test('folders that are made in one go all arrive, each in the lists and at the places where it belongs', async () => {
  const { anna, bo, villa } = await household('Boat', 'Drill');
  // One list by time of creation, one with a tag and one without tags. Bo fetches them before the
  // changes and not again, so the later expectations hold only if arriving folders are sorted into
  // lists that are already there.
  const lists = [{ orderBy: 'created', orderDirection: 'DESC' }, { tags: ['Room'] }, { untagged: true }];
  for (const list of lists) await bo.does(cards.fetch({ ...bo.list, ...list }));

  // The tag decides the place: Cellar must turn up in the list for Room and stay out of the
  // untagged one.
  await anna.does(createCard.fetch({ home: villa, title: 'Cellar', tags: [{ title: 'Room' }] }));
  await eventually(() => expect(bo.folder('Cellar')).toBeDefined());
  // Two folders in one mutation, with titles that belong at opposite ends: Axe goes before Cellar,
  // and Ärter after Kayak, because Ä does not sort beside A here.
  await anna.ask(
    'mutation ($home: ID) { createCards(home: $home, cards: [{ title: "Axe" }, { title: "Ärter" }]) { id } }',
    {
      home: villa,
    },
  );
  // The new title moves the folder from before Drill to after it in the list by title, but must
  // leave it last in the list by creation, where it is the oldest.
  await anna.does(updateCardTitle.fetch({ cardId: anna.folder('Boat').id, title: 'Kayak' }));

  const titles = (list: object) => bo.listed(list).map(({ title }) => title);
  await eventually(() => {
    expect(titles({})).toEqual(['Axe', 'Cellar', 'Drill', 'Kayak', 'Ärter']);
    // Newest first, so the two from the shared mutation take the first two places. Their order
    // between themselves is left open by slice(2). After them come Cellar, Drill and Kayak, the
    // reverse of how they were made.
    expect(titles(lists[0] ?? {}).slice(2)).toEqual(['Cellar', 'Drill', 'Kayak']);
    expect(lists.slice(1).map(titles)).toEqual([['Cellar'], ['Axe', 'Drill', 'Kayak', 'Ärter']]);
  });
});

test('a folder that moves between two homes of both changes lists; a home that is deleted goes with its folders', async () => {
  const { anna, bo, villa } = await household('Boat', 'Drill');
  const cabin = await anna.makeHome('Cabin');
  await anna.takeIn(bo);
  // With Anchor and Canoe there, Boat has to be sorted in between them when it arrives, and not
  // just be added at an end.
  for (const title of ['Anchor', 'Canoe']) await anna.does(createCard.fetch({ home: cabin, title }));
  await anna.does(cards.fetch(anna.list));
  const { id: boat } = anna.folder('Boat');
  const payload = { title: 'Launched', startDate: '2026-05-01' };
  // The folder gets a timeline item before it moves, so that the move has to carry the item and
  // the timeline of the home along with it.
  await anna.does(createPion.fetch({ cardId: boat, type: 'timeline', payload }));
  await anna.does(moveCard.fetch({ cardId: boat, oldHomeId: villa, newHomeId: cabin }));
  const inCabin = ['Anchor', 'Boat: Launched', 'Canoe'];
  await eventually(() => expect([anna.folders, bo.folders]).toEqual([inCabin, inCabin]));
  await eventually(() => expect(anna.state.getIn(['general', 'timelines', cabin])?.size).toBe(1));
  // Being shown in the Cabin is not enough: the list of the Villa must have let go of Boat too.
  expect(bo.listed({ homeId: villa }).map(({ title }) => title)).toEqual(['Drill']);

  await anna.does(deleteHome.fetch({ id: cabin }));
  // Bo had the Cabin in view when Anna deleted it, so his view must fall back to the home that is
  // left.
  await eventually(() =>
    expect([bo.homes, bo.homeId, getHomeId(bo.state)]).toEqual([['Villa'], villa, villa]),
  );
  // Boat was made in the Villa but lay in the Cabin by then, so it goes with the Cabin.
  expect([bo.folder('Boat'), homesCount(bo.state)]).toEqual([undefined, 1]);

  // Left on another device: the server then refuses the home.
  await bo.ask('mutation ($id: ID!, $me: ID!) { removeUserFromHome(id: $id, userId: $me) { id } }', {
    id: villa,
    me: bo.state.getIn(['general', 'userId']),
  });
  // Bo is no longer a member, so this fetch is refused. The refusal itself must clear the home,
  // its folders and the choice of home.
  await bo.does(home.fetch({ id: villa }));
  expect([bo.homes, bo.homeId, homesCount(bo.state), getCardsJs(bo.state)]).toEqual([[], null, 0, []]);
});

test('what is saved of a home while another comes into view changes only the home that it is of', async () => {
  const { anna, bo, villa } = await household();
  const cabin = await anna.makeHome('Cabin');
  await anna.does(home.set({ id: villa }));
  // Dispatched without waiting, so that the answer for the Villa can come in when the Cabin is
  // already in view.
  anna.dispatch(updateHome.fetch({ id: villa, municipality: 'Lund' }));
  await anna.does(home.set({ id: cabin }));
  // The number of users tells the homes apart: Bo was taken in before the Cabin existed, so it has
  // one member and the Villa two. An answer for the Villa written to the home in view would show
  // here.
  expect([getHomeTitle(anna.state), getHomeUsers(anna.state)?.size]).toEqual(['Cabin', 1]);
  await eventually(() => expect(getHomeByIdJs(bo.state, villa)?.municipality).toBe('Lund'));

  // The same overlap with a deletion: its end must not clear the Villa, which has come into view
  // meanwhile.
  anna.dispatch(deleteHome.fetch({ id: cabin }));
  await anna.does(home.set({ id: villa }));
  expect([anna.homes, getHomeTitle(anna.state)]).toEqual([['Villa'], 'Villa']);
});

test('an item that is deleted from the inbox, or put into a folder, leaves the inbox of the others', async () => {
  const { anna, bo, villa } = await household('Boat');
  const ids: string[] = [];
  for (const title of ['Advert', 'Mooring']) {
    await anna.does(
      createPion.fetch({ home: villa, type: 'note', payload: { title, source: 'shareExtension' } }),
    );
    // The selector takes no id and gives the pion created last, so the id has to be read before
    // the next round creates another.
    ids.push(getCreatedPion(anna.state)?.get('id') ?? '');
  }
  const [advert = '', mooring = ''] = ids;
  await bo.does(inbox.fetch());
  // Both must be in Bo's inbox first, or the empty result at the end would prove nothing.
  expect(ids.filter((id) => isInInbox(bo.state, id))).toEqual(ids);

  await anna.does(deletePion.fetch({ id: advert }));
  await anna.does(updatePion.fetch({ id: mooring, cardId: anna.folder('Boat').id }));
  await eventually(() =>
    expect([ids.filter((id) => isInInbox(bo.state, id)), bo.folders, bo.flags]).toEqual([
      [],
      ['Boat: Mooring'],
      [],
    ]),
  );
});

test('a folder that moved while nobody listened stays in its new home, though its old one is fetched as well', async () => {
  const { anna, bo, villa } = await household('Boat', 'Drill');
  const cabin = await anna.makeHome('Cabin');
  await anna.takeIn(bo);
  // The new home comes first and the old one second, so the fetch that no longer contains Boat is
  // the later one to be sent.
  const fetches = [cabin, villa].map((homeId) => allHomeCards.fetch({ homeId }));
  // This first round fills both homes while Boat is still in the Villa, which gives Bo the
  // outdated state that the second round has to correct.
  for (const fetch of fetches) await bo.does(fetch);
  bo.line.breakOff();
  const move = { cardId: anna.folder('Boat').id, oldHomeId: villa, newHomeId: cabin };
  // Awaited while Bo's line is broken, so the move is done before he can hear anything again.
  await anna.does(moveCard.fetch(move));
  bo.line.restore();

  // Both fetches are under way together. The one for the Villa lacks Boat, and must not remove a
  // folder that the one for the Cabin places there.
  for (const fetch of fetches) bo.dispatch(fetch);
  await bo.idle();
  expect(bo.folder('Boat')?.home).toBe(cabin);
});

test('what was deleted while the app was closed goes with the next fetch, and what was added shows in its folder', async () => {
  const { anna, bo, villa } = await household('Boat', 'Drill');
  await anna.does(
    createPion.fetch({ cardId: anna.folder('Boat').id, type: 'note', payload: { title: 'Oars' } }),
  );
  // Bo must have Oars on his disk before he stops, because the restart below is expected to show
  // what was saved there.
  await eventually(() => expect([...bo.disk.values()].join()).toContain('Oars'));
  await bo.stop();
  await anna.does(deletePion.fetch(anna.item('Boat', 'Oars')));
  await anna.does(
    createPion.fetch({ cardId: anna.folder('Boat').id, type: 'note', payload: { title: 'Rope' } }),
  );
  await anna.ask('mutation ($id: ID!) { deleteCard(id: $id) { id } }', { id: anna.folder('Drill').id });

  await bo.start();
  // Right after the start the old state is shown: Oars and Drill are gone on the server, and Rope
  // is not known yet.
  expect(bo.folders).toEqual(['Boat: Oars', 'Drill']);
  await bo.does(cards.fetch(bo.list));
  // The list of folders tells that Drill is gone, but does not renew what lies in Boat. That takes
  // the fetch of all folders of the home, which replaces Oars with Rope.
  expect(bo.folders).toEqual(['Boat: Oars']);
  await bo.does(allHomeCards.fetch({ homeId: villa }));
  expect([bo.folders, bo.folder('Drill')]).toEqual([['Boat: Rope'], undefined]);
  const boat = getCardByTitle(bo.state, 'Boat');
  expect(getInfoPionsByCardJS(bo.state, boat)).toMatchObject([{ title: 'Rope' }]);

  await bo.stop();
  await anna.does(deleteHome.fetch({ id: villa }));
  await bo.start();
  // The home was deleted while Bo was stopped, so the list of homes is what tells him. His folders
  // must go with it though they are not fetched.
  await bo.does(homes.fetch());
  expect([bo.homes, bo.homeId, getCardsJs(bo.state)]).toEqual([[], null, []]);
});

test('orders and favourites that were not saved go back, also several in a row', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const [a, b, c] = [await anna.makeHome('A'), await anna.makeHome('B'), await anna.makeHome('C')];
  const [first, second] = [await anna.stores('red.png'), await anna.stores('red.png')];
  await anna.does(addHomeImage.fetch({ home: c, image: { id: first } }));
  await anna.does(homes.fetch());
  // The order of the homes together with the whole record of C, so one comparison covers both the
  // reordering and the images.
  const shown = () => [anna.homes, getHomeByIdJs(anna.state, c)];
  const before = shown();

  // The line stays down through the whole loop, so none of the changes can be saved.
  anna.line.cut = 'down';
  // The first group has two orders in a row. When both fail, the homes must return to the order
  // before the first, A, B, C, and not to the B, A, C on which the second was built.
  for (const changes of [
    [homes.reorderAll({ homeIds: [b, a, c] }), homes.reorderAll({ homeIds: [b, c, a] })],
    [addHomeImage.fetch({ home: c, image: { id: second } })],
    [deleteHomeImage.fetch({ home: c, image: { id: first } })],
    [homeImages.reorderAll({ homeId: c, items: [{ id: first }] })],
  ]) {
    for (const change of changes) anna.dispatch(change);
    // The change must show at once, before any answer. Without this check a change that did
    // nothing would pass as one that was undone.
    expect(shown()).not.toEqual(before);
    await anna.idle();
    expect(shown()).toEqual(before);
  }
});

test('after the server has been away, the socket comes back by itself', async () => {
  const { anna, bo, villa } = await household();
  await server().kill();
  // Set back by hand, so that the wait below can be ended only by a new connection and not by a
  // value left from the old one.
  bo.isListening = false;
  await server().start();
  await eventually(() => expect(bo.isListening).toBe(true));
  // Bo fetches nothing here, so the folder can reach him only if updates flow again.
  await anna.does(createCard.fetch({ home: villa, title: 'Boat' }));
  await eventually(() => expect(bo.folders).toEqual(['Boat']));
});

test('the last unsorted item, deleted while a phone was not asking, leaves its Files tab at the next fetch', async () => {
  const { anna, bo, villa } = await household();
  await anna.does(createPion.fetch({ home: villa, type: 'note', payload: { title: 'Bill' } }));
  await bo.does(cardlessPions.fetch({ homeId: villa }));
  const [bill] = getHomeCardlessPions(bo.state, villa);
  expect(bill).toMatchObject({ title: 'Bill' });

  await bo.ask('mutation ($id: ID!) { deletePion(id: $id) { id } }', { id: bill?.id });
  // A mutation sent through ask leaves Bo's own state as it was, so he still shows the deleted
  // item, like a phone that missed the news.
  expect(getHomeCardlessPions(bo.state, villa)).toHaveLength(1);
  // The answer is now an empty list, which must replace the old one and not be taken for nothing
  // to do.
  await bo.does(cardlessPions.fetch({ homeId: villa }));
  expect(getHomeCardlessPions(bo.state, villa)).toEqual([]);
});

test('a favourite stays one when another member files it, and goes without a failure when it is deleted', async () => {
  const { anna, bo, villa } = await household('Boat');
  await anna.does(createPion.fetch({ home: villa, type: 'note', payload: { title: 'Mooring' } }));
  await bo.does(cardlessPions.fetch({ homeId: villa }));
  const [item] = getHomeCardlessPions(bo.state, villa) as [Pion];
  await bo.does(favorites.add({ item, homeId: villa }));

  const { id: cardId } = anna.folder('Boat');
  await anna.does(updatePion.fetch({ id: item.id, cardId, type: 'note', payload: { title: 'Mooring' } }));
  await bo.does(pion.fetch({ id: item.id }));
  await eventually(() => expect(getHomeCardlessPions(bo.state, villa)).toEqual([]));
  await bo.does(homeFavorites.fetch({ homeId: villa }));
  // The favourite is the same item, now with the folder that Anna put it in.
  expect(getFavoriteItems(bo.state, villa)).toMatchObject([{ id: item.id, cardInfo: { title: 'Boat' } }]);

  // The list of actions that does returns is searched for errors, since a failure in removing the
  // favourite need not show in the state.
  const happened = await bo.does(deletePion.fetch({ id: item.id, cardId, type: 'note' }));
  expect(happened.filter(({ type }) => type.includes('ERROR'))).toEqual([]);
  expect(getFavoriteItems(bo.state, villa)).toEqual([]);
});

test('what somebody else deletes leaves Recent, Favourites and news; what was moved stays with its new folder', async () => {
  const { anna, bo, villa } = await household('Boat', 'Shed');
  const { id: cardId } = anna.folder('Boat');
  for (const title of ['Oars', 'Rope'])
    await anna.does(createPion.fetch({ cardId, type: 'note', payload: { title, content: title } }));
  const list = 'mutation ($home: ID) { createCrowList(home: $home, type: "tasksList") { id } }';
  const { createCrowList } = await anna.ask(list, { home: villa });
  await bo.does(tasksLists.fetch());
  await eventually(() => expect(bo.folders).toEqual(['Boat: Oars, Rope', 'Shed']));
  // The mutation returned just an id for the tasks list, so title and type are added by hand to
  // make it an item like the two pions.
  const items = [...bo.folder('Boat').pions, { ...createCrowList, title: 'Painting', type: 'TasksList' }];
  for (const item of items) {
    bo.dispatch(recent.add({ item, homeId: villa }));
    await bo.does(favorites.add({ item, homeId: villa }));
  }
  // Fetched before Anna's changes, so that the news holds entries which then have to leave or
  // change.
  await bo.does(whatsNew.fetch({ homeId: villa }));

  await anna.does(deletePion.fetch(anna.item('Boat', 'Oars')));
  await anna.does(updatePion.fetch({ id: anna.item('Boat', 'Rope').id, cardId: anna.folder('Shed').id }));
  await anna.ask('mutation ($id: ID) { deleteCrowList(id: $id) { id } }', createCrowList);
  await bo.does(tasksLists.fetch());
  // One expectation serves all three places. toMatchObject also compares the length of arrays, so
  // a leftover of Oars or Painting would fail it.
  const left = [{ title: 'Rope', cardInfo: { title: 'Shed' } }];
  await eventually(() =>
    expect([
      getRecentlyOpenedItems(bo.state, villa),
      getFavoriteItems(bo.state, villa),
      toPlain(getNewActivity(bo.state, villa)),
    ]).toMatchObject([left, left, left]),
  );
});

test('a folder that is moved to another home is still a favourite there, whoever has moved it', async () => {
  const { anna, bo, villa } = await household('Boat');
  const cabin = await anna.makeHome('Cabin');
  await anna.takeIn(bo);
  const { id } = anna.folder('Boat');
  // Both make Boat a favourite of their own, so the move is tried for the one who makes it and for
  // one who is away.
  for (const person of [anna, bo]) {
    await person.does(home.set({ id: villa }));
    await person.does(favorites.add({ item: { id, type: 'card' }, homeId: villa }));
  }
  await bo.stop();
  await anna.does(moveCard.fetch({ cardId: id, oldHomeId: villa, newHomeId: cabin }));
  await bo.start();
  // Bo missed the move, and learns of it by a fetch of the old home, in which Boat is no longer
  // found.
  await bo.does(allHomeCards.fetch({ homeId: villa }));
  for (const person of [anna, bo]) {
    await person.does(homeFavorites.fetch({ homeId: cabin }));
    // Counts for the Villa and the Cabin: the favourite must have moved, neither staying behind
    // nor standing in both.
    expect([villa, cabin].map((homeId) => getFavoriteItems(person.state, homeId).length)).toEqual([0, 1]);
  }
});
