/*
 * Runs the capture service against mocked device dialogs and checks the list it gives back. A test
 * queues an answer on a dialog, asks for pictures by label or through the menu, and compares
 * paths, names and types. A dialog with nothing queued answers as if cancelled. The service is one
 * shared object that keeps its last settings between calls.
 */
import { closeDialog, currentDialog, type OpenDialog } from '@/core/alerts/dialog';
import { setCustomLocale } from '@/core/i18n/translate';
import { getDocumentAsync, launchCameraAsync, launchImageLibraryAsync } from '@/tools/jest/pickers';
import { CompressionTypes } from '../constants';
import { captureService, Options } from './captureService';

jest.mock('@/platform/sharing/files', () => ({ copyContentToFile: async () => 'file:///copy.png' }));
beforeEach(() => setCustomLocale('en'));
afterEach(() => jest.clearAllMocks());

const { capture, captureWithOptions } = captureService;
const picked = (...assets: object[]) => ({ canceled: false, assets }) as never;
const asset = (name: string) => ({ uri: `file:///${name}`, fileName: name, mimeType: 'image/png' });

test.each([
  ['CAMERA', launchCameraAsync, undefined],
  ['CAMERA_ROLL', launchImageLibraryAsync, undefined],
  ['FILES', getDocumentAsync, []],
] as const)(
  '%s gives an empty list when cancelled, and says so when refused',
  async (option, dialog, refused) => {
    // Labels are read in the language of the moment, so the option must still be found on the menu
    // after a switch. An unknown label would open the camera instead.
    setCustomLocale('sv');
    expect(await captureWithOptions(Options[option])).toEqual([]);
    // Only camera and library turn a refusal into `undefined`; `pickAndPrepare` catches it for
    // files and goes on with an empty list.
    dialog.mockRejectedValueOnce(new Error('Refused'));
    expect(await captureWithOptions(Options[option])).toEqual(refused);
    expect(dialog).toHaveBeenCalledTimes(2);
  },
);

test('photos of the library are shrunk on request, in their order; an unreadable one goes as it is', async () => {
  launchImageLibraryAsync.mockResolvedValueOnce(picked(asset('roof.png'), asset('broken.png')));
  expect(await captureWithOptions(Options.CAMERA_ROLL, true, CompressionTypes.HIGH)).toMatchObject([
    {
      uri: 'file:///roof.png',
      path: expect.stringMatching(/\d\.jpg$/),
      name: 'roof.jpg',
      mime: 'image/jpeg',
    },
    { path: 'file:///broken.png', name: 'broken.png', mime: 'image/png' },
  ]);

  // Leaving out the compression sets it back to null, so the HIGH of the call before does not
  // shrink this photo.
  launchImageLibraryAsync.mockResolvedValueOnce(picked(asset('roof.png')));
  expect(await captureWithOptions(Options.CAMERA_ROLL, false)).toMatchObject([{ path: 'file:///roof.png' }]);
  expect(launchImageLibraryAsync.mock.calls.flat()).toMatchObject([
    { selectionLimit: 10 },
    { selectionLimit: 1 },
  ]);
});

test("another app's file is copied, any other is shrunk", async () => {
  const file = (uri: string) => ({ uri, name: 'plan.png', mimeType: 'image/png' });
  getDocumentAsync.mockResolvedValueOnce(picked(file('content://files/7'), file('file:///plan.png')));
  expect(await captureWithOptions(Options.FILES)).toMatchObject([
    { path: 'file:///copy.png', name: 'plan.png', mime: 'image/png' },
    { name: 'plan.jpg', mime: 'image/jpeg' },
  ]);
});

test('the menu runs what is chosen, and ends also when it is left without a choice', async () => {
  // The result is not awaited before the menu closes, because it settles only through a button or
  // `onDismiss`.
  const answer = (choose: (menu: OpenDialog) => OpenDialog['onDismiss']) => {
    const result = capture();
    const menu = currentDialog() as OpenDialog;
    closeDialog(menu, choose(menu));
    return result;
  };
  launchCameraAsync.mockResolvedValueOnce(picked(asset('shot.png')));
  expect(await answer(({ buttons }) => buttons[0]?.onPress)).toMatchObject([{ path: 'file:///shot.png' }]);
  expect(await answer(({ onDismiss }) => onDismiss)).toEqual([]);
});
