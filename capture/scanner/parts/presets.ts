import type { ImageSourcePropType } from 'react-native';
import type { TextKey } from '@/core/i18n/keys';
import type { Colors } from '@/platform/paper/colors';

export type ColorPreset = Colors & { title: TextKey; image: ImageSourcePropType };

/** How a page can be coloured, in the order in which it is offered. A page refers to one of these very records. */
export const ScanColorPresets = {
  BW: {
    saturation: 0,
    contrast: 1.4,
    brightness: 1,
    title: 'scan.bw',
    image: require('@/src/images/colorTypes/bw.png'),
  },
  GREYSCALE: {
    saturation: 0,
    contrast: 1,
    brightness: 1,
    title: 'scan.grey',
    image: require('@/src/images/colorTypes/greyscale.png'),
  },
  COLOR: {
    saturation: 1,
    contrast: 1.5,
    brightness: 1,
    title: 'scan.graphics',
    image: require('@/src/images/colorTypes/graphics.png'),
  },
  NATURAL: {
    saturation: 1,
    contrast: 1,
    brightness: 1,
    title: 'scan.natural',
    image: require('@/src/images/colorTypes/natural.png'),
  },
} satisfies Record<string, ColorPreset>;
