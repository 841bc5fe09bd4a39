import { isIOS } from '@/core/config';
import { hasNotch, Padding, SELECTOR_BAR_HEIGHT, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/** Of header and tab bar together: expanded, and collapsed. */
export type Heights = { max: number; min: number };

export const DEFAULT_HEIGHTS: Heights = {
  max: 38 * Padding.SMALL,
  min: SELECTOR_BAR_HEIGHT + (hasNotch ? 4 * Padding.SMALL : STATUS_BAR_HEIGHT),
};

/** A page's offset at its top. On iOS the header is an inset of the page; elsewhere the page pads itself. */
export const topOffset = ({ max }: Heights) => (isIOS ? -max : 0);

/** A page's offset from which the header is collapsed. */
export const collapseOffset = ({ max, min }: Heights) => (isIOS ? -min : max - min);
