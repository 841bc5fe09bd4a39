/*
 * Renders the bars and checks what a user can see and what leaving a pion sets off. Navigation,
 * saving and the keyboard are replaced by functions that append to one shared list, so a single
 * comparison proves both which steps ran and in which order. Time is faked, so delays pass only
 * when a test waits.
 */
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Keyboard, Text } from 'react-native';
import { toImmutable, untyped } from '@/core/immutable';
import type { Card, Pion } from '@/data/records';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { TitleIOS } from '@/ui/titles/TitleIOS';
import { EditHeader } from './EditHeader';
import { Header } from './Header';
import { MovePionButton, type MovePionHandle } from './MovePionButton';
import { TransparentHeader } from './TransparentHeader';

/**
 * Made anew before each test. The fakes look the variable up when they are called, so they write
 * to the current list.
 */
let happened: unknown[];
const navigation = {
  goBack: () => happened.push('back'),
  dispatch: (action: object) => happened.push(action),
  navigate: (...to: unknown[]) => happened.push(to),
};
const pion = toImmutable<Pion>({ id: 'p1', type: 'note' });

beforeEach(() => {
  jest.useFakeTimers();
  happened = [];
});

test('a bar writes its title in capitals, and keeps what it holds while it is hidden', () => {
  const left = <TitleIOS title="Left" />;
  renderScreen(<TransparentHeader title="App lock" left={left} />);
  const before = screen.getByText('Left');
  expect(screen.getByRole('heading', { name: 'APP LOCK' })).toBeTruthy();

  redrawScreen(<TransparentHeader title="App lock" left={left} hidden />);
  expect(screen.queryByRole('heading')).toBeNull();
  // `toBe` asks for the very same node: a bar that mounted its slots again when hidden would fail
  // here.
  expect(screen.getByText('Left', { includeHiddenElements: true })).toBe(before);
});

const Side = ({ unified }: { unified?: boolean }) => <Text>{String(unified)}</Text>;

test('the blurred bar tells its slots that it is unified only when that has lasted 100 ms', () => {
  const bar = (unified: boolean) => <Header left={<Side />} unified={unified} />;
  renderScreen(bar(false));
  // Every redraw restarts the delay. The three waits of 99 ms add up to 297 ms, yet none reaches
  // 100, so the slot still reads "false"; one more millisecond completes the last wait.
  for (const unified of [true, false, true]) {
    redrawScreen(bar(unified));
    wait(99);
    expect(screen.getByText('false')).toBeTruthy();
  }
  wait(1);
  expect(screen.getByText('true')).toBeTruthy();
});

const toFolder = StackActions.replace('Card', { id: 'c1', title: 'Kitchen' });

// Without the keyboard the header saves by itself; with it, the header only dismisses the
// keyboard. An undefined `values` means that there is nothing to save. Opening the folder goes
// back if the pion was opened from a "Card" screen, and otherwise replaces the pion with the
// folder.
test.each([
  ['Back', false, {}, ['saved', 'back']],
  ['Back', true, {}, ['dismissed', 'back']],
  ['Back', false, { values: undefined }, ['back']],
  ['Kitchen', false, { fromSourceScreen: 'Card' }, ['saved', 'back']],
  ['Kitchen', true, { fromSourceScreen: 'Browse' }, ['dismissed', toFolder]],
])('leaving a pion by "%s" with the keyboard up: %s, %j', (button, keyboardUp, props, expected) => {
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(keyboardUp);
  jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => happened.push('dismissed'));
  const card = toImmutable<Card>({ id: 'c1', title: 'Kitchen' });
  // `props` is spread last, so the row with `values: undefined` takes away the values set above
  // it.
  renderScreen(
    <EditHeader
      navigation={navigation}
      card={card}
      values={untyped(pion)}
      save={() => happened.push('saved')}
      {...props}
    />,
  );
  press(button);
  expect(happened).toEqual(expected);
});

test('a pion without a folder offers the move screen, which a double press opens once', () => {
  const onGoBack = jest.fn();
  renderScreen(
    <EditHeader navigation={navigation} pion={pion} hasLeft={false} onMovePionComplete={onGoBack} />,
  );
  press('Place in folder');
  press('Place in folder');
  // `toEqual` skips keys that are undefined, so the list can leave out `fromSourceScreen`, which
  // has no value in this test.
  expect(happened).toEqual([['MovePion', { pion, onGoBack }]]);
  expect(screen.queryByLabelText('Back')).toBeNull();
});

test('a screen that must save first holds the move back, and the chip keeps its width meanwhile', () => {
  const handle = createRef<MovePionHandle>();
  const chip = (isLoading: boolean) => (
    <MovePionButton
      navigation={navigation}
      isLoading={isLoading}
      handleRef={handle}
      onPress={() => happened.push('pressed')}
      onMovePion={() => happened.push('moving')}
    />
  );
  renderScreen(chip(false));
  // The first width is stored, as it differs from 0 by 130. The second differs by just 2, within
  // the tolerance, so the loading chip below must still be 130 wide.
  for (const width of [130, 132]) {
    fireEvent(screen.getByText('Place in folder'), 'layout', { nativeEvent: { layout: { width } } });
  }
  press('Place in folder');
  redrawScreen(chip(true));
  expect(screen.getByLabelText('Place in folder')).toBeDisabled();
  expect(screen.getByTestId('MovePionButton.Chip')).toHaveStyle({ width: 130 });

  // The handle works although the chip is disabled, which lets a screen finish its saving first.
  // The press itself recorded only "pressed"; "moving" and the navigation come from this call.
  act(() => handle.current?.movePion());
  expect(happened).toEqual(['pressed', 'moving', ['MovePion', expect.anything()]]);
});
