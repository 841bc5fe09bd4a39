import { StyleSheet, type ViewStyle } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { MiniCardsViewMode } from '@/core/constants/lists';
import { Padding, Typography } from '@/ui/tokens';

/** The measures that all lists of cards share. */

const S = Padding.SMALL;

const CARDS_PER_REQUEST = 20;
const MICRO_MINI_CARDS_PER_REQUEST = 30;

// The box of a card's image

type Size = { width: number; height: number };
type CardImage = { width?: number | null; height?: number | null } | null;
export type ImageSizeSource = Record<'LANDSCAPE' | 'SQUARE' | 'PORTRAIT', Size>;
type SizeRequest = {
  image?: CardImage;
  /** `belowImage` is the room for the rest of the card. */
  source?: ImageSizeSource & { belowImage?: number };
  scaleOption?: number;
  allHeight?: boolean;
};

const ASPECT_RATIO = { LANDSCAPE_BORDER: 1.33, PORTRAIT_BORDER: 0.75 };

const boxes = (width: number, landscape: number, square: number, portrait: number): ImageSizeSource => ({
  LANDSCAPE: { width, height: landscape },
  SQUARE: { width, height: square },
  PORTRAIT: { width, height: portrait },
});

function measureFor(W: number) {
  const mini = Math.trunc((W - (6 * S + (W % 2))) / 2);
  const large = W - 4 * S;
  const micro = W * 0.224;
  const belowMicroImage = W * 0.064;
  return {
    miniCardWidth: mini,
    microCardWidth: micro,
    /** Between micro cards, and at both sides of the four. */
    microCardGap: (W - 4 * micro) / 5,
    belowMicroImage,
    imageSizes: {
      DEFAULT: boxes(mini, (mini * 24) / 41, (mini * 40) / 41, (mini * 56) / 41),
      LARGE: boxes(large, (large * 5) / 8, large, (large * 4) / 3),
      MICROCARDS: {
        ...boxes(micro, W * 0.14933, W * 0.2133333, W * 0.2986667),
        belowImage: belowMicroImage,
      },
    },
  };
}
export type CardMeasures = ReturnType<typeof measureFor>;

let last: { width: number; measures: CardMeasures } | undefined;
/** All measures for a page of this width. Lists draw by `useCardMeasures`, so that they follow a browser's window. */
export function getCardMeasures(width: number): CardMeasures {
  if (last?.width !== width) last = { width, measures: measureFor(width) };
  return last.measures;
}

/** Those for the width that the app started with. */
const { width: W } = upright(getFrame());
const start = measureFor(W);

export const MICRO_CARD_WIDTH = start.microCardWidth;
export const MICROCARDS_HORIZONTAL_DISTANCE = start.microCardGap;
export const MICRO_CARDS_IMAGE_VERTICAL_DISTANCE = start.belowMicroImage;
export const getMiniCardWidth = () => start.miniCardWidth;
export const IMAGE_SIZE_SOURCES = start.imageSizes;
export const {
  DEFAULT: IMAGE_SIZES,
  LARGE: LARGE_IMAGE_SIZES,
  MICROCARDS: MICRO_IMAGE_SIZES,
} = start.imageSizes;

const isMeasured = (image?: CardImage): image is Size => Boolean(image?.width && image.height);

const scaled = (size: Size, factor: number): Size =>
  factor === 1 ? size : { width: size.width * factor, height: size.height * factor };

const getFullHeightImageSize = ({ source, width, height }: Size & { source: { width: number } }): Size => ({
  width: source.width,
  height: (height * source.width) / width,
});

export function getCardImageSize({
  image,
  source = IMAGE_SIZES,
  scaleOption = 1,
  allHeight = false,
}: SizeRequest): Size {
  if (!isMeasured(image)) return scaled(source.SQUARE, scaleOption);
  const { width, height } = image;
  if (allHeight) return scaled(getFullHeightImageSize({ source: source.SQUARE, width, height }), scaleOption);
  if (width / height >= ASPECT_RATIO.LANDSCAPE_BORDER) return scaled(source.LANDSCAPE, scaleOption);
  return scaled(
    width / height <= ASPECT_RATIO.PORTRAIT_BORDER ? source.PORTRAIT : source.SQUARE,
    scaleOption,
  );
}

/** A page is shown whole inside the card's box, with a frame around it. */
export function getPdfImageSize({ image, source, scaleOption = 1, allHeight }: SizeRequest): Size {
  const box = getCardImageSize({ image, source, allHeight });
  const page =
    isMeasured(image) && !allHeight
      ? scaled(image, Math.min(box.width / image.width, box.height / image.height))
      : box;
  return scaled({ width: page.width - 2 * S, height: page.height - 2 * S }, scaleOption);
}

// The height of a whole card

export const getSearchItemHeight = ({ isDocument, ...request }: SizeRequest & { isDocument?: boolean }) =>
  (isDocument ? getPdfImageSize : getCardImageSize)(request).height + (request.source?.belowImage ?? 8 * S);

export const getCardHeight = ({ image }: { image?: CardImage }, source?: SizeRequest['source']) =>
  getSearchItemHeight({ image, source });

// The bubble that asks whether a pion is to go into this card

export const CARD_PREVIEW_WIDTH = 198;
export const ACTION_BUTTON_WIDTH = 96;
export const ACTION_BUTTON_HEIGHT = 25;
export const MOVE_BUTTON_LEFT_MARGIN = 6;

/** The bubble stands in the middle of the list, whatever the card's column and the layout are. */
export const getCardPreviewPosition = (_column: number, _viewMode: string, width = W): ViewStyle => ({
  width,
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
  justifyContent: 'center',
});

// How a list of cards is laid out

export const isMicrocardsGrid = (viewMode: string) => viewMode === MiniCardsViewMode.MICROCARDS;
export const isMasonryGrid = (viewMode: string) =>
  viewMode === MiniCardsViewMode.GRID || isMicrocardsGrid(viewMode);

export const getCardsAmountPerRequest = (viewMode: string) =>
  isMasonryGrid(viewMode) ? MICRO_MINI_CARDS_PER_REQUEST : CARDS_PER_REQUEST;

export const getContentContainerStyle = (viewMode: string, width = getFrame().width): ViewStyle => ({
  width: '100%',
  paddingBottom: 2 * S,
  ...(isMicrocardsGrid(viewMode)
    ? { flexGrow: 1, paddingLeft: getCardMeasures(width).microCardGap }
    : { paddingHorizontal: S }),
});

/** Of the search and the move screen. */
export const commonStyles = StyleSheet.create({
  titleViewSelectorContainer: {
    width: '100%',
    minHeight: 61,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 2 * S,
    paddingTop: Padding.MEDIUM + 1,
  },
  titleStyle: { ...Typography.MOVE_PION_HOME_TITLE, marginBottom: 0 },
  /** All but the room of the view selector. */
  titleContainer: { flex: 1, maxWidth: '100%', paddingVertical: 0 },
  triangle: { marginBottom: -Padding.TINY },
  searchContainer: { paddingHorizontal: 2 * S },
});
