import { Padding } from '@/ui/tokens';

/** In characters. An input takes one more, so that a text which is too long is refused aloud and not cut. */
export const MAX_TITLE_LENGTH = 150;
export const MAX_LIST_DESC_LENGTH = 150;
export const MAX_DESC_LENGTH = 500;

export const PICKER_ITEM_HEIGHT = 6 * Padding.SMALL;

export const CHECKMARK_WIDTH = 20;
export const CHECKMARK_CONTAINER_WIDTH = 52;

export const MIN_ROW_HEIGHT = 5 * Padding.SMALL;
export const LIST_ICON_WIDTH = 34;
export const CHEVRON_WIDTH = 40;
