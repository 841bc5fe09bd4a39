/*
 * Makes the two actions of the recent searches: one adds an opened result to the list of its key
 * and kind, the other empties every list.
 */
import { creatorOf, withoutPayload } from '@/core/actions/creators';
import { RECENT_SEARCHES, type RecentSearchType } from './actionTypes';
import type { RecentSearch } from './reducer';

type Fields = {
  item: RecentSearch;
  type: RecentSearchType;
  /** Of `getRecentSearchesCacheKey`. */
  criteria: string;
};
const creator = creatorOf<Fields>();

export const recentSearches = {
  addRecentSearches: creator(RECENT_SEARCHES.ADD, 'item', 'type', 'criteria'),
  reset: withoutPayload(RECENT_SEARCHES.RESET),
};
