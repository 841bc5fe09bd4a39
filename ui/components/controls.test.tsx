/*
 * Renders the controls, or calls their helpers directly, and checks what a user would see, press
 * or feel. Each test starts from fake timers, emptied mocks, vibrations switched on and a new
 * store, which `HapticFeedback.trigger` reads before it asks the mocked selector. The clock stands
 * still unless `wait` moves it, so presses in a row happen at the same moment. `onPress` is shared
 * by the tests, and its counts hold for one test because they are cleared first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image as CachedImage } from 'expo-image';
import { fromJS } from 'immutable';
import { legacy_createStore as createStore } from 'redux';
import { setStore } from '@/core/store/storeRef';
import { getHaptickFeedbackStatus } from '@/data/general/selectors';
import { rootReducer } from '@/data/rootReducer';
import { playHaptic } from '@/platform/system/haptics';
import { ActionButton } from '@/ui/buttons/ActionButton';
import { HorizontalButtons } from '@/ui/buttons/decisionButtons';
import { selectorIconSource } from '@/ui/buttons/parts/selectorIcon';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Tag } from '@/ui/buttons/Tag';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback, withLightHapticTouchPress } from '@/ui/device/haptics';
import { AppIcons } from '@/ui/icons/registry';
import { CyclicAnimation } from '@/ui/overlays/overlayShell/CyclicAnimation';
import { OverlayComponent } from '@/ui/overlays/overlayShell/OverlayComponent';
import { Color } from '@/ui/tokens';
import { ProgressiveCachedImage } from './ProgressiveCachedImage';
import { findChunks } from './parts/findChunks';
import { UploadingImage } from './UploadingImage';

// Jest lifts this above the imports, so the controls get the mock too and a test can flip the
// setting without dispatching to the store.
jest.mock('@/data/general/selectors', () => ({ getHaptickFeedbackStatus: jest.fn() }));

const onPress = jest.fn();
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
/**
 * Inside `act`, so that state set by a timer is rendered before the next assertion.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
/**
 * Each call has one argument, the kind, so flattening the calls gives the kinds in the order they
 * were played.
 */
const played = () => jest.mocked(playHaptic).mock.calls.flat();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Clearing mocks forgets their calls but keeps their return values. Without this line, a test
  // that switches vibrations off would do so for those after it.
  jest.mocked(getHaptickFeedbackStatus).mockReturnValue(true);
  setStore(createStore(rootReducer));
});

test('a control is known by its name and its identifier, and is large enough for a finger', () => {
  render(<Touchable label="Close" testID="Sheet.Close" hitSlop={{ left: 25 }} />);
  // A width of 20 with 12 on both sides would reach 44. The left keeps the 25 it was given, the
  // right gets its 12, and a height of 60 needs nothing.
  fireEvent(button('Close'), 'layout', { nativeEvent: { layout: { width: 20, height: 60 } } });
  expect(screen.getByTestId('Sheet.Close')).toHaveProp('hitSlop', { left: 25, right: 12, top: 0, bottom: 0 });
});

test('vibrations follow the setting at the moment of the press, except those of the header', () => {
  HapticFeedback.trigger();
  jest.mocked(getHaptickFeedbackStatus).mockReturnValue(false);
  // Silent, as the setting is read at each call and is now off. The light impact after it does not
  // ask the setting.
  HapticFeedback.trigger('impactMedium');
  withLightHapticTouchPress(onPress)();
  expect(played()).toEqual(['impactHeavy', 'impactLight']);
  expect(onPress).toHaveBeenCalled();
});

test('two quick presses accept once but decline twice', () => {
  const onDismiss = jest.fn();
  render(<HorizontalButtons acceptTitle="Yes" declineTitle="No" onPress={onPress} onDismiss={onDismiss} />);
  for (const name of ['Yes', 'Yes', 'No', 'No']) press(name);
  expect([onPress.mock.calls.length, onDismiss.mock.calls.length]).toEqual([1, 2]);
  expect(played()).toEqual(['impactLight', 'impactHeavy', 'impactHeavy', 'impactHeavy']);
  // Both presses of "Yes" came at one fake moment, so the second was dropped. After half a second
  // a press counts again.
  wait(500);
  press('Yes');
  expect(onPress).toHaveBeenCalledTimes(2);
});

test.each([
  [{ loading: true }, 1],
  [{ disabled: true }, 0],
])('only disabling stops an action button: %j', (state, presses) => {
  render(<ActionButton title="Save" onPress={onPress} {...state} />);
  press('Save');
  expect(onPress).toHaveBeenCalledTimes(presses);
});

// `as const` keeps the colour names as literals, which the `buttonColor` prop needs. RED with
// `inversed` and INVERSED_RED without it end up with the same title colour.
test.each([
  ['RED', false, Color.WHITE],
  ['RED', true, Color.TRASH_BIN],
  ['GREY', true, Color.BUTTON_BLUE_TEXT_COLOR],
  ['INVERSED_RED', false, Color.TRASH_BIN],
] as const)('the title of a %s button, inversed: %s', (buttonColor, inversed, color) => {
  render(<RoundedButton title="Go" buttonColor={buttonColor} inversed={inversed} />);
  expect(screen.getByText('Go')).toHaveStyle({ color });
});

// A string names its variant itself, so `active` does not change it. For a registry entry `active`
// wins over `richIcon`, and a plain image comes back as it was given.
test.each([
  ['calendar_rich', true, false, AppIcons.CALENDAR.rich],
  ['unknown', false, false, undefined],
  [AppIcons.CALENDAR, true, true, AppIcons.CALENDAR.white],
  [AppIcons.CALENDAR, false, true, AppIcons.CALENDAR.rich],
  [AppIcons.CALENDAR, false, false, AppIcons.CALENDAR.free],
  [{ uri: 'home.jpg' }, true, false, { uri: 'home.jpg' }],
])('the icon of a selector button, case %#', (icon, active, richIcon, source) => {
  expect(selectorIconSource(icon, { active, richIcon })).toEqual(source);
});

test('a chip without a title says so, and hands over its tag once', () => {
  const tag = fromJS({ id: '1', title: '' });
  render(<Tag tag={tag} onPress={onPress} />);
  press('Untitled');
  press('Untitled');
  expect(onPress.mock.calls).toEqual([[tag]]);
});

// "ana" is found at 1 and at 3, and the two overlap into one stretch from 1 to 6. "kit" and "ch"
// touch, so they merge as well, and the empty word is skipped. The "(" must be escaped, or
// building the pattern would throw.
test.each([
  ['Bathroom ROOM', ['room'], 'Bath[room] [ROOM]'],
  ['banana', ['ana'], 'b[anana]'],
  ['kitchen', ['kit', 'ch', ''], '[kitch]en'],
  ['Båt (a)', ['a', '('], 'Båt [(a])'],
])('what is marked in "%s" for %j', (text, words, marked) => {
  // Unmarked stretches are joined back in too, so a lost or doubled letter would also fail the
  // test.
  const pieces = findChunks(text, words).map(({ start, end, highlight }) =>
    highlight ? `[${text.slice(start, end)}]` : text.slice(start, end),
  );
  expect(pieces.join('')).toBe(marked);
});

test('an upload that is not confirmed yet stays short of the whole', () => {
  render(<UploadingImage uri="a.jpg" showUploading showAlmostUploaded progress={1} />);
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({ now: 97 });
});

test('a large image is covered from its first progress to its end', () => {
  render(<ProgressiveCachedImage uri="large.jpg" placeholderUrl="tiny.jpg" />);
  const image = screen.UNSAFE_getByType(CachedImage);
  expect(screen.queryByRole('progressbar')).toBeNull();
  // With a total of 0 no share can be worked out: the cover appears, but without a number. Later
  // 10 of 40 gives 25%.
  fireEvent(image, 'progress', { loaded: 10, total: 0 });
  expect(screen.getByRole('progressbar')).toHaveTextContent('');
  fireEvent(image, 'progress', { loaded: 10, total: 40 });
  expect(screen.getByRole('progressbar')).toHaveTextContent('25%');
  fireEvent(image, 'loadEnd');
  expect(screen.queryByRole('progressbar')).toBeNull();
});

test('once the shared item is saved, only the title is left, and the end of the animation is told', () => {
  const finished = jest.fn();
  // One builder for both states, so that `rerender` updates the mounted overlay with `done` as the
  // single change.
  const sheet = (done: boolean) => (
    <OverlayComponent
      titleString="A photo"
      rightButtonText="Save"
      onRightButtonPress={onPress}
      showSpinner={false}
      showDoneAnimation={done}
      handleAnimationFinished={finished}
    />
  );
  render(sheet(false));
  expect(screen.getAllByRole('button')).toEqual([button('Save')]);
  screen.rerender(sheet(true));
  expect(screen.queryByRole('button')).toBeNull();
  expect(screen.getByText('A photo')).toBeVisible();
  wait(5000);
  expect(finished).toHaveBeenCalledTimes(1);
});

test('the previews begin again after the seventh', () => {
  render(<CyclicAnimation />);
  // The first preview is number 0, so the first step leads to 1 and the seventh back to 0.
  // `hidden` lets the query find previews that are kept from screen readers.
  for (const index of [1, 2, 3, 4, 5, 6, 0]) {
    wait(1700);
    expect(screen.getByTestId(`CyclicAnimation.${index}`, { hidden: true })).toBeTruthy();
  }
});
