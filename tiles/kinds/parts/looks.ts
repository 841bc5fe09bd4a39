import { SQUARE_PLATE_ICON_SIZE } from '@/data/tiles';
import { Padding } from '@/ui/tokens';

/** For a square whose body begins where its icon and its tag end. */
export const belowHeader = { paddingTop: SQUARE_PLATE_ICON_SIZE + Padding.SMALL };
