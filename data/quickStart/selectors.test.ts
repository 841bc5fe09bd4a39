import { QUICK_ACTIONS } from '@/core/constants/guidance';
import { toPlain } from '@/core/immutable';
import { stateAfter } from '@/tools/jest/state';
import { allHomeCards, cache } from '../cards/actions';
import { home, homes } from '../homes/actions';
import { cardlessPions } from '../information/actions';
import type { Pion, TasksList } from '../records';
import { rootReducer } from '../rootReducer';
import { tasksLists } from '../tasks/actions';
import { favorites, quickActionsOrder, recent, setSectionsOrder, toggleHomeImage, whatsNew } from './actions';
import { checkConditionalShowing } from './conditionalShowing';
import type { StartItem } from './records';
import {
  checkPionsConditionalShowing,
  getFavoriteItems,
  getInboxActivity,
  getNewActivity,
  getQuickActions,
  getRecentlyOpenedItems,
  getRecentlyOpenedItemsByPionType,
  getSectionsOrder,
  getTodoActivity,
  getWhatsNewItems,
  showHomeImage,
} from './selectors';

const homeId = 'h';
const note = (id: string, title: string, card?: string): Pion => ({ id, type: 'note', title, card });

describe('Recent and Favourites', () => {
  const entries: StartItem[] = [
    { id: 'cellar', type: 'card', title: 'Old' },
    { id: 'unknown', type: 'card', title: 'Kept' },
    note('filed', 'Old', 'cellar'),
    note('unlisted', 'Kept', 'cellar'),
    { ...note('nameless', 'Kept', 'untitled'), cardInfo: { id: 'untitled', title: 'Kept' } },
    note('loose', 'Old'),
    { id: 'shop', type: 'TasksList', title: 'Old', tasks: [] },
  ];
  const state = stateAfter(
    allHomeCards.success({
      cards: [
        { id: 'cellar', home: homeId, title: 'Cellar', pions: [note('filed', 'Paint', 'cellar')] },
        { id: 'untitled', home: homeId, title: '', pions: [] },
      ],
    }),
    cardlessPions.success({ pions: [note('loose', 'Bill')], homeId }),
    tasksLists.success({ tasksLists: [{ id: 'shop', title: 'Shopping' }] as TasksList[] }),
    favorites.reorderAll({ items: entries, homeId }),
    ...[...entries].reverse().map((item) => recent.add({ item, homeId })),
  );

  test.each([getRecentlyOpenedItems, getFavoriteItems])(
    '%p shows each entry as the store knows it now',
    (select) => {
      expect(
        select(state, homeId)?.map(({ type, title, cardInfo }) => [type, title, cardInfo?.title]),
      ).toEqual([
        ['card', 'Cellar', undefined],
        ['card', 'Kept', undefined],
        ['note', 'Paint', 'Cellar'],
        ['note', 'Kept', 'Cellar'],
        ['note', 'Kept', 'Kept'],
        ['note', 'Bill', undefined],
        ['TasksList', 'Shopping', undefined],
      ]);
    },
  );

  test('a change draws only the tiles that it concerns', () => {
    const notes = (from = state) => getRecentlyOpenedItemsByPionType(from, homeId, 'note') ?? [];
    const before = notes();
    getRecentlyOpenedItemsByPionType(state, homeId, 'card');
    expect(notes(rootReducer(state, toggleHomeImage({ homeId, show: false })))).toBe(before);

    const after = notes(
      rootReducer(state, cache.updateCardPion({ updatedPion: note('filed', 'Oil', 'cellar') })),
    );
    expect(after.map((item, place) => item === before[place])).toEqual([false, true, true, true]);
  });
});

test('what is new is divided among the sub-tabs, and stands together by folder', () => {
  const item = (id: string, type: string, title: string) => ({ id, type, card: title, cardInfo: { title } });
  const items = [
    item('todo1', 'action', 'Kitchen'),
    item('todo2', 'action', 'Garage'),
    item('todo3', 'action', 'Kitchen'),
    { id: 'loose', type: 'photo' },
    item('filed', 'pdf', 'Garage'),
    item('nameless', 'note', ''),
    { id: 'mailed', type: 'pdf', source: 'email' },
    { id: 'article', __typename: 'FeedArticle' },
  ];
  const state = stateAfter(whatsNew.success({ items, homeId }));
  const ids = (shown: StartItem[]) => shown.filter(({ hidden }) => !hidden).map(({ id }) => id);
  expect(
    [getTodoActivity, getNewActivity, getInboxActivity].map((select) => ids(toPlain(select(state, homeId)))),
  ).toEqual([['todo1', 'todo3', 'todo2'], ['loose', 'nameless', 'filed'], ['mailed']]);
  const tiles = ['multiAction', 'loose', 'filed', 'nameless', 'mailed'];
  expect(ids(getWhatsNewItems(state, homeId))).toEqual([...tiles, 'article']);
  expect(ids(getWhatsNewItems(state, homeId, true))).toEqual(tiles);
});

test('three quick actions stand first, and five once they were ordered: those that are new, then the chosen', () => {
  // There is no way to support here and no view of a room, which somebody may have ordered when there was.
  const ids = QUICK_ACTIONS.map(({ id }) => id).filter((id) => id !== 'chat' && id !== 'addAR');
  const shown = (state = stateAfter()) =>
    getQuickActions(state, homeId)
      .filter((action) => action.default)
      .map(({ id }) => id);
  expect(shown()).toEqual(ids.slice(0, 3));
  const ordered = stateAfter(
    quickActionsOrder.reorderAll({ items: QUICK_ACTIONS.slice(1).reverse(), homeId }),
  );
  expect(shown(ordered)).toEqual([ids[0], ...ids.slice(-4).reverse()]);
});

test("what one home has chosen for the Start tab is not another's", () => {
  const state = stateAfter(
    toggleHomeImage({ homeId, show: false }),
    setSectionsOrder({ homeId, items: { favourites: 1 } }),
  );
  expect([homeId, 'other'].map((id) => [showHomeImage(state, id), getSectionsOrder(state, id)])).toEqual([
    [false, { favourites: 1 }],
    [true, { recent: 1, whatsNew: 2, favourites: 3 }],
  ]);
});

test('a part shows when the home in view holds more than its number, of folders or of items', () => {
  const folders = Array.from({ length: 12 }, (_, place) => ({
    id: `c${place}`,
    home: place < 10 ? homeId : 'other',
    pions: place ? [note(`n${place}`, '')] : [],
  }));
  const state = stateAfter(
    homes.success({ homes: [{ id: homeId }] }),
    home.set({ id: homeId }),
    allHomeCards.success({ cards: folders }),
    cardlessPions.success({ pions: [note('loose', '')], homeId }),
  );
  for (const check of [checkConditionalShowing, checkPionsConditionalShowing]) {
    expect([check(state, 'search'), check(state, 'homeImageDots')]).toEqual([true, false]);
  }
});
