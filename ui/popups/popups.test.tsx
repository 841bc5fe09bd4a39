/*
 * Opens popups through `renderPopup` with plain options, then presses, drags or hides them as a
 * user would. What counts is what can be seen from outside: the texts and roles on the screen, the
 * offsets handed to `scrollTo`, and the arguments of callbacks. Most sheet tests call
 * `layOutSheet` first, as the rest position follows from a height that no real layout supplies
 * here. The clock is fake, so a delayed close shows only after `wait`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import { getFrame } from '@/core/config';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { playHaptic } from '@/platform/system/haptics';
import { pressBack } from '@/tools/jest/backButton';
import { dragTo, isSheetShown, layOutSheet, Opener, press, renderPopup, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { Padding } from '@/ui/tokens';
import { Alignment, type PopupOptions, PopupType } from './types';

jest.useFakeTimers();
// `scrollTo` and `playHaptic` are shared by all tests, and some count their calls exactly, so
// calls left from an earlier test would fail them.
beforeEach(() => jest.clearAllMocks());

const S = Padding.SMALL;
const H = getFrame().height;
/**
 * `jest.mocked` changes only the type: the method on the prototype must already be a mock, or
 * `mock.calls` would not exist.
 */
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);
/**
 * Ids count from 0, so "Item 1" has the id 1 and is the second row.
 */
const items = (length: number) => Array.from({ length }, (_, id) => ({ id, title: `Item ${id}` }));

describe('the context', () => {
  test('a popup redraws neither the screen nor the modal screen under it, and Back closes only the latter', () => {
    const drawn = jest.fn();
    const { popup } = renderPopup(undefined, <Opener onDraw={drawn} />);
    act(() => popup.showModalScreen({ renderModalScreen: () => <Opener onDraw={drawn} /> }));

    act(() => popup.showOverlay({ type: PopupType.GENERAL, headerText: 'Saving' }));
    act(() => popup.updateOptions({ headerText: 'Saved' }));
    // With the popup on top, this Back changes nothing: "Saved" is still there, and only "Dismiss"
    // takes it away.
    act(() => void pressBack());
    expect(screen.getByText('Saved')).toBeOnTheScreen();
    press('Dismiss');
    // One draw for each of the two openers. A third would mean that opening, updating or closing
    // the popup had redrawn one of them.
    expect(drawn).toHaveBeenCalledTimes(2);

    // Hidden elements count too, since the screen under a modal screen may be hidden from queries.
    const screens = () => screen.getAllByTestId('Opener', { includeHiddenElements: true }).length;
    const withModalScreen = screens();
    act(() => void pressBack());
    expect(screens()).toBe(withModalScreen - 1);
  });

  test('a popup stays as it is while a modal screen comes and goes under it', () => {
    const { popup } = renderPopup({ type: PopupType.PICKER, pickerItems: items(3), multiSelect: true });
    const modalScreen = () => screen.queryByText('Editor', { includeHiddenElements: true });
    press('Item 1');

    act(() => popup.showModalScreen({ renderModalScreen: () => <Text>Editor</Text> }));
    expect(modalScreen()).toBeOnTheScreen();
    act(() => popup.hideModalScreen());
    expect(modalScreen()).toBeNull();
    // `getByRole` throws unless exactly one box is checked, so this also shows that no other
    // choice slipped in.
    expect(screen.getByRole('checkbox', { checked: true })).toHaveAccessibleName('Item 1');
  });

  test('a popup that comes with an answer waits until nobody chooses in another', () => {
    const { popup } = renderPopup({ type: PopupType.PICKER, pickerItems: items(3) });
    // The picker is still open, so this one is held back. The single choice below closes the
    // picker and lets it through.
    act(() => popup.showOverlayInTurn({ type: PopupType.GENERAL, headerText: 'Saved' }));
    expect(screen.queryByText('Saved')).toBeNull();
    press('Item 1');
    expect(screen.getByText('Saved')).toBeOnTheScreen();
  });

  test('a popup that a callback opens stays, and begins afresh also when it is of the same type', () => {
    const picker = { type: PopupType.PICKER, pickerItems: items(3) };
    const { popup } = renderPopup({
      ...picker,
      selected: [0],
      // This runs while the first picker is handling its press, so the closing of the first must
      // not take the second along. The choices differ on purpose: a leftover selection would show
      // Item 0 or Item 1, never Item 2.
      onItemPressed: () => popup.showOverlay({ ...picker, selected: [2] }),
    });
    press('Item 1');
    expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('Item 2');
  });
});

describe('the sheet', () => {
  const strip = { type: Alignment.HORIZONTAL, items: [] };
  const list = { type: Alignment.VERTICAL, items: [] };

  // Each row gives the options, the height laid out and the offset expected. A confirmation of 300
  // rises by 300, quick actions of 400 rise to 368, and contents of 2000 stop at a limit taken
  // from the height of the frame.
  test.each<[string, PopupOptions, number, number]>([
    ['a confirmation', {}, 300, 300],
    ['a long menu', { type: PopupType.PION_MENU }, 2000, H - 140],
    ['many homes', { type: PopupType.HOME_PICKER }, 2000, H - 160],
    ['quick actions', { type: PopupType.DYNAMIC, data: list }, 400, 400 - 32],
    ['a long picker', { type: PopupType.PICKER, pickerItems: items(40), fullScreen: true }, 2000, 0.8 * H],
    [
      'the first rows of a picker',
      {
        type: PopupType.PICKER,
        pickerItems: items(9),
        itemsToShow: 2,
        showSelectAll: true,
        showCloseButton: true,
      },
      600,
      52 + 5 * S + 3 * 52 + 40 + S,
    ],
  ])('%s rises to its rest', (_name, options, height, rest) => {
    renderPopup(options);
    layOutSheet(height);
    // Comparing the whole list of calls proves a single, animated scroll. `closeTo` allows for
    // fractions such as those of `0.8 * H`.
    expect(scrollTo.mock.calls).toEqual([[{ y: expect.closeTo(rest), animated: true }]]);
    // Only the confirmation, the row without a type, expects no haptic.
    expect(playHaptic).toHaveBeenCalledTimes(options.type ? 1 : 0);
  });

  // `line` is the lowest offset at which the sheet stays. For the vertical quick actions that is
  // 92 + 64 = 156: let go at 156 it stays, at 155 it closes 150 ms later.
  test.each<[string, PopupOptions, number, number]>([
    ['PION_PICKER', { type: PopupType.PION_MENU }, 52 + 4 * S, 0],
    ['GLobalDatePicker', { type: PopupType.DATE_PICKER }, 52 + 5 * S, 0],
    ['DYNAMIC_PICKER', { type: PopupType.DYNAMIC, data: strip }, 92 + 4 * S, 150],
    ['DYNAMIC_PICKER', { type: PopupType.DYNAMIC, data: list }, 92 + 64, 150],
    ['GENERAL_POPUP', { type: PopupType.GENERAL }, 92 + 4 * S, 150],
  ])('%s closes when it is dragged below its line', (id, options, line, delay) => {
    renderPopup(options);
    layOutSheet(400);
    dragTo(screen.getByTestId(id), line);
    wait(1000);
    dragTo(screen.getByTestId(id), line - 1);
    // With a delay of 0 the sheet must be gone at once; with 150 it must still be there until the
    // time has passed.
    expect(isSheetShown()).toBe(delay > 0);
    wait(delay);
    expect(isSheetShown()).toBe(false);
  });

  test('a fling out of view closes it; a rise that stalls does not', () => {
    const onClose = jest.fn();
    renderPopup({ type: PopupType.PICKER, pickerItems: items(5), onClose });
    layOutSheet(400);
    const sheet = screen.getByTestId('GLobalPicker');
    // A bare scroll event, sent without going through `dragTo`.
    const moveTo = (y: number) => fireEvent.scroll(sheet, { nativeEvent: { contentOffset: { x: 0, y } } });

    moveTo(10);
    wait(1000);
    dragTo(sheet, 250);
    moveTo(0);
    // Passing here shows two things: the halt at 10 did not close the sheet, and reaching 0 closes
    // it only after some time.
    expect(isSheetShown()).toBe(true);
    wait(1000);
    expect(onClose).toHaveBeenCalledTimes(1);
  });
});

describe('a confirmation', () => {
  test.each([
    ['Keep', 'onPressFirstButton'],
    ['Delete', 'onPressSecondButton'],
    ['Help', 'bottomButtonPress'],
  ])('closes by "%s" and by nothing above it', (label, option) => {
    const callback = jest.fn();
    renderPopup({
      firstButtonText: 'Keep',
      secondButtonText: 'Delete',
      bottomButtonText: 'Help',
      [option]: callback,
    });
    expect(screen.queryByLabelText('Dismiss')).toBeNull();
    press(label);
    // One call with no arguments, so the press event does not leak into the callback.
    expect(callback.mock.calls).toEqual([[]]);
    expect(isSheetShown()).toBe(false);
  });

  // In the first row the word occurs twice, and only one of the two may turn bold. In the second
  // it does not occur at all, so it is added at the end.
  test.each([
    ['Move Hall into Hall 2?', 'Move Hall into Hall 2?'],
    ['Moved to ', 'Moved to Hall'],
  ])('loses nothing of "%s" around its bold word', (description, shown) => {
    renderPopup({ description, boldDescriptionWord: 'Hall' });
    expect(screen.getByText(shown)).toBeOnTheScreen();
    expect(screen.getAllByText('Hall')).toHaveLength(1);
  });
});

describe('a picker', () => {
  const checked = (role: string) =>
    screen.queryAllByRole(role, { checked: true }).map(({ props }) => props.accessibilityLabel);

  // An id must match as a whole: "house" must not tick "townhouse" as well. A value that no item
  // has, or none at all, ticks nothing.
  test.each([
    ['house', ['house']],
    ['villa', []],
    [undefined, []],
  ])('takes the stored value %s as it is', (selected, expected) => {
    const pickerItems = ['house', 'townhouse', 'flat', 'farm', 'hut'].map((id) => ({ id, title: id }));
    const told: unknown[] = [];
    const tell = (name: string) => (id: unknown) => void told.push([name, id]);
    renderPopup({
      type: PopupType.PICKER,
      pickerItems,
      selected,
      onItemPressed: tell('item'),
      onClose: tell('close'),
    });
    expect(checked('radio')).toEqual(expected);

    press('house');
    // Both callbacks write to one list, which fixes their order: the item is reported before the
    // close. This holds also when "house" was chosen already.
    expect(told).toEqual([
      ['item', 'house'],
      ['close', 'house'],
    ]);
    expect(isSheetShown()).toBe(false);
  });

  test('toggles several in place and hands them back when it closes', () => {
    const onClose = jest.fn();
    renderPopup({
      type: PopupType.PICKER,
      pickerItems: items(3),
      selected: [0],
      multiSelect: true,
      showSelectAll: true,
      onClose,
    });
    press('Item 1');
    press('Item 2');
    // Three items and the "Select All" row, which ticks itself once every item is chosen.
    expect(checked('checkbox')).toHaveLength(4);
    press('Select All');
    expect(checked('checkbox')).toEqual([]);
    // From nothing this selects 0, 1 and 2; the next press takes 1 out again, which leaves [0, 2].
    press('Select All');
    press('Item 1');
    press('Dismiss');
    expect(onClose.mock.calls).toEqual([[[0, 2]]]);
  });
});

test.each<[string, PopupOptions, () => void, unknown]>([
  ['a typed amount', { type: PopupType.AMOUNT, value: '12' }, () => press('5'), '125'],
  [
    'several choices',
    { type: PopupType.PICKER, multiSelect: true, pickerItems: items(3) },
    () => press('Item 1'),
    [1],
  ],
])(
  'out of sight, %s: handed back once, and only if there is something new',
  (_name, options, choose, result) => {
    const report = jest.fn<void, unknown[]>();
    renderPopup(Object.assign(options, { onClose: report }));
    // A page that closes tells so twice.
    const putAway = () =>
      act(() => {
        tellPresence(false);
        tellPresence(false);
      });
    putAway();
    // With nothing new to hand back, the popup stays open and reports nothing when the page goes
    // out of sight.
    expect([isSheetShown(), hasUnsavedWork(), report.mock.calls]).toEqual([true, false, []]);

    choose();
    expect(hasUnsavedWork()).toBe(true);
    putAway();
    expect([isSheetShown(), hasUnsavedWork()]).toEqual([false, false]);
    // Only the first argument is compared, as an amount may come with its currency. The length of
    // the list still shows that two signals made one report.
    expect(report.mock.calls.map(([value]) => value)).toEqual([result]);
  },
);

test('quick actions show their defaults until they are asked or pulled for more', () => {
  const onPress = jest.fn();
  const actions = ['a', 'b', 'c'].map((id) => ({
    id,
    title: { en: `Do ${id}`, sv: id },
    default: id === 'a',
    onPress,
  }));
  // Counts by the English titles; the Swedish ones lack the "Do ".
  const shown = () => screen.getAllByText(/^Do /).length;
  renderPopup({ type: PopupType.DYNAMIC, data: { type: Alignment.VERTICAL, items: actions } });
  layOutSheet(400);

  // The sheet rests at 400 - 32 = 368. A pull of 24 beyond that is not enough to unfold the list,
  // 25 is.
  dragTo(screen.getByTestId('DYNAMIC_PICKER'), 368 + 24);
  expect(shown()).toBe(1);
  dragTo(screen.getByTestId('DYNAMIC_PICKER'), 368 + 25);
  expect(shown()).toBe(3);
  press('Show fewer actions');
  expect(shown()).toBe(1);
  press('See all actions');
  press('Do c');
  expect(onPress).toHaveBeenCalledWith(actions[2]);
  expect(isSheetShown()).toBe(false);
});
