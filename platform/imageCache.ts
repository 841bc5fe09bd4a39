import { Image } from 'expo-image';

/** In a browser both do nothing: its cache is its own. */
export const clearImageMemory = () => Image.clearMemoryCache();
export const clearImageFiles = () => Image.clearDiskCache();
