/*
 * Builds root states by playing actions with one home, `h`, in view, and checks what the selectors
 * derive from them: the order of images and members, the currency and the shortcuts. The last test
 * goes through the module's exports and checks that results keep their identity from one state to
 * the next.
 */
import { requestAction } from '@/core/actions/toolkit';
import type { AppAction, RootState } from '@/core/store/types';
import { AUTHENTICATE } from '../general/actions';
import type { Home } from '../records';
import { rootReducer } from '../rootReducer';
import { home, homes } from './actions';
import * as select from './selectors';

/**
 * The actions in `before` run ahead of the homes, so that somebody can be signed in first.
 */
const show = (record: Partial<Home>, ...before: AppAction[]) =>
  [...before, homes.success({ homes: [{ id: 'h', ...record }] }), home.set({ id: 'h' })].reduce<
    RootState | undefined
  >(rootReducer, undefined) as RootState;

test('images come as the household placed them, then by folder: rooms first, newer ones first, covers in front', () => {
  const folder = (id: string, createdAt: string, cover: string, title = 'Garden') =>
    ({ id, createdAt, image: { id: cover }, tags: [{ title }] }) as never;
  const kitchen = folder('kitchen', '2021-01-01', 'oven', 'Rum');
  const [shed, pond] = [folder('shed', '2020-01-01', ''), folder('pond', '2024-01-01', 'fish')];
  const images = [
    { id: 'loose' },
    { id: 'spade', card: shed },
    { id: 'reeds', card: pond },
    { id: 'sink', card: kitchen },
    { id: 'oven', card: kitchen },
    { id: 'second', orderInHome: 1 },
    null as never,
    { id: 'fish', card: pond },
    { id: 'first', orderInHome: 0, card: shed },
  ];
  const state = show({ images });
  // A place given by hand wins over the folder, as `first` shows. The kitchen precedes the newer
  // pond because rooms lead, and its cover `oven` precedes `sink`. The pond of 2024 precedes the
  // shed of 2020, `loose` has no folder and ends the row, and the null entry is dropped.
  expect(select.getHomeImagesJS(state, 'h').map(({ id }) => id)).toEqual([
    'first',
    'second',
    'oven',
    'sink',
    'fish',
    'reeds',
    'spade',
    'loose',
  ]);
  expect(select.isPhotoFavourite(state, 'h', 'fish')).toBe(true);
});

test.each([
  ['me', 'owner', ['me', 'owner', 'other']],
  ['owner', 'owner', ['owner', 'other', 'me']],
])('the members, when %s looks', (userId, owner, expected) => {
  const signIn = requestAction(AUTHENTICATE)({ userId });
  // When the owner looks, `other` and `me` rank equal and keep this stored order.
  const users = ['other', 'owner', 'me'].map((id) => ({ id }));
  const state = show({ users, owner: { id: owner } }, signIn);
  expect(
    select
      .getCurrentHomeUsersListWithRankOrder(state)
      .map((user) => user.get('id'))
      .toJS(),
  ).toEqual(expected);
});

test.each([
  [{ settings: { currency: 'USD' }, countryISO: 'SWE' }, 'USD'],
  [{ settings: { currency: '' }, countryISO: 'NOR' }, 'NOK'],
])('the currency of %j', (record, currency) => {
  // The empty currency in the second case counts as not chosen, so the country decides.
  expect(select.getHomeCurrencyById(show(record), 'h')).toBe(currency);
  expect(select.getHomeCurrencyById(show(record), 'unknown')).toBeNull();
});

test('a shortcut without a title has no tab, but keeps its place among the titles', () => {
  const state = show({
    tags: [
      { id: 'a', title: '' },
      { id: 'b', title: 'Roof' },
    ],
  });
  expect(
    select
      .getHomeTags(state, 'h')
      .map((tag) => tag.get('id'))
      .toJS(),
  ).toEqual(['b']);
  expect(select.getHomeTagsTitlesJS(state)).toEqual(['', 'Roof']);
});

test('what a screen reads stays identical while the homes do not change', () => {
  const state = show({ users: [{ id: 'me' }], tags: [{ id: 'a', title: 'Roof' }], images: [{ id: 'i' }] });
  const later = rootReducer(state, homes.fetch());
  const empty = rootReducer(undefined, { type: '' });
  for (const [name, selector] of Object.entries(select) as [
    string,
    (state: RootState, id: string) => unknown,
  ][]) {
    // The fetch that leads to `later` changes this flag, so it may differ.
    if (name === 'getHomesLoading') continue;
    for (const [before, after] of [
      [state, later],
      [empty, empty.set('search', {} as never)],
    ] as const) {
      const first = selector(before, 'h');
      // Reading another home in between shows that the result for `h` is not pushed out of a
      // memory that holds only the last call.
      selector(before, 'another');
      expect([name, Object.is(selector(after, 'h'), first)]).toEqual([name, true]);
    }
  }
});
