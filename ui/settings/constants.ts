import { STATUS_BAR_HEIGHT } from '@/ui/tokens';

export const SHEET_RADIUS = 36;
/** How much of the header the sheet covers before it is scrolled. */
export const TOP_OFFSET = 36 + STATUS_BAR_HEIGHT;
/** Of the header's drop and the sheet's rise, in milliseconds. */
export const ANIMATION_DURATION = 300;
