/*
 * Drives bottom sheets from outside, as a finger, a tap or the Back button would, and checks where
 * they scroll and how often their owner hears of a closing. Scroll offsets stand for height: 0 is
 * out of sight. Timers are fake, so a sheet rests, slides out or reports only as far as `wait`
 * moves the clock.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { HOMES } from '@/data/homes/actionTypes';
import { pressBack } from '@/tools/jest/backButton';
import { dragTo, press, renderPopup, wait } from '@/tools/jest/popups';
import { BOTTOM_PADDING, FULL_HEADER_HEIGHT } from './BottomPicker';
import { LocationsPicker } from './LocationsPicker';
import { ModalBottomPicker } from './ModalBottomPicker';

const sheet = () => screen.getByTestId('BottomPicker');
const glideTo = (y: number) => fireEvent.scroll(sheet(), { nativeEvent: { contentOffset: { x: 0, y } } });
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
/**
 * Undefined when nothing has scrolled since the mock was last cleared.
 */
const lastGoal = () => (scrollTo.mock.lastCall?.[0] as { y: number } | undefined)?.y;

/**
 * A second `onClose` for the same closing would turn `visible` back to true.
 */
function TogglingOwner() {
  const [visible, setVisible] = useState(true);
  const toggle = () => setVisible((shown) => !shown);
  return (
    <ModalBottomPicker visible={visible} onClose={toggle} onRequestClose={toggle}>
      {null}
    </ModalBottomPicker>
  );
}

function HomesOwner(props: { onChangeLocation: () => void }) {
  const [shown, setShown] = useState(true);
  return (
    shown && <LocationsPicker {...props} enabled currentLocationId="0" closeModal={() => setShown(false)} />
  );
}

beforeEach(() => {
  jest.useFakeTimers();
  scrollTo.mockClear();
});

// Releasing at 60 or resting at 50 sends the sheet to 0; at 10, under the 20 of `NEARLY_HIDDEN`,
// it closes without a slide. An offset of 100 no longer counts as below the line.
test.each([
  ['released below the line', 60, 0, { slides: true, closings: 1 }],
  ['flung to below the line', 200, 50, { slides: true, closings: 1 }],
  ['flung almost out of sight', 200, 10, { slides: false, closings: 1 }],
  ['left on the line', 200, 100, { slides: false, closings: 0 }],
])('a sheet %s', (_name, releasedAt, restsAt, expected) => {
  const onClose = jest.fn();
  renderPopup(
    undefined,
    <ModalBottomPicker visible onClose={onClose} onRequestClose={onClose}>
      {null}
    </ModalBottomPicker>,
  );
  dragTo(sheet(), releasedAt);
  glideTo(restsAt);
  wait(1000);
  expect({ slides: lastGoal() === 0, closings: onClose.mock.calls.length }).toEqual(expected);
});

test('Back while the sheet slides out does not make an owner that toggles show it again', () => {
  renderPopup(undefined, <TogglingOwner />);
  press('Dismiss');
  act(() => void pressBack());
  wait(300);
  expect(screen.queryByTestId('BottomPicker')).toBeNull();
});

describe('the sheet of homes', () => {
  function open(count: number) {
    const onChangeLocation = jest.fn();
    const homes = Array.from({ length: count }, (_, index) => ({ id: `${index}`, title: `Home ${index}` }));
    const { store } = renderPopup(undefined, <HomesOwner onChangeLocation={onChangeLocation} />);
    act(() => void store.dispatch({ type: HOMES.SUCCESS, payload: { homes } }));
    wait(0);
    return onChangeLocation;
  }

  // Three homes need 4 * 48 = 192 plus the padding, one step more than there are homes. Seven
  // would need 8 * 48 = 384, so 240 is the upper limit.
  test.each([
    [3, 4 * 48 + BOTTOM_PADDING],
    [7, 240],
  ])('rises for %d homes, also when it is laid out late', (count, height) => {
    open(count);
    // Forgets the scroll made on opening, so that the goal read below can only come from the late
    // layout.
    scrollTo.mockClear();
    fireEvent(sheet(), 'contentSizeChange', 390, 2000);
    expect(lastGoal()).toBe(height + FULL_HEADER_HEIGHT);
  });

  test('ignores the current home, and reports another after the sheet is gone', () => {
    const onChangeLocation = open(2);
    press('Home 0');
    wait(1000);
    press('Home 1');
    expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Home 1');

    // The report is due 500 ms after the press, by which time `HomesOwner` has already unmounted
    // the picker.
    wait(499);
    expect(screen.queryByTestId('BottomPicker')).toBeNull();
    expect(onChangeLocation).not.toHaveBeenCalled();
    wait(1);
    expect(onChangeLocation.mock.calls).toMatchObject([[{ id: '1', title: 'Home 1' }]]);
  });
});
