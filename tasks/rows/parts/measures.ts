/*
 * Sets the least height of a row and two column widths.
 */
import { Padding } from '@/ui/tokens';

export const MIN_ROW_HEIGHT = 5 * Padding.SMALL;
export const LIST_ICON_WIDTH = 34;
export const CHEVRON_WIDTH = 40;
