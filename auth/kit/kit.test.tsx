/*
 * Checks the timing and the visible state of the kit's components through what a user would find
 * on the screen: roles, labels and text. Fake timers stand in for the clock, so the tests step to
 * the very millisecond at which something should change.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { LayerHost } from '@/ui/layers/LayerHost';
import { BottomButtons } from './BottomButtons';
import { showErrorOverlay } from './errorOverlay';
import { FadeableView } from './FadeableView';
import { InputState, SecureInput } from './SecureInput';

jest.useFakeTimers();
/**
 * `act` lets React apply the state changes that the timers set off before the test looks again.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

test('a button at the foot is there for its handler, not its title, and the link takes one of two quick presses', () => {
  const skip = jest.fn();
  render(<BottomButtons blueBtnTitle="Go" whiteBtnTitle="Later" textBtnTitle="Skip" onPressTextBtn={skip} />);
  // `getByRole` fails on more than one match, so this also proves that the two titles without
  // handlers drew no button.
  fireEvent.press(screen.getByRole('button'));
  fireEvent.press(screen.getByRole('button', { name: 'Skip' }));
  expect(skip).toHaveBeenCalledTimes(1);
});

test('each change of a fading view comes through a second later, in its turn', () => {
  const view = (visible: boolean) => (
    <FadeableView visible={visible}>
      <Text>Step</Text>
    </FadeableView>
  );
  const isThereAfter = (time: number) => {
    wait(time);
    return screen.queryByText('Step') !== null;
  };
  render(view(false));
  screen.rerender(view(true));
  wait(400);
  screen.rerender(view(false));
  // The change to visible at 0 is due at 1000, the one back at 400 is due at 1400. The looks fall
  // at 999, 1000, 1399 and 1400.
  expect([599, 1, 399, 1].map(isThereAfter)).toEqual([false, true, true, false]);
});

test('a password can be shown once there is one, and typing puts the caller’s verdict aside', () => {
  const field = () => screen.getByLabelText('Password');
  render(<SecureInput placeholder="Password" />);
  expect(screen.queryByRole('button')).toBeNull();

  fireEvent.changeText(field(), 'b');
  expect(field().props.secureTextEntry).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Show password' }));
  expect(field().props.secureTextEntry).toBe(false);

  screen.rerender(<SecureInput placeholder="Password" inputState={InputState.LOADING} />);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  fireEvent.changeText(field(), 'bi');
  // The spinner gives way to the eye, which still offers to hide because the password was revealed
  // earlier.
  expect(screen.getByRole('button', { name: 'Hide password' })).toBeTruthy();
  screen.rerender(<SecureInput placeholder="Password" inputState={InputState.SUCCESS} />);
  expect(screen.getByLabelText('Done')).toBeTruthy();
});

test('a second refusal replaces the first and gets its full time; an unknown one shows nothing', () => {
  // `void` drops the returned handle, so `act` gets a callback without a result.
  const show = (type: string) => act(() => void showErrorOverlay({ type }));
  render(<LayerHost>{null}</LayerHost>);
  show('wrongPassword');
  wait(2000);
  show('accountIsLocked');
  // The first box would have ended 600 after the second appeared, so an alert still there at 2599
  // shows that its timer was cleared.
  wait(2599);
  expect(screen.getByRole('alert')).toHaveTextContent(/has been locked/);
  wait(1);
  expect(screen.queryByRole('alert')).toBeNull();

  show('wrongPassword');
  // An unknown type draws nothing and also removes the box already there.
  show('noAccount');
  expect(screen.queryByRole('alert')).toBeNull();
});
