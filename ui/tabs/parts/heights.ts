import { hasNotch, Padding, SELECTOR_BAR_HEIGHT, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/** Of header and tab bar together: expanded, and collapsed. */
export type Heights = { max: number; min: number };

export const DEFAULT_HEIGHTS: Heights = {
  max: 38 * Padding.SMALL,
  min: SELECTOR_BAR_HEIGHT + (hasNotch ? 4 * Padding.SMALL : STATUS_BAR_HEIGHT),
};

/** A page's offset from which the header is collapsed. */
export const collapseOffset = ({ max, min }: Heights) => max - min;
