/*
 * Runs actions through the root reducer and reads the outcome with the selectors, so that the two
 * are checked as a pair. It covers loose pions, the tabs and their counts, the view of each kind,
 * and what signing out or a restart leaves behind. `stateAfter` gives the state once the listed
 * actions have run in order; with none it is the starting state.
 */
import { fromJS } from 'immutable';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { withRehydration } from '@/core/store/persistence';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { uploadVideo } from '../cards/actions';
import type { Pion } from '../records';
import { rootReducer } from '../rootReducer';
import {
  cardlessPionsCache as cache,
  cardlessPions,
  type Shortcut,
  setShortcutSectionSize,
  shortcuts,
  viewShortcut,
} from './actions';
import {
  getHomeCardlessPionById,
  getHomeCardlessPions,
  getInformationShortcuts,
  getShortcutPlatesSize,
  getViewSelectorsByType,
} from './selectors';

const homeId = 'h';

describe('items in no folder', () => {
  // The title defaults to the id, so a list of titles shows which pions are there and in what
  // order.
  const note = (id: string, title = id): Pion => ({ id, type: 'note', title });
  const fetched = (...pions: Pion[]) => cardlessPions.success({ pions, homeId });
  const both = fetched(note('a'), note('b'));

  // biome-ignore format: one row a case
  test.each<[string, AppAction[], string[]]>([
    ['an answer replaces the list', [both, fetched(note('c'))], ['c']],
    ['an empty answer empties it', [both, fetched()], []],
    ['a new one comes first', [both, cache.addPion({ pion: note('c'), homeId })], ['c', 'a', 'b']],
    ['a known one keeps its place', [both, cache.updatePion({ pion: toImmutable(note('b', 'B')), homeId })], ['a', 'B']],
    ['adding begins a list', [cache.addPion({ pion: note('a'), homeId })], ['a']],
    ['updating does not', [cache.updatePion({ pion: note('a'), homeId })], []],
    ['deleting', [both, cache.deletePion({ id: 'a', homeId }), cache.deletePion({ id: 'b', homeId: null })], ['b']],
  ])('%s', (_, actions, titles) => {
    // Reading a home with no list gives an empty array, which is why the row on updating expects
    // none.
    expect(getHomeCardlessPions(stateAfter(...actions), homeId).map(({ title }) => title)).toEqual(titles);
  });

  test('an update ends the upload of one, and leaves the others the very same', () => {
    const uploading = { ...note('c'), uploading: true };
    const before = stateAfter(both, cache.addPion({ pion: uploading, homeId }));
    const after = rootReducer(before, cache.updatePion({ pion: note('c'), homeId }));
    // The given pion has no `uploading`, and replacing the stored one drops the mark.
    expect(getHomeCardlessPionById(after, homeId, 'c')).toEqual(note('c'));
    // `toBe` asks for the same object, not an equal one: a pion that did not change must not look
    // new to whoever compares by reference.
    expect(getHomeCardlessPionById(after, homeId, 'a')).toBe(getHomeCardlessPionById(before, homeId, 'a'));
  });

  test.each([
    [
      'the film is lost',
      uploadVideo.error({ error: null, pionId: 'c', cardId: null, requestId: 'r' }),
      [undefined, true],
    ],
    ['the app starts again', { type: REHYDRATE, payload: {} }, [undefined, undefined]],
  ])('one that is on its way stops waiting when %s', (_, ending, marks) => {
    // Each added pion goes in front, so the list reads `c`, `d`. Losing the film of `c` therefore
    // clears the first mark and leaves the second.
    const waiting = ['d', 'c'].map((id) => cache.addPion({ pion: { ...note(id), uploading: true }, homeId }));
    const pions = getHomeCardlessPions(stateAfter(...waiting, ending), homeId);
    expect(pions.map(({ uploading }) => uploading)).toEqual(marks);
  });
});

describe('tabs', () => {
  const tabsAfter = (...actions: AppAction[]) => getInformationShortcuts(stateAfter(...actions), homeId);
  // Reordering writes the list as given, which makes it a way to set up whatever tabs a case
  // needs.
  const stored = (...items: Shortcut[]) => shortcuts.reorderAll({ items, homeId });
  const photos = (fields: Partial<Shortcut>) => ({ title: 'photo', ...fields });

  test('a home shows documents and receipts until the first counts come, which later first counts do not replace', () => {
    // No tabs are stored yet, so the add has nothing to change and the defaults are shown.
    expect(tabsAfter(shortcuts.add({ pionType: 'pdf', homeId }))).toEqual([
      { title: 'pdf', active: true },
      { title: 'receipt', active: true },
    ]);
    const first = [photos({ count: 1 })];
    const later = shortcuts.set({ shortcutTags: [photos({ count: 2 })], homeId });
    // Whether the first counts came by `set` or by `update`, a later `set` finds tabs and keeps
    // them.
    expect(tabsAfter(shortcuts.set({ shortcutTags: first, homeId }), later)).toEqual(first);
    expect(tabsAfter(shortcuts.update({ shortcutTags: first, homeId }), later)).toEqual(first);
  });

  test('new counts keep the order, the other count, and what was switched off, or on while it was empty', () => {
    // Each tab is a case of its own: on with items, switched off, never chosen, on with no counter
    // to come, and on while empty.
    const before = stored(
      { title: 'url', active: true, count: 1, cardlessCount: 7 },
      photos({ active: false, count: 1 }),
      { title: 'note' },
      { title: 'brand', active: true, count: 4 },
      { title: 'youtube', active: true, count: 0 },
    );
    // The `pdf` counter has no tab to go to and must not add one.
    const shortcutTags = [
      { title: 'pdf', active: true, count: 9 },
      photos({ active: true, count: 2 }),
      { title: 'note', active: true, count: 3 },
      { title: 'url', count: 0, cardlessCount: 0 },
      { title: 'youtube', count: 0 },
    ];
    // `url` loses its `active` but keeps the 7 loose items, by which it still shows. `brand` got
    // no counter, so its count is undefined, which `toEqual` treats as absent.
    expect(tabsAfter(before, shortcuts.update({ shortcutTags, homeId }))).toEqual([
      { title: 'url', count: 0, cardlessCount: 7 },
      photos({ active: false, count: 2 }),
      { title: 'note', active: true, count: 3 },
      { title: 'brand' },
      { title: 'youtube', active: true, count: 0 },
    ]);
  });

  // biome-ignore format: one row a case
  test.each<[string, Partial<Shortcut>, { cardless?: boolean; active?: boolean }, Partial<Shortcut>]>([
    ['never hides a tab that shows by its count', { count: 3 }, {}, { count: 4 }],
    ['leaves a tab off that was switched off', { active: false, cardlessCount: 3 }, {}, { active: false, count: 1, cardlessCount: 3 }],
    ['brings out a tab that was empty', { active: false, count: 0 }, {}, { active: true, count: 1 }],
    ['brings out any tab when asked to', { active: false, count: 3 }, { cardless: true, active: true }, { active: true, count: 3, cardlessCount: 1 }],
  ])('one more item %s', (_, before, how, after) => {
    const added = shortcuts.add({ pionType: 'photo', homeId, ...how });
    // The `pdf` tab stands by to show that other kinds are left alone.
    expect(tabsAfter(stored({ title: 'pdf' }, photos(before)), added)).toEqual([{ title: 'pdf' }, photos(after)]);
  });
});

test('each kind of list keeps its own view, from the usual one on', () => {
  // The second choice for `pdf` must keep the `DESC` of the first; `url` gets its other fields
  // from the defaults, and `note` is never touched.
  const state = stateAfter(
    viewShortcut.updateOrderDirection({ homeId, pionType: 'pdf', orderDirection: 'DESC' }),
    viewShortcut.updateViewMode({ homeId, pionType: 'pdf', view: 'LIST' }),
    viewShortcut.updateOrderBy({ homeId, pionType: 'url', orderBy: 'alphabetical' }),
  );
  expect(['pdf', 'url', 'note'].map((kind) => getViewSelectorsByType(state, homeId, kind))).toEqual([
    { orderBy: 'created', orderDirection: 'DESC', view: 'LIST' },
    { orderBy: 'alphabetical', orderDirection: 'ASC', view: 'GRID' },
    { orderBy: 'created', orderDirection: 'ASC', view: 'GRID' },
  ]);
});

test.each([DEAUTHENTICATE, DELETE_USER])('nothing is left for the next person after $REQUEST', (family) => {
  const state = stateAfter(
    cache.addPion({ pion: { id: 'a', type: 'note' }, homeId }),
    setShortcutSectionSize({ homeId, pionType: 'pdf', sectionId: 'all', size: 9 }),
    { type: family.REQUEST },
  );
  // The whole slice is compared with a fresh one, so the list and the tile size must both be gone.
  expect(state.get('information')).toEqual(stateAfter().get('information'));
});

test.each([
  [{}, 5],
  [{ sectionPlatesSize: { h: { pdf: { all: 9 } } } }, 9],
])('a slice that an older version stored, with the view %j, gets what it lacks', (view, size) => {
  // The stored `data` has no `cardlessPions` at all, so the selectors would fail unless the
  // starting state filled it in.
  const payload = { information: fromJS({ data: {}, view }) };
  const state = withRehydration(rootReducer)(stateAfter(), { type: REHYDRATE, payload });
  // A size of 5 is the default step, given when none is stored.
  expect([getHomeCardlessPions(state, homeId), getShortcutPlatesSize(state, homeId, 'pdf', 'all')]).toEqual([
    [],
    size,
  ]);
});
