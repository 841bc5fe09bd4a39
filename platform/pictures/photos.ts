import {
  Asset,
  AssetField,
  getPermissionsAsync,
  MediaType as LibraryType,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';
import { Platform } from 'react-native';
import { JPEG, mimeOfName, newFileName } from '../parts/fileNames';
import type { LocalImage } from './localFile';

export type MediaType = 'photo' | 'video';

/** Since Android 11 an app may add to the library without asking. */
const mayAddUnasked = Number(Platform.Version) >= 30;

/** Adds a file of the device to its photo library and gives the new entry's id. Fails when it is not allowed to. */
export const saveToPhotoLibrary = async (uri: string, _type: MediaType): Promise<string> => {
  if (!mayAddUnasked) {
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('The photo library may not be written to');
  }
  return (await Asset.create(uri)).id;
};

/** Asks once: a person who said no is not asked again each time a strip of photos opens. */
async function mayReadPhotos(): Promise<boolean> {
  const { granted, status } = await getPermissionsAsync(false, ['photo']);
  return granted || (status === 'undetermined' && (await requestPermissionsAsync(false, ['photo'])).granted);
}

/** The newest photos of the library, each once, by their `content:` addresses. None when it may not be read. */
export async function getRecentPhotos(limit: number): Promise<LocalImage[]> {
  if (!(await mayReadPhotos())) return [];
  const photos = await new Query()
    .eq(AssetField.MEDIA_TYPE, LibraryType.IMAGE)
    // Pictures that were saved from other apps have no time of creation.
    .orderBy({ key: AssetField.MODIFICATION_TIME, ascending: false })
    .limit(limit)
    .exeForMetadata();
  return photos.map(({ id, filename, width, height }) => {
    const name = filename ?? newFileName(JPEG);
    return { uri: id, name, mime: mimeOfName(name, JPEG), width: width ?? 0, height: height ?? 0 };
  });
}
