/*
 * Turns the query of a link into navigation and a few other actions. Two tables pair query keys
 * with what to run and, for some, with an analytics event. `takeSteps` looks in the first table
 * and goes to the second only when nothing there matches. A key counts by being present, and its
 * value is read only by the step itself, so a step may match and still lead nowhere.
 */
import { openContactSupportComposer } from '@/core/alerts/support';
import { Analytics, type EventParams } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { SETTINGS_PAGE_TYPES } from '@/core/constants/lists';
import {
  ACTIVITY_TABS_ROUTES,
  URL_PARAM_NAMES as KEYS,
  LINKED_MAIN_TABS,
  LINKED_SCREENS,
} from '@/core/deepLinks/grammar';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { TABS } from '@/data/cards/actionTypes';
import {
  navigateToActivity,
  navigateToAdd,
  navigateToCard,
  navigateToHomeSharing,
  navigateToHomeStart,
  navigateToInformation,
  navigateToMovePionScreen,
  navigateToReviewPrompt,
  navigateToScreen,
  navigateToSettingsPage,
  navigateToTab,
  navigateToTimeline,
  pushToScreen,
} from '../navigation';
import { shareAppRecommendation } from '../shareAppRecommendation';

type Query = Record<string, string>;

/** What any of `keys` does in a link, and what the statistics are told of it. */
type Step = { keys: string[]; run: (query: Query) => unknown; event?: (query: Query) => EventParams };

export const logLink = (params: EventParams) => void Analytics.logEvent(EVENTS.DEEP_LINKING, params);

/**
 * Read when a step runs, not when the tables are built, because the home in view can change in
 * between.
 */
const homeInView = () => currentHomeId(getState());
/**
 * Presence is enough: a key with an empty value still counts as asked for.
 */
const hasAny = (query: Query, ...keys: string[]) => keys.some((key) => key in query);

/**
 * The three lists overlap on purpose. ADD_ITEM_PRODUCT is in PRODUCT and in AS_ITEM, so one key
 * both sets a flag and adds the item tag.
 */
const PRODUCT = [KEYS.ADD_PRODUCT, KEYS.ADD_ITEM_PRODUCT];
const DATA_PLATE = [KEYS.ADD_DATA_PLATE_PRODUCT, KEYS.ADD_DATA_PLATE_ITEM_PRODUCT];
const AS_ITEM = [KEYS.ADD_ITEM_PRODUCT, KEYS.ADD_DATA_PLATE_ITEM_PRODUCT, KEYS.ADD_ITEM_BRAND];

/**
 * The null id makes the card screen start a new folder. With ADD_ITEM_PRODUCT, `addProduct` is
 * true, the other two flags are false and the item tag is set; with ADD_PRODUCT alone the flags
 * are the same but `tags` is null.
 */
const addProduct = (query: Query) =>
  pushToScreen(RouteNames.CARD, {
    id: null,
    home: homeInView(),
    tags: hasAny(query, ...AS_ITEM) ? [{ title: t('cards.tabs.item') }] : null,
    addProduct: hasAny(query, ...PRODUCT),
    addDataPlateProduct: hasAny(query, ...DATA_PLATE),
    addItemBrand: hasAny(query, KEYS.ADD_ITEM_BRAND),
  });

/**
 * Only the information and feed tabs go to the home that the link names. The others stay with the
 * home in view, even when the query has a `homeId`. A tab name without a route falls to the
 * default, where `navigateToTab` returns without doing anything.
 */
function openTab({ tab, subTab, action, homeId, articleId }: Query) {
  switch (tab) {
    case LINKED_MAIN_TABS.ADD:
      return navigateToAdd(homeInView());
    case LINKED_MAIN_TABS.ACTIVITY:
      return navigateToActivity(ACTIVITY_TABS_ROUTES.get(subTab));
    case LINKED_MAIN_TABS.TIMELINE:
      return navigateToTimeline({ homeId: homeInView() });
    case LINKED_MAIN_TABS.INFORMATION:
      return navigateToInformation({ homeId, action, subTab });
    case LINKED_MAIN_TABS.FEED:
      return navigateToHomeStart({ homeId, params: { subTab: TABS.ARTICLES, articleId } });
    default:
      return navigateToTab(tab, { subTab });
  }
}

/** Only the first that a link asks for is taken. */
const ALONE: Step[] = [
  {
    keys: [KEYS.HELP_ME_VORLA],
    run: () => pushToScreen(RouteNames.HELP_ME_VORLA),
    event: () => ({ helpMeVorla: true }),
  },
  {
    keys: [KEYS.OPEN_PRIVACY],
    run: () =>
      navigateToScreen(LINKED_SCREENS.TERMS_AND_PRIVACY, undefined, {
        dataType: 'general',
        source: 'settings',
      }),
    event: () => ({ openPrivacy: true }),
  },
  {
    keys: [KEYS.UPDATE_HOME_IMAGE],
    run: () => navigateToSettingsPage(SETTINGS_PAGE_TYPES.PROPERTIES, { setHomeImage: true }),
    event: () => ({ updateHomeImage: true }),
  },
  {
    keys: [KEYS.UPDATE_USER_IMAGE],
    run: () => navigateToSettingsPage(SETTINGS_PAGE_TYPES.ACCOUNT, { setUserImage: true }),
    event: () => ({ updateUserImage: true }),
  },
  { keys: [...PRODUCT, ...DATA_PLATE, KEYS.ADD_ITEM_BRAND], run: addProduct },
  { keys: [KEYS.ADD_NOTE], run: () => pushToScreen(RouteNames.NOTE, { isNew: true, homeId: homeInView() }) },
  { keys: [KEYS.ADD_BRAND], run: () => pushToScreen(RouteNames.BRAND, { homeId: homeInView() }) },
  {
    keys: [KEYS.ADD_TASK],
    run: () =>
      navigateToTab(LINKED_MAIN_TABS.TASKS_LISTS, { sortingType: 'unsorted', startAddingTask: true }),
  },
  { keys: [KEYS.ADD_EVENT], run: () => navigateToTab(LINKED_MAIN_TABS.TIMELINE, { addNew: true }) },
  { keys: [KEYS.TAB], run: openTab, event: ({ tab, subTab }) => ({ tab, subTab, home: homeInView() }) },
  {
    keys: [KEYS.SCREEN],
    // A `subTab` that names a settings page wins over the screen, but `screen` must still be a
    // known one. The tutorial values are then left out.
    run: ({ screen, subTab, tutorialName, tutorialPage }) =>
      navigateToScreen(screen, subTab, { tutorialName, tutorialPage }),
    event: ({ screen, subTab }) => ({ screen, subTab }),
  },
  {
    keys: [KEYS.CARD],
    run: ({ cardId, homeId }) => navigateToCard(cardId, homeId),
    event: ({ cardId, homeId }) => ({ cardId, homeId }),
  },
];

/** Without one of the above, all that a link asks for are taken, in this order. */
const TOGETHER: Step[] = [
  {
    keys: [KEYS.SHARE_HOME],
    // Without a `homeId` the sharing page opens for the current home.
    run: ({ homeId }) => navigateToHomeSharing(homeId),
    event: ({ homeId }) => ({ shareHome: true, homeId }),
  },
  { keys: [KEYS.RECOMMEND], run: shareAppRecommendation, event: () => ({ recommend: true }) },
  { keys: [KEYS.INTERCOM], run: openContactSupportComposer },
  { keys: [KEYS.MOVE_PION], run: ({ movePionId, homeId }) => navigateToMovePionScreen(movePionId, homeId) },
  { keys: [KEYS.VORLA_REVIEW], run: navigateToReviewPrompt, event: () => ({ giveReview: true }) },
];

/** Does what a query asks for. False when it asks for nothing that the app knows. */
export async function takeSteps(query: Query): Promise<boolean> {
  const isAsked = ({ keys }: Step) => hasAny(query, ...keys);
  // The order of the table decides, not that of the link: a query with both TAB and CARD opens the
  // tab, and the card is ignored.
  const alone = ALONE.find(isAsked);
  const steps = alone ? [alone] : TOGETHER.filter(isAsked);
  for (const { run, event } of steps) {
    // Logged before the step runs, so a link is counted even if its step fails or opens nothing.
    if (event) logLink(event(query));
    // One at a time, so that two steps do not navigate at once. A step that returns no promise is
    // not waited for, and one that rejects ends the loop and passes its error to the caller.
    await run(query);
  }
  // True means that a key was recognised, not that a screen was opened.
  return steps.length > 0;
}
