import { steps } from '@/core/actions/slices';

export const INDEX = steps('vorla/search/INDEX', 'SUCCESS', 'ERROR');
export const RECENT_SEARCHES = steps('vorla/search/RECENT_SEARCHES', 'ADD', 'RESET');
export const RECENT_SEARCHES_TYPE = { CARDS: 'cards', PIONS: 'pions' } as const;

export const getRecentSearchesCacheKey = ({ homeId, userId }: { homeId: string; userId: string }) =>
  `Home:${homeId}:User:${userId}`;
