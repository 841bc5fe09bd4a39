/*
 * Works out the sizes of cards, their images and the preview bubble from the frame's width. That
 * width is read once, when the module loads, and the constants here keep it from then on. An image
 * is sorted by its proportions into one of three boxes, and the card's height is the height of
 * that box plus the space below it, so a list can know it before anything is drawn.
 */
import type { ViewStyle } from 'react-native';
import { getFrame, isAndroid } from '@/core/config';
import { MiniCardsViewMode } from '@/core/constants/lists';
import { isEqual } from '@/core/immutable';
import { Padding } from '@/ui/tokens';

/** The measures that all lists of cards share. */

const { width: W } = getFrame();
const S = Padding.SMALL;

export const CARDS_PER_REQUEST = 20;
export const MICRO_MINI_CARDS_PER_REQUEST = 30;

export const MICRO_CARD_WIDTH = W * 0.224;
/**
 * Four cards leave five equal gaps, counting those at both edges. With W = 375 a card is 84 wide
 * and a gap 7.8.
 */
export const MICROCARDS_HORIZONTAL_DISTANCE = (W - 4 * MICRO_CARD_WIDTH) / 5;
export const MICRO_CARDS_IMAGE_VERTICAL_DISTANCE = W * 0.064;

/**
 * An odd width gives up one pixel first, so both columns get the same whole number.
 */
export const getMiniCardWidth = () => Math.trunc((W - (6 * S + (W % 2))) / 2);

// The box of a card's image

type Size = { width: number; height: number };
type CardImage = { width?: number | null; height?: number | null } | null;
export type ImageSizeSource = Record<'LANDSCAPE' | 'SQUARE' | 'PORTRAIT', Size>;
type SizeRequest = { image?: CardImage; source?: ImageSizeSource; scaleOption?: number; allHeight?: boolean };

export const ASPECT_RATIO = { LANDSCAPE_BORDER: 1.33, PORTRAIT_BORDER: 0.75 };

const boxes = (width: number, landscape: number, square: number, portrait: number): ImageSizeSource => ({
  LANDSCAPE: { width, height: landscape },
  SQUARE: { width, height: square },
  PORTRAIT: { width, height: portrait },
});

const MINI = getMiniCardWidth();
const LARGE = W - 4 * S;

/**
 * With a width of 164 the heights are 96, 160 and 224.
 */
export const IMAGE_SIZES = boxes(MINI, (MINI * 24) / 41, (MINI * 40) / 41, (MINI * 56) / 41);
export const LARGE_IMAGE_SIZES = boxes(LARGE, (LARGE * 5) / 8, LARGE, (LARGE * 4) / 3);
export const MICRO_IMAGE_SIZES = boxes(MICRO_CARD_WIDTH, W * 0.14933, W * 0.2133333, W * 0.2986667);
export const IMAGE_SIZE_SOURCES = {
  DEFAULT: IMAGE_SIZES,
  LARGE: LARGE_IMAGE_SIZES,
  MICROCARDS: MICRO_IMAGE_SIZES,
};

/**
 * A missing, null or zero side counts as unmeasured, which keeps the divisions below from dividing
 * by zero.
 */
const isMeasured = (image?: CardImage): image is Size => Boolean(image?.width && image.height);

/**
 * A factor of 1 hands back the very object it was given, often one of the shared tables' boxes, so
 * callers must not change the result.
 */
const scaled = (size: Size, factor: number): Size =>
  factor === 1 ? size : { width: size.width * factor, height: size.height * factor };

export const getFullHeightImageSize = ({
  source,
  width,
  height,
}: Size & { source: { width: number } }): Size => ({
  width: source.width,
  height: (height * source.width) / width,
});

export function getCardImageSize({
  image,
  source = IMAGE_SIZES,
  scaleOption = 1,
  allHeight = false,
}: SizeRequest): Size {
  // Without measures the square box holds the place.
  if (!isMeasured(image)) return scaled(source.SQUARE, scaleOption);
  const { width, height } = image;
  if (allHeight) return scaled(getFullHeightImageSize({ source: source.SQUARE, width, height }), scaleOption);
  // Both borders belong to the outer shapes: 4:3 is landscape and exactly 3:4 is portrait, while
  // 1.2 falls between them and is square.
  if (width / height >= ASPECT_RATIO.LANDSCAPE_BORDER) return scaled(source.LANDSCAPE, scaleOption);
  return scaled(
    width / height <= ASPECT_RATIO.PORTRAIT_BORDER ? source.PORTRAIT : source.SQUARE,
    scaleOption,
  );
}

/** A page is shown whole inside the card's box, with a frame around it. */
export function getPdfImageSize({ image, source, scaleOption = 1, allHeight }: SizeRequest): Size {
  // `scaleOption` is left out here and applied at the end, so that the frame shrinks or grows
  // along with the page.
  const box = getCardImageSize({ image, source, allHeight });
  // The smaller factor lets both sides fit. A 300 x 448 page in a 164 x 224 box gets 0.5, not
  // 0.547, and becomes 150 x 224 before the frame is taken off. With `allHeight` the box already
  // has the page's proportions.
  const page =
    isMeasured(image) && !allHeight
      ? scaled(image, Math.min(box.width / image.width, box.height / image.height))
      : box;
  return scaled({ width: page.width - 2 * S, height: page.height - 2 * S }, scaleOption);
}

// The height of a whole card

const belowImage = (source?: ImageSizeSource) =>
  isEqual(source, MICRO_IMAGE_SIZES) ? MICRO_CARDS_IMAGE_VERTICAL_DISTANCE : 8 * S;

/**
 * `scaleOption` changes the image's height only; the space below it depends on `source` alone.
 * Leaving `source` out gives the space of the larger cards.
 */
export const getSearchItemHeight = ({ isDocument, ...request }: SizeRequest & { isDocument?: boolean }) =>
  (isDocument ? getPdfImageSize : getCardImageSize)(request).height + belowImage(request.source);

export const getCardHeight = ({ image }: { image?: CardImage }, source?: ImageSizeSource) =>
  getSearchItemHeight({ image, source });

// The bubble that asks whether a pion is to go into this card

export const CARD_PREVIEW_WIDTH = 198;
export const ACTION_BUTTON_WIDTH = 96;
export const ACTION_BUTTON_HEIGHT = 25;
export const MOVE_BUTTON_LEFT_MARGIN = 6;

const HALF_PREVIEW = CARD_PREVIEW_WIDTH / 2;
/**
 * Centres the bubble on its card. It is wider than the card, so the offset is negative: 42 - 99 =
 * -57 at W = 375.
 */
const OVER_MICRO_CARD = MICRO_CARD_WIDTH / 2 - HALF_PREVIEW;
const ONE_COLUMN = MICRO_CARD_WIDTH + MICROCARDS_HORIZONTAL_DISTANCE;
/** At the screen's edges the bubble moves one column inwards. */
const LEFT_BY_COLUMN = [
  OVER_MICRO_CARD + ONE_COLUMN,
  OVER_MICRO_CARD,
  OVER_MICRO_CARD,
  OVER_MICRO_CARD - ONE_COLUMN,
];

export function getCardPreviewPosition(column: number, viewMode: string): ViewStyle {
  // Comes before the view modes, so Android gets the full-width box whatever the column.
  if (isAndroid) return { width: W, top: 0, right: 0, bottom: 0, left: 0, justifyContent: 'center' };
  if (viewMode === MiniCardsViewMode.LIST) return { right: 2 * S };
  if (viewMode === MiniCardsViewMode.GRID) {
    // The first column measures from the left edge and the other from the right, by the same
    // distance.
    return { [column === 0 ? 'left' : 'right']: (W - 2 * S) / 2 - HALF_PREVIEW };
  }
  // Any other view mode is taken to have four columns; a column outside 0 to 3 finds no entry and
  // gets no position.
  const left = LEFT_BY_COLUMN[column];
  return left === undefined ? {} : { left };
}
