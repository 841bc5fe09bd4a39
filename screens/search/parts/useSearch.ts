import { useEffect, useRef, useState } from 'react';
import { afterInteractions } from '@/core/afterInteractions';
import { type SearchFilterType, SearchFilterTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getState } from '@/core/store/storeRef';
import type { SearchResultSet } from '@/data/search/documents';
import { getCachedResults, type OfflineResultSet, prepareCachedResults } from '@/data/search/offlineSearch';
import type { FetchSearchResults, SearchRequest } from '@/data/search/requests';
import { useOnChange } from '@/ui/hooks/useOnChange';
import {
  countMore,
  getFilterGroup,
  getLimit,
  type HeldResults,
  SECTION_TYPES,
  SECTIONS,
  type SectionType,
  withCounts,
} from './sections';

type Search = {
  searchText: string;
  filterMode: SearchFilterType;
  searchResults: HeldResults | null;
  /** All that the device holds for the text, at hand for whoever wants to see more. */
  offline: OfflineResultSet | null;
  searchLoading: boolean;
  /** The server has not answered the last question. */
  hasFailed: boolean;
  /** The section that is being completed. */
  isFetchingSectionType: SectionType | null;
  /** Switched off by the person, until there are new results. */
  hiddenSections: readonly SectionType[];
};

const NOTHING_TYPED: Search = {
  searchText: '',
  filterMode: SearchFilterTypes.RECENT,
  searchResults: null,
  offline: null,
  searchLoading: false,
  hasFailed: false,
  isFetchingSectionType: null,
  hiddenSections: [],
};

type Question = Pick<Search, 'searchText' | 'filterMode'>;

type Options = FetchSearchResults & { homeId: string | null; viewMode: string };

/**
 * What is searched and what was found. Each text is answered at once with what the device holds, and then by the
 * server. Every question takes the place of the one before: an answer that comes for an older one is dropped.
 */
export function useSearch({ homeId, viewMode, fetchSearchResults }: Options) {
  const [search, setSearch] = useState(NOTHING_TYPED);
  const update = (changes: Partial<Search>) => setSearch((before) => ({ ...before, ...changes }));
  const newest = useRef(0);
  useEffect(() => afterInteractions(() => void prepareCachedResults(getState(), homeId)), [homeId]);

  /** Null if it failed, and undefined if another question was asked meanwhile. */
  async function ask(
    request: Omit<SearchRequest, 'homeId' | 'offset'>,
  ): Promise<SearchResultSet | null | undefined> {
    newest.current += 1;
    const own = newest.current;
    const answer = await fetchSearchResults({ homeId, offset: 0, ...request }).catch((error) => {
      logError(ERRORS.SEARCH.FETCH_SEARCH_RESULTS, error);
      return null;
    });
    if (own !== newest.current) return undefined;
    return answer && 'waitForNextRequest' in answer ? null : answer;
  }

  /** What the device holds. It cannot tell of pictures and pages. */
  function findOffline({ searchText, filterMode }: Question): Partial<Search> {
    const group = getFilterGroup(filterMode);
    if (group === 'images') return {};
    const kind = group === 'pions' ? filterMode : undefined;
    const offline = getCachedResults({ state: getState(), searchText, homeId, kind });
    return { searchResults: offline, offline };
  }

  async function run(asked: Question & Pick<Search, 'searchResults' | 'offline'>, limit: number) {
    const { searchText, filterMode, searchResults, offline } = asked;
    const found = await ask({ searchText, searchType: filterMode, limit });
    if (found === undefined) return;
    update({
      searchLoading: false,
      hasFailed: !found,
      ...(found
        ? { searchResults: found, offline, hiddenSections: [] }
        : !searchResults && findOffline(asked)),
    });
  }

  function start(next: Search) {
    setSearch(next);
    void run(next, getLimit(next.filterMode, viewMode));
  }

  /** Searches without anything to show meanwhile. */
  const startAfresh = (filterMode = search.filterMode) =>
    start({ ...NOTHING_TYPED, searchText: search.searchText, filterMode, searchLoading: true });

  function changeText(searchText: string) {
    if (!searchText) {
      newest.current += 1;
      setSearch(NOTHING_TYPED);
      return;
    }
    const isFirst = search.filterMode === SearchFilterTypes.RECENT;
    const filterMode = isFirst ? SearchFilterTypes.ALL : search.filterMode;
    const held = findOffline({ searchText, filterMode });
    const shown = held.searchResults?.[filterMode === SearchFilterTypes.ALL ? 'cards' : 'pions'];
    start({ ...NOTHING_TYPED, searchText, filterMode, ...held, searchLoading: !shown?.length });
  }

  useOnChange(homeId, () => {
    // Without a text, the folders that were opened before are those of the new home already.
    if (search.filterMode !== SearchFilterTypes.RECENT) startAfresh();
  });

  /** Asks for all of the kind that is shown: of small images more were held than a page of large ones has. */
  function fetchMore() {
    const { searchResults: held, filterMode } = search;
    const page = Math.max(getLimit(filterMode, viewMode), held?.files?.length ?? 0);
    return run({ ...search, offline: null }, page + countMore(held));
  }

  /** Asks again for as much as is shown, which stays in place meanwhile, and also when that fails. */
  async function refresh() {
    const { searchText, filterMode, searchResults: held, searchLoading, isFetchingSectionType } = search;
    if (!held || searchLoading || isFetchingSectionType) return;
    const page = getLimit(filterMode, viewMode);
    const asMany = (shown?: readonly unknown[]) => Math.max(page, shown?.length ?? 0);
    const found = await ask({
      searchText,
      searchType: filterMode,
      limit: asMany(held.files),
      limitCards: asMany(held.cards),
      limitPions: asMany(held.pions),
      limitTags: asMany(held.tags),
    });
    if (found) update({ searchResults: found, offline: null });
  }

  async function showMore(type: SectionType) {
    const { searchResults: held, offline, searchText } = search;
    if (!held) return;
    const { list, complete, limit, total } = SECTIONS[type];
    const { cards, pions, tags } = held;
    const all = offline?.[complete] ?? [];
    // The device may know fewer than the server has sent already.
    const lists = { cards, pions, tags, ...(all.length > held[list].length && { [list]: all }) };
    update({ isFetchingSectionType: type, searchResults: lists });

    const found = await ask({
      searchText,
      searchType: SearchFilterTypes.ALL,
      limitCards: cards.length,
      limitPions: pions.length,
      limitTags: tags.length,
      [limit]: held[total],
    });
    if (found === undefined) return;
    update({
      isFetchingSectionType: null,
      searchLoading: false,
      ...(found
        ? { searchResults: found, offline: null, hiddenSections: [] }
        : { searchResults: withCounts(lists, held) }),
    });
  }

  function toggleSection(type: SectionType) {
    if (!search.searchResults?.[SECTIONS[type].total]) return;
    const { hiddenSections: hidden } = search;
    update({
      hiddenSections: hidden.includes(type) ? hidden.filter((other) => other !== type) : [...hidden, type],
    });
  }

  return {
    ...search,
    /** Those that have results and are not switched off, in the order in which they are shown. */
    selectedSections: SECTION_TYPES.filter(
      (type) => search.searchResults?.[SECTIONS[type].list].length && !search.hiddenSections.includes(type),
    ),
    changeText,
    selectFilterType: ({ type }: { type: SearchFilterType }) => startAfresh(type),
    fetchMore,
    refresh,
    showMore,
    toggleSection,
    retry: () => startAfresh(),
  };
}
