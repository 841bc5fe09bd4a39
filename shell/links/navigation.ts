import { SETTINGS_PAGE_TYPES, type SettingsPageType } from '@/core/constants/lists';
import { SHARE_EXTENSION } from '@/core/constants/pions';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { SCREEN_ROUTES, SETTINGS_TABS_ROUTES, TAB_ROUTES } from '@/core/deepLinks/grammar';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { type RouteAction, RouteActions } from '@/core/navigation/RouteActions';
import type { RouteArguments, RouteParams, SettingsPageParams, StackParams } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { card } from '@/data/cards/actions';
import { Card } from '@/data/cards/documents';
import { getCardByIdJs } from '@/data/cards/selectors';
import type { ImmutablePion } from '@/data/records';
import { closeMenus } from '@/ui/layers/menus';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { handleCardNavigateNotification } from '../popovers/handleCardNavigateNotification';
import { fetchPionById } from './fetchPionById';
import { fetchRecord } from './parts/fetchRecord';
import { isOwnHome, switchHome } from './parts/homes';

/** The places to which links and push messages lead. Each is reached once the current event is over. */

type HomeId = string | null | undefined;

const { DEEP_LINKING, PUSH_NOTIFICATION } = ERRORS;
const { navigate, push, setParams } = RouteActions;

/** Not before somebody has signed up and made their first home: those screens end by themselves. */
function hasTabs() {
  const navigator = NavigationService.getTopNavigator();
  return navigator?.isReady() && navigator.getRootState()?.routes[0]?.name === RouteNames.MAIN;
}

/** The action is made when the home is in view. Answers whether it was sent. */
async function go(action: () => RouteAction, homeId?: HomeId): Promise<boolean> {
  await new Promise((resolve) => setTimeout(resolve, 0));
  if (!hasTabs() || !(await switchHome(homeId))) return false;
  closeMenus();
  NavigationService.dispatch(action());
  return true;
}

export const pushToScreen = <Name extends keyof StackParams>(...to: RouteArguments<Name>) =>
  go(() => push<Name>(...to));

type LinkedTabParams = RouteParams['Browse'] & RouteParams['HomeTimeline'] & RouteParams['TasksLists'];

/** "Add" and "Feed" are words of links, but no tabs: `navigateToAdd` and `navigateToHomeStart` serve them. */
export function navigateToTab(tab?: string, params?: LinkedTabParams, homeId?: HomeId) {
  const name = TAB_ROUTES.get(tab);
  if (!name || name === RouteNames.ADD || name === RouteNames.FEED) return;
  void go(() => navigate(name, params), homeId);
}

export const navigateToActivity = (subTab?: string) => go(() => navigate(RouteNames.ACTIVITY, { subTab }));

/** Starts a new folder. */
export function navigateToAdd(home: HomeId) {
  if (home) void pushToScreen(RouteNames.CARD, { id: null, title: null, tags: [], home });
}

export const navigateToTimeline = (params: { homeId: HomeId; timelineId?: string }) =>
  go(() => {
    const route = getCurrentRoute();
    return route?.name === RouteNames.HOME_TIMELINE
      ? setParams(route, params)
      : navigate(RouteNames.HOME_TIMELINE, params);
  }, params.homeId);

type Files = { homeId?: HomeId; action?: string; subTab?: string };

export const navigateToInformation = ({ homeId, action, subTab }: Files) =>
  go(() => navigate(RouteNames.INFORMATION, { action, subTab }), homeId);

export const navigateToHomeStart = ({
  homeId,
  params,
}: {
  homeId?: HomeId;
  params?: RouteParams['HomeStart'];
}) => go(() => navigate(RouteNames.HOME_START, params), homeId);

/** The start tab opens a page of the settings when it is given that page's inputs. */
export const navigateToSettingsPage = <Page extends SettingsPageType>(
  page: Page,
  inputs: SettingsPageParams[Page],
  homeId?: HomeId,
) => navigateToHomeStart({ homeId, params: { [page]: inputs } });

export const navigateToHomeSharing = (homeId: HomeId) =>
  navigateToSettingsPage(SETTINGS_PAGE_TYPES.PROPERTIES, { showInviteAlert: true }, homeId);

export const navigateToReviewPrompt = () =>
  navigateToSettingsPage(SETTINGS_PAGE_TYPES.ABOUT, { showReviewDialog: true });

type LinkedScreenParams = RouteParams['Tutorials'] & RouteParams['TermsAndPrivacy'];

export function navigateToScreen(screen?: string, subTab?: string, params?: LinkedScreenParams) {
  const name = SCREEN_ROUTES.get(screen);
  if (!name) return;
  const page = SETTINGS_TABS_ROUTES.get(subTab);
  if (page) return void navigateToSettingsPage(page, {});
  // The settings are pages, and the link names none.
  if (name === RouteNames.SETTINGS) return;

  void go(() =>
    navigate(name, {
      ...params,
      ...(name === RouteNames.ONBOARDING_HOME && { isFirstHome: false }),
      ...(name === RouteNames.TUTORIALS && { backTitle: t('header.back') }),
    }),
  );
}

export async function navigateToCard(id?: string, homeId?: HomeId): Promise<void> {
  try {
    // Without an id the screen would start a new folder.
    if (id) await go(() => push(RouteNames.CARD, { id }), homeId);
  } catch (error) {
    logError(DEEP_LINKING.CARD_NAVIGATE, error, { report: true });
  }
}

/** A push message names no home for its folder, which this phone may never have seen: then it is fetched first. */
export async function navigateToPionInCard(target: { cardId: string; pion?: ImmutablePion }): Promise<void> {
  try {
    const stored = getCardByIdJs(getState(), target.cardId);
    const fetched = stored?.home ? null : (await fetchRecord(Card, target.cardId))?.card;
    const homeId = (fetched ?? stored)?.home;
    if (!homeId || !hasTabs() || !(await isOwnHome(homeId))) return;
    if (fetched) dispatch(card.success({ card: fetched }));
    handleCardNavigateNotification(target);
  } catch (error) {
    logError(PUSH_NOTIFICATION.CARD_NAVIGATE, error, { report: true });
  }
}

async function openMoveScreen(pionId: string, homeId: HomeId) {
  const pion = (await switchHome(homeId)) && (await fetchPionById(pionId));
  if (!pion) return false;
  return go(() =>
    navigate(RouteNames.MOVE_PION, {
      pion: toImmutable(pion),
      fromSourceScreen: SHARE_EXTENSION,
    }),
  );
}

/** Once the move screen is open, the flag is its own to clear. */
export async function navigateToMovePionScreen(pionId?: string, homeId?: HomeId): Promise<void> {
  if (!pionId) return;
  const overlay = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  setDeepLinkInAction(true);
  const opened = await openMoveScreen(pionId, homeId).catch((error) =>
    logError(DEEP_LINKING.PION_NAVIGATE, error, { report: true }),
  );
  if (!opened) setDeepLinkInAction(false);
  overlay.hide({ success: false });
}
