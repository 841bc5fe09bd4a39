import { fireEvent, render, screen } from '@testing-library/react-native';
import { EMPTY } from 'rxjs';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { startEpics } from '@/tools/jest/epics';
import { tellPresence } from '@/tools/jest/presence';
import { type Captions, type CaptionTexts, saveCaption } from './captions';
import { PhotoFields } from './PhotoFields';

jest.mock('@/platform/lifecycle/closing', () => ({ askBeforeClosing: jest.fn() }));

const [CAPTION, DESCRIPTION] = ['Add caption', 'Add description'];

/** The fields of a photo as a screen draws them. `show` draws them again. */
function draw(stored: CaptionTexts) {
  const onCaptionUpdate = jest.fn();
  const onCaptionContentChange = jest.fn();
  const fields = (texts: CaptionTexts, editing: boolean) => (
    <PhotoFields
      refId="f"
      name="photos.f"
      {...texts}
      editing={editing}
      onCaptionUpdate={onCaptionUpdate}
      onCaptionContentChange={onCaptionContentChange}
    />
  );
  render(fields(stored, false));
  return {
    show: (texts: CaptionTexts, editing = false) => screen.rerender(fields(texts, editing)),
    type: (field: string, text: string) =>
      fireEvent.changeText(screen.getByLabelText(field, { includeHiddenElements: true }), text),
    saved: () => onCaptionUpdate.mock.calls.map(([{ caption, description }]) => [caption, description]),
    lastFlag: () => onCaptionContentChange.mock.lastCall?.[0].isContentChange,
  };
}

test('an edit is saved once, by the end of typing, by leaving or out of sight, and keeps the page open until then', () => {
  const start = { caption: 'A', description: null };
  const { show, type, saved } = draw(start);
  show(start, true);
  type(CAPTION, 'B');
  expect(askBeforeClosing).toHaveBeenLastCalledWith(true, 'photos.f');
  type(DESCRIPTION, 'b');
  show(start);
  expect(saved()).toEqual([['B', 'b']]);

  show({ caption: 'B', description: 'b' }, true);
  expect(askBeforeClosing).toHaveBeenLastCalledWith(false, 'photos.f');
  type(CAPTION, 'C');
  tellPresence(false);
  expect(saved()).toHaveLength(2);
  screen.unmount();
  // Somebody else may have written another description since.
  expect(saved()).toEqual([
    ['B', 'b'],
    ['C', undefined],
  ]);
});

test('a text that is typed back is no change, but one that returns to an earlier stored one is', () => {
  const { show, type, saved, lastFlag } = draw({ caption: 'A' });
  show({ caption: 'A' }, true);
  type(CAPTION, 'B');
  expect(lastFlag()).toBe(true);
  type(CAPTION, 'A');
  expect(lastFlag()).toBe(false);
  show({ caption: 'A' });
  expect(saved()).toEqual([]);

  show({ caption: 'B' }, true);
  type(CAPTION, 'A');
  show({ caption: 'B' });
  expect(saved()).toEqual([['A', undefined]]);
});

test('a text that was typed into an empty field and taken out again is saved', () => {
  const { show, type, saved } = draw({ caption: null, description: null });
  show({ caption: null, description: null }, true);
  type(CAPTION, 'B');
  type(CAPTION, '');
  show({ caption: null, description: null });
  expect(saved()).toEqual([['', undefined]]);
});

test('what somebody else has written shows, and is not overwritten when an edit elsewhere ends', () => {
  const { show, saved } = draw({ caption: 'A' });
  show({ caption: 'A' }, true);
  show({ caption: 'By Bo' }, true);
  show({ caption: 'By Bo' });
  expect(screen.getByLabelText(CAPTION).props.value).toBe('By Bo');
  expect(saved()).toEqual([]);
});

test('a text that could not be saved stays, and is tried again at the end of the next edit', () => {
  const { show, type, saved } = draw({ caption: 'A' });
  show({ caption: 'A' }, true);
  type(CAPTION, 'B');
  show({ caption: 'A' });
  expect(screen.getByLabelText(CAPTION).props.value).toBe('B');
  show({ caption: 'A' }, true);
  show({ caption: 'A' });
  expect(saved()).toEqual([
    ['B', undefined],
    ['B', undefined],
  ]);
});

test('a text that is typed back is saved if the other one is on its way, which keeps the page open', async () => {
  startEpics(() => EMPTY);
  let arrive = () => {};
  const pion = toImmutable<Pion>({ id: 'p', type: 'photo' });
  const send = () =>
    new Promise<void>((resolve) => {
      arrive = resolve;
    });
  const captions: Captions = { send, openAt: jest.fn(), errorName: 'caption' };
  const saving = saveCaption({ refId: 'f', caption: 'B' }, { ...captions, pion, screenKey: 'Photo' });
  expect(askBeforeClosing).toHaveBeenLastCalledWith(true, 'captions');

  const { show, type, saved } = draw({ caption: 'A' });
  expect(screen.getByLabelText(CAPTION).props.value).toBe('B');
  show({ caption: 'A' }, true);
  type(CAPTION, 'A');
  show({ caption: 'A' });
  expect(saved()).toEqual([['A', undefined]]);
  arrive();
  await saving;
  expect(askBeforeClosing).toHaveBeenLastCalledWith(false, 'captions');
});
