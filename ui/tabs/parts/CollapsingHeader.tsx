import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isIOS } from '@/core/config';
import { whenTabReaches } from '@/platform/input/focus';
import { passWheelTo } from '@/platform/input/scrolling';
import { Color } from '@/ui/tokens';
import { collapseOffset, DEFAULT_HEIGHTS, type Heights, topOffset } from './heights';
import type { PageScroll } from './PageScroll';

const SHADOW_HEIGHT = 16;

type Props = Heights & {
  pages: PageScroll[];
  current: number;
  /** Added to the page's offset while the header glides from one page's position to another's. */
  lag: Animated.Value;
  header: ReactNode;
  tabBar: ReactNode;
  withShadow: boolean;
};

/** The screen's header and the tab bar, which slide up together as the page scrolls. */
export function CollapsingHeader({ pages, current, lag, max, min, header, tabBar, withShadow }: Props) {
  const motion = useMemo(() => {
    const top = topOffset({ max, min });
    // The other pages count for nothing, but stay in the sum: a phone drops a value that nothing reads, and their
    // lists would then write into the void.
    const position = pages.reduce<Animated.AnimatedAddition<number>>(
      (sum, { offset }, index) => Animated.add(sum, Animated.multiply(offset, Number(index === current))),
      lag,
    );
    const follow = (end: number, outputRange: number[]) =>
      position.interpolate({ inputRange: [top, Math.max(top, end)], outputRange, extrapolate: 'clamp' });
    // Android goes one point further, so that rounding leaves no line of the header in sight.
    const distance = max - min + (isIOS ? 0 : 1);
    return {
      sliding: { transform: [{ translateY: follow(collapseOffset({ max, min }), [0, -distance]) }] },
      fading: isIOS && { opacity: follow(-DEFAULT_HEIGHTS.min, [1, 0]) },
    };
  }, [pages, current, lag, max, min]);

  return (
    <View style={styles.block} {...passWheelTo(() => pages[current]?.list?.getScrollableNode?.())}>
      <Animated.View testID="CollapsibleScrollTabView.Header" style={[styles.moving, motion.sliding]}>
        <View
          style={styles.ground}
          {...whenTabReaches(() => pages[current]?.scrollTo(topOffset({ max, min })))}
        >
          <Animated.View style={motion.fading}>{header}</Animated.View>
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
