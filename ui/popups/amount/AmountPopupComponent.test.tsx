/*
 * Drives the amount popup through a real store and the rendered sheet, and checks what reaches
 * `onClose`. `open` sets up homes, language and popup. The cases then enter an amount by keypad,
 * by keyboard or by both, or pick a currency. What is shown follows the language, while the
 * reported amount has a point for decimals and no grouping.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { HOME, HOMES } from '@/data/homes/actionTypes';
import { isSheetShown, press, renderPopup, wait } from '@/tools/jest/popups';
import { type AmountOptions, PopupType } from '../types';

/**
 * `options` is spread last and can replace the defaults. The home in view is the Finnish one,
 * which matters to cases without a currency.
 */
function open(options: AmountOptions = {}, language = 'en') {
  const onClose = jest.fn();
  const { store, popup } = renderPopup();
  // Homes, current home and language are in place before the popup opens, so its first render
  // already sees them.
  act(() => {
    store.dispatch({
      type: HOMES.SUCCESS,
      payload: {
        homes: [
          { id: 'home', title: 'Mökki', countryISO: 'FIN' },
          { id: 'other', title: 'Stuga', countryISO: 'SWE' },
        ],
      },
    });
    store.dispatch({ type: HOME.SET, payload: { id: 'home' } });
    setCustomLocale(language);
    popup.showOverlay({ type: PopupType.AMOUNT, onClose, ...options });
  });
  return onClose;
}

/**
 * Maps a character of the tables to a button's label. A character that is missing here, such as a
 * digit, is pressed by its own text.
 */
const KEYS: Record<string, RegExp> = { '.': /^Decimal/, '<': /^(Erase|Sudda)$/, C: /^Clear$/ };

// Set before each render, so that `wait` can move the popup's timers.
beforeEach(() => jest.useFakeTimers());

// In the first row the second point is ignored and the third decimal dropped: 1234.5.67 becomes
// 1,234.56. In the third, erasing an empty field does nothing, and the leading zero is shown but
// not reported.
test.each([
  ['en', null, '1234.5.67', '1,234.56', '1234.56'],
  ['sv', null, '1234.567', '1 234,56', '1234.56'],
  ['en', null, '<056<', '05', '5'],
  ['en', null, '.', '.', '0'],
  ['en', '12', 'C', '', ''],
  ['sv', 12.5, '', '12,5', '12.5'],
  ['en', '1,234.50', '', '1,234.50', '1234.50'],
  ['sv', '1,234.50', '', '1 234,50', '1234.50'],
  ['en', '1.234,50 kr', '', '1,234.50', '1234.50'],
  ['en', '1,234,567', '', '1,234,567', '1234567'],
  ['en', '1,23', '', '1.23', '1.23'],
  ['sv', -1234.5, '0', '-1 234,50', '-1234.50'],
  ['en', '-50.00', 'C7', '7', '7'],
])('%s: from %j the keys "%s" show "%s" and report "%s"', (language, value, keys, shown, reported) => {
  const onClose = open({ value, currency: 'SEK' }, language);
  for (const key of keys) press(KEYS[key] ?? key);
  // The unescaped dot in the pattern matches a comma as well, so one query serves both languages.
  expect(screen.getByPlaceholderText(/^0.00$/).props.value).toBe(shown);

  press(/^(Done|Klar)$/);
  // One entry in the list of calls also proves that `onClose` ran just once.
  expect(onClose.mock.calls).toEqual([[reported, 'SEK']]);
});

// A lone comma is read by what follows it: 12,50 is a decimal amount, but 12,500 is twelve
// thousand five hundred. A minus counts only in front, so 130- gives 130.
test.each([
  ['sv', '12.50', '12.50'],
  ['en', '12,50', '12.50'],
  ['en', '12345,6,7', '12345.67'],
  ['en', '85.255', '85.25'],
  ['sv', '1299,000', '1299.00'],
  ['en', '-130', '-130'],
  ['sv', '130-', '130'],
  ['sv', '499:-', '499'],
  ['en', '12,500', '12500'],
  ['en', '-', ''],
])('%s: "%s" typed on a keyboard reports "%s"', (language, keys, reported) => {
  const onClose = open({ currency: 'SEK' }, language);
  const field = () => screen.getByPlaceholderText(/^0.00$/);
  // The field is queried anew for each key, because the key is added to the text as already
  // formatted.
  for (const key of keys) fireEvent.changeText(field(), field().props.value + key);
  press(/^(Done|Klar)$/);
  expect(onClose.mock.calls).toEqual([[reported, 'SEK']]);
});

test('a keyboard and the keypad write in one field', () => {
  const onClose = open({ value: '1234', currency: 'SEK' });
  const field = () => screen.getByPlaceholderText('0.00');
  const select = (start: number, end: number) =>
    fireEvent(field(), 'selectionChange', { nativeEvent: { selection: { start, end } } });
  // The value shows as 1,234, so 0 to 5 selects all of it, and such a selection is left alone.
  select(0, 5);
  expect(field().props.selection).toBeUndefined();
  // A caret inside the text is sent to its end, at 5.
  select(2, 2);
  expect(field().props.selection).toEqual({ start: 5, end: 5 });
  // One character fewer stands for a backspace on the keyboard.
  fireEvent.changeText(field(), '1,23');
  fireEvent.changeText(field(), `${field().props.value}.`);
  press('5');
  expect(field().props.value).toBe('123.5');
  // The letters must not stay: the single Erase that follows removes the 5, and the 4 then gives
  // 123.4.
  fireEvent.changeText(field(), '123.5kr');
  press(/^Erase$/);
  press('4');
  press('Done');
  expect(onClose.mock.calls).toEqual([['123.4', 'SEK']]);
});

// No `homeId` means the Finnish home in view and thus EUR; the other home is Swedish and gives
// SEK.
test.each([
  [undefined, 'EUR'],
  ['other', 'SEK'],
])(
  'the currency of the home in view or of %s fills in for a missing one and leaves the popup open',
  (homeId, currency) => {
    const onClose = open({ value: '5', homeId });
    // Long enough for a pending close to happen, so the press on Dismiss shows that the popup was
    // still open.
    wait(1000);
    press('Dismiss');
    expect(onClose.mock.calls).toEqual([['5', currency]]);
  },
);

// A choice closes the popup only if there is an amount and the choice yields a currency.
// Antarctica yields none, so SEK stays.
test.each([
  ['5', 'USD', true, 'USD'],
  ['5', 'Norway, NOK', true, 'NOK'],
  ['5', 'Antarctica', false, 'SEK'],
  ['', 'USD', false, 'USD'],
])('with the amount "%s", choosing %s closes the popup: %s', (value, choice, closes, currency) => {
  const onClose = open({ value, currency: 'SEK' });
  press('Currency SEK');
  press(choice);
  wait(150);

  expect(isSheetShown()).toBe(!closes);
  // A popup still open is ended by hand, so each case can expect exactly one report.
  if (!closes) press('Done');
  expect(onClose.mock.calls).toEqual([[value, currency]]);
});
