/*
 * Lays out a title between two sides of equal, fixed width, at the top of the screen. The title
 * and the right side share one animated style while the left has its own, so a screen can fade or
 * move them apart from its back button. Hiding restyles the bar but leaves its contents mounted.
 */
import type { ComponentProps } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFrame } from '@/ui/layers/useFrame';
import { HEADER_TOP_MARGIN, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { BACK_SIZE, OUT_OF_SIGHT, OVER_THE_TOP, SLOTS_APART } from './parts/looks';
import { type BarProps, titleElement } from './parts/slots';

type AnimatedStyle = ComponentProps<typeof Animated.View>['style'];

export type PionHeaderProps = BarProps & {
  /**
   * Changes the outer view only. The row inside keeps its own height and top margin, so the slots
   * do not move when the bar is made taller.
   */
  height?: number;
  pointerEvents?: ViewStyle['pointerEvents'];
  /** For the title and the right side. */
  style?: AnimatedStyle;
  leftContainerStyle?: AnimatedStyle;
  testID?: string;
};

/** The bar of the screens that show one pion. */
export function PionHeader({
  title,
  left,
  right,
  height = NAV_BAR_NEIGHT,
  pointerEvents = 'auto',
  hidden = false,
  style,
  leftContainerStyle,
  testID = 'PionHeader',
}: PionHeaderProps) {
  useFrame();
  // Stands in for any falsy side, including the `false` that `EditHeader` passes when it has no
  // back button.
  const emptySide = <View style={BACK_SIZE} />;

  return (
    <View
      testID={testID}
      aria-hidden={hidden}
      style={[OVER_THE_TOP, { height }, touches[pointerEvents], hidden && OUT_OF_SIGHT]}
    >
      <View style={styles.bar}>
        <Animated.View style={[styles.side, leftContainerStyle]}>{left || emptySide}</Animated.View>
        <Animated.View style={[styles.title, style]}>{titleElement(title)}</Animated.View>
        <Animated.View style={[styles.side, styles.right, style]}>{right || emptySide}</Animated.View>
      </View>
    </View>
  );
}

// In a browser the two "box" values work only from a style sheet.
const touches = StyleSheet.create({
  auto: { pointerEvents: 'auto' },
  none: { pointerEvents: 'none' },
  'box-none': { pointerEvents: 'box-none' },
  'box-only': { pointerEvents: 'box-only' },
});

/**
 * The title may shrink but the sides may not be squeezed out by it, as their width is set: a
 * button plus its margin.
 */
const styles = StyleSheet.create({
  bar: {
    ...SLOTS_APART,
    marginTop: HEADER_TOP_MARGIN,
    height: NAV_BAR_NEIGHT - HEADER_TOP_MARGIN,
    paddingHorizontal: 2 * Padding.SMALL,
  },
  side: { width: BACK_SIZE.width + 2 * Padding.SMALL },
  title: { flexShrink: 1 },
  right: { alignItems: 'flex-end' },
});
