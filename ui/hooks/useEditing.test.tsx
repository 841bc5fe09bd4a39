/*
 * Drives `useEditing` with no text field drawn: the tests call the handlers in `field`, imitate
 * the keyboard, presence and alerts, and compare the calls that two shared mocks have recorded. A
 * rerender with another value plays the part of the store. Since the mocks are shared, they are
 * cleared before each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert, Keyboard, type TextInputKeyPressEvent } from 'react-native';
import { showAlert } from '@/core/alerts/showAlert';
import { hideKeyboard, showKeyboard } from '@/tools/jest/keyboard';
import { tellPresence } from '@/tools/jest/presence';
import { SavedTexts, useEditing } from './useEditing';

const [onSave, onEnd] = [jest.fn(), jest.fn()];
const dismiss = jest.spyOn(Keyboard, 'dismiss');
beforeEach(jest.clearAllMocks);

/**
 * `isValid: Boolean` refuses only the empty text.
 */
function draw() {
  const { result, rerender, unmount } = renderHook(
    (value: string) => useEditing(value, { onSave, onEnd, isValid: Boolean }),
    { initialProps: 'Kitchen' },
  );
  // The focus comes first, as the hook ignores a keyboard that goes while its field has no focus.
  const type = (text: string) => {
    act(result.current.field.onFocus);
    showKeyboard();
    act(() => result.current.field.onChangeText(text));
  };
  return { result, store: rerender, unmount, type, blur: () => act(result.current.field.onBlur) };
}
type Field = ReturnType<typeof draw>;
const ESCAPE = { nativeEvent: { key: 'Escape' } } as TextInputKeyPressEvent;

test.each<[string, (field: Field) => void]>([
  ['a blur', ({ blur }) => blur()],
  ['a hidden keyboard', hideKeyboard],
  ['`finish`', ({ result }) => act(result.current.finish)],
  ['Escape', ({ result }) => act(() => result.current.field.onKeyPress?.(ESCAPE))],
  ['an unmount', ({ unmount }) => unmount()],
  ['an app that goes out of sight', () => act(() => tellPresence(false))],
])('%s saves, and what follows it does not save again', (_, leave) => {
  const field = draw();
  field.type('Pantry');
  leave(field);
  expect(onSave.mock.calls).toEqual([['Pantry']]);

  // After the look away the edit is still open but marked as saved, so this blur ends it and calls
  // only `onEnd`. In the other cases the edit is already over and all three do nothing.
  field.blur();
  hideKeyboard();
  field.unmount();
  expect([onSave.mock.calls, onEnd.mock.calls]).toEqual([[['Pantry']], [['Pantry']]]);
});

test('whoever looks at another app types on in the open field, and sees what others have written meanwhile', () => {
  const { result, store, type, blur } = draw();
  const lookAway = () => act(() => tellPresence(false));
  type('Pantry ');
  lookAway();
  // The text is marked as saved by now, so a second look away saves nothing. Typing below replaces
  // that mark, and the third one saves again.
  lookAway();
  // The stored text differs from the typed one only by the blank at the end, so the field keeps
  // its own.
  store('Pantry');
  expect([result.current.editing, result.current.text]).toEqual([true, 'Pantry ']);
  act(() => result.current.field.onChangeText('Pantry shelf'));
  lookAway();
  store('Pantry shelf, upper');
  expect(result.current.text).toBe('Pantry shelf, upper');
  blur();
  expect([onSave.mock.calls, onEnd.mock.calls]).toEqual([
    [['Pantry '], ['Pantry shelf']],
    [['Pantry shelf, upper']],
  ]);
});

test('a text that is put in and finished in one go is saved, and the field gives up the focus', () => {
  const { result } = draw();
  // Nothing is drawn between these calls, so `finish` can't rely on state: it finds the text and
  // the focus in refs.
  act(() => {
    result.current.field.onFocus();
    result.current.setText('Pasted');
    result.current.finish();
  });
  expect([onSave.mock.calls, dismiss.mock.calls.length]).toEqual([[['Pasted']], 1]);
});

test('the store stays out while the person types, and the old text does not flash while the save is on its way', () => {
  const { result, store, type, blur } = draw();
  type('Pan');
  store('Cellar');
  expect(result.current.text).toBe('Pan');
  blur();
  expect(result.current.text).toBe('Pan');

  // The store still holds this text, but the save before would overwrite it.
  type('Cellar');
  blur();
  expect(onSave.mock.calls).toEqual([['Pan'], ['Cellar']]);
  // The save of "Cellar" was shown only while the store held the value it replaced. Once that
  // changes, the saved text is gone for good, and later values show as they come.
  store('Attic');
  expect(result.current.text).toBe('Attic');
  store('Cellar');
  store('Hall');
  expect(result.current.text).toBe('Hall');
});

test('a text whose save never reached the store can be saved again', () => {
  const { result, type, blur } = draw();
  for (const text of ['Pantry', 'Pantry']) {
    type(text);
    blur();
  }
  // No key is pressed here. The edit falls back on the saved "Pantry", which still differs from
  // the stored "Kitchen", so it is saved a third time.
  act(result.current.field.onFocus);
  blur();
  expect(onSave.mock.calls).toEqual([['Pantry'], ['Pantry'], ['Pantry']]);
});

test('a text that was given up gives way to the stored one', async () => {
  const { result, type, blur } = draw();
  onSave.mockResolvedValueOnce('discarded');
  type('Pantry');
  blur();
  expect(result.current.text).toBe('Pantry');
  // The outcome arrives through a promise, so the saved text gives way only after pending
  // microtasks have run.
  await act(async () => {});
  expect(result.current.text).toBe('Kitchen');
});

test('a field that a long list mounts again shows what it saved until the store has it', () => {
  const saved = new Map();
  const mount = (stored: string) =>
    renderHook((value: string) => useEditing(value, { id: 'title' }), {
      initialProps: stored,
      wrapper: ({ children }) => <SavedTexts value={saved}>{children}</SavedTexts>,
    });
  const first = mount('Kitchen');
  // Typing opens an edit even without the focus, and the unmount then ends it and puts the text in
  // the map.
  act(() => first.result.current.field.onChangeText('Pantry'));
  first.unmount();

  const second = mount('Kitchen');
  expect(second.result.current.text).toBe('Pantry');
  second.rerender('Cellar');
  second.unmount();
  // "Kitchen" is the very value that "Pantry" replaced, so a leftover entry would show "Pantry"
  // here. The change to "Cellar" has erased it.
  expect(mount('Kitchen').result.current.text).toBe('Kitchen');
});

test('an unchanged, a refused and a cancelled text are not saved', () => {
  const { result, type, blur, unmount } = draw();
  for (const text of ['Kitchen', '']) {
    type(text);
    blur();
  }
  type('Pantry');
  act(result.current.cancel);
  blur();
  expect(result.current.text).toBe('Kitchen');
  unmount();
  // The two ends come from the unchanged and the empty text, and both report the stored one.
  // `cancel` calls nobody, and leaves no edit for the later blur and unmount to end.
  expect([onSave.mock.calls, onEnd.mock.calls]).toEqual([[], [['Kitchen'], ['Kitchen']]]);
});

test('a refused text can stay in the field, and is told of once for each try', () => {
  const onRefuse = jest.fn();
  const { result } = renderHook(() =>
    useEditing('', { onSave, onRefuse, isValid: (text) => text !== 'Pan' }),
  );
  // Kept from the first drawing on purpose of none but convenience: these handlers keep their
  // identity and run the latest code.
  const { field } = result.current;
  act(() => field.onChangeText('Pan'));
  // The first blur refuses the text, the second is ignored, and the focus clears the refusal, so
  // the third blur tells of it again: two calls.
  for (const happen of [field.onBlur, field.onBlur, field.onFocus, field.onBlur]) act(happen);
  expect([onRefuse.mock.calls.length, result.current.text, result.current.editing]).toEqual([2, 'Pan', true]);

  act(() => field.onChangeText('Pantry'));
  act(field.onBlur);
  expect([onSave.mock.calls, result.current.editing]).toEqual([[['Pantry']], false]);
});

test("another field's keyboard does not end an edit that still waits for the focus", () => {
  const { result } = draw();
  act(result.current.start);
  hideKeyboard();
  expect(result.current.editing).toBe(true);
});

test('an alert that puts the keyboard away ends the edit only if the keyboard stays away after it', () => {
  jest.useFakeTimers();
  const system = jest.spyOn(Alert, 'alert').mockReturnValue();
  const { type } = draw();
  const interrupt = () => {
    showAlert('Not saved');
    hideKeyboard();
    // The third argument of `Alert.alert` is the list of buttons; the first one is pressed by
    // hand, as the mock shows nothing.
    const [ok] = system.mock.lastCall?.[2] ?? [];
    act(() => {
      jest.runAllTimers();
      ok?.onPress?.();
    });
  };
  const wait = () => act(() => void jest.runAllTimers());

  type('Pan');
  interrupt();
  // The keyboard is back before the remaining timers run, so the edit goes on. In the second round
  // it stays away, and running them ends the edit.
  showKeyboard();
  wait();
  expect(onSave).not.toHaveBeenCalled();

  type('Pantry');
  interrupt();
  wait();
  expect(onSave.mock.calls).toEqual([['Pantry']]);
  jest.useRealTimers();
});
