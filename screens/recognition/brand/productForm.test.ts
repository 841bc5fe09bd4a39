/*
 * Puts productSender through whole saves, with the edits and the epic as they are, but with set
 * answers for the server and a mocked photo upload. `edit` prepares the edits and returns a save,
 * which resolves to the payloads of all requests so far, so later expectations repeat the earlier
 * ones.
 */
import { pionsEpic } from '@/data/pions/epics';
import { HttpError } from '@/platform/connection/http';
import { answerDialog } from '@/tools/jest/dialogs';
import { startEpics } from '@/tools/jest/epics';
import { editsOf } from '@/ui/forms/edits';
import { textsOf } from './productFields';
import { type ProductForm, productSender } from './productForm';
import { uploadOwnPhoto } from './uploadOwnPhoto';

// A photo that has arrived is thus seen as `file: 'stored'` in a payload.
jest.mock('./uploadOwnPhoto', () => ({ uploadOwnPhoto: jest.fn(async () => 'stored') }));

const settled = () => new Promise(setImmediate);
const pion = { id: 'p', type: 'brand', card: 'c' };
const EMPTY = textsOf();

/** Edits an empty product, which says `stored` by the time of saving. That gives back what was sent. */
function edit(fields: Partial<ProductForm>, stored: object = {}, answers = {}) {
  const app = startEpics(pionsEpic, { UpdatePion: { pion }, ...answers });
  const edits = editsOf<ProductForm>('p');
  edits.change(fields, EMPTY);
  const send = productSender({
    edits,
    stored: () => ({ ...EMPTY, ...stored }),
    place: { cardId: 'c' },
  });
  return async () => {
    await edits.save(send);
    return app.requests.map(({ variables }) => variables?.payload);
  };
}

test('a photo that did not reach the server is sent again without the texts, which others may have changed since', async () => {
  const save = edit({ brand: 'Asko', photo: { own: { path: '/photo.jpg' } } });
  // One save takes two failures: the sender starts the upload ahead of the texts, where an error
  // is swallowed, and asks for it again after them.
  jest.mocked(uploadOwnPhoto).mockRejectedValueOnce(new Error('offline'));
  jest.mocked(uploadOwnPhoto).mockRejectedValueOnce(new Error('offline'));
  expect(await save()).toEqual([{ brand: 'Asko' }]);
  answerDialog('Try again');
  await settled();
  expect(await save()).toEqual([{ brand: 'Asko' }, { file: 'stored' }]);
});

test('what was only read on a plate never replaces what the product says by then, nor its plate', async () => {
  const read = { brand: 'ASKO', model: 'W1' };
  const save = edit(
    { ...read, serial: '7711', plate: { id: 'plate', read } },
    { brand: 'Asko', serial: '1177', plate: 'first' },
  );
  // The brand was only read and the product has one, so it is left out. The model was only read
  // too, but the product has none. The serial number was not on the plate, so it counts as typed
  // and replaces 1177. The product already remembers the plate "first", so the other is not sent.
  expect(await save()).toEqual([{ model: 'W1', serial: '7711' }]);
});

test('a photo that finds its product deleted comes with another, which says the same', async () => {
  const answers = {
    // Only the payload with the photo meets the 404; the texts before it are accepted.
    UpdatePion: ({ payload }: { payload: object }) =>
      'file' in payload ? new HttpError('gone', 404) : { pion },
    CreatePion: { pion: { ...pion, id: 'another' } },
  };
  const save = edit({ brand: 'Asko', photo: { own: { path: '/photo.jpg' } } }, {}, answers);
  const edits = editsOf('p');
  expect((await save()).at(-1)).toEqual({ brand: 'Asko', file: 'stored' });
  // What is typed from now on goes there too.
  expect(edits.id).toBe('another');
});

test('of two photos that wait for the line only the newer one arrives, though the older save is tried again after it', async () => {
  let isOffline = true;
  const offline = new HttpError('offline');
  const save = edit(
    { brand: 'Asko', photo: { own: { path: 'older' } } },
    {},
    { UpdatePion: () => (isOffline ? offline : { pion }) },
  );
  // Returns the path as the id, so that the payloads tell which photo arrived.
  jest.mocked(uploadOwnPhoto).mockImplementation(async ({ own }) => {
    if (isOffline) throw offline;
    return own.path;
  });
  await expect(save()).rejects.toThrow();
  editsOf<ProductForm>('p').change({ photo: { own: { path: 'newer' } } }, EMPTY);
  await expect(save()).rejects.toThrow();
  isOffline = false;
  await save();
  // This tries the older save again. Its upload was ended when the sender first met the newer
  // photo, so it has no photo left to send.
  answerDialog('Try again');
  await settled();
  const sent = await save();
  // Payloads without a file drop out, which leaves the photos in the order they were sent.
  expect(sent.flatMap((payload) => (payload as { file?: string }).file ?? [])).toEqual(['newer']);
});
