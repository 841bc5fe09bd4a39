/*
 * Runs `useOrientation` in a real stack with the orientation library mocked, so permission to turn
 * is read from the calls of `unlockAsync` and `lockAsync`. Nothing clears the mocks, so their
 * counts add up through the test.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { lockAsync, unlockAsync } from 'expo-screen-orientation';
import { Dimensions, Text } from 'react-native';
import { useOrientation } from './useOrientation';

// Jest lifts this call above the imports, so the hook's own modules get the mock as well.
jest.mock('expo-screen-orientation', () => ({
  OrientationLock: {},
  lockAsync: jest.fn(async () => {}),
  unlockAsync: jest.fn(async () => {}),
}));

const Stack = createNativeStackNavigator<{ Photo: undefined; Other: undefined }>();

const Photo = () => <Text>{Object.values(useOrientation()).join(' ')}</Text>;

/**
 * `act` lets the redraw that follows the new size finish before the test goes on.
 */
const turn = (width: number, height: number) =>
  act(() => {
    const size = { width, height, scale: 1, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  });

test('a screen turns with the phone and knows its size, until another covers it', () => {
  const navigation = createNavigationContainerRef<{ Photo: undefined; Other: undefined }>();
  turn(390, 844);
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Photo" component={Photo} />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(unlockAsync).toHaveBeenCalledTimes(1);
  turn(844, 390);
  // `getByText` throws if the text is missing, so this line is itself a check of width, height and
  // orientation, in the order the hook returns them.
  screen.getByText('844 390 LANDSCAPE');
  expect(lockAsync).not.toHaveBeenCalled();

  act(() => navigation.navigate('Other'));
  expect(lockAsync).toHaveBeenCalledTimes(1);
  act(() => navigation.goBack());
  expect(unlockAsync).toHaveBeenCalledTimes(2);
  screen.unmount();
  // The first lock came from the covering screen, the second comes from unmounting while in focus.
  expect(lockAsync).toHaveBeenCalledTimes(2);
});
