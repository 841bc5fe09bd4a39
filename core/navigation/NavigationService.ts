import { CommonActions, type NavigationAction, type NavigationContainerRef } from '@react-navigation/native';
import { RouteNames } from '@/core/routeNames';
import type { RouteAction } from './RouteActions';
import type { RouteParams } from './types';

export type Navigator = NavigationContainerRef<RouteParams>;

let navigator: Navigator | undefined;
let appState: string | undefined;

const TABS: readonly unknown[] = [
  RouteNames.HOME_START,
  RouteNames.BROWSE,
  RouteNames.INFORMATION,
  RouteNames.HOME_TIMELINE,
  RouteNames.TASKS_LISTS,
];

type Target = { name: string; params?: object };

const targetOf = (action: NavigationAction) =>
  action.type === 'NAVIGATE' ? (action.payload as Target) : undefined;

/** To navigate is to return to a screen that is open already; a tab is found inside "Main" from anywhere. */
function fromAnywhere(action: NavigationAction): NavigationAction {
  const target = targetOf(action);
  if (!target) return action;
  const payload = TABS.includes(target.name)
    ? { name: RouteNames.MAIN, params: { screen: target.name, params: target.params } }
    : target;
  return { ...action, payload: { ...payload, pop: true } };
}

/** The stack knows no tabs, so a screen above them cannot reach one by itself. False for any other action. */
export function forwardToTab(action: NavigationAction): boolean {
  // What a folder shows pushes wherever it leads, and a tab cannot be pushed.
  const asked = action.type === 'PUSH' ? { ...action, type: 'NAVIGATE' } : action;
  const isForTab = TABS.includes(targetOf(asked)?.name);
  if (isForTab) navigator?.dispatch(fromAnywhere(asked));
  return isForTab;
}

/** Navigation from outside the screens, by `RouteActions`. Before the root navigator is there, actions are dropped. */
export const NavigationService = {
  dispatch: (action: RouteAction) => navigator?.dispatch(fromAnywhere(action)),
  /** Takes away every screen that shows what is gone. The one above it then names what lies below it. */
  closeScreens(isGone: (params: { id?: unknown; cardId?: unknown }) => boolean) {
    const state = navigator?.getRootState();
    if (!state) return;
    const routes: typeof state.routes = [];
    let closed: { parentTitle?: unknown } | undefined;
    for (const route of state.routes) {
      const params: object = route.params ?? {};
      if (isGone(params)) closed ??= params;
      else {
        routes.push(closed ? { ...route, params: { ...params, parentTitle: closed.parentTitle } } : route);
        closed = undefined;
      }
    }
    navigator?.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }));
  },
  setTopLevelNavigator: (next: Navigator | null) => {
    navigator = next ?? undefined;
    return navigator;
  },
  getTopNavigator: () => navigator,
};

export const getCurrentRoute = () => (navigator?.isReady() ? navigator.getCurrentRoute() : undefined);
export const getCurrentRouteName = () => getCurrentRoute()?.name;
export const getCurrentScreenName = getCurrentRouteName;

/** The app's foreground state as the shell last told it, two seconds behind the device's own. */
export const setAppState = (value: string) => {
  appState = value;
  return appState;
};
export const getAppState = () => appState;
