/*
 * Runs the upload of an own product photo against a stubbed client and compares the payloads
 * dispatched afterwards. Success changes the product, sets the cover and deletes the found photo,
 * in that order. A refusal or an answer without a file dispatches nothing, and a photo that never
 * reached the server is sent again once the person agrees.
 */
import { waitFor } from '@testing-library/react-native';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import * as storeRef from '@/core/store/storeRef';
import type { Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { answerDialog } from '@/tools/jest/dialogs';
import { stateAfter } from '@/tools/jest/state';
import { uploadProductPhoto } from './uploadProductPhoto';

const pion = (id: string, type: string) => toImmutable({ id, type, card: 'boiler', brand: 'Slate' } as Pion);
const photo = {
  image: { path: 'file:///plate.jpg' },
  cardId: 'boiler',
  brandPion: pion('brand', 'brand'),
  productPhotoPion: pion('found', 'photo'),
};

// This store has only `getState`; `upload` puts a spy in the place of the module's `dispatch`.
beforeAll(() => storeRef.setStore({ getState: () => stateAfter() } as never));

function upload(answer: Promise<unknown>, given: Parameters<typeof uploadProductPhoto>[0] = photo) {
  // Spying twice on one function gives the same spy, so its calls are cleared first. Otherwise the
  // second upload within a test would also list the payloads of the first.
  const dispatch = jest
    .spyOn(storeRef, 'dispatch')
    .mockReset()
    .mockImplementation((action) => action);
  jest.spyOn(client, 'mutate').mockReturnValue(answer as never);
  return uploadProductPhoto(given).then(() => dispatch.mock.calls.map(([{ payload }]) => payload));
}

// The second upload names neither a product nor found photos, so only the cover is left to change.
test('an own photo becomes that of the product and the cover, and takes the place of those found', async () => {
  const stored = Promise.resolve({ data: { file: { id: 'file' } } });
  expect(await upload(stored)).toEqual([
    expect.objectContaining({ pion: expect.objectContaining({ id: 'brand', payload: { file: 'file' } }) }),
    expect.objectContaining({ id: 'boiler', image: 'file' }),
    { id: 'found', cardId: 'boiler', type: 'photo' },
  ]);
  expect(await upload(stored, { image: photo.image, cardId: 'boiler' })).toMatchObject([
    { id: 'boiler', image: 'file' },
  ]);
});

test.each([
  ['is refused', () => Promise.reject(new HttpError('400', 400))],
  ['gives no file', () => Promise.resolve({ data: { file: null } })],
])('an upload that %s changes nothing', async (_, answer) => {
  expect(await upload(answer())).toEqual([]);
});

test('a photo that does not reach the server is offered again', async () => {
  // The promise resolves even though the sending failed; the failure goes to the dialog that is
  // answered below.
  expect(await upload(Promise.reject(new HttpError('offline', 0)))).toEqual([]);
  // This second sending never settles, because the test only needs to see that it was started.
  const send = jest.spyOn(client, 'mutate').mockReturnValue(new Promise(() => {}) as never);
  answerDialog('Try again');
  await waitFor(() => expect(send).toHaveBeenCalled());
});
