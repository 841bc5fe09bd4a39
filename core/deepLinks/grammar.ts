import { RouteNames } from '@/core/routeNames';

/** The words of a link. Links that were sent out long ago must still work, so they never change. */
export const URL_PARAM_NAMES = {
  // Places, and what says more about them.
  TAB: 'tab',
  SCREEN: 'screen',
  CARD: 'cardId',
  SUB_TAB: 'subTab',
  ACTION: 'action',
  HOME: 'homeId',
  ARTICLE: 'articleId',
  TUTORIAL_NAME: 'tutorialName',
  TUTORIAL_PAGE: 'tutorialPage',
  GUIDE: 'guide',

  // Things to start, one a link.
  HELP_ME_VORLA: 'helpMeVorla',
  OPEN_PRIVACY: 'openPrivacy',
  UPDATE_HOME_IMAGE: 'updateHomeImage',
  UPDATE_USER_IMAGE: 'updateUserImage',
  ADD_PRODUCT: 'addProduct',
  ADD_ITEM_PRODUCT: 'addItemProduct',
  ADD_DATA_PLATE_PRODUCT: 'addDataPlateProduct',
  ADD_DATA_PLATE_ITEM_PRODUCT: 'addDataPlateItemProduct',
  ADD_ITEM_BRAND: 'addItemBrand',
  ADD_NOTE: 'addNote',
  ADD_BRAND: 'addBrand',
  ADD_TASK: 'addTask',
  ADD_EVENT: 'addEvent',

  // Things that can be asked for together.
  SHARE_HOME: 'shareHome',
  RECOMMEND: 'recommend',
  INTERCOM: 'intercom-help',
  MOVE_PION: 'movePionId',
  VORLA_REVIEW: 'give-review',

  // Pages for a browser.
  COMPLETE_RESET: 'complete-reset',
  PUBLIC_URL: 'public',
} as const;

/** The values of "tab". */
export const LINKED_MAIN_TABS = {
  BROWSE: 'Browse',
  TIMELINE: 'Timeline',
  ADD: 'Add',
  ACTIVITY: 'Activity',
  INFORMATION: 'Information',
  FEED: 'Feed',
  TASKS_LISTS: 'TasksLists',
  HOME_START: 'HomeStart',
} as const;

/** The values of "screen". */
export const LINKED_SCREENS = {
  SETTINGS: 'Settings',
  ADD_NEW_HOME: 'AddFreeHome',
  TUTORIALS: 'Tutorials',
  TERMS_AND_PRIVACY: 'TermsAndPrivacy',
} as const;

/** The values of "subTab" beside the tab "Activity". */
const LINKED_ACTIVITY_TABS = {
  ALL: 'all',
  TODO: 'todo',
  NEW: 'new',
  INBOX: 'inbox',
  TIPS: 'tips',
} as const;

/** The values of "subTab" beside a screen. */
const LINKED_SETTINGS_TABS = { PROPERTIES: 'properties', ACCOUNT: 'account', ABOUT: 'about' } as const;

/** Maps, since a link can say anything, also "constructor". */
const lookup = <const Value>(
  entries: [word: string, value: Value][],
): ReadonlyMap<string | undefined, Value> => new Map(entries);

const sameNames = <Word extends string>(values: Record<string, Word>) =>
  lookup(Object.values(values).map((value) => [value, value]));

export const TAB_ROUTES = lookup([
  [LINKED_MAIN_TABS.BROWSE, RouteNames.BROWSE],
  [LINKED_MAIN_TABS.TIMELINE, RouteNames.HOME_TIMELINE],
  [LINKED_MAIN_TABS.ADD, RouteNames.ADD],
  [LINKED_MAIN_TABS.ACTIVITY, RouteNames.ACTIVITY],
  [LINKED_MAIN_TABS.INFORMATION, RouteNames.INFORMATION],
  [LINKED_MAIN_TABS.FEED, RouteNames.FEED],
  [LINKED_MAIN_TABS.TASKS_LISTS, RouteNames.TASKS_LISTS],
  [LINKED_MAIN_TABS.HOME_START, RouteNames.HOME_START],
]);

export const SCREEN_ROUTES = lookup([
  [LINKED_SCREENS.SETTINGS, RouteNames.SETTINGS],
  [LINKED_SCREENS.ADD_NEW_HOME, RouteNames.ONBOARDING_HOME],
  [LINKED_SCREENS.TUTORIALS, RouteNames.TUTORIALS],
  [LINKED_SCREENS.TERMS_AND_PRIVACY, RouteNames.TERMS_AND_PRIVACY],
]);

export const ACTIVITY_TABS_ROUTES = sameNames(LINKED_ACTIVITY_TABS);
export const SETTINGS_TABS_ROUTES = sameNames(LINKED_SETTINGS_TABS);
