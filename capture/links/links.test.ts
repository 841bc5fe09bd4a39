import { closeDialog, currentDialog, type OpenDialog } from '@/core/alerts/dialog';
import { setCustomLocale } from '@/core/i18n/translate';
import { readClipboard } from '@/platform/input/clipboard';
import { addItem } from '../upload/adds';
import { captureAndCreateUrl } from './createUrl';

jest.mock('@/platform/input/clipboard');
jest.mock('../upload/adds', () => ({ addItem: jest.fn(() => new Promise(() => {})) }));

const FILM = 'https://youtu.be/a1B2-c3_D4e';

test.each([
  ['nothing', null, FILM, [{ type: 'youtube', payload: { url: FILM } }]],
  ['a link', 'birch.example', '', [{ type: 'url', payload: { url: 'birch.example' } }]],
  ['a link', FILM, 'two words', [{ type: 'url', payload: { url: 'two words' } }]],
  ['text', 'two words', '', []],
])('with %s copied (%s) and "%s" typed', async (_, copied, typed, created) => {
  setCustomLocale('en');
  jest.mocked(readClipboard).mockResolvedValueOnce(copied);
  jest.mocked(addItem).mockClear();
  await captureAndCreateUrl({ cardId: 'shed' });
  const dialog = currentDialog() as OpenDialog;
  expect(dialog).toMatchObject({ title: 'Link', buttons: [{ text: 'Cancel' }, { text: 'Save' }] });
  closeDialog(dialog, dialog.buttons[1]?.onPress, typed);
  expect(jest.mocked(addItem).mock.calls.flat()).toMatchObject(created);
});
