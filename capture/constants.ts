import type { ImageEdit } from '@/platform/pictures/images';
import { Padding, relativeSize } from '@/ui/tokens';

export const NAVBAR_HEIGHT = 5 * Padding.SMALL;
export const SCAN_BUTTON_SIZE = relativeSize(9 * Padding.SMALL);
export const SCAN_BUTTON_BOTTOM_PADDING = relativeSize(36);
export const BUTTON_SIZE = relativeSize(6 * Padding.SMALL);
export const MENU_BUTTON_SIZE = relativeSize(7 * Padding.SMALL);
export const MARGIN_TOP = 0;
export const MARGIN_BOTTOM = Padding.SMALL;
export const BOTTOM_CONTAINER_HEIGHT = SCAN_BUTTON_SIZE + SCAN_BUTTON_BOTTOM_PADDING;
export const HORIZONTAL_MARGIN = relativeSize(2 * Padding.SMALL);

const MENU_GAP = 10;
/** Where the menu of a scan begins, in a frame of this height. */
export const SCROLL_OFFSET = (frameHeight: number) =>
  frameHeight - (BOTTOM_CONTAINER_HEIGHT + MARGIN_BOTTOM + MENU_GAP);

/** How strongly a picture is compressed. */
export const CompressionTypes = { NONE: 'none', MEDIUM: 'medium', HIGH: 'high' } as const;
export type CompressionType = (typeof CompressionTypes)[keyof typeof CompressionTypes];

/** The box in pixels and the JPEG quality, 0 to 100. Who wants no compression does not resize: `NONE` gives `MEDIUM`. */
function CompressConfig(level?: CompressionType | null) {
  if (level === CompressionTypes.HIGH) return { MAX_WIDTH: 1500, MAX_HEIGHT: 1500, QUALITY: 40 };
  return { MAX_WIDTH: 3000, MAX_HEIGHT: 2000, QUALITY: 45 };
}

/**
 * The edit that brings a picture down to a level. The shorter side of the box is for that of the picture, whichever way it
 * lies and however long it is: in the whole box, a long receipt would become a few pixels wide.
 */
export function compressTo(level: CompressionType): ImageEdit {
  const { MAX_WIDTH, MAX_HEIGHT, QUALITY } = CompressConfig(level);
  return { shorterSide: Math.min(MAX_WIDTH, MAX_HEIGHT), qualityPercent: QUALITY };
}

/** A picture of more bytes is large. Others are never compressed. */
export const LARGE_IMAGE_BYTES = 512_000;

/**
 * How a picture is compressed, by where it comes from. One of the photo library stays as it is, unless whoever opens the
 * library asks for a level.
 */
export const COMPRESSION_BY_ORIGIN = {
  shot: { qualityPercent: 50 },
  /** Of the strip of newest photos beside the camera. `scale` is the share of its width and height that is kept. */
  stripPhoto: { scale: 0.8, qualityPercent: 40 },
  file: compressTo(CompressionTypes.MEDIUM),
  scannedDocument: { qualityPercent: 90 },
  scannedPlate: { qualityPercent: 35 },
  /** The part of that picture that lay in the frame. */
  cutPlate: { qualityPercent: 95 },
};

const CORNERS = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;
type Outline = Record<(typeof CORNERS)[number], { x: number; y: number }>;

const LARGEST_DRIFT = 40;

/** Whether the outline of a document has stayed still. */
export function areRectanglesEqual(a?: Outline | null, b?: Outline | null): boolean {
  if (!a || !b) return false;
  const drift = CORNERS.reduce(
    (sum, corner) => sum + Math.abs(a[corner].x - b[corner].x) + Math.abs(a[corner].y - b[corner].y),
    0,
  );
  return drift < LARGEST_DRIFT;
}

/** How a page is fitted into its frame while its text is recognised. */
export const ViewMode = { FIT_WIDTH: 'FIT_WIDTH', FIT_HEIGHT: 'FIT_HEIGHT' } as const;
