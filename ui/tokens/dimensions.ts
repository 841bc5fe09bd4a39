import { PixelRatio } from 'react-native';
import { elongatedScreen, getFrame, isIOS } from '@/core/config';

const { width: W } = getFrame();

/** A share of the frame's width that ends on a whole pixel of the device. */
const shareOfWidth = (percentage: number) => PixelRatio.roundToNearestPixel((W * percentage) / 100);

/** The steps between things. Other distances are sums and multiples of these. */
export const Padding = {
  MINIMAL: 2,
  TINY: 4,
  SMALL: isIOS ? 8 : shareOfWidth(elongatedScreen ? 2.4 : 1.9),
  MEDIUM: 12,
  BIG: 64,
};
