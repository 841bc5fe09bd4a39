/*
 * Starts `informationEpic` in a store, sends one action and compares what the epic sends in
 * return. The cases on cards and pions check which tab counts follow, and for which home; the last
 * group answers the `Pions` request with a list, null or an error. `startEpics` takes the epic,
 * the canned answers by query name, and the actions that prepare the state.
 */
import { toImmutable } from '@/core/immutable';
import type { AppAction } from '@/core/store/types';
import { startEpics } from '@/tools/jest/epics';
import { allHomeCards, cache } from '../cards/actions';
import { home, homes } from '../homes/actions';
import { getPionTypesCounters } from '../pionHelpers';
import type { Pion } from '../records';
import { cardlessPions, cardlessPionsCache, shortcuts } from './actions';
import { informationEpic } from './epics';

const homeId = 'h';
/**
 * Home `h` is in view, so a case that expects `left` or `other` proves that the home came from the
 * action.
 */
const inView = [homes.success({ homes: [{ id: homeId }] }), home.set({ id: homeId })];
const photo: Pion = { id: 'p', type: 'photo' };
const filed: Pion = { ...photo, card: 'c' };

// biome-ignore format: one row a case
test.each<[string, AppAction, AppAction[]]>([
  ['folders that arrive after a switch count for their own home', allHomeCards.success({ cards: [{ id: 'b', home: 'left' }, { id: 'c', home: 'left', pions: [filed] }] }),
    [shortcuts.update({ shortcutTags: getPionTypesCounters([filed]), homeId: 'left' })]],
  ['an item whose file never arrived brings no tab out', allHomeCards.success({ cards: [{ id: 'c', home: homeId, pions: [{ ...filed, photos: [] }] }] }),
    [shortcuts.update({ shortcutTags: getPionTypesCounters([]), homeId })]],
  ['no folders count nothing', allHomeCards.success({ cards: [] }), []],
  ['an item in a folder counts', cache.addCardPion({ createdPion: filed }), [shortcuts.add({ pionType: 'photo', homeId })]],
  ['an event has no tab', cache.addCardPion({ createdPion: { ...filed, type: 'timeline' } }), []],
  ['an unsorted item brings its tab out', cardlessPionsCache.updatePion({ pion: photo, homeId: 'other' }),
    [shortcuts.add({ pionType: 'photo', homeId: 'other', cardless: true, active: true })]],
  ['one that was only turned does not', cardlessPionsCache.updatePion({ pion: toImmutable(photo), homeId }), []],
])('%s', (_, trigger, emitted) => {
  const app = startEpics(informationEpic, {}, inView);
  app.dispatch(trigger);
  // The whole list is compared, so a row with nothing emitted also proves that the epic stayed
  // silent.
  expect(app.actions).toEqual([trigger, ...emitted]);
});

test('where only the changed folders come, the others count too', () => {
  const folders = [
    { id: 'b', home: homeId, pions: [photo] },
    { id: 'c', home: homeId, pions: [filed] },
  ];
  // Both folders are in the store beforehand, since the partial answer below carries neither of
  // them.
  const app = startEpics(informationEpic, {}, [...inView, allHomeCards.success({ cards: folders })]);
  // With no cards to name a home, `homeId` is the one source for it, and the two counted items
  // come from the stored folders.
  app.dispatch(allHomeCards.success({ cards: [], homeId, isPart: true }));
  expect(app.actions.slice(1)).toEqual([
    shortcuts.update({ shortcutTags: getPionTypesCounters([photo, filed]), homeId }),
  ]);
});

const offline = new Error('offline');
/**
 * The list goes out before its counts, and an empty list still sends both, which clears old ones.
 */
const stored = (pions: Pion[]) => [
  cardlessPions.success({ pions, homeId }),
  shortcuts.update({ shortcutTags: getPionTypesCounters(pions), homeId, cardless: true }),
];

test.each([
  ['items', { pions: { items: [photo] } }, stored([photo])],
  ['an empty list', { pions: { items: [] } }, stored([])],
  ['no list', { pions: { items: null } }, []],
  ['a failure', offline, [cardlessPions.error({ error: offline })]],
])('the unsorted items are asked for, and the answer is %s', (_, answer, emitted) => {
  // The fetch names its home, so no home needs to be in view here.
  const app = startEpics(informationEpic, { Pions: answer });
  app.dispatch(cardlessPions.fetch({ homeId }));
  expect(app.requests).toEqual([{ name: 'Pions', variables: { homeId, cardless: true } }]);
  expect(app.actions.slice(1)).toEqual(emitted);
});
