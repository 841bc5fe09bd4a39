/*
 * Turns a first screen into a whole stack navigator. That screen alone decides which of the two
 * route lists is mounted and whether the tabs stand beside it, while the store is asked only for
 * the first tab. Each call also logs a screen view and an `APP_INIT` event, so calling it on every
 * render would count the app's start again and again.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import type { StackParams } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { getState } from '@/core/store/storeRef';
import { getActiveTasksTab } from '@/data/tasks/selectors';
import { forNavigator, type Routes, SIGNED_IN_ROUTES, SIGNED_OUT_ROUTES } from './routes';
import { ScreenFocus } from './ScreenFocus';
import { TabNavigation } from './TabNavigation';
import { trackScreenChange } from './trackScreenChange';

/** Made once: a navigator made at each call would rebuild every screen whenever the home is switched. */
const Stack = createNativeStackNavigator();

const SCREEN_OPTIONS = { headerShown: false, animation: 'none' } as const;

/**
 * The navigator gets a getter and not the component, and so asks for a screen only when it has to
 * draw it.
 */
const screensOf = (routes: Routes) =>
  Object.entries(routes).map(([name, screen]) => (
    <Stack.Screen key={name} name={name} getComponent={forNavigator(screen)} />
  ));

/** The stack that begins at `initialScreen`: the signed-in screens for "Main" and "OnboardingHome", else the others. */
export function NavigatorFactory(initialScreen: keyof StackParams = RouteNames.INTRO) {
  // This is read once and not followed: a later change of the flag does not move anybody to
  // another tab.
  const firstTab = getActiveTasksTab(getState()) ? RouteNames.TASKS_LISTS : RouteNames.HOME_START;
  const signedIn = initialScreen === RouteNames.MAIN || initialScreen === RouteNames.ONBOARDING_HOME;
  void trackScreenChange(initialScreen);
  void Analytics.logEvent(EVENTS.APP_INIT, { initialScreen });

  return (
    <Stack.Navigator
      initialRouteName={initialScreen}
      screenOptions={SCREEN_OPTIONS}
      screenLayout={(screen) => <ScreenFocus {...screen} />}
    >
      {signedIn && (
        <Stack.Screen name={RouteNames.MAIN}>
          {({ route }) => <TabNavigation firstTab={firstTab} params={route.params} />}
        </Stack.Screen>
      )}
      {screensOf(signedIn ? SIGNED_IN_ROUTES : SIGNED_OUT_ROUTES)}
    </Stack.Navigator>
  );
}
