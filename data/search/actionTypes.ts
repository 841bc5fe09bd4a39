import { steps } from '@/core/actions/slices';

const SLICE = 'vorla/search';

export const RECENT_SEARCHES = steps(`${SLICE}/RECENT_SEARCHES`, 'ADD', 'RESET');

/** Whether a folder was opened itself, or for one of its items. */
export const RECENT_SEARCHES_TYPE = { CARDS: 'cards', PIONS: 'pions' } as const;
export type RecentSearchType = (typeof RECENT_SEARCHES_TYPE)[keyof typeof RECENT_SEARCHES_TYPE];

/** Every person has lists of their own in each home. */
export const getRecentSearchesCacheKey = ({
  homeId,
  userId,
}: {
  homeId: string | null;
  userId: string | null;
}) => `Home:${homeId}:User:${userId}`;
