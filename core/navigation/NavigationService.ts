import type { NavigationAction, NavigationContainerRef, ParamListBase } from '@react-navigation/native';

export type Navigator = NavigationContainerRef<ParamListBase>;

let navigator: Navigator | undefined;
let appState: string | undefined;

/** Navigation from outside the screens. Before the root navigator is there, actions are dropped. */
export const NavigationService = {
  dispatch: (action: NavigationAction) => navigator?.dispatch(action),
  setTopLevelNavigator: (next: Navigator) => {
    navigator = next;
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
