/*
 * Runs the Android share sheet with mocked queries and uploads, from the shared content to the
 * saved item. `share` queues the server's answers, draws the sheet with a partly replaced bridge
 * and returns that bridge; `save` presses a button and waits. The tests then look at what was
 * sent, what the person is told and whether the sheet was closed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { uploadFile } from '@/core/request/multipart';
import { query } from '@/core/request/query';
import { pionsEpic } from '@/data/pions/epics';
import { fetchPion } from '@/data/pions/fetchPion';
import type { Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { answerDialog } from '@/tools/jest/dialogs';
import { startEpics } from '@/tools/jest/epics';
import { bringToFront } from '@/ui/layers/roots';
import { ShareAndroid } from './ShareAndroid';
import { ShareBridge } from './shareBridge';
import { ShareTypeHelper } from './shareTypes';

jest.mock('@/core/analytics/analytics', () => ({ Analytics: { logEvent: jest.fn() } }));
jest.mock('@/core/request/query');
jest.mock('@/data/pions/fetchPion', () => ({ fetchPion: jest.fn(async () => ({ file: {} })) }));
// Only the sending is replaced; the rest of the module stays real.
jest.mock('@/core/request/multipart', () => ({
  ...jest.requireActual('@/core/request/multipart'),
  uploadFile: jest.fn(),
}));
jest.useFakeTimers();

/**
 * Without a type, the kind can be told only by the name.
 */
const file = (name: string, mime = ''): SharedItem => ({ uri: `file:///cache/${name}`, name, mime });
const SAVED = 'Your stuff is now in your inbox!';

/** An upload's answer. Without the item it has failed. */
const answer = (data: object) => ({ answer: Promise.resolve({ data }), cancel: jest.fn() });
const alert = jest.spyOn(Alert, 'alert').mockImplementation();
const pass = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));

async function share(
  shareData: SharedItem[],
  createPion: object | null = { id: 'pion' },
  firstFailure?: HttpError,
) {
  const user = { homes: [{ id: 'home', title: 'Birch Road 12' }] };
  // Answers queued once come before the lasting one. The sheet's first query thus gets the
  // failure, if there is one, the next gets the user, and whatever follows gets `createPion`.
  const answers = jest.mocked(query).mockReset().mockResolvedValue({ data: { createPion } });
  if (firstFailure) answers.mockRejectedValueOnce(firstFailure);
  answers.mockResolvedValueOnce({ data: { user } });
  const bridge: typeof ShareBridge = {
    ...ShareBridge,
    // The real helper decides by the first item, so the sheet gets the same type that the table
    // below expects.
    getSharingData: async () => ({ shareData, shareType: ShareTypeHelper.getPionType(shareData[0]) }),
    closeShareExtension: jest.fn(),
    openVorlaMovePionScreen: jest.fn(),
  };
  render(<ShareAndroid bridge={bridge} />);
  await pass(200);
  return bridge;
}

/**
 * Pressed twice without a pause, as an impatient person does: the counts of queries and uploads
 * below hold only if the second press does nothing.
 */
async function save(button = 'Save to inbox') {
  fireEvent.press(screen.getByText(button));
  fireEvent.press(screen.getByText(button));
  await pass();
}

const uploads = () => jest.mocked(uploadFile).mock.calls.map(([upload]) => upload);
const sentFiles = () => uploads().map(({ file: { name } }) => name);

test('photos count as saved once each has arrived, and only what is missing is sent again', async () => {
  // The first upload, of `1.jpg`, comes back without an item and has failed; later ones succeed.
  jest
    .mocked(uploadFile)
    .mockReturnValue(answer({ pion: { id: 'pion' } }))
    .mockReturnValueOnce(answer({ pion: null }));
  const bridge = await share([file('1.jpg'), file('2.png')]);

  await save();
  expect(alert).toHaveBeenCalledWith(
    'Ooops',
    'Something went wrong while uploading your files',
    expect.anything(),
    {},
  );
  expect(screen.queryByText(SAVED)).toBeNull();

  await save('Save and open');
  expect(sentFiles()).toEqual(['1.jpg', '2.png', '1.jpg']);
  // The server knows one by it whose answer was lost.
  const [first, other, again] = uploads().map(({ headers }) => headers?.['Idempotency-Key']);
  // A repeated photo keeps its key, while another photo has its own.
  expect([again === first, other === first]).toEqual([true, false]);
  // One query for the user and one for the item: the second attempt fills the item that the first
  // one made.
  expect(query).toHaveBeenCalledTimes(2);
  expect(bridge.openVorlaMovePionScreen).toHaveBeenCalledWith('pion', 'home');

  // By now both photos have arrived, so a further save sends nothing and only reports success.
  await save();
  expect(sentFiles()).toHaveLength(3);
  expect(screen.getByText(SAVED)).toBeVisible();
});

test('a sheet that is closed after a failure leaves no empty item', async () => {
  const app = startEpics(pionsEpic);
  jest.mocked(uploadFile).mockReturnValue(answer({ pion: null }));
  // The item still has no photos, which marks it as empty.
  jest.mocked(fetchPion).mockResolvedValueOnce({ id: 'pion', type: 'photo', photos: [] } as unknown as Pion);
  await share([file('1.jpg')]);
  await save();
  // While the sheet is open the person may still try again, so the item is deleted only once the
  // sheet is gone.
  expect(app.requests).toEqual([]);
  screen.unmount();
  await pass();
  expect(app.requests).toMatchObject([{ name: 'DeletePion', variables: { id: 'pion' } }]);
});

test('a note that was not made is not called saved, and can be saved again', async () => {
  await share([{ text: 'Buy salt' }], null);
  await save();
  expect(alert).toHaveBeenCalledWith(
    'Ooops',
    expect.stringContaining('problems while saving'),
    expect.anything(),
    {},
  );
  expect(screen.getByText('Save to inbox')).toBeVisible();
  // The user and one attempt to make the note, despite two presses.
  expect(query).toHaveBeenCalledTimes(2);
});

test('on a line without an answer the sheet offers to try again, and takes nobody for signed out', async () => {
  setCustomLocale('en');
  const bridge = await share([{ text: 'Buy salt' }], null, new HttpError('No answer'));
  expect(screen.queryByText(/not logged in/)).toBeNull();
  // The second query gets the user, and the sheet goes on as usual.
  answerDialog('Try again');
  await pass();
  expect(screen.getByText('Save to inbox')).toBeVisible();
  expect(bridge.closeShareExtension).not.toHaveBeenCalled();
});

// The last column is the kind of item, or null for what cannot become one. Endings count in
// capitals too, and a type given with the file decides where the name says nothing.
test.each<[string, SharedItem, string | null]>([
  ['a link, also to a picture', { text: 'https://example.com/a.jpg' }, 'url'],
  ['a link with another scheme', { text: 'HTTPS://example.com' }, 'note'],
  ['a text that ends like a file', { text: 'See invoice.pdf' }, 'note'],
  ['a photo', file('a.TIFF'), 'photo'],
  ['a photo that only its type tells', file('photo', 'image/jpeg'), 'photo'],
  ['a document', file('a.PDF'), 'pdf'],
  ['a document whose name has no ending, but a dot', file('Lease 1.2', 'application/pdf'), 'pdf'],
  ['a text file', { ...file('a.txt'), text: '' }, 'note'],
  ['a moving picture', file('a.gif', 'image/gif'), null],
  ['nothing', { text: '' }, null],
])('%s becomes its kind of item, or closes the sheet', async (_, item, type) => {
  expect(ShareTypeHelper.getPionType(item)).toBe(type);
  const { closeShareExtension } = await share([item]);
  expect(closeShareExtension).toHaveBeenCalledTimes(type ? 0 : 1);
});

test('a sheet that ends while its person is elsewhere closes when they return', async () => {
  act(() => bringToFront('vorlaShare'));
  // An empty text ends the sheet at once, but closing has to wait until the front changes again.
  const { closeShareExtension } = await share([{ text: '' }]);
  expect(closeShareExtension).not.toHaveBeenCalled();
  act(() => bringToFront('vorla'));
  expect(closeShareExtension).toHaveBeenCalledTimes(1);
});
