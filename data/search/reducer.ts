import { Map as ImmutableMap, List, type MapOf } from 'immutable';
import { partsReducer, sliceReducer } from '@/core/actions/slices';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { Stored } from '../records';
import { INDEX, RECENT_SEARCHES } from './actionTypes';

/** A folder or item that was opened from the results, and when. */
export type RecentSearch = { id: string; timestamp: number };
type Opened = List<MapOf<RecentSearch>>;

type SearchData = MapOf<{
  /** Whether the phone's own search has been filled. */
  indexed: boolean;
  error: unknown;
  searchResults: MapOf<{ cards: List<Stored>; pions: List<Stored> }>;
  /** By home and person, then by kind of result; the newest first. */
  recentSearches: ImmutableMap<string, ImmutableMap<string, Opened>>;
}>;
export type SearchState = MapOf<{ data: SearchData; view: Stored }>;

const initialData = ImmutableMap({
  indexed: false,
  error: null,
  searchResults: ImmutableMap({ cards: List(), pions: List() }),
  recentSearches: ImmutableMap(),
}) as SearchData;

export const initialState: SearchState = ImmutableMap({ data: initialData, view: IMMUTABLE_EMPTY_OBJECT });

type Addition = { criteria: string; type: string; item: RecentSearch };

const addRecentSearch = (data: SearchData, { criteria, type, item }: Addition) =>
  data.updateIn(['recentSearches', criteria, type], List(), (opened) =>
    (opened as Opened).filter((other) => other.get('id') !== item.id).unshift(ImmutableMap(item)),
  );

const reset = () => initialData;

const searchDataReducer = sliceReducer<SearchData>(initialData, {
  [INDEX.SUCCESS]: (data) => data.set('indexed', true),
  [INDEX.ERROR]: (data, { error }) => data.set('error', error),
  [RECENT_SEARCHES.ADD]: addRecentSearch,
  [RECENT_SEARCHES.RESET]: (data) => data.set('recentSearches', ImmutableMap()),
  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
  [REHYDRATE]: (data, { search } = {}) => {
    const stored = search?.get('data');
    // Always a new map: an unchanged one would be replaced by the stored one, which lacks the results.
    return stored ? (ImmutableMap([...data, ...stored]) as unknown as SearchData) : initialData;
  },
});

export const reducer = partsReducer(searchDataReducer, sliceReducer(IMMUTABLE_EMPTY_OBJECT, {}));
