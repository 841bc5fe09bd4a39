import type { LocalImage } from './localFile';
import type { MediaType } from './photos';

/** A browser has no photo library: the file goes where its downloads go. */
export const saveToPhotoLibrary = async (uri: string, type: MediaType): Promise<string> => {
  const link = document.createElement('a');
  link.href = uri;
  link.download = `vorla-${Date.now()}.${type === 'photo' ? 'jpg' : 'mp4'}`;
  link.click();
  return link.download;
};

export const getRecentPhotos = async (_limit: number): Promise<LocalImage[]> => [];
