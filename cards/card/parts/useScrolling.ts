import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { FAB_SIZE } from '@/ui/buttons/FAB';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useFrame } from '@/ui/layers/useFrame';
import { NAVIGATION_BAR_HEIGHT, Padding, REGULAR_NAV_BAR_HEIGHT } from '@/ui/tokens';

const ROOM_FOR_ADD_BUTTON = 24;

/** As the page is scrolled, its title moves into the bar, and the floating button makes way for the list's own. */
export function useScrolling() {
  const { height } = useFrame();
  const scrolled = useRef(0);
  const titleEnd = useRef(REGULAR_NAV_BAR_HEIGHT);
  const addButtonTop = useRef<number>(undefined);
  // How much of the list's own button is in sight. As state it would draw the whole screen with each row that comes.
  const inSight = useAnimatedValue(0);
  const [isTitleInBar, setTitleInBar] = useState(false);
  const [isFabGone, setFabGone] = useState<boolean>();

  const placeFab = () => {
    if (addButtonTop.current === undefined) return;
    const bottom = scrolled.current + height - NAVIGATION_BAR_HEIGHT - ROOM_FOR_ADD_BUTTON;
    inSight.setValue(bottom - addButtonTop.current);
    setFabGone(bottom - addButtonTop.current >= FAB_SIZE);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list tells of the rest by itself
  useEffect(placeFab, [height]);

  return {
    isTitleInBar,
    showLargeTitle: () => setTitleInBar(false),
    handlePionsScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled.current = nativeEvent.contentOffset.y;
      setTitleInBar(scrolled.current > titleEnd.current);
      placeFab();
    },
    onHeaderLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      titleEnd.current = nativeEvent.layout.y - Padding.SMALL;
    },
    handleAddInformationPosition: (y: number) => {
      addButtonTop.current = y;
      placeFab();
    },
    /** Nothing until the list has told where its own button is. */
    fab: isFabGone !== undefined && {
      isGone: isFabGone,
      opacity: inSight.interpolate({ inputRange: [0, FAB_SIZE], outputRange: [1, 0], extrapolate: 'clamp' }),
    },
  };
}
