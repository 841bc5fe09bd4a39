/*
 * Tests both ways of adding files: picking them with `selectFiles` and giving a link with
 * `downloadFromLink`. The picker, the clipboard and the copying of borrowed files are replaced,
 * and the results are read from the calls of `onAdd` or from the open dialog.
 */
import { Alert } from 'react-native';
import { currentDialog, dropDialogs } from '@/core/alerts/dialog';
import { readClipboard } from '@/platform/input/clipboard';
import { WrongKindError } from '@/platform/pictures/localFile';
import { getDocumentAsync } from '@/tools/jest/pickers';
import { downloadFromLink } from './downloadFromLink';
import { selectFiles } from './selectFiles';

jest.mock('@/platform/sharing/files', () => ({ copyContentToFile: async () => 'file:///copy.png' }));
jest.mock('@/platform/input/clipboard');

/**
 * Queues one answer of the picker and gives all calls of `onAdd`. Expected values are therefore
 * nested three deep: calls, arguments, files.
 */
const pick = async (...assets: object[]) => {
  getDocumentAsync.mockResolvedValueOnce({ canceled: false, assets } as never);
  const onAdd = jest.fn();
  await selectFiles({ onAdd });
  return onAdd.mock.calls;
};
const picture = (name: string, size: number) => ({
  uri: `file:///${name}`,
  name,
  mimeType: 'image/png',
  size,
});

test('large pictures are shrunk, and everything comes with the type that was picked', async () => {
  const borrowed = { ...picture('plan.png', 900_000), uri: 'content://files/7' };
  const manual = {
    uri: 'file:///manual.pdf',
    name: 'manual.pdf',
    mimeType: 'application/pdf',
    size: 900_000,
  };
  // The limit itself, 512,000 bytes, is not large yet; one byte more is. `broken.png` and the TIFF
  // are over it too, but are expected to keep their own paths.
  const picked = await pick(
    picture('small.png', 512_000),
    picture('large.png', 512_001),
    picture('broken.png', 512_001),
    { ...picture('pages.tiff', 900_000), mimeType: 'image/tiff' },
    borrowed,
    manual,
  );
  // Expected for `large.png` too, although its copy is a JPEG: `selectFiles` puts the picked type
  // back after shrinking.
  const png = { type: 'image/png', mime: 'image/png' };
  expect(picked).toMatchObject([
    [
      [
        { ...png, path: 'file:///small.png' },
        { ...png, path: expect.stringMatching(/\d\.jpg$/), name: 'large.jpg' },
        { ...png, path: 'file:///broken.png' },
        { path: 'file:///pages.tiff' },
        { ...png, path: 'file:///copy.png', uri: 'file:///copy.png', name: 'plan.png' },
        { path: 'file:///manual.pdf', type: 'application/pdf' },
      ],
    ],
  ]);
});

// Three runs, hence three calls with an empty list. The first queues no answer, the second fails
// in an ordinary way and stays silent, and only `WrongKindError` brings an alert.
test('whoever leaves without a choice, cannot choose or picks another kind of file adds an empty list', async () => {
  const onAdd = jest.fn();
  await selectFiles({ onAdd });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  getDocumentAsync.mockRejectedValueOnce(new Error('Refused'));
  await selectFiles({ onAdd });
  expect(alert).not.toHaveBeenCalled();
  getDocumentAsync.mockRejectedValueOnce(new WrongKindError());
  await selectFiles({ onAdd });
  expect(alert.mock.lastCall?.[1]).toMatch('cannot be added');
  expect(onAdd.mock.calls).toEqual([[[]], [[]], [[]]]);
});

// The second address is neither a PDF file nor a picture, so nothing is proposed and the field is
// empty.
test.each([
  ['https://maker.example/manual.pdf', 'https://maker.example/manual.pdf'],
  ['https://maker.example/', ''],
])('of the copied %s the question proposes "%s"', async (copied, proposed) => {
  jest.mocked(readClipboard).mockResolvedValueOnce(copied);
  await downloadFromLink({ onAdd: jest.fn() });
  expect(currentDialog()?.input).toBe(proposed);
  // The next test expects that no dialog is open.
  dropDialogs();
});

test('a clipboard that cannot be read ends the question', async () => {
  jest.mocked(readClipboard).mockResolvedValueOnce(null);
  const onAdd = jest.fn();
  await downloadFromLink({ onAdd });
  // `onAdd` gets its empty list at once, and no dialog has opened.
  expect([onAdd.mock.calls, currentDialog()]).toEqual([[[[]]], undefined]);
});
