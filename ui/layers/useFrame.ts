import { useWindowDimensions } from 'react-native';
import { getFrame, isWeb, upright } from '@/core/config';
import { getScrollBarWidth } from '@/platform/input/scrolling';

const START_WIDTH = upright(getFrame()).width;

/** The frame's size. The caller is drawn again when the device is turned or the window resized. */
export function useFrame() {
  useWindowDimensions();
  return getFrame();
}

/** The width that pages and bars are laid out for. It ignores a turn of the phone, but follows a browser's window. */
export function usePageWidth() {
  const { width } = useFrame();
  return isWeb ? width : START_WIDTH;
}

/** What a long list leaves its content of the page's width: a browser may draw the scroll bar beside it. */
export const useListWidth = () => usePageWidth() - getScrollBarWidth();
