import type { ImageFile } from '@/data/records';
import { CAPTURE_ITEM_ID, SquarePlateTypes } from '@/data/tiles';

/** One of a home's pictures, or the last entry, which adds more. */
export type HomeImageEntry = ImageFile & {
  type: typeof SquarePlateTypes.HOME_IMAGE;
  /** The cover. */
  primary?: true;
  /** What is added becomes the cover. */
  setMainImage?: boolean;
};

/** All pictures of a home, the cover first. */
export function getHomeImageEntries(cover: ImageFile | null | undefined, images: readonly ImageFile[]) {
  const type = SquarePlateTypes.HOME_IMAGE;
  const entries: HomeImageEntry[] = images.map((image) => ({ ...image, type }));
  return cover ? [{ ...cover, type, primary: true as const }, ...entries] : entries;
}

export const withCaptureEntry = (entries: readonly HomeImageEntry[]): HomeImageEntry[] => [
  ...entries,
  { id: CAPTURE_ITEM_ID, type: SquarePlateTypes.HOME_IMAGE, setMainImage: !entries[0]?.primary },
];
