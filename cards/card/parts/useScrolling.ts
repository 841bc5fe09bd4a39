import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { FAB_SIZE } from '@/ui/buttons/FAB';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useFrame } from '@/ui/layers/useFrame';
import { NAVIGATION_BAR_HEIGHT, Padding, REGULAR_NAV_BAR_HEIGHT } from '@/ui/tokens';

const ROOM_FOR_ADD_BUTTON = 24;

/** Layouts differ by fractions from time to time, which must not draw the screen again. */
const differs = (a: number, b: number) => Math.abs(a - b) > 1;

/** As the page is scrolled, its title moves into the bar, and the floating button makes way for the list's own. */
export function useScrolling() {
  const { height } = useFrame();
  const offset = useAnimatedValue(0);
  const scrolled = useRef(0);
  const titleEnd = useRef(REGULAR_NAV_BAR_HEIGHT);
  const [isTitleInBar, setTitleInBar] = useState(false);
  const [addButtonTop, setAddButtonTop] = useState<number>();
  const [isFabGone, setFabGone] = useState(false);

  const fadeStart =
    addButtonTop === undefined ? 0 : addButtonTop - height + NAVIGATION_BAR_HEIGHT + ROOM_FOR_ADD_BUTTON;
  const fadeEnd = fadeStart + FAB_SIZE;
  const follow = (y: number) => {
    offset.setValue(y);
    scrolled.current = y;
    setTitleInBar(y > titleEnd.current);
    setFabGone(y >= fadeEnd);
  };
  // On a short page the list's own button is in sight before anybody has scrolled.
  useEffect(() => setFabGone(scrolled.current >= fadeEnd), [fadeEnd]);

  return {
    isTitleInBar,
    showLargeTitle: () => setTitleInBar(false),
    handlePionsScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      follow(nativeEvent.contentOffset.y),
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      titleEnd.current = nativeEvent.layout.y - Padding.SMALL;
    },
    handleAddInformationPosition: (y: number) =>
      setAddButtonTop((top) => (top === undefined || differs(top, y) ? y : top)),
    /** Nothing until the list has told where its own button is. */
    fab: addButtonTop !== undefined && {
      isGone: isFabGone,
      opacity: offset.interpolate({
        inputRange: [fadeStart, fadeEnd],
        outputRange: [1, 0],
        extrapolate: 'clamp',
      }),
    },
  };
}
