import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { memo, useEffect, useInsertionEffect, useMemo, useRef } from 'react';
import { useSelector } from 'react-redux';
import { forwardToTab, getCurrentRouteName, NavigationService } from '@/core/navigation/NavigationService';
import { useBackButton } from '@/core/navigation/useBackButton';
import { currentHomeId, language } from '@/core/session/selectors';
import { debugLog } from '@/core/store/debugLog';
import type { RootState } from '@/core/store/types';
import { signedUp } from '@/data/general/selectors';
import { showFocus } from '@/platform/input/focus';
import { keepLongPresses } from '@/platform/input/pointer';
import { styleScrollBars } from '@/platform/input/scrolling';
import { Color } from '@/ui/tokens';
import { NavigatorFactory } from '../routes/NavigatorFactory';
import { trackScreenChange } from '../routes/trackScreenChange';
import { hasEnteredApp, initialScreen } from './gate';

const THEME = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: Color.WHITE } };
/** Route names are not for people to read. */
const DOCUMENT_TITLE = { enabled: false };
const BELOW_THE_SCREENS = { height: -1 };

const choice = (state: RootState) => ({
  inside: hasEnteredApp(state),
  screen: initialScreen(state),
  signedUp: signedUp(state),
  homeId: currentHomeId(state),
  language: language(state),
});
type Choice = ReturnType<typeof choice>;

/** After a sign-up the choice stands for the rest of the session: home creation moves on by itself. */
const isSameChoice = (a: Choice, b: Choice) =>
  [a, b].every((each) => each.signedUp && each.inside) ||
  (Object.keys(a) as (keyof Choice)[]).every((key) => a[key] === b[key]);

/** A press of Back that no screen and no layer wanted. On the first screen it leaves the app. */
function goBack() {
  const navigator = NavigationService.getTopNavigator();
  if (!navigator?.isReady() || !navigator.canGoBack()) return false;
  navigator.goBack();
  return true;
}

const holdNavigator = (navigator: Parameters<typeof NavigationService.setTopLevelNavigator>[0]) =>
  void NavigationService.setTopLevelNavigator(navigator);

/** The one navigation container. Signing in or out builds it anew, and no screen of the session before remains. */
export const Navigation = memo(function Navigation({ onReady }: { onReady: () => void }) {
  const chosen = useSelector(choice, isSameChoice);
  const navigator = useMemo(() => NavigatorFactory(chosen.screen), [chosen]);
  const currentRouteName = useRef<string>(undefined);
  useBackButton(goBack, BELOW_THE_SCREENS);
  useEffect(showFocus, []);
  useEffect(keepLongPresses, []);
  useInsertionEffect(styleScrollBars, []);

  const onNavReady = () => {
    currentRouteName.current = getCurrentRouteName();
    onReady();
  };

  const onStateChange = () => {
    const name = getCurrentRouteName();
    if (name && name !== currentRouteName.current) void trackScreenChange(name);
    currentRouteName.current = name;
  };

  return (
    <NavigationContainer
      key={String(chosen.inside)}
      ref={holdNavigator}
      theme={THEME}
      documentTitle={DOCUMENT_TITLE}
      onReady={onNavReady}
      onStateChange={onStateChange}
      onUnhandledAction={(action) => forwardToTab(action) || debugLog('No screen for this', action)}
    >
      {navigator}
    </NavigationContainer>
  );
});
