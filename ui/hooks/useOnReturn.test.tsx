/*
 * Checks how `useOnReturn` counts arrivals, first in a real stack of two screens and then without
 * any navigator. The tests change the app's presence by hand and compare the calls that follow.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { memo } from 'react';
import { tellPresence } from '@/tools/jest/presence';
import { useOnReturn } from './useOnReturn';

/** A browser tells of a return twice. */
function leaveAndReturn() {
  // The second `true` must add nothing: the hook already holds the component as in view, and
  // without that memory one return would count as two.
  for (const inFront of [false, true, true]) tellPresence(inFront);
}

const arrivals: string[] = [];

function Screen({ route }: { route: { name: string } }) {
  useOnReturn(() => arrivals.push(route.name));
  return null;
}

test('only the screen in view is called, once for each arrival', () => {
  type Routes = { below: undefined; above: undefined };
  const Stack = createNativeStackNavigator<Routes>();
  const navigation = createNavigationContainerRef<Routes>();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="below" component={Screen} />
        <Stack.Screen name="above" component={Screen} />
      </Stack.Navigator>
    </NavigationContainer>,
  );

  act(() => navigation.navigate('above'));
  leaveAndReturn();
  act(() => navigation.goBack());
  leaveAndReturn();
  // In order: `below` appears, `above` covers it and hears one return, `below` regains the focus
  // and hears one return. While covered, `below` stays silent although it is still mounted.
  expect(arrivals).toEqual(['below', 'above', 'above', 'below', 'below']);
});

const Row = memo(function Row({ onReturn }: { onReturn: () => void }) {
  useOnReturn(onReturn);
  return null;
});

test('outside any screen it follows the app alone, with the latest callback, until it is unmounted', () => {
  const [first, latest] = [jest.fn(), jest.fn()];
  const { rerender, unmount } = render(<Row onReturn={first} />);
  rerender(<Row onReturn={latest} />);
  leaveAndReturn();
  unmount();
  leaveAndReturn();
  // `first` has the call at mounting and `latest` the one return. A new callback alone causes no
  // call, nor does a return after the unmount.
  expect([first.mock.calls.length, latest.mock.calls.length]).toEqual([1, 1]);
});
