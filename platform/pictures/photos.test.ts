/*
 * Checks that the photo library is asked for access once and that its entries come out as local
 * images, using a mocked library that holds one picture.
 */
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { getRecentPhotos } from './photos';

jest.mock('expo-media-library', () => ({
  AssetField: {},
  MediaType: {},
  getPermissionsAsync: jest.fn(),
  requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
  Query: class {
    /**
     * Each step gives the query back, so the chain reaches `exeForMetadata` whatever filter or
     * order it names.
     */
    eq = () => this;
    orderBy = () => this;
    limit = () => this;
    exeForMetadata = async () => [{ id: 'content://media/7', filename: 'IMG_7.HEIC', width: 30, height: 40 }];
  },
}));

const permissionIs = (status: string) =>
  (getPermissionsAsync as jest.Mock).mockResolvedValue({ granted: false, status });

test('the library is asked for the first time, and left alone after a no', async () => {
  permissionIs('undetermined');
  expect(await getRecentPhotos(40)).toEqual([
    { uri: 'content://media/7', name: 'IMG_7.HEIC', mime: 'image/heic', width: 30, height: 40 },
  ]);

  permissionIs('denied');
  expect(await getRecentPhotos(40)).toEqual([]);
  expect(requestPermissionsAsync).toHaveBeenCalledTimes(1);
});
