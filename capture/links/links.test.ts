/*
 * Checks how a copied address and a typed answer become an item, and that a failed save can be
 * repeated. The clipboard and addItem are faked, while the dialog is the real one, so a test reads
 * it, presses a button and looks at what addItem was given.
 */
import { closeDialog, currentDialog, type OpenDialog } from '@/core/alerts/dialog';
import { setCustomLocale } from '@/core/i18n/translate';
import { setStore } from '@/core/store/storeRef';
import { HttpError } from '@/platform/connection/http';
import { readClipboard } from '@/platform/input/clipboard';
import { answerDialog } from '@/tools/jest/dialogs';
import { stateAfter } from '@/tools/jest/state';
import { addItem } from '../upload/adds';
import { captureAndCreateUrl, createUrl } from './createUrl';

jest.mock('@/platform/input/clipboard');
// By default an add never ends, so a test sees the call and nothing that would follow a success.
jest.mock('../upload/adds', () => ({
  ...jest.requireActual('../upload/adds'),
  addItem: jest.fn(() => new Promise(() => {})),
}));

beforeEach(() => {
  setCustomLocale('en');
  // Clears the calls but keeps the implementation above.
  jest.mocked(addItem).mockClear();
  setStore({ getState: () => stateAfter(), dispatch: jest.fn() } as never);
});

const FILM = 'https://youtu.be/a1B2-c3_D4e';

// An emptied line falls back to the copied link, as in the second row. In the last row the copied
// text is no address, so nothing was proposed and nothing is made.
test.each([
  ['nothing', null, FILM, [{ type: 'youtube', payload: { url: FILM } }]],
  ['a link', 'birch.example', '', [{ type: 'url', payload: { url: 'birch.example' } }]],
  ['a link', FILM, 'two words', [{ type: 'url', payload: { url: 'two words' } }]],
  ['text', 'two words', '', []],
])('with %s copied (%s) and "%s" typed', async (_, copied, typed, created) => {
  jest.mocked(readClipboard).mockResolvedValueOnce(copied);
  await captureAndCreateUrl({ cardId: 'shed' });
  const dialog = currentDialog() as OpenDialog;
  expect(dialog).toMatchObject({ title: 'Link', buttons: [{ text: 'Cancel' }, { text: 'Save' }] });
  // The second button is Save, and the typed text goes along with the press.
  closeDialog(dialog, dialog.buttons[1]?.onPress, typed);
  expect(jest.mocked(addItem).mock.calls.map(([item]) => item)).toMatchObject(created);
});

test('an address that does not reach the server is offered again, for the same item', async () => {
  // Only the first attempt fails; the second falls back to the add that never ends.
  jest.mocked(addItem).mockRejectedValueOnce(new HttpError('No answer'));
  void createUrl({ cardId: 'shed', url: FILM, type: 'youtube' });
  await new Promise(setImmediate);
  answerDialog('Try again');
  await new Promise(setImmediate);
  const [first, again] = jest.mocked(addItem).mock.calls;
  // Comparing whole calls includes the key, which must be the same on both attempts for the server
  // to see one item.
  expect([again, first?.[0].payload]).toEqual([first, { url: FILM }]);
});
