import { useListWidth } from '@/ui/layers/useFrame';
import { HEADER_HEIGHT, Padding, TOP_BAR_HEIGHT } from '@/ui/tokens';

export const PICTURE_RADIUS = 12;

/** The box of each picture at the top of a folder. */
export const usePictureSize = () => ({
  width: useListWidth() - 2 * Padding.SMALL,
  height: HEADER_HEIGHT - TOP_BAR_HEIGHT,
});
