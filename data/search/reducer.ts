/*
 * Remembers which results were opened, in one list for each key of home and person and each kind.
 * Signing out returns to the initial data, and a restart brings back what was stored. The `view`
 * part has no handlers of its own.
 */
import { Map as ImmutableMap, List } from 'immutable';
import { type Parts, partsReducer, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../atSignOut';
import { RECENT_SEARCHES } from './actionTypes';

/** A folder or item that was opened from the results, and when. */
export type RecentSearch = { id: string; timestamp: number };

type Data = {
  /** By home and person, then by kind of result; the newest first. */
  recentSearches: Record<string, Record<string, RecentSearch[]>>;
};
type SearchData = TypedMap<Data>;
export type SearchSlice = Parts<Data, object>;

export const initialState = toImmutable<SearchSlice>({
  data: { recentSearches: {} },
  view: {},
});
const initialData = initialState.get('data');

type Addition = { criteria: string; type: string; item: RecentSearch };

/**
 * `updateIn` makes the levels that are missing, so the first addition needs no preparation. The
 * older entry is removed before the new one goes in front, which keeps an id from appearing twice:
 * b2, a1 and a new a4 give a4, b2.
 */
const addRecentSearch = (data: SearchData, { criteria, type, item }: Addition) =>
  data.updateIn(['recentSearches', criteria, type], (opened = List()) =>
    opened.filter((other) => other.get('id') !== item.id).unshift(toImmutable(item)),
  );

const searchDataReducer = sliceReducer<SearchData>(initialData, {
  [RECENT_SEARCHES.ADD]: addRecentSearch,
  [RECENT_SEARCHES.RESET]: (data) => data.set('recentSearches', ImmutableMap()),
  ...atSignOut(() => initialData),
  // With no payload or no stored search, the data starts from its initial value.
  [REHYDRATE]: (data, { search } = {}) =>
    search?.get('data') ? withStored(data, search.get('data')) : initialData,
});

export const reducer = partsReducer(searchDataReducer, sliceReducer(initialState.get('view'), {}));
