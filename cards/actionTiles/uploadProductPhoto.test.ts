import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import * as storeRef from '@/core/store/storeRef';
import type { Pion } from '@/data/records';
import { stateAfter } from '@/tools/jest/state';
import { uploadProductPhoto } from './uploadProductPhoto';

const pion = (id: string, type: string) => toImmutable({ id, type, card: 'boiler', brand: 'Slate' } as Pion);
const photo = {
  image: { path: 'file:///plate.jpg' },
  cardId: 'boiler',
  brandPion: pion('brand', 'brand'),
  productPhotoPion: pion('found', 'photo'),
};

beforeAll(() => storeRef.setStore({ getState: () => stateAfter() } as never));

function upload(answer: Promise<unknown>, given: Parameters<typeof uploadProductPhoto>[0] = photo) {
  const dispatch = jest
    .spyOn(storeRef, 'dispatch')
    .mockReset()
    .mockImplementation((action) => action);
  jest.spyOn(client, 'mutate').mockReturnValue(answer as never);
  return uploadProductPhoto(given).then(() => dispatch.mock.calls.map(([{ payload }]) => payload));
}

test('an own photo becomes that of the product and the cover, and takes the place of those found', async () => {
  const stored = Promise.resolve({ data: { file: { id: 'file' } } });
  expect(await upload(stored)).toEqual([
    expect.objectContaining({ pion: { id: 'brand', payload: { file: 'file' } } }),
    { id: 'boiler', image: 'file' },
    { id: 'found', cardId: 'boiler', type: 'photo' },
  ]);
  expect(await upload(stored, { image: photo.image, cardId: 'boiler' })).toEqual([
    { id: 'boiler', image: 'file' },
  ]);
});

test.each([
  ['fails', () => Promise.reject(new Error('offline'))],
  ['gives no file', () => Promise.resolve({ data: { file: null } })],
])('an upload that %s changes nothing', async (_, answer) => {
  expect(await upload(answer())).toEqual([]);
});
