/*
 * Turns the identifier of a tapped search entry into navigation. handleSearchTap parses the JSON,
 * picks a handler by the entry's type and hands it the navigation object. The handlers compare the
 * entry with the store and the open routes, so that a screen already in view is not opened twice,
 * and switch the home when the target lies in another one. Part of the work is put off with
 * setTimeout and so happens after handleSearchTap has returned.
 */
import { PionTypes } from '@/core/constants/pions';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { type RouteName, RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { getCardByIdJs, getCardTitleById } from '../cards/selectors';
import { splashScreen } from '../general/actions';
import { home } from '../homes/actions';
import { getHomeId } from '../homes/selectors';
import { navigate, switchAndNavigateToCard } from './actions';
import { SEARCH_ITEM_TYPES } from './searchIndex';

/** What a tapped entry of the phone's own search leads to. */

type Navigation = Pick<ScreenNavigation, 'dispatch' | 'navigate' | 'push' | 'pop'>;
/**
 * Entries for folders carry only id and type, so a folder's home is looked up in the store.
 * Entries for items bring their folder and home along.
 */
type Entry = { id: string; type: string; card?: string | null; home?: string | null };

type Route = { name: string; params?: object };
/**
 * Both name and id must match, since the same kind of screen can be open for another record.
 * Routes without params never match.
 */
const shows = ({ name, params }: Route, id: string, routeName: RouteName) =>
  name === routeName && (params as { id?: unknown } | undefined)?.id === id;

export function isOnTappedScreen(id: string, routeName: RouteName): boolean {
  const route = getCurrentRoute();
  return Boolean(route && shows(route, id, routeName));
}

function handleHomeTap({ id }: Entry, navigation: Navigation) {
  // When the home is already in view the tap changes nothing, even if another screen lies over it.
  if (getHomeId(getState()) === id) return;
  dispatch(home.set({ id }));
  // On Browse, setting the home is enough. From any other screen the stack is replaced by Main
  // alone.
  if (getCurrentRoute()?.name !== RouteNames.BROWSE)
    navigation.dispatch(RouteActions.reset({ name: RouteNames.MAIN, params: { id } }));
}

/** How many screens lie over the open screen of this folder. */
function countAbove(cardId: string): number | undefined {
  // Without a navigator or a root state the list is empty, and the folder counts as not open.
  const routes = NavigationService.getTopNavigator()?.getRootState()?.routes ?? [];
  // The topmost match is taken, so as few screens as possible are popped. With the routes oven, b,
  // oven, note the place is 2, and 4 - 1 - 2 = 1 screen lies above.
  const place = routes.findLastIndex((route) => shows(route, cardId, RouteNames.CARD));
  return place < 0 ? undefined : routes.length - 1 - place;
}

function handleCardTap({ id }: Entry, navigation: Navigation) {
  if (isOnTappedScreen(id, RouteNames.CARD)) return;
  const card = getCardByIdJs(getState(), id);
  // A folder that is no longer stored, or has no home, leads nowhere.
  if (!card?.home) return;
  const { title, home: homeId } = card;
  const params = { id, title };

  if (getHomeId(getState()) !== homeId) {
    // The epics wait for this screen, and take it away when the folder is being fetched.
    dispatch(splashScreen.show());
    dispatch(switchAndNavigateToCard({ homeId }));
    // The reset travels inside the navigate action as a callback, so it does not run here. It
    // places Main under the folder, so that going back leads to the folder's own home.
    const callback = () =>
      navigation.dispatch(
        RouteActions.reset(
          { name: RouteNames.MAIN, params: { id: homeId } },
          { name: RouteNames.CARD, params },
        ),
      );
    // Dispatched in a later turn, after the splash screen and the switch have gone through the
    // store.
    setTimeout(() => dispatch(navigate({ callback })));
    return;
  }
  // Going back to an open folder avoids a second copy of it on the stack. Only when none is found
  // is a new screen pushed.
  const above = countAbove(id);
  if (above) navigation.pop(above);
  else navigation.push(RouteNames.CARD, params);
}

function handlePionTap({ id, card: cardId, home: homeId, type }: Entry, navigation: Navigation) {
  const route = type === PionTypes.BRAND ? RouteNames.BRAND : RouteNames.NOTE;
  if (isOnTappedScreen(id, route)) return;
  const title = getCardTitleById(getState(), cardId);
  // Title and home are compared at the time of the tap, before the timer runs. In the timer the
  // home is set first, so the item's screen opens with its own home in view.
  const isElsewhere = getHomeId(getState()) !== homeId;
  setTimeout(() => {
    if (isElsewhere && homeId) dispatch(home.set({ id: homeId }));
    navigation.navigate(route, { cardId, title, id });
  });
}

/**
 * A type without a handler here is ignored by the optional call in handleSearchTap.
 */
const TAPS: Record<string, (entry: Entry, navigation: Navigation) => void> = {
  [SEARCH_ITEM_TYPES.HOME]: handleHomeTap,
  [SEARCH_ITEM_TYPES.CARD]: handleCardTap,
  [SEARCH_ITEM_TYPES.PIONS.BRAND]: handlePionTap,
  [SEARCH_ITEM_TYPES.PIONS.NOTE]: handlePionTap,
};

/** An entry may be older than what it names, and then leads nowhere. */
export function handleSearchTap(identifier?: string | null, navigation?: Navigation | null): void {
  if (!identifier || !navigation) return;
  try {
    // Text that is not JSON throws here and ends in the catch, as does the text "null", which has
    // no type to read. Errors inside a handler's timer are not caught there.
    const entry: Entry = JSON.parse(identifier);
    TAPS[entry.type]?.(entry, navigation);
  } catch {
    // Not one of our entries.
  }
}
