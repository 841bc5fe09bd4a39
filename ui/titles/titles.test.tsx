/*
 * Drives the title fields through a rendered screen and looks at what reaches `save`, the store,
 * the server and the person. Timers are fake, so waits are stepped by hand. Most cases start from
 * the saved title "Kitchen", because whether a text is saved depends on the last saved one. The
 * end covers required fields and the life of a toast.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { client } from '@/core/request/client';
import { form } from '@/data/form/actions';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { type Form, FormContext, useField, useForm } from '@/ui/forms/form';
import { TextField } from '@/ui/forms/TextField';
import { required } from '@/ui/forms/validators';
import { Toast } from '@/ui/overlays/Toast';
import { EditableCardTitle } from './EditableCardTitle';
import { EditableCardTitleIOS } from './EditableCardTitleIOS';
import { EditableTitle } from './EditableTitle';
import type { CardTitleHandle } from './parts/useCardTitle';

const save = jest.fn();
/**
 * The titles in the order in which they were saved.
 */
const saved = () => save.mock.calls.map(([{ title }]) => title);
const kitchen = { save, initialValues: { title: 'Kitchen' } };
/**
 * For screens that lie over each other; `field` throws when more than one matches.
 */
const fields = () => screen.getAllByLabelText('Title');
const field = () => screen.getByLabelText('Title');

beforeEach(() => {
  jest.useFakeTimers();
  save.mockClear();
});

describe('the large title', () => {
  // Each row holds a name, the steps and the titles to be saved. A step is either "blur" or the
  // text that the field is changed to. Every row ends by leaving the screen.
  test.each([
    ['nothing when it is unchanged or empty', ['blur', '', 'blur'], []],
    ['on leaving the screen', ['Hall'], ['Hall']],
    ['once when it loses the focus and then goes', ['Hall', 'blur', 'blur'], ['Hall']],
    ['a second edit that ends by leaving', ['Hall', 'blur', 'Attic'], ['Hall', 'Attic']],
    ['the way back to the first title', ['Hall', 'blur', 'Kitchen', 'blur'], ['Hall', 'Kitchen']],
  ])('saves %s', (_, steps, titles) => {
    const handleFocusChange = jest.fn();
    renderScreen(<EditableCardTitleIOS {...kitchen} handleFocusChange={handleFocusChange} />);
    for (const step of steps)
      step === 'blur' ? fireEvent(field(), 'blur') : fireEvent.changeText(field(), step);
    // Unmounting saves as well. After "Hall" and a blur it adds nothing, while an "Attic" typed
    // since then is saved here.
    screen.unmount();

    expect(saved()).toEqual(titles);
    // One report for each blur, and none for the unmounting.
    expect(handleFocusChange.mock.calls).toEqual(steps.filter((step) => step === 'blur').map(() => [false]));
  });

  test('is saved when the app goes out of sight, and before that the person is asked', () => {
    renderScreen(<EditableCardTitleIOS {...kitchen} />);
    // The second round shows that saving "Hall" does not end the watch: "Hallway" differs from it,
    // so it is unsaved work again.
    const asks = ['Hall', 'Hallway'].map((title) => {
      fireEvent.changeText(field(), title);
      const asked = hasUnsavedWork();
      tellPresence(false);
      // Saving withdraws the question at once, so the second value is false.
      return [asked, hasUnsavedWork()];
    });
    expect(asks).toEqual([
      [true, false],
      [true, false],
    ]);
    expect(saved()).toEqual(['Hall', 'Hallway']);
  });

  test('takes a suggestion through the store, and leaves no form behind', () => {
    // There is no first title here, so any text that is not empty is worth saving.
    const { store } = renderScreen(<EditableCardTitleIOS save={save} />);
    // The text comes from outside the field, by the name of its form, and must still be saved on
    // leaving.
    act(() => void store.dispatch(form.change('createCard', 'title', 'Sauna')));
    expect(field()).toHaveDisplayValue('Sauna');
    screen.unmount();
    expect(saved()).toEqual(['Sauna']);
    // A form left in the store could hand its old title to the next field.
    expect(store.getState().get('form').size).toBe(0);
  });

  test('of one screen never gets what is typed on another that lies over it', () => {
    const saveBelow = jest.fn();
    const below = <EditableCardTitleIOS key="below" save={saveBelow} />;
    const above = <EditableCardTitleIOS key="above" {...kitchen} />;
    // Passed as a list with keys, so that the lower field stays mounted while the upper one comes
    // and goes.
    renderScreen([below]);
    fireEvent.changeText(field(), 'Cellar');

    redrawScreen([below, above]);
    fireEvent.changeText(screen.getByDisplayValue('Kitchen'), 'Hall');
    expect(fields().map(({ props }) => props.value)).toEqual(['Cellar', 'Hall']);
    // Takes the upper field away, which saves "Hall". The lower one keeps its own text and saves
    // nothing yet.
    redrawScreen([below]);
    expect(field()).toHaveDisplayValue('Cellar');

    // The upper field is new and starts from "Kitchen" again. It is unchanged when all goes, so
    // `save` still has one call, while "Cellar" is saved now.
    redrawScreen([below, above]);
    screen.unmount();
    expect(saved()).toEqual(['Hall']);
    expect(saveBelow.mock.calls).toEqual([[{ title: 'Cellar' }]]);
  });

  test('is checked only when asked: the last one, unless it is the first, with a warning until it changes', async () => {
    const query = jest.spyOn(client, 'query').mockResolvedValue({ data: { cardExists: true } } as never);
    const handle = createRef<CardTitleHandle>();
    // Asks for the given titles in one go and then lets the 300 ms pass. Without titles it merely
    // waits.
    const check = (...titles: string[]) =>
      act(async () => {
        for (const title of titles) handle.current?.checkTitle({ title });
        await jest.advanceTimersByTimeAsync(300);
      });
    renderScreen(<EditableCardTitleIOS {...kitchen} home="h1" handleRef={handle} />);
    fireEvent.changeText(field(), 'Hall');
    // "Hall" has been typed, but nobody has asked, so no query may result.
    await check();
    await check('Kitchen');
    // "Hal" is cancelled by "Hall" before its time is up, which leaves the single query expected
    // below.
    await check('Hal', 'Hall');

    expect(query.mock.calls.map(([{ variables }]) => variables)).toEqual([{ title: 'Hall', homeId: 'h1' }]);
    expect(screen.getByText('This Card title is already in use!')).toBeTruthy();
    // The typed text no longer equals the checked title, and that cancels the toast.
    fireEvent.changeText(field(), 'Hall 2');
    expect(screen.queryByText(/already in use/)).toBeNull();
  });
});

test('the small title is saved by the return key alone', () => {
  const dismiss = jest.fn();
  renderScreen(<EditableCardTitle {...kitchen} dismiss={dismiss} />);
  // Nothing has changed yet, so this press calls `dismiss` and saves nothing.
  fireEvent(field(), 'submitEditing');
  fireEvent.changeText(field(), 'Hall');
  fireEvent(field(), 'blur');
  expect(saved()).toEqual([]);
  fireEvent(field(), 'submitEditing');
  expect(saved()).toEqual(['Hall']);
  expect(dismiss).toHaveBeenCalledTimes(2);
});

/**
 * Set on each render, so that the test can ask the form itself whether it is valid.
 */
let note: Form | undefined;
/**
 * `EditableTitle` finds the form through the context, while the second field is given it directly.
 * That second field alone has `showError`.
 */
function Note() {
  note = useForm('note');
  return (
    <FormContext value={note}>
      <EditableTitle />
      <TextField {...useField('brand', { form: note, validate: required })} showError placeholder="Brand" />
    </FormContext>
  );
}

test('required fields keep their form invalid, and show why only if asked and while they have the focus', () => {
  renderScreen(<Note />);
  const brand = screen.getByPlaceholderText('Brand');
  // The title is empty and focused, but was not asked to show its error.
  fireEvent(field(), 'focus');
  expect(screen.queryByText('Required')).toBeNull();
  fireEvent(brand, 'focus');
  expect(screen.getByText('Required')).toBeTruthy();

  fireEvent.changeText(brand, 'Acme');
  // The brand is filled in, and the empty title alone now keeps the form invalid.
  expect(note?.isValid()).toBe(false);
  fireEvent.changeText(screen.getByPlaceholderText('Ange titel'), 'Oven');
  expect(note?.isValid()).toBe(true);
});

test('a toast goes 600 ms after its time, or without one when it is cancelled', () => {
  renderScreen(null);
  const toasts: ReturnType<typeof Toast>[] = [];
  // The first toast takes the defaults. With `time: 0` the second one stays until it is cancelled.
  act(() => void toasts.push(Toast(), Toast({ message: 'Stays', time: 0 })));
  // The default toast is gone after 2100 ms, which is 1500 of its own time and the 600 after it.
  // One millisecond earlier it must still be there.
  wait(2099);
  expect(screen.getByText('This is a default message')).toBeTruthy();
  wait(1);
  expect(screen.queryByText('This is a default message')).toBeNull();
  expect(screen.getByText('Stays')).toBeTruthy();
  // The first toast has already gone by itself, so this also cancels one that is no longer shown.
  for (const toast of toasts) act(toast.cancel);
  expect(screen.queryByText('Stays')).toBeNull();
});
