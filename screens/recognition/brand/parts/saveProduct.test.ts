/*
 * Runs `saveProduct` with an upload that fails once, then presses retry in the alert, and compares
 * the payloads of both saves.
 */
import { showUploadErrorAlert } from '@/core/alerts/alerts';
import { PionSaver } from '@/data/pions/PionSaver';
import type { Pion } from '@/data/records';
import { buildFields } from '../../fields';
import { textsOf } from '../productFields';
import { uploadOwnPhoto } from '../uploadOwnPhoto';
import { saveProduct } from './saveProduct';

jest.mock('@/core/alerts/alerts', () => ({ showUploadErrorAlert: jest.fn() }));
// Uploads succeed by default; the single rejection below hits the first attempt only, so the retry
// gets "stored".
jest.mock('../uploadOwnPhoto', () => ({ uploadOwnPhoto: jest.fn(async () => 'stored') }));

test('a photo that did not reach the server is sent again without the texts, which others may have changed since', async () => {
  const saver = new PionSaver('p');
  const save = jest.spyOn(saver, 'save').mockResolvedValue({ id: 'p' } as Pion);
  const entered = {
    fields: buildFields(textsOf(), { brand: 'Asko' }),
    photo: { own: { path: '/photo.jpg', uri: '/photo.jpg' } },
  };
  jest.mocked(uploadOwnPhoto).mockRejectedValueOnce(new Error('offline'));
  await saveProduct(saver, {}, entered, () => {});
  // The alert's second argument is the retry.
  await jest.mocked(showUploadErrorAlert).mock.lastCall?.[1]?.();
  // The brand goes out first without a file, then the file without the brand.
  expect(save.mock.calls.map(([{ payload }]) => payload)).toEqual([{ brand: 'Asko' }, { file: 'stored' }]);
});
