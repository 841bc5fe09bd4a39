import { type ComponentType, useEffect } from 'react';
import { AppState } from 'react-native';
import { Analytics, logAppOpenEvent } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { getCurrentRoute, setAppState } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { appFirstInitTime, isFirstAppInit, userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';

/** Until then a push message counts as the one that brought the app forward. */
const SETTLING_TIME = 2000;

const FIRST_SCREENS: (string | undefined)[] = [
  RouteNames.INTRO,
  RouteNames.SIGNUP,
  RouteNames.GENERAL_TERMS,
  RouteNames.ONBOARDING_HOME,
];

/** How long somebody stayed who leaves their very first visit before they have a home. */
function logTimeOfFirstVisit() {
  const state = getState();
  const { name, params } = getCurrentRoute() ?? {};
  const isFirstHome = (params as { isFirstHome?: unknown } | undefined)?.isFirstHome !== false;
  if (!FIRST_SCREENS.includes(name) || !isFirstHome || !isFirstAppInit(state)) return;
  const began = appFirstInitTime(state);
  void Analytics.logEvent(EVENTS.FS_TIME, {
    last_screen_used: name,
    timetaken: began && (Date.now() - began) / 1000,
  });
}

function handleAppStateChange(previous: string, next: string) {
  const turns = (state: string) => !previous.includes(state) && next.includes(state);

  if (turns('background')) {
    logTimeOfFirstVisit();
    void Analytics.logEvent(EVENTS.APP_TO_BACKGROUND);
  } else if (turns('active')) {
    if (userId(getState())) logAppOpenEvent();
    void Analytics.logEvent(EVENTS.APP_TO_FOREFRONT, {
      screen: getCurrentRoute()?.name,
      is_app_init: /unknown|null/.test(previous),
    });
  }
}

const tellLater = (appState: string) => setTimeout(() => setAppState(appState), SETTLING_TIME);

/** Follows the app into the background and back. Nothing is drawn anew for that. */
function useAppState() {
  useEffect(() => {
    let appState: string = AppState.currentState ?? 'unknown';
    // An app that starts in front gets no event that says so.
    tellLater(appState);
    const subscription = AppState.addEventListener('change', (next) => {
      handleAppStateChange(appState, next);
      appState = next;
      tellLater(next);
    });
    return () => subscription.remove();
  }, []);
}

export const withAppState = (Component: ComponentType) =>
  function WithAppState() {
    useAppState();
    return <Component />;
  };
