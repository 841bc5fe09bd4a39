import { useEffect, useState } from 'react';
import type { LocalImage } from '@/platform/pictures/localFile';
import { getRecentPhotos } from '@/platform/pictures/photos';

const STRIP_LENGTH = 40;

/** The newest photos of the library, read anew each time it is enabled. A browser has none; a failure changes nothing. */
export function useRecentPhotos(enabled = true) {
  const [photos, setPhotos] = useState<LocalImage[]>([]);
  useEffect(() => {
    if (enabled) getRecentPhotos(STRIP_LENGTH).then(setPhotos, () => {});
  }, [enabled]);
  return photos;
}
