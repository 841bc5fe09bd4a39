import { PixelRatio, StatusBar } from 'react-native';
import { elongatedScreen, getFrame, isKavloApp, isWeb, upright } from '@/core/config';

const { width: W, height: H } = upright(getFrame());

/** A share of the frame's width that ends on a whole pixel of the device. */
const shareOfWidth = (percentage: number) => PixelRatio.roundToNearestPixel((W * percentage) / 100);

/** The steps between things. Other distances are sums and multiples of these. */
export const Padding = {
  MINIMAL: 2,
  TINY: 4,
  SMALL: shareOfWidth(elongatedScreen ? 2.4 : 1.9),
  MEDIUM: 12,
  BIG: 64,
};

// Bars and headers

/** A browser page has no status bar. */
export const STATUS_BAR_HEIGHT = isWeb ? 0 : (StatusBar.currentHeight ?? 0);
/** The status bar grows where a camera is cut out of the screen; this is its height without one. */
const PLAIN_STATUS_BAR = 24;
export const hasNotch = STATUS_BAR_HEIGHT > PLAIN_STATUS_BAR;

export const TOP_BAR_HEIGHT = STATUS_BAR_HEIGHT;
export const REGULAR_NAV_BAR_HEIGHT = 44;
export const NAVIGATION_BAR_HEIGHT = REGULAR_NAV_BAR_HEIGHT + STATUS_BAR_HEIGHT;
export const NAV_BAR_NEIGHT = NAVIGATION_BAR_HEIGHT;
export const MODAL_NAV_BAR_HEIGHT = NAVIGATION_BAR_HEIGHT;
export const MODAL_TITLE_TOP_PADDING = STATUS_BAR_HEIGHT + 47;
export const HEADER_TOP_MARGIN = Padding.SMALL * (hasNotch ? 4 : 2);
export const MIN_HEADER_HEIGHT = 180;
/** A browser window may be far lower than a phone. So much the bar over the picture needs, with room to turn its page. */
const LOWEST_PICTURE = 220;
export const HEADER_HEIGHT = Math.max(Math.ceil(H - W * 1.1), isWeb ? LOWEST_PICTURE : 0);
export const SELECTOR_BAR_HEIGHT = 60;
export const IPHONE_X_BOTTOM_BAR_HEIGHT = 44;

// Elements

export const TOOLBAR_BUTTON_SIZE = Padding.SMALL * 7;
export const INPUT_LINE_HEIGHT = 20;
export const PLUS_ICON_SIZE = 20;
export const THUMBNAIL_SIZE = 60;
export const THUMBNAIL_MARGIN = Padding.SMALL;
export const THUMBNAILS_PER_ROW = thumbnailsPerRow(W - 40);
export const TASK_DONE_ANIMATION_CONTAINER = W * 3;
/** The picture of a film, in an item and in the preview of its page. */
export const YOUTUBE_THUMBNAIL_SIZE = { width: 158, height: 88 };

function thumbnailsPerRow(available: number) {
  const count = Math.floor(available / THUMBNAIL_SIZE);
  const fits = count * THUMBNAIL_SIZE + (count - 1) * THUMBNAIL_MARGIN < available;
  return fits ? count : count - 1;
}

/** How far outside its bounds a control still takes a touch. */
export const getHitSlopN = (n: number) => ({ top: n, bottom: n, left: n, right: n });
/** The least that a finger needs, in points. */
export const SMALLEST_TOUCH_AREA = 44;
export const TOUCHABLE_HIT_SLOP = getHitSlopN(10);
/** Of a chip: right above it stand the words that it belongs to, or the next chip. */
export const CHIP_REACH = { isTight: true, hitSlop: { bottom: Padding.SMALL } };

// Durations in milliseconds, and switches

/** A browser has no keyboard to wait for, and whoever types straight on would lose the first letters. */
export const AUTO_FOCUS_DELAY = isWeb ? 0 : 400;
export const MODAL_ANIMATION_DURATION = 150;
export const SCREEN_ANIMATION_DURATION = 300;
export const pionBottomPicker = true;

// Two guards against a press that nobody means. The second is shorter: people soon press on purpose what has just come
// under the finger, but hardly the same control again.

/** A `guarded` control answers only once in so long. */
export const SAME_CONTROL_GUARD = 500;
/** A second tap so soon, and so near the first, was meant for what the first has met. */
export const DOUBLE_TAP_GUARD = 450;
export const DOUBLE_TAP_DRIFT = 24;

// Sizes that shrink on a narrow screen

const NARROW = 375;

export const relativeSize = (value: number) => (W < NARROW ? (value * W) / NARROW : value);

export const scaleValueToScreen = (value: number, digits = 2) => {
  if (W >= NARROW) return value;
  const factor = 10 ** digits;
  return Math.trunc(value * (W / NARROW) * factor) / factor;
};

/** The partner edition rounds its large buttons fully. */
export const resolveBorderRadius = (partnerHeight: number, radius?: number) =>
  isKavloApp ? partnerHeight / 2 : radius || 10;
