import { Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { AVATARS_TOP } from '@/ui/topHeader/constants';

export const SHEET_RADIUS = 36;
/** How much of the header the sheet covers before it is scrolled. */
export const TOP_OFFSET = 36 + STATUS_BAR_HEIGHT;
/** The round buttons over the sheet. */
export const CLOSE_SIZE = 36;
export const BAR_HEIGHT = AVATARS_TOP + CLOSE_SIZE + Padding.SMALL;
/** Of the header's drop and the sheet's rise, in milliseconds. */
export const ANIMATION_DURATION = 300;
