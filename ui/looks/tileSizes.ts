import { getFrame, upright } from '@/core/config';
import { Padding } from '@/ui/tokens';

/** How wide a tile is when three, two or one stand in a row on a page of this width. */
export const getSquarePlateSizes = (width: number) => ({
  THIRD: (width - 6 * Padding.SMALL) / 3,
  HALF: width / 2 - 2.5 * Padding.SMALL,
  FULL: width - 4 * Padding.SMALL,
});

/** For the width that the app started with. */
export const SquarePlateSizes = getSquarePlateSizes(upright(getFrame()).width);

export const isLargeSquarePlateSize = (size: number): boolean =>
  Object.values(SquarePlateSizes).includes(size);

export const getGenericPlateStyle = (size: number) => ({ width: size, height: size, borderRadius: 12 });
