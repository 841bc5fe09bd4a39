import type { CapturedImage } from '@/capture/upload/types';
import type { Home, ImageFile } from '@/data/records';

/** A page of a home's pictures. The last one, with the id `CAPTURE_ITEM_ID`, adds more. */
export type GalleryElement = ImageFile;

export type FullScreenHeaderProps = {
  data: GalleryElement[];
  /** Kept by the caller, who is told of each page that comes to rest, and of the last one at closing. */
  currentPage: number;
  home: string;
  /** False when the first page is one of the gallery's own, and can be taken out of it. */
  startsWithCover?: boolean;
  onExit: () => void;
  onMomentumScrollEnd: (page: number) => void;
  onCaptureComplete: (files?: CapturedImage[]) => void;
  /** The chip of the folder that a picture lies in was pressed. */
  onTagPress: (photo: GalleryElement) => void;
};

export type HomeImageHeaderProps = {
  title?: string;
  home?: Pick<Home, 'id' | 'title'> | null;
  /** The homes are still loading, and none is known. */
  showPlaceholder?: boolean;
  toggleFullScreen: (on: boolean) => void;
};
