import { getFrame } from '@/core/config';
import { Padding } from '@/ui/tokens';

const { width } = getFrame();

/** How wide a tile is when three, two or one stand in a row. */
export const SquarePlateSizes = {
  THIRD: (width - 6 * Padding.SMALL) / 3,
  HALF: width / 2 - 2.5 * Padding.SMALL,
  FULL: width - 4 * Padding.SMALL,
};

export const isLargeSquarePlateSize = (size: number): boolean =>
  Object.values(SquarePlateSizes).includes(size);

export const getGenericPlateStyle = (size: number) => ({ width: size, height: size, borderRadius: 12 });
