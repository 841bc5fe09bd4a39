/** What a list of folders is sorted by, as the server names it. */
export const SortByTypes = {
  ALPHABETICAL: 'alphabetical',
  RECENT: 'recent',
  CREATED: 'created',
  VIEWED: 'viewed',
  PIONS: 'pions',
} as const;
export type SortByType = (typeof SortByTypes)[keyof typeof SortByTypes];

export const SortByDirections = { ASC: 'ASC', DESC: 'DESC' } as const;

export const MiniCardsViewMode = {
  LIST: 'LIST',
  MICROCARDS: 'MICROCARDS',
  GRID: 'GRID',
  LARGE: 'LARGE',
} as const;
export type MiniCardsView = (typeof MiniCardsViewMode)[keyof typeof MiniCardsViewMode];

/** How a folder shows the folders in it while nothing else was chosen. */
export const MiniCardView = { GRID: 'grid' } as const;

/** The rows of folders above the list of a folders tab. */
export const FolderSections = {
  RECENT: 'recentCardsInFolders',
  TAGGED: 'taggedCardsInFolders',
  UNTAGGED: 'untaggedCardsInFolders',
  OTHERS: 'othersCardsInFolders',
  UNTITLED: 'untitledCardsInFolders',
} as const;

/** Asks for the folders to which something was moved or copied lately. */
export const Filters = { MOVED_PIONS: 'movedPions' } as const;

export const DEFAULT_PAGE_SIZE = 10;

/** The groups of suggestions in the tagging view. */
export const TAG_TYPES = {
  SUGGESTION: 'priorityTitles',
  RECENT_TAGS: 'recentTags',
  MOST_USED: 'mostUsed',
  RELEVANT: 'relevantTags',
} as const;

/** What is searched while a tag is being typed: suggested titles, and titles of folders. */
export const TAG_SEARCH_TYPES = { SUGGESTION_TITLES: 'searchTitles', MOST_USED: 'cardTitles' } as const;

export const SuggestionsMode = { TITLE: 'title', TAGGING: 'tagging', BRAND: 'brand' } as const;

/** Whether the value of a suggested action is a link for the app or concerns the support chat. */
export const SuggestedActionTypes = { DEEP_LINK: 'deeplink', INTERCOM: 'intercom' } as const;
export const SuggestedActionSubTypes = { CAROUSEL: 'carousel' } as const;

export const BadgeTypes = {
  ACTION: 'action',
  /** An unread item that the service or its staff added. */
  VORLA: 'vorla',
  TIP: 'tip',
  NEW: 'new',
  CLOSE: 'close',
} as const;
export type BadgeType = (typeof BadgeTypes)[keyof typeof BadgeTypes];

export const ActivityTypes = { NEW: 'new', TODO: 'todo', TIPS: 'tips' } as const;

/** The lists that can be put in order by hand. */
export const REORDER_ITEM_TYPES = {
  FAVOURITES: 'favorites',
  HOMES: 'homes',
  SHORTCUTS: 'shortcuts',
  HOME_SHORTCUTS: 'homeShortcuts',
  HOME_BLOCKS: 'blocks',
  QUICK_ACTIONS: 'quickActions',
  TASK_LISTS: 'taskLists',
  HOME_IMAGES: 'homeImages',
} as const;
export type ReorderItemType = (typeof REORDER_ITEM_TYPES)[keyof typeof REORDER_ITEM_TYPES];

export const SETTINGS_PAGE_TYPES = { PROPERTIES: 'properties', ACCOUNT: 'account', ABOUT: 'about' } as const;
export type SettingsPageType = (typeof SETTINGS_PAGE_TYPES)[keyof typeof SETTINGS_PAGE_TYPES];

/** What the Files tab captures as soon as it opens; any other value means a document. */
export const CAPTURE_ACTIONS = {
  receipt: 'scanReceipt',
  document: 'scanDocument',
  typePlate: 'scanTypePlate',
  addPhoto: 'addPhoto',
  addAR: 'addAR',
  addNote: 'addNote',
  addVideo: 'addVideo',
  recordVideo: 'recordVideo',
  sourceReceipt: 'sourceReceipt',
  sourceDocument: 'sourceDocument',
} as const;
