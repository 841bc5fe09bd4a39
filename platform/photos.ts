import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';

export type MediaType = 'photo' | 'video';

/** Since Android 11 an app may add to the library without asking. */
const mayAddUnasked = Platform.OS === 'android' && Number(Platform.Version) >= 30;

/** Adds a file of the device to its photo library and gives the new entry's id. Fails when it is not allowed to. */
export const saveToPhotoLibrary = async (uri: string, _type: MediaType): Promise<string> => {
  if (!mayAddUnasked) {
    const { granted } = await requestPermissionsAsync(true);
    if (!granted) throw new Error('The photo library may not be written to');
  }
  return (await Asset.create(uri)).id;
};
