import { IMAGE_SIZES, type ImageSizeSource } from '@/ui/looks/cardLayout';
import { Padding } from '@/ui/tokens';

export const SUGGESTION_WIDTH = 109;
export const SUGGESTION_HEIGHT = 175;

/** The height of the card that stands for a new folder in a grid. */
export const suggestionPlaceholderHeight = (sizes: ImageSizeSource = IMAGE_SIZES) =>
  sizes.SQUARE.height + 40 + 3 * Padding.SMALL;
