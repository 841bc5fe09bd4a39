/*
 * Runs the search hook against a real store of nine folders and a fetch function whose answers are
 * held back, so that the state between a question and its answer can be looked at. `start` builds
 * both and keeps a list of the requests made. A test types or chooses, compares the newest request
 * with what it expects, then lets it succeed, answer null or reject, and reads the hook again.
 * Results that come without a reply are those that the device found in the store.
 */
import { act, renderHook } from '@testing-library/react-native';
import { legacy_createStore as createStore } from 'redux';
import { MiniCardsViewMode } from '@/core/constants/lists';
import type { SearchFilterType } from '@/core/constants/pions';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { allHomeCards } from '@/data/cards/actions';
import type { Pion } from '@/data/records';
import { rootReducer } from '@/data/rootReducer';
import type { SearchResultSet } from '@/data/search/documents';
import type { SearchRequest } from '@/data/search/requests';
import { stateAfter } from '@/tools/jest/state';
import { useSearch } from './useSearch';

// In the "fail" run the hook passes the rejection to `logError`, which this replaces by an empty
// mock.
jest.mock('@/core/errors/report');

/**
 * The numbers below rest on this data: "paint" matches nine titles and nine notes, "paint 1"
 * matches one title but no note, since the notes are all titled just "Paint", and "zzz" matches
 * nothing.
 */
const stored = Array.from({ length: 9 }, (_, place) => ({
  id: `${place}`,
  title: `Paint ${place}`,
  home: 'h',
  pions: [{ id: `note ${place}`, type: 'note', title: 'Paint' } as Pion],
}));

const listOf = (count: number, what: string) =>
  Array.from({ length: count }, (_, place) => ({ id: `${what} ${place}` })) as never[];
/**
 * Builds a server answer from totals: `answer(5, 30)` lists 5 folders and 5 items and says that 25
 * items are left, while `answer(5, 30, 30)` lists all 30 and leaves 0.
 */
const answer = (cards: number, pions: number, shown = 5) =>
  ({
    cards: listOf(Math.min(cards, shown), 'folder'),
    allCardsCount: cards,
    moreCardsCount: Math.max(cards - shown, 0),
    pions: listOf(Math.min(pions, shown), 'item'),
    allPionsCount: pions,
    morePionsCount: Math.max(pions - shown, 0),
    tags: [],
    allTagsCount: 0,
    moreTagsCount: 0,
  }) as unknown as SearchResultSet;

type Answer = Awaited<ReturnType<Parameters<typeof useSearch>[0]['fetchSearchResults']>>;

const SMALL = { homeId: 'h', viewMode: MiniCardsViewMode.MICROCARDS as string };

/**
 * The store has to be set before the hook is rendered, because the hook reads it through
 * `getState` and not through a provider.
 */
function start() {
  setStore(createStore(rootReducer, stateAfter(allHomeCards.success({ cards: stored }))) as AppStore);
  const asked: (SearchRequest & { reply: (answer: Answer) => Promise<void>; fail: () => Promise<void> })[] =
    [];
  const fetchSearchResults = (request: SearchRequest) =>
    new Promise<Answer>((resolve, reject) => {
      // The asynchronous `act` also waits for what the hook does after its `await`, so the new
      // state can be read right after a reply.
      const reply = (given: Answer) => act(async () => resolve(given));
      asked.push({ ...request, reply, fail: () => act(async () => reject(new Error('Broken'))) });
    });
  const { result, rerender } = renderHook(
    (props: { homeId: string; viewMode: string }) => useSearch({ ...props, fetchSearchResults }),
    { initialProps: SMALL },
  );
  // A function, because `asked` grows: a value taken once would stay the request of that moment.
  const last = () => asked.at(-1) as (typeof asked)[number];
  const type = (text: string) => act(() => result.current.changeText(text));
  const choose = (filter: SearchFilterType) => act(() => result.current.selectFilterType({ type: filter }));
  return { search: () => result.current, asked, last, type, choose, rerender };
}

test('a text is answered by the device and then by the server, and an answer to an older text is dropped', async () => {
  const { search, asked, last, type } = start();
  type('paint');
  expect(search()).toMatchObject({ filterMode: 'all', searchLoading: false });
  expect(search().searchResults).toMatchObject({ allCardsCount: 9, morePionsCount: 4 });

  type('zzz');
  expect(last()).toMatchObject({ searchText: 'zzz', searchType: 'all', limit: 5, offset: 0 });
  // This is the reply to "paint", while "zzz" is already the second question. Its number 1 is no
  // longer the newest, so it changes nothing and the search keeps loading.
  await asked[0]?.reply({ waitForNextRequest: true });
  expect(search().searchLoading).toBe(true);
  await last().reply(answer(1, 0));
  expect(search()).toMatchObject({ searchLoading: false, selectedSections: ['title'] });

  // An empty text resets the hook without a request, so the count stays at the two made for
  // "paint" and "zzz".
  type('');
  expect(search()).toMatchObject({ filterMode: 'recent', searchResults: null });
  expect(asked).toHaveLength(2);
});

test('a failure leaves what is held, and nothing found is not said of what could not be asked', async () => {
  const { search, last, type, choose } = start();
  type('paint');
  // Null counts as a failure. The five folders from the device were on screen already, and they
  // stay.
  await last().reply(null);
  expect(search()).toMatchObject({ hasFailed: true, searchLoading: false });
  expect(search().searchResults?.cards).toHaveLength(5);

  choose('photo');
  expect(last()).toMatchObject({ searchType: 'photo', limit: 40 });
  // The filter is still "photo", for which the device is not asked, so the results are null and
  // not an empty list, which would read as nothing found.
  type('paint 1');
  // The device cannot tell, though it has folders of that name.
  expect(search()).toMatchObject({ searchLoading: true, searchResults: null });
  await last().reply(null);
  expect(search()).toMatchObject({ searchLoading: false, searchResults: null });

  type('paint');
  // Choosing a filter starts with nothing shown. The device is asked only once the server has
  // failed, and then gives all nine notes, not a first five.
  choose('note');
  expect(search().searchResults).toBeNull();
  await last().reply(null);
  expect(search().searchResults?.pions).toHaveLength(9);
});

// A rejected request and a null reply must end alike, since `ask` turns the rejection into null.
test.each(['fail', 'reply'] as const)(
  'a section that could not be completed can be asked for again (%s)',
  async (end) => {
    const { search, last, type } = start();
    type('paint');
    await last().reply(answer(5, 30));
    // The section asked for gets its total as limit, 30 items, and the others the number they
    // show, 5 folders and 0 tags. Meanwhile the nine notes of the device replace the five sent,
    // being more.
    act(() => void search().showMore('content'));
    expect(last()).toMatchObject({ limitCards: 5, limitPions: 30, limitTags: 0 });
    expect(last().limit).toBeUndefined();
    expect(search()).toMatchObject({ isFetchingSectionType: 'content' });
    expect(search().searchResults?.pions).toHaveLength(9);

    await last()[end](null);
    expect(search()).toMatchObject({ isFetchingSectionType: null });
    // The nine notes stay after the failure, so what is left is counted anew: 30 - 9 = 21. As that
    // is not 0, the section can still be asked for.
    expect(search().searchResults).toMatchObject({ allCardsCount: 5, allPionsCount: 30, morePionsCount: 21 });

    act(() => void search().showMore('content'));
    await last().reply(answer(5, 30, 30));
    expect(search().searchResults).toMatchObject({ morePionsCount: 0 });
  },
);

test('more of a kind is all that is left, and another home is searched for the same', async () => {
  const { search, last, choose, rerender } = start();
  choose('url');
  await last().reply(answer(0, 50, 20));
  // The limit covers the whole list from offset 0, not just the next part: a page of 20 plus the
  // 30 that are left makes 50.
  act(() => void search().fetchMore());
  expect(last()).toMatchObject({ searchText: '', searchType: 'url', limit: 50, offset: 0 });

  rerender({ ...SMALL, homeId: 'cottage' });
  expect(last()).toMatchObject({ homeId: 'cottage', searchType: 'url', limit: 20 });
  expect(search()).toMatchObject({ searchResults: null, searchLoading: true });
});

test('more pictures never take away those that are shown, also after these have become large', async () => {
  const { search, last, choose, rerender } = start();
  choose('photo');
  await last().reply({ ...answer(0, 0), files: listOf(40, 'file'), moreFilesCount: 60 });
  // The larger view may have a smaller page than the 40 files held, so the greater of the two
  // counts: 40 + 60 = 100.
  rerender({ ...SMALL, viewMode: MiniCardsViewMode.GRID });
  act(() => void search().fetchMore());
  expect(last().limit).toBe(100);
});

test('what may have changed is asked for again, as much of it as is shown', async () => {
  const { search, asked, last, type } = start();
  type('paint');
  await last().reply(answer(5, 30, 30));
  act(() => search().toggleSection('title'));
  act(() => void search().refresh());
  // Each limit is the greater of the page and what is shown: 5 folders, 30 items, and 5 tags
  // although none are shown, so that new ones can turn up.
  expect(last()).toMatchObject({ searchType: 'all', limitCards: 5, limitPions: 30, limitTags: 5 });
  await last().reply(null);
  expect(search()).toMatchObject({ hasFailed: false, searchResults: { allPionsCount: 30 } });

  act(() => void search().refresh());
  // A refresh leaves the hidden sections alone: the title section stays off though it has four
  // matches, and tags appear with their first one.
  await last().reply({ ...answer(4, 29, 30), tags: listOf(1, 'tagged folder'), allTagsCount: 1 });
  expect(search()).toMatchObject({
    selectedSections: ['content', 'tags'],
    searchResults: { allPionsCount: 29 },
  });

  type('');
  // Without results there is nothing to refresh, so the count stays at one search and two
  // refreshes.
  act(() => void search().refresh());
  expect(asked).toHaveLength(3);
});

test('a section without matches cannot be switched on, and one that was switched off comes back with its matches', async () => {
  const { search, last, type } = start();
  type('paint');
  await last().reply(answer(5, 5));
  // Tags have a total of 0, so this toggle is ignored and does not mark the section as hidden for
  // later results.
  act(() => search().toggleSection('tags'));
  act(() => search().toggleSection('title'));
  expect(search().selectedSections).toEqual(['content']);
  type('paint 1');
  expect(search().selectedSections).toEqual(['title']);
});
