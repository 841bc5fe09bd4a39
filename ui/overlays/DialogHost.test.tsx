/*
 * Opens dialogs through the functions the app calls and answers them in a drawn DialogHost. The
 * tests follow a dialog from its place in the queue to its answer by button, back key or loss of
 * presence. Opening is wrapped in `act`, so that the host has drawn the dialog before a test looks
 * for it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { callEditDocumentNameAlert, promptAlert } from '@/core/alerts/prompt';
import { askUntilAnswered, multiplatformActionSheet, showAlert } from '@/core/alerts/showAlert';
import { watchKeyboard } from '@/platform/input/keyboard';
import { hideKeyboard, showKeyboard } from '@/tools/jest/keyboard';
import { renderScreen } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { DialogHost } from './DialogHost';

/**
 * Throws if there is no such button, so a press also proves that the dialog is showing.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  renderScreen(<DialogHost />);
});

test('a choice from a list answers with its place, one dialog after the other', () => {
  const chosen = jest.fn();
  act(() => {
    multiplatformActionSheet({ title: 'First', options: ['Rename', 'Delete'], handleSelection: chosen });
    showAlert(
      'Second',
      'Four answers',
      ['A', 'B', 'C', 'D'].map((text) => ({ text })),
    );
  });
  // The second dialog is queued, not stacked: it appears once the first is answered.
  expect(screen.queryByText('Second')).toBeNull();
  press('Delete');
  // Places count from 0, so 'Delete' is 1.
  expect(chosen).toHaveBeenCalledWith(1);
  expect(screen.getByText('Four answers')).toBeTruthy();
  // 'D' has no `onPress`, yet pressing it closes the dialog.
  press('D');
  expect(screen.queryByRole('button')).toBeNull();
});

test('a question that opens a form again waits until another form has closed', () => {
  // Drawn again to get `popup`, which opens and closes the other form.
  const { popup } = renderScreen(<DialogHost />);
  act(() => popup.showModalScreen({ renderModalScreen: () => null }));
  act(() => void showFormNotSavedAlert(null, () => {}));
  expect(screen.queryByText('Open again')).toBeNull();
  act(popup.hideModalScreen);
  press('Open again');
});

test('typing goes on after a question that has put the keyboard away', () => {
  jest.useFakeTimers();
  const isShown: boolean[] = [];
  const stop = watchKeyboard(({ shown }) => isShown.push(shown));
  showKeyboard();
  act(() => askUntilAnswered('Not saved', '', [{ text: 'Discard' }]));
  // Typing is paused while the dialog is open, so this hiding must not be reported.
  hideKeyboard();
  press('Discard');
  showKeyboard();
  // A hiding reported late, by a timer, would show up in the list checked next.
  act(() => void jest.runAllTimers());
  expect(isShown).toEqual([true, true]);
  // With the pause over, hiding is reported again.
  hideKeyboard();
  expect(isShown).toEqual([true, true, false]);
  stop();
  jest.useRealTimers();
});

test('the back key leaves a list without a choice', () => {
  const chosen = jest.fn();
  act(() => void multiplatformActionSheet({ title: 'T', options: ['A'], handleSelection: chosen }));
  // The event climbs from the text to the Modal around it, whose `onRequestClose` dismisses the
  // dialog.
  fireEvent(screen.getByText('T'), 'requestClose');
  expect(chosen).not.toHaveBeenCalled();
  expect(screen.queryByText('T')).toBeNull();
});

// Each row holds a name, the old text, the typed text, the button and the expected call.
// `undefined` stands for no call, as `lastCall` is then undefined.
test.each([
  ['a new text', 'Old', 'New', 'Save', ['confirm', 'New']],
  ['an emptied field keeps the old text', 'Old', '', 'Save', ['confirm', 'Old']],
  ['nothing at all calls nothing', '', '', 'Save', undefined],
  ['leaving hands back what was typed', 'Old', 'Half', 'Cancel', ['dismiss', 'Half']],
])('a text prompt: %s', (_, defaultValue, typed, button, answer) => {
  const answered = jest.fn();
  act(
    () =>
      void promptAlert({
        title: 'Description',
        neutralText: 'Cancel',
        positiveText: 'Save',
        defaultValue,
        onConfirm: (text) => answered('confirm', text),
        onDismiss: (text) => answered('dismiss', text),
      }),
  );
  // Finding the field by its value also proves that it starts with the default text.
  fireEvent.changeText(screen.getByDisplayValue(defaultValue), typed);
  press(button);
  expect(answered.mock.lastCall).toEqual(answer);
});

test.each([
  ['a new name of a document is saved', callEditDocumentNameAlert, ['New']],
  ['what something would be made from still waits', promptAlert, []],
])('out of sight, %s', (_, ask, saved) => {
  const answered = jest.fn<void, [string]>();
  // Both callbacks are one mock, so an answer through either is counted.
  act(() => void ask({ onSubmit: answered, onConfirm: answered }));
  fireEvent.changeText(screen.getByDisplayValue(''), 'New');
  act(() => tellPresence(false));
  expect(answered.mock.calls.flat()).toEqual(saved);
  // One saved text leaves 1 - 1 = 0 fields, as the dialog has closed; none saved leaves 1 - 0 = 1,
  // still holding 'New'.
  expect(screen.queryAllByDisplayValue('New')).toHaveLength(1 - saved.length);
});
