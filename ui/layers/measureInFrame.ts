import { Dimensions, type LayoutRectangle, type View } from 'react-native';
import { getFrame } from '@/core/config';

/** Tells where a view stands in the frame, for what a layer draws beside it. */
export const measureInFrame = (view: View | null, tell: (box: LayoutRectangle) => void) =>
  view?.measureInWindow((x, y, width, height) => {
    // In a wide browser window the frame stands in the middle.
    const frameLeft = (Dimensions.get('window').width - getFrame().width) / 2;
    tell({ x: x - frameLeft, y, width, height });
  });
