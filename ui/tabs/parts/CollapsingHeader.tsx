import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { whenTabReaches } from '@/platform/input/focus';
import { passScrollingTo } from '@/platform/input/scrolling';
import { useLatest } from '@/ui/hooks/useLatest';
import { Color } from '@/ui/tokens';
import { collapseOffset, type Heights } from './heights';
import type { PageScroll } from './PageScroll';

const SHADOW_HEIGHT = 16;

type Props = Heights & {
  pages: PageScroll[];
  current: number;
  header: ReactNode;
  tabBar: ReactNode;
  withShadow: boolean;
};

/** The screen's header and the tab bar, which slide up together as the page scrolls. */
export function CollapsingHeader({ pages, current, max, min, header, tabBar, withShadow }: Props) {
  const sliding = useMemo(() => {
    // The other pages count for nothing, but stay in the sum: a phone drops a value that nothing reads, and their
    // lists would then write into the void.
    const position = pages.reduce<Animated.AnimatedAddition<number>>(
      (sum, { offset }, index) => Animated.add(sum, Animated.multiply(offset, Number(index === current))),
      new Animated.Value(0),
    );
    const distance = collapseOffset({ max, min });
    const translateY = position.interpolate({
      inputRange: [0, distance],
      // One point further, so that rounding leaves no line of the header in sight.
      outputRange: [0, -distance - 1],
      extrapolate: 'clamp',
    });
    return { transform: [{ translateY }] };
  }, [pages, current, max, min]);

  const block = useRef<View>(null);
  const getList = useLatest(() => pages[current]?.list?.getScrollableNode?.());
  useEffect(() => passScrollingTo(block.current, getList), [getList]);

  return (
    <View ref={block} style={styles.block}>
      <Animated.View testID="CollapsibleScrollTabView.Header" style={[styles.moving, sliding]}>
        <View style={styles.ground} {...whenTabReaches(() => pages[current]?.scrollTo(0))}>
          {header}
        </View>
        {tabBar}
        {withShadow && <LinearGradient colors={[Color.BLACK(5), Color.TRANSPARENT]} style={styles.shadow} />}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  moving: { pointerEvents: 'box-none' },
  ground: { backgroundColor: Color.WHITE },
  shadow: { height: SHADOW_HEIGHT, pointerEvents: 'none' },
});
