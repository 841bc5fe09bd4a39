import { endingOfMime } from '../parts/fileNames';
import type { LocalImage } from './localFile';
import type { MediaType } from './photos';

/** A browser has no photo library: the file goes where its downloads go. */
export const saveToPhotoLibrary = async (uri: string, type: MediaType): Promise<string> => {
  // Some browsers record WebM, which a player refuses under another ending.
  const content = await (await fetch(uri)).blob();
  const ending = endingOfMime(content.type) ?? (type === 'photo' ? 'jpg' : 'mp4');
  const link = document.createElement('a');
  link.href = uri;
  link.download = `vorla-${Date.now()}.${ending}`;
  link.click();
  return link.download;
};

export const getRecentPhotos = async (_limit: number): Promise<LocalImage[]> => [];
