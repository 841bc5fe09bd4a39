/*
 * Drives taps on search entries, and the making of those entries, through a store with two homes
 * and two folders. startApp fills the store, puts fake routes in place and returns a tap function
 * that records each navigation call instead of performing it. The store must be filled first,
 * because both the tap handlers and the prepare functions read titles and homes from it. The last
 * tests check when the index counts as made and what an entry contains.
 */
import type { NavigationAction } from '@react-navigation/native';
import { NavigationService, type Navigator } from '@/core/navigation/NavigationService';
import { startEpics } from '@/tools/jest/epics';
import { allCards, allHomeCards, card } from '../cards/actions';
import { home, homes } from '../homes/actions';
import { allPions } from '../pions/actions';
import type { Pion } from '../records';
import { searchEpic } from './epics';
import { prepareCardsForIndex, preparePionsForIndex } from './searchIndex';
import { handleSearchTap } from './searchTap';
import { hasIndexedItems } from './selectors';

const CARDS = [
  { id: 'oven', title: 'Oven', home: 'flat' },
  { id: 'sauna', title: 'Sauna', home: 'cabin' },
];

/**
 * The home in view is 'flat', so 'oven' lies in the current home and 'sauna' in another. That
 * difference decides which path a folder tap takes.
 */
function startApp(routes: { name: string; params?: object }[] = [{ name: 'Browse' }], answers = {}) {
  jest.useFakeTimers();
  const app = startEpics(searchEpic, answers, [
    homes.success({
      homes: [
        { id: 'flat', title: 'The flat' },
        { id: 'cabin', title: 'The cabin' },
      ],
    }),
    home.set({ id: 'flat' }),
    allHomeCards.success({ cards: CARDS }),
  ]);
  // The last route counts as the current one, so the order of the given routes is the order of the
  // stack, bottom first.
  NavigationService.setTopLevelNavigator({
    isReady: () => true,
    getRootState: () => ({ routes }),
    getCurrentRoute: () => routes.at(-1),
  } as unknown as Navigator);

  const visits: unknown[] = [];
  const note =
    (how: string) =>
    (...to: unknown[]) =>
      visits.push([how, ...to]);
  const navigation = {
    push: note('push'),
    pop: note('pop'),
    navigate: note('navigate'),
    // A reset is recorded as the bare list of its route names. It therefore reads ['Main',
    // 'Card'], while the other calls begin with how they were made, as in ['push', 'Card', …].
    dispatch: ({ payload }: NavigationAction) =>
      visits.push((payload as { routes: { name: string }[] }).routes.map(({ name }) => name)),
  };
  // Strings are passed on as they are, so that text which is not JSON can be tried too. The timers
  // must run before the visits are read, because some handlers put off their navigation with
  // setTimeout.
  const tap = (identifier: object | string) => {
    const text = typeof identifier === 'string' ? identifier : JSON.stringify(identifier);
    handleSearchTap(text, navigation as unknown as Parameters<typeof handleSearchTap>[1]);
    jest.runAllTimers();
    return visits;
  };
  return { ...app, tap };
}

const screenOf = (id: string) => ({ name: 'Card', params: { id } });

// Columns are the name, the open routes, the entry and the expected visits. With 'oven' below 'b',
// the folder is at place 0 of 2, so 2 - 1 - 0 = 1 screen is popped. Another home leads to no visit
// from Browse, since changing the home in the store is enough there.
test.each([
  ['nothing of ours', [], 'not JSON', []],
  ['a folder that is gone', [], { id: 'gone', type: 'card' }, []],
  ['a folder', [], { id: 'oven', type: 'card' }, [['push', 'Card', { id: 'oven', title: 'Oven' }]]],
  ['the folder in view', [screenOf('oven')], { id: 'oven', type: 'card' }, []],
  ['a folder below others', [screenOf('oven'), screenOf('b')], { id: 'oven', type: 'card' }, [['pop', 1]]],
  ['another home, on the Folders tab', [{ name: 'Browse' }], { id: 'cabin', type: 'home' }, []],
  ['another home', [screenOf('oven')], { id: 'cabin', type: 'home' }, [['Main']]],
  [
    'a note',
    [],
    { id: 'n', card: 'oven', home: 'flat', type: 'note' },
    [['navigate', 'Note', { cardId: 'oven', title: 'Oven', id: 'n' }]],
  ],
])('a tap on %s leads there', (_, routes, identifier, expected) => {
  expect(startApp(routes).tap(identifier)).toEqual(expected);
});

// The reset puts Main under the folder. The home is not expected to change by the tap alone: the
// fetch of the folder, dispatched here as its screen would, brings 'cabin' into view.
test('a folder of another home opens over that home, which comes into view as it is fetched', () => {
  const app = startApp();
  expect(app.tap({ id: 'sauna', type: 'card' })).toEqual([['Main', 'Card']]);
  app.dispatch(card.fetch({ id: 'sauna' }));
  expect(app.actions).toContainEqual(home.set({ id: 'cabin' }));
});

// The folders' request fails and the items' answer is empty, yet both count as asked for. After
// the folders alone the mark must still be false.
test('the index is made when all folders and then all items have been asked for, also when that fails', () => {
  const app = startApp(undefined, { Cards: new Error('No network'), Pions: { pions: { items: [] } } });
  app.dispatch(allCards.fetch());
  expect(hasIndexedItems(app.state())).toBe(false);
  app.dispatch(allPions.fetch());
  expect(hasIndexedItems(app.state())).toBe(true);
});

// The untitled note falls back to its type, giving 'note pion'. The product takes its title from
// brand, so 'Kilnwick' wins over 'Mine', and the photo is filtered out.
test('an entry says where its folder or item lies, and only notes and products have one', () => {
  startApp();
  expect(prepareCardsForIndex(CARDS)[1]).toMatchObject({
    uniqueIdentifier: '{"id":"sauna","type":"card"}',
    domain: 'vorla:cards:cabin',
    description: 'The cabin',
  });
  const pions = [
    { id: 'n', type: 'note' },
    { id: 'b', type: 'brand', brand: 'Kilnwick', title: 'Mine' },
    { id: 'p', type: 'photo', title: 'Photo' },
  ].map((pion) => ({ card: 'oven', home: 'flat', ...pion }) as Pion);
  const entries = preparePionsForIndex(pions);
  expect(entries.map(({ title }) => title)).toEqual(['note pion', 'Kilnwick']);
  expect(entries[0]?.description).toBe('The flat - Oven');
});
