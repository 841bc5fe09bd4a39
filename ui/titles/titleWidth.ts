import { getFrame } from '@/core/config';
import { Padding } from '@/ui/tokens';

const UNIFIED_SIDES = 120;

/** How wide a title may be between the two sides of a bar. */
export const titleWidth = (unified = false) =>
  getFrame().width - (unified ? UNIFIED_SIDES : 12 * Padding.SMALL);
