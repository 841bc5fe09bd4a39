/*
 * Drives the date popup as a user would, by turning wheels and pressing buttons, and checks what
 * the second button's callback receives. The helpers open the popup, read the columns as one text
 * and roll a named wheel. Timers are fake, so a wheel settles only when a test waits or touches
 * elsewhere.
 */
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { toDay } from '@/core/dates/dates';
import { TELLS_TOUCHES } from '@/platform/input/scrolling';
import { dragTo, isSheetShown, press, renderPopup, wait } from '@/tools/jest/popups';
import { type DatePickerOptions, PopupType } from '../types';

jest.useFakeTimers();

/**
 * The options are spread last, so a test can replace any default. The returned mock records what
 * is handed back.
 */
function open(options: DatePickerOptions) {
  const onDone = jest.fn();
  renderPopup({ type: PopupType.DATE_PICKER, onPressSecondButton: onDone, ...options });
  return onDone;
}

const columns = () => screen.getAllByRole('adjustable');
/**
 * Joins the spoken values in column order, so a full date reads like '29 February 2024'.
 */
const shown = () =>
  columns()
    .map(({ props }) => props['aria-valuetext'])
    .join(' ');

/** Lets go a little beside the item, as a finger does. */
function turn(name: string, index: number) {
  // The wheel's scroll view is hidden from screen readers, hence `includeHiddenElements`.
  const column = within(screen.getByRole('adjustable', { name }));
  const wheel = column.getByTestId('ValueColumn', { includeHiddenElements: true });
  fireEvent(wheel, 'touchStart');
  touch();
  // Items are 44 points high. Index 1 gives 54, and 54 / 44 is about 1.2, which rounds back to 1.
  dragTo(wheel, index * 44 + 10);
}

/** The ground hears of a touch after what lies on it. */
const touch = () => act(() => TELLS_TOUCHES.onTouchStart?.());

test('a day that the new month lacks becomes its last, and no time of day is told', () => {
  const onDone = open({ value: '2024-01-31T09:30:00', timeGranularity: 'date' });
  // Indexes count from 0, so 1 is February. In 2024 that month ends on the 29th, which replaces
  // the 31st.
  turn('Month', 1);
  wait(100);
  expect(shown()).toBe('29 February 2024');
  // The years begin at 1000, so index 1023 is 2023, where February has 28 days.
  turn('Year', 1023);
  touch(); // the wheel still rolls, and what it shows by now is meant
  expect(shown()).toBe('28 February 2023');
  press('Done');
  expect(onDone.mock.calls).toEqual([['2023-02-28', 'date']]);
});

test.each([undefined, 'not a date'])('with the value %s it is today', (value) => {
  const onDone = open({ value });
  press('Done');
  // Only the first argument matters here; the precision comes second.
  expect(onDone.mock.lastCall[0]).toBe(toDay());
});

test('the precision sets the columns and is told at once; the value stays as it was given', () => {
  const handleChangeLevelOfDetails = jest.fn();
  const onDone = open({
    value: '2024-05-03',
    timeGranularity: 'month',
    showLevelOfDetails: true,
    handleChangeLevelOfDetails,
  });
  expect(shown()).toBe('May 2024');
  // Leaves one column on the sheet, yet the month and day remain in the value handed back below.
  fireEvent.press(screen.getByRole('radio', { name: 'Year' }));
  expect(shown()).toBe('2024');
  expect(handleChangeLevelOfDetails).toHaveBeenCalledWith('year');
  press('Done');
  expect(onDone).toHaveBeenCalledWith('2024-05-03', 'year');
});

test.each([
  [undefined, 0],
  [7, 7],
])('numbers without a lower bound begin at 0 (turned to %s)', (turned, reported) => {
  const onDone = open({ headerText: 'Rooms', numericPicker: true, maxValue: 99 });
  // The undefined case leaves the wheel alone, so the starting value itself is reported.
  if (turned) turn('Rooms', turned);
  wait(100);
  press('Done');
  expect(onDone).toHaveBeenCalledWith(reported, undefined);
});

test('a suggestion is handed back alone', () => {
  const onDone = open({ suggestions: [{ title: '3 May', value: '2024-05-03' }] });
  press('3 May');
  // Comparing the whole argument list proves that no precision comes along.
  expect(onDone.mock.calls).toEqual([['2024-05-03']]);
  expect(isSheetShown()).toBe(false);
});
