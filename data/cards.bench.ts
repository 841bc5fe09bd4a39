/*
 * Measures how long the reducer and the selectors of two screens take on a large state, and checks
 * that a change touches no more than it must. One start state is built once; each run applies a
 * fresh change to it through rootReducer and never alters it. Besides the times, the tests compare
 * object identity, because an unchanged row that came back as a new object would count as changed.
 */
import { untyped } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { median, report } from '@/tools/bench/measure';
import { stateAfter } from '@/tools/jest/state';
import { allHomeCards, cache, card, cards, moreCards } from './cards/actions';
import { getCardsPhotosJS, getInfoPionByCardId, getInfoPionsByCardJS } from './cards/pionSelectors';
import {
  getCardById,
  getCardsCacheKey,
  getCardsWithoutSpecial,
  getHasMoreCards,
  getOtherCards,
  getUntaggedCards,
  getUntitledCards,
  showAllFoldersTab,
} from './cards/selectors';
import { home, homes } from './homes/actions';
import type { Card, Pion } from './records';
import { rootReducer } from './rootReducer';

const FRAME = 16;

/**
 * Only the index is passed on, so folder can be handed over as it is and keeps its default title.
 */
const many = <T>(length: number, make: (i: number) => T) => Array.from({ length }, (_, i) => make(i));

const note = (cardId: string, order: number, title = `Note ${order}`): Pion => ({
  id: `${cardId}-${order}`,
  type: 'note',
  card: cardId,
  confirmed: true,
  order,
  title,
  payload: { content: 'What was done, by whom, and when it must be done again.', files: [] },
  createdAt: '2026-01-01T10:00:00.000Z',
});

/**
 * Every tenth folder, from 0 on, has the garden tag alone; the others have the room tag too.
 * Creation times lie one minute apart and roll over into hours, so folder 61 dates from 01:01.
 */
const folder = (i: number, title = `Folder ${i}`): Card => ({
  id: `card${i}`,
  home: 'home',
  title,
  tags: [{ id: 'garden', title: 'Garden' }, ...(i % 10 ? [{ id: 'room', title: 'Room' }] : [])],
  image: { id: `image${i}`, smallUrl: `https://home.example/files/${i}/small.jpg`, width: 400, height: 300 },
  createdAt: new Date(Date.UTC(2026, 0, 1, 0, i)).toISOString(),
});
const withNotes = (i: number, count: number) => ({
  ...folder(i),
  pions: many(count, (k) => note(`card${i}`, k)),
});

const tab = { homeId: 'home', orderBy: 'created', tags: ['Room'], tabId: 'Room' };
/**
 * The list is stored under this key and read through the same tab, so both must come from the same
 * values.
 */
const criteria = getCardsCacheKey(tab);

/** 5,000 folders with four items each, 1,000 of them in the tab in view, and one with 500 items. */
const start = stateAfter(
  homes.success({ homes: [{ id: 'home', tags: [{ id: 'room', title: 'Room' }] }] }),
  home.set({ id: 'home' }),
  allHomeCards.success({ cards: many(5000, (i) => withNotes(i, 4)) }),
  cards.success({ cards: { items: many(1000, folder) }, criteria, query: tab }),
  card.success({ card: withNotes(1, 500) }),
);

// Every run gets a change of its own, so that none is served from what an earlier one remembered.
let run = 0;
/**
 * The page covers card4975 to card5024: 25 folders that exist already and get a new title, and 25
 * that are new.
 */
const nextPage = () => {
  run += 1;
  return moreCards.success({
    cards: { items: many(50, (i) => folder(4975 + i, `Folder ${run}`)) },
    criteria,
  });
};
/**
 * This replaces the item card1-250, in the middle of the 500, with the same id and order but
 * another title.
 */
const changedNote = () => {
  run += 1;
  return cache.updateCardPion({ updatedPion: note('card1', 250, `Changed ${run}`) });
};

/**
 * The list is turned into an array so that its rows can be compared one by one.
 */
const foldersScreen = (state: RootState) => ({
  rows: getCardsWithoutSpecial(state, tab).toArray(),
  rest: [
    getHasMoreCards(state, tab),
    showAllFoldersTab(state, 'home'),
    getOtherCards(state, 'home'),
    getUntaggedCards(state, 'home'),
    getUntitledCards(state, 'home'),
  ],
});

const folderScreen = (state: RootState) => {
  const items = getInfoPionsByCardJS(state, getCardById(state, 'card1'));
  return {
    items,
    rows: items.map(({ id }) => getInfoPionByCardId(state, id, 'card1')),
    photos: getCardsPhotosJS(state, 'card1'),
  };
};

/**
 * Rows are compared by identity and position. A row beyond the end of the earlier list counts as
 * changed, while one that has gone is not counted.
 */
const changedRows = (before: unknown[], now: unknown[]) => now.filter((row, i) => row !== before[i]).length;

/** The time that a screen's selectors take after each of several changes. */
const timeSelectors = (
  screen: (state: RootState) => unknown,
  change: typeof nextPage | typeof changedNote,
) => {
  // The nine states are made before the clock starts, so only the selectors are timed. Each run
  // takes a state of its own off the list, and the number of runs is read before the first is
  // taken.
  const states = many(9, () => rootReducer(start, change()));
  return median(() => screen(states.pop() as RootState), states.length);
};

it('merges a page of 50 folders into 5,000 within a frame', async () => {
  // The screen is read before the change, to have rows to compare with and to let the selectors
  // remember their results.
  const shown = foldersScreen(start);
  report('a page of 50 folders merged into 5,000', await median(() => rootReducer(start, nextPage())), FRAME);

  const state = rootReducer(start, nextPage());
  expect(changedRows(shown.rows, foldersScreen(state).rows)).toBe(50);
  // This folder lies just before the page, so it must remain the very same object.
  expect(getCardById(state, 'card4974')).toBe(getCardById(start, 'card4974'));
  // Apart from cards, each slice of the state must come through the merge untouched.
  expect(untyped(state.delete('cards')).every((slice, name) => slice === untyped(start).get(name))).toBe(
    true,
  );
  report('the selectors of the folders screen', await timeSelectors(foldersScreen, nextPage), FRAME);
});

it('changes one item of 500 within a frame', async () => {
  const shown = folderScreen(start);
  report('one item changed in a folder of 500', await median(() => rootReducer(start, changedNote())), FRAME);

  const now = folderScreen(rootReducer(start, changedNote()));
  // One item and one row are new; the other 499 of each keep their identity.
  expect([changedRows(shown.items, now.items), changedRows(shown.rows, now.rows)]).toEqual([1, 1]);
  // The changed note has no files, so the list of photos must not even be rebuilt.
  expect(now.photos).toBe(shown.photos);
  report("the selectors of that folder's screen", await timeSelectors(folderScreen, changedNote), FRAME);
});
