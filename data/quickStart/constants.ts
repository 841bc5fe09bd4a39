/** The `type` that is stamped on entries of Recent and Favourites which have none of their own. */
export const RecentTypes = { FEED: 'feed', PION: 'pion', TASK_LIST: 'TasksList', CARD: 'card' } as const;

/** In the order in which the Start tab lists them. */
export const START_TAB_SUBTABS = {
  START: 'start',
  TODO: 'todo',
  INBOX: 'inbox',
  NEW: 'new',
  ARTICLES: 'articles',
  TIPS: 'tips',
} as const;

export const START_TAB_SECTIONS = {
  RECENT: 'recent',
  WHATS_NEW: 'whatsNew',
  FAVOURITES: 'favourites',
  SUGGESTED: 'suggested',
  HISTORY: 'history',
} as const;

/** The sections that can be sorted, until a home has an order of its own. */
export const DEFAULT_SECTIONS_ORDER: Readonly<Record<string, number>> = {
  [START_TAB_SECTIONS.RECENT]: 1,
  [START_TAB_SECTIONS.WHATS_NEW]: 2,
  [START_TAB_SECTIONS.FAVOURITES]: 3,
};

/** What is kept of each home's items, by the names that the slice has for them. */
export const ENTRY_LISTS = ['recentlyOpened', 'favorites', 'whatsNew'] as const;
