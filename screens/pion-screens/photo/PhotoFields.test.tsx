/*
 * Mounts the caption fields with a mocked `send` and lets them save through the real
 * `saveCaptions` and edit state, so the checks see the values that would go out. Each test draws
 * the fields, enters or leaves edit mode by drawing again with other props, types by label and
 * reads the calls so far. The tests use different ids, because edits are looked up by id outside
 * the component.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { EMPTY } from 'rxjs';
import { startEpics } from '@/tools/jest/epics';
import { finishEdits } from '@/ui/forms/edits';
import { type CaptionTexts, saveCaptions } from './captions';
import { PhotoFields } from './PhotoFields';

const [CAPTION, DESCRIPTION] = ['Add caption', 'Add description'];

/** The fields of a photo as a screen draws them. `show` draws them again. */
function draw(id: string, stored: CaptionTexts) {
  startEpics(() => EMPTY);
  const send = jest.fn(async () => {});
  const onCaptionContentChange = jest.fn();
  const save = () => saveCaptions([id], { send, openAt: jest.fn(), errorName: 'caption' }, 'Photo');
  const fields = (texts: CaptionTexts, editing: boolean) => (
    <PhotoFields
      refId={id}
      name={`photos.${id}`}
      {...texts}
      editing={editing}
      onCaptionUpdate={save}
      onCaptionContentChange={onCaptionContentChange}
    />
  );
  render(fields(stored, false));
  return {
    show: (texts: CaptionTexts, editing = false) => act(async () => screen.rerender(fields(texts, editing))),
    // Outside edit mode the description field is `aria-hidden`, and a plain query by label would
    // not find it.
    type: (field: string, text: string) =>
      fireEvent.changeText(screen.getByLabelText(field, { includeHiddenElements: true }), text),
    saved: () => send.mock.calls.map(([, change]: unknown[]) => (change as { values: CaptionTexts }).values),
    lastFlag: () => onCaptionContentChange.mock.lastCall?.[0].isContentChange,
  };
}

test('an edit is saved once, by the end of typing, out of sight or by leaving, without what others may have written', async () => {
  const { show, type, saved } = draw('saved', { caption: 'A', description: null });
  await show({ caption: 'A', description: null }, true);
  type(CAPTION, 'B');
  type(DESCRIPTION, 'b');
  await show({ caption: 'A', description: null });
  expect(saved()).toEqual([{ caption: 'B', description: 'b' }]);

  // The stored texts now match what was saved, so the field takes over the description that came
  // from elsewhere.
  await show({ caption: 'B', description: 'By Bo' }, true);
  expect(screen.getByLabelText(DESCRIPTION).props.value).toBe('By Bo');
  type(CAPTION, 'C');
  await act(async () => finishEdits({ onlyOpen: true }));
  expect(saved()).toHaveLength(2);
  await show({ caption: 'C', description: 'By Bo' }, true);
  type(CAPTION, 'D');
  // Unmounting runs the cleanup in `PhotoFields` that saves. `slice(1)` below leaves out the first
  // save, of B and b.
  screen.unmount();
  expect(saved().slice(1)).toEqual([{ caption: 'C' }, { caption: 'D' }]);
});

test('the screen hears whether a text differs from the stored one, and one that is typed back is not saved', async () => {
  const { show, type, saved, lastFlag } = draw('back', { caption: 'A' });
  await show({ caption: 'A' }, true);
  type(CAPTION, 'B');
  expect(lastFlag()).toBe(true);
  type(CAPTION, 'A');
  expect(lastFlag()).toBe(false);
  await show({ caption: 'A' });
  expect(saved()).toEqual([]);
});
