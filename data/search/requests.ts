import { httpRequest, type Superseded } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { getCardByIdJs } from '../cards/selectors';
import {
  type FoundPion,
  type SearchResultSet,
  SearchResultsQuery,
  type SearchStats,
  SearchStatsQuery,
} from './documents';

export type SearchRequest = {
  homeId: string | null;
  searchText: string;
  /** One of `SearchFilterTypes`. */
  searchType: string | null;
  limit?: number;
  /** For each list of a search through everything. */
  limitCards?: number;
  limitPions?: number;
  limitTags?: number;
  offset: number;
};

const withFolder = (pion: FoundPion): FoundPion => ({
  ...pion,
  cardInfo: getCardByIdJs(getState(), pion.card) ?? { id: pion.card ?? null },
});

/** A newer search takes the place of one that still runs, which says so. A failure gives null. */
export async function fetchSearchResults(
  request: SearchRequest,
): Promise<SearchResultSet | Superseded | null> {
  try {
    const answer = await httpRequest({
      query: SearchResultsQuery,
      variables: request,
      cancelPrevious: true,
    });
    if (answer.waitForNextRequest) return { waitForNextRequest: true };
    const found = answer.data?.searchResults;
    return found ? { ...found, pions: found.pions.map(withFolder) } : null;
  } catch {
    return null;
  }
}

/** How many there are of each kind. It fails as the request does. */
async function fetchSearchStats(search: {
  homeId: string | null;
  searchText: string;
}): Promise<SearchStats | null> {
  const variables = { ...search, searchType: 'stats' };
  const { data } = await client.query({ query: SearchStatsQuery, variables, fetchPolicy: 'no-cache' });
  return data?.searchResults?.stats ?? null;
}

export type FetchSearchResults = { fetchSearchResults: typeof fetchSearchResults };
export const withFetchSearchResults = withProps<FetchSearchResults>({ fetchSearchResults });

export type FetchSearchStats = { fetchSearchStats: typeof fetchSearchStats };
export const withFetchSearchStats = withProps<FetchSearchStats>({ fetchSearchStats });
