import { Image } from 'expo-image';

export const prefetchImage = (urls: string | string[]) => Image.prefetch(urls);

/** In a browser both do nothing: its cache is its own. */
export const clearImageMemory = () => Image.clearMemoryCache();
export const clearImageFiles = () => Image.clearDiskCache();
