/*
 * Checks the home popup against a real store with the loading overlay mocked: which lines it
 * shows, what a press reports, and when the current home changes. `open` renders the popup, loads
 * two homes and makes 'a' the current one. Each test then presses a line and, where a home is
 * chosen, moves the fake clock past the delay.
 */
import { act, screen } from '@testing-library/react-native';
import { currentHomeId } from '@/core/session/selectors';
import type { AppAction } from '@/core/store/types';
import { home, homes } from '@/data/homes/actions';
import { isSheetShown, press, renderPopup, wait } from '@/tools/jest/popups';
import { hideOverlay, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import { type HomePickerOptions, PopupType } from '../types';
import { HomePicker } from './HomePicker';

// Replaced by mocks, so the tests can count the calls that raise and lower the overlay.
jest.mock('@/ui/overlays/actionOverlays/actionOverlays');
jest.useFakeTimers();
// The overlay mocks are shared by the whole file; without this, calls from one test would count in
// the next.
beforeEach(() => jest.clearAllMocks());

const HOMES = [
  { id: 'a', title: 'Flat', country: 'Sweden' },
  { id: 'b', title: 'Cabin', country: 'Norway' },
];
/**
 * Reads the labels in drawn order, so a comparison checks both which lines there are and their
 * order.
 */
const lines = () => screen.getAllByTestId(/^ItemHome#/).map(({ props }) => props.accessibilityLabel);

function open(options: HomePickerOptions = {}) {
  const onChangeHome = jest.fn();
  const { store } = renderPopup({ type: PopupType.HOME_PICKER, onChangeHome, ...options });
  // Dispatched after rendering, so the open popup has to follow the store.
  for (const action of [homes.success({ homes: HOMES }), home.set({ id: 'a' })]) {
    act(() => void store.dispatch(action as AppAction));
  }
  return { store, onChangeHome };
}

test('another home becomes the current one behind the loading overlay, after the sheet has gone', () => {
  const { store, onChangeHome } = open();
  // 'a' is current and thus marked, and a marked row cannot be pressed.
  expect(screen.getByLabelText('Flat')).toBeDisabled();
  press('Cabin');
  expect(isSheetShown()).toBe(false);
  expect(showLoadingOverlay).toHaveBeenCalledTimes(1);
  // The sheet is gone and the overlay up, yet the store must not change before the delay has
  // passed.
  expect(currentHomeId(store.getState())).toBe('a');

  // Exactly the component's delay; a longer delay there needs a longer wait here.
  wait(800);
  expect(onChangeHome).toHaveBeenCalledWith('b', 'Cabin');
  expect(store.getState().get('general').toJS()).toMatchObject({
    currentHomeId: 'b',
    currentHomeCountry: 'Norway',
    userIsAtHome: false,
  });
  expect(hideOverlay).toHaveBeenCalledWith({ success: false });
});

test.each([
  ['Cabin', { filterModeOnly: true }, 'b'],
  ['All homes', { showAllHomes: true }, 'ALL_HOMES_ID'],
])('"%s" with %j is only reported', (label, options, id) => {
  const { store, onChangeHome } = open(options);
  press(label);
  wait(800);
  // Only the id is compared, as the title differs between the two cases.
  expect(onChangeHome.mock.lastCall[0]).toBe(id);
  expect(currentHomeId(store.getState())).toBe('a');
});

test('several homes can be reordered, but not while something is shared into the app', () => {
  const push = jest.fn();
  open({ navigation: { push } });
  expect(lines()).toEqual(['Flat', 'Cabin', 'Reorder homes', 'Add new home']);
  press('Reorder homes');
  // An action needs no wait: the screen is pushed during the press itself.
  expect(push).toHaveBeenCalledWith('Reorder', expect.objectContaining({ type: 'homes', homeId: 'a' }));

  // Rendered directly, since the popup's component does not pass `isShareModal` on. `push` merely
  // fills both required callbacks.
  renderPopup(
    undefined,
    <HomePicker visible isShareModal homes={HOMES} hideOverlay={push} onPressHome={push} />,
  );
  expect(lines()).toEqual(['Flat', 'Cabin']);
});
