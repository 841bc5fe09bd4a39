import { creatorOf, typeOnly, withoutPayload } from '@/core/actions/creators';
import {
  INDEX,
  NAVIGATE,
  RECENT_SEARCHES,
  type RecentSearchType,
  SWITCH_AND_NAVIGATE_TO_CARD,
  SWITCH_AND_NAVIGATE_TO_PION,
} from './actionTypes';
import type { RecentSearch } from './reducer';

type Fields = {
  error: unknown;
  callback: () => void;
  homeId: string;
  item: RecentSearch;
  type: RecentSearchType;
  /** Of `getRecentSearchesCacheKey`. */
  criteria: string;
};
const creator = creatorOf<Fields>();

export const index = { success: typeOnly(INDEX.SUCCESS), error: creator(INDEX.ERROR, 'error') };

/** Goes somewhere once the splash screen is shown. */
export const navigate = creator(NAVIGATE, 'callback');
export const switchAndNavigateToCard = creator(SWITCH_AND_NAVIGATE_TO_CARD, 'homeId');
export const switchAndNavigateToPion = creator(SWITCH_AND_NAVIGATE_TO_PION, 'homeId');

export const recentSearches = {
  addRecentSearches: creator(RECENT_SEARCHES.ADD, 'item', 'type', 'criteria'),
  reset: withoutPayload(RECENT_SEARCHES.RESET),
};
