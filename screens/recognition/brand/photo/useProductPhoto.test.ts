/*
 * Runs useProductPhoto in a small host that stands in for the form: it holds the choice in state
 * and hands in the texts as props, while the search and the camera are mocks. The tests change
 * texts, take photos and press the section's callbacks, then read what the section would show.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { fetchBMPhotos, type ProductPhotoRecord } from '../fetchBMPhotos';
import type { PhotoChoice } from '../productForm';
import { useProductPhoto } from './useProductPhoto';

jest.mock('@/capture/camera/FullScreenCamera', () => ({ openFullScreenCamera: jest.fn() }));
jest.mock('../fetchBMPhotos', () => ({ fetchBMPhotos: jest.fn() }));

const EMPTY = { brand: '', model: '', productInfo: '', serial: '' };
const STORED = { ...EMPTY, brand: 'Asko', model: 'W1' };
const OWN = { path: '/own.jpg' };
const photoOf = (id: string): ProductPhotoRecord => ({ id, url: `/${id}.jpg` });

/** The screen of a stored product. `type` changes its texts and leaves the field. */
function open(photo?: { id: string }) {
  // The reset drops calls and answers left by the test before. Unless a test says otherwise, a
  // search finds nothing.
  const search = jest.mocked(fetchBMPhotos).mockReset().mockResolvedValue([]);
  const { result, rerender } = renderHook(
    (texts: typeof EMPTY) => {
      const [choice, onChoose] = useState<PhotoChoice>();
      const form = useProductPhoto({ texts, photo, storedTexts: STORED, choice, onChoose });
      // Saving clears the choice, so the hook falls back to the stored photo.
      return { ...form, choice, save: () => onChoose(undefined) };
    },
    { initialProps: STORED },
  );
  const type = async (texts: Partial<typeof EMPTY>) => {
    rerender({ ...STORED, ...texts });
    await act(async () => result.current.followTexts());
  };
  const takePhoto = () => {
    result.current.section.openCamera();
    // Plays the camera's part by calling the `close` that the hook passed in last. It gives a
    // list, of which the hook takes the first image.
    act(() => jest.mocked(openFullScreenCamera).mock.lastCall?.[0].close?.([OWN]));
  };
  return { search, type, takePhoto, now: () => result.current, section: () => result.current.section };
}

test('photos are looked for once brand and model are both known and have changed', async () => {
  const { search, type } = open();
  await type({});
  await type({ productInfo: 'white', serial: '7' });
  // Without a model there is no product to look for, though the texts now differ from the stored
  // ones.
  await type({ model: '' });
  expect(search).not.toHaveBeenCalled();
  await type({ model: 'W2' });
  // Brand and model equal those of the last search, so a new serial number starts none. The empty
  // productInfo was sent as null.
  await type({ model: 'W2', serial: '7' });
  expect(search.mock.calls).toEqual([[{ brand: 'Asko', model: 'W2', productInfo: null }]]);
});

test('a photo stays until the person asks for others, and an own one until another is chosen', async () => {
  const { search, type, takePhoto, now, section } = open({ id: 'stored' });
  await type({ model: 'W2' });
  // A photo is showing, so the new model only brings up the offer.
  expect([search.mock.calls.length, section().showAT]).toEqual([0, true]);

  await act(async () => section().onSearch());
  expect(section()).toMatchObject({ showAT: false, showCarousel: true, productPhoto: undefined });

  takePhoto();
  expect(section()).toMatchObject({ showCarousel: false, cameraImage: OWN });
  // Choosing the own photo also ended the dropped state, so the stored one can show again after
  // the save.
  act(now().save);
  expect(section().productPhoto).toEqual({ id: 'stored' });
  takePhoto();
  await type({ model: 'W3' });
  expect(section()).toMatchObject({ showAT: true, cameraImage: OWN });
  await act(async () => section().onSearch());
  expect(section()).toMatchObject({ showCarousel: true, cameraImage: undefined });
  // The search hid the own photo but left it as the choice, so skipping brings the same object
  // back.
  act(() => section().onPressSkipImage());
  expect(section().cameraImage).toBe(OWN);
  await act(async () => section().onSearch());
  act(() => section().onPhotoSelect(photoOf('found')));
  expect(now().choice).toEqual({ found: photoOf('found') });
});

test('the answer for the newest product counts, and a failure finds nothing', async () => {
  const { search, type, section } = open();
  const answers: ((photos: ProductPhotoRecord[]) => void)[] = [];
  // Holds each answer back, so that the test can give the newer one first.
  search.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  await type({ model: 'W2' });
  await type({ model: 'W3' });
  expect(section().productPhotos).toBeNull();
  await act(async () => answers[1]?.([photoOf('w3')]));
  // The late answer for W2 is ignored, because the texts last searched are those of W3.
  await act(async () => answers[0]?.([photoOf('w2')]));
  expect(section().productPhotos).toEqual([photoOf('w3')]);

  search.mockRejectedValue(new Error('offline'));
  await act(async () => section().onSearch());
  // An empty list means that the search is over; null would mean that it still runs.
  expect(section().productPhotos).toEqual([]);
});
