import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';

/** The parts of the screens that show only once a home holds enough. */
export const ConditionalShowingTypes = {
  SEARCH: 'search',
  HOME_IMAGE_DOTS: 'homeImageDots',
  COLLAPSE_HOME_ICON: 'collapseHomeIcon',
  DELAY_ARTICLES: 'delayArticles',
  FOLDERS_EDIT: 'foldersEdit',
  FOLDERS_VIEW_SELECTORS: 'foldersViewSelectors',
  FILES_EDIT: 'filesEdit',
  FILES_VIEW_SELECTORS: 'filesViewSelectors',
  ALL_FOLDERS_TAB: 'allFoldersTab',
  NOT_IN_FOLDER: 'notInAnyFolder',
  RECENT_ON_HOME: 'recentOnHome',
  RECENT_ON_FOLDERS: 'recentOnFolders',
  RECENT_ON_ALL_FOLDERS: 'recentOnAllFolders',
  RECENT_ON_SHORTCUT_FOLDERS: 'recentOnShortcutFolders',
  UNTAGGED_ON_FOLDERS: 'untaggedOnFolders',
  OTHER_ON_FOLDERS: 'otherOnFolders',
  RECENT_ON_FILES: 'recentOnFiles',
  QUICK_ACTIONS: 'quickActions',
} as const;
export type ConditionalShowingType = (typeof ConditionalShowingTypes)[keyof typeof ConditionalShowingTypes];

/** A part shows when the count is above its number, not when it is equal. */
export const ConditionalShowingCounts: Readonly<Record<ConditionalShowingType, number>> = {
  search: 9,
  homeImageDots: 10,
  collapseHomeIcon: 10,
  delayArticles: 5,
  foldersEdit: 20,
  foldersViewSelectors: 30,
  filesEdit: 20,
  filesViewSelectors: 30,
  allFoldersTab: 30,
  notInAnyFolder: 10,
  recentOnHome: 9,
  recentOnFolders: 6,
  recentOnAllFolders: 2,
  recentOnShortcutFolders: 0,
  untaggedOnFolders: 30,
  otherOnFolders: 30,
  recentOnFiles: 6,
  quickActions: 9,
};

/** Whether the current home has enough folders. It stops counting as soon as it knows. */
export function checkConditionalShowing(state: RootState, type: ConditionalShowingType): boolean {
  const home = currentHomeId(state);
  let allowed = ConditionalShowingCounts[type];
  for (const card of state.getIn(['cards', 'data', 'cards', 'byId'])?.values() ?? []) {
    if (card.get('id') && card.get('home') === home) allowed -= 1;
    if (allowed < 0) return true;
  }
  return false;
}
