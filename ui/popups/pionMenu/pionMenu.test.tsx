/*
 * Renders the menu through the real popup and checks its two special kinds of item: the last one,
 * which becomes the delete button, and the slider, which writes to the store after a delay.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { getShortcutPlatesSize } from '@/data/information/selectors';
import { getSectionPlatesSize } from '@/data/quickStart/selectors';
import { press, renderPopup, wait } from '@/tools/jest/popups';
import { rowType } from '@/ui/tokens';
import { PopupType } from '../types';

// The slider's write waits on a timer, which `wait` can then move forward by exact milliseconds.
jest.useFakeTimers();
const type = PopupType.PION_MENU;

test('the last item is the delete button, and the question it asks takes the place of the menu', () => {
  // The callback of the last item may use `popup` although it is being assigned here, because it
  // runs only when the button is pressed.
  const { popup } = renderPopup({
    type,
    headerText: 'kitchen CABINET',
    createdBy: 'Maja',
    createdAt: '2024-05-03T12:00:00',
    pickerItems: [
      { label: 'Share' },
      { label: 'Last', onPress: () => popup.showOverlay({ headerText: 'Sure?' }) },
    ],
  });
  // The label "Last" is missing from the texts, since the button has a title of its own.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual([
    'Kitchen cabinet',
    'Share',
    'Delete',
    'Created by Maja 03 May 2024',
  ]);
  press('Delete');
  expect(screen.getByText('Sure?')).toBeOnTheScreen();
  expect(screen.queryByText('Share')).toBeNull();
});

// The expected pair is the size in the start tab, then the size in the Files tab. Both begin at 5;
// two steps raise one to 7 and must leave the other alone.
test.each([
  [undefined, [7, 5]],
  ['receipt', [5, 7]],
])('the slider of a section with pion type %s stores its newest step after a moment', (pionType, stored) => {
  const slider = { label: 'Size', type: rowType.slider, homeId: 'h', sectionId: 's', pionType };
  const { store } = renderPopup({ type, withoutDelete: true, pickerItems: [slider] });
  const sizes = () => [
    getSectionPlatesSize(store.getState(), 'h', 's'),
    getShortcutPlatesSize(store.getState(), 'h', 'receipt', 's'),
  ];
  const enlarge = () =>
    fireEvent(screen.getByLabelText('Size'), 'accessibilityAction', {
      nativeEvent: { actionName: 'increment' },
    });

  enlarge();
  enlarge();
  // One millisecond short of the 150 that the slider waits, so neither step may be in the store
  // yet.
  wait(149);
  expect(sizes()).toEqual([5, 5]);
  wait(1);
  expect(sizes()).toEqual(stored);
});
