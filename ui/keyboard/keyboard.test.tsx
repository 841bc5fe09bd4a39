/*
 * Tests how the keyboard's state reaches components, how far a scroll view moves for its focused
 * field, and when the frame stops padding for the keyboard. Geometry is faked with fixed boxes,
 * and the keyboard is driven by helpers, so each expected number follows from its inputs.
 */
import { fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { KeyboardAvoidingView, type ScrollView, TextInput } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';
import { hideKeyboard, showKeyboard } from '@/tools/jest/keyboard';
import { Frame } from '@/ui/layers/Frame';
import { KeyboardAwareScrollView } from './KeyboardAwareScrollView';
import { usePanMode } from './panMode';
import { useKeyboard } from './useKeyboard';

jest.mock('@/platform/system/fonts', () => ({ useFontsReady: () => false }));

test('a component that appears under a shown keyboard knows of it, and follows it from there', () => {
  showKeyboard(280);
  // Mounted after the keyboard came up, so the first value must be read from current state; later
  // ones arrive through the subscription.
  const { result } = renderHook(useKeyboard);
  expect(result.current).toEqual({ shown: true, height: 280 });
  showKeyboard(340);
  expect(result.current).toEqual({ shown: true, height: 340 });
  hideKeyboard();
  expect(result.current).toEqual({ shown: false, height: 0 });
});

const box = (top: number, bottom: number) => ({ getBoundingClientRect: () => ({ top, bottom }) });

// The view reaches from 100 to the keyboard at 500, and is scrolled by 1000.
test.each([
  ['behind the keyboard', box(600, 640), true, undefined, [{ y: 1340 }]],
  ['too close to it', box(280, 320), true, undefined, [{ y: 1020 }]],
  ['taller than the room', box(300, 900), true, undefined, [{ y: 1200 }]],
  ['taller than the room, tapped where the keyboard comes', box(-300, 900), true, 900, [{ y: 1140 }]],
  ['taller than the room, tapped above the keyboard', box(-300, 900), true, 700, []],
  ['well above it', box(120, 160), true, undefined, []],
  ['of another view', box(600, 640), false, undefined, []],
])('a focused field %s', (_, field, isInside, locationY, scrolls) => {
  const ref = createRef<ScrollView>();
  render(<KeyboardAwareScrollView ref={ref} gap={200} testID="form" />);
  const scrollTo = jest.fn();
  // The content's top at -900 against the view's at 100 gives the offset of 1000. With the gap of
  // 200, a field ending at 640 needs 640 + 200 - 500 = 340 more, hence 1340.
  const content = { ...box(-900, 2000), contains: () => isInside };
  const getNativeScrollRef = () => ({ ...box(100, 500), lastElementChild: content });
  Object.assign(ref.current ?? {}, { scrollTo, getNativeScrollRef });
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never);

  const form = screen.getByTestId('form');
  // The tap must precede the layout, which reads the last one stored. In a field from -300, 900
  // lands at 600, under the keyboard; 700 lands at 400, in sight.
  if (locationY) fireEvent(form, 'touchEnd', { target: field, nativeEvent: { locationY } });
  showKeyboard();
  fireEvent(form, 'layout', {});
  hideKeyboard();
  // With the keyboard gone this layout must add no scroll.
  fireEvent(form, 'layout', {});
  expect(scrollTo.mock.calls.flat()).toEqual(scrolls);
});

function App({ first = false, second = false }) {
  usePanMode(first);
  usePanMode(second);
  return <Frame>{null}</Frame>;
}

test('the frame makes way for the keyboard again only when no screen asks for the pan mode', () => {
  const modes = () => [
    screen.UNSAFE_getByType(KeyboardAvoidingView).props.behavior,
    jest.mocked(KeyboardController.setInputMode).mock.lastCall?.[0],
  ];
  const [PAN, RESIZE] = [32, 16];

  render(<App first second />);
  // The count drops from 2 to 1, so pan mode must hold; only the next rerender brings it to 0.
  screen.rerender(<App second />);
  expect(modes()).toEqual([undefined, PAN]);
  screen.rerender(<App />);
  expect(modes()).toEqual(['padding', RESIZE]);
});
