/*
 * Checks which icon style reaches the native status bar as screens gain and lose the focus, and as
 * layers open and close outside a navigator. `App` supplies the dark style at the bottom of the
 * stack, and `stylesGiven` reads and empties the record of native calls between steps.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { NativeModules, StatusBar } from 'react-native';
import { wait } from '@/tools/jest/popups';
import { Header } from '@/ui/headers/Header';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { useStatusBarStyle } from './useStatusBarStyle';

const Stack = createNativeStackNavigator<{ Dark: undefined; White: undefined }>();

const App = ({ children }: { children?: ReactNode }) => (
  <>
    <StatusBar barStyle="dark-content" />
    {children}
  </>
);

function Asks({ style }: { style: Parameters<typeof useStatusBarStyle>[0] }) {
  useStatusBarStyle(style);
  return null;
}

/** Every style that Android was given since the last look. */
function stylesGiven() {
  // The bar hands its merged style to the native side a little after the render, so time has to
  // move before the calls are read.
  wait(1);
  const setStyle = jest.mocked<(style: string) => void>(NativeModules.StatusBarManager.setStyle);
  // Flattening joins the arguments of the calls into one list and the set drops repeats: the tests
  // check which styles were given, not how often.
  const styles = new Set(setStyle.mock.calls.flat());
  // Without this, the next look would also find the styles of earlier steps.
  setStyle.mockClear();
  return [...styles];
}

beforeEach(() => jest.useFakeTimers());

test('the icons are light only while the screen that asks for it has the focus', () => {
  const navigation = createNavigationContainerRef<{ White: undefined }>();
  render(
    <App>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Dark">{() => <Header />}</Stack.Screen>
          <Stack.Screen name="White">{() => <TransparentHeader />}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </App>,
  );
  // `App` asks for dark icons, so the light ones can only come from `Header`.
  expect(stylesGiven()).toEqual(['light-content']);
  act(() => navigation.navigate('White'));
  expect(stylesGiven()).toEqual(['dark-content']);
  act(() => navigation.goBack());
  expect(stylesGiven()).toEqual(['light-content']);
});

test('outside a navigator the latest layer holds until it closes, whatever the one below asks meanwhile', () => {
  const app = (below: 'light-content' | 'dark-content', isCovered: boolean) => (
    <App>
      <Asks style={below} />
      {isCovered && <Asks style="dark-content" />}
    </App>
  );
  render(app('dark-content', true));
  screen.rerender(app('light-content', true));
  // This look spans both renders. The lower layer's change to light replaces its entry in place,
  // so the dark entry above it still wins and light never reaches the bar.
  expect(stylesGiven()).toEqual(['dark-content']);
  screen.rerender(app('light-content', false));
  expect(stylesGiven()).toEqual(['light-content']);
  screen.rerender(<App />);
  // With both layers gone, only the style of `App` is left.
  expect(stylesGiven()).toEqual(['dark-content']);
});
