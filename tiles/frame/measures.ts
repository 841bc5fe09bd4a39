import { SQUARE_PLATE_CONTENT_PADDING, SQUARE_PLATE_ICON_SIZE } from '@/data/tiles';
import { FontStyle, Padding } from '@/ui/tokens';

export const FOOTER_BUTTON_SIZE = 28;
export const FOOTER_BUTTON_HIT_SLOP = 12;

/** How far the texts of tiles grow with the text size set on the device. */
export const TILE_FONT_SCALE = 1.5;

/** How many lines of small text fit below the header of a tile. */
export const getTextLines = (size: number, fontScale: number): number =>
  Math.max(
    1,
    Math.floor((size - SQUARE_PLATE_CONTENT_PADDING) / (FontStyle.TEXT_SMALL.lineHeight * fontScale)),
  );

/** The ring of the focus stands around the picture, which would cover it. */
export const tileRing = { outlineOffset: 2 };
/** A row cuts off what sticks out of it, so it leaves this much room for the ring. */
export const RING_ROOM = 5;

/** For a square whose body begins where its icon and its tag end. */
export const belowHeader = { paddingTop: SQUARE_PLATE_ICON_SIZE + Padding.SMALL };
