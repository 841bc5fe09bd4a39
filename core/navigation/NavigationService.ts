import type { NavigationAction, NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import { RouteNames } from '@/core/routeNames';

export type Navigator = NavigationContainerRef<ParamListBase>;

let navigator: Navigator | undefined;
let appState: string | undefined;

const TABS: string[] = [
  RouteNames.HOME_START,
  RouteNames.BROWSE,
  RouteNames.INFORMATION,
  RouteNames.HOME_TIMELINE,
  RouteNames.TASKS_LISTS,
];

/** To navigate is to return to a screen that is open already; a tab is found inside "Main" from anywhere. */
function fromAnywhere(action: NavigationAction): NavigationAction {
  if (action.type !== 'NAVIGATE') return action;
  const target = action.payload as { name: string; params?: object };
  const payload = TABS.includes(target.name)
    ? { name: RouteNames.MAIN, params: { screen: target.name, params: target.params } }
    : target;
  return { ...action, payload: { ...payload, pop: (target as { pop?: boolean }).pop ?? true } };
}

/** Navigation from outside the screens. Before the root navigator is there, actions are dropped. */
export const NavigationService = {
  dispatch: (action: NavigationAction) => navigator?.dispatch(fromAnywhere(action)),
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
