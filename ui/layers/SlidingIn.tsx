/*
 * Starts its children one frame height below their place and animates that offset to 0.
 */
import type { ReactNode } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { getFrame } from '@/core/config';
import { useFade } from '@/ui/hooks/animatedValues';
import { SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

/** A page that covers the screen rises into its layer. */
export function SlidingIn({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const translateY = useFade(0, { from: getFrame().height, duration: SCREEN_ANIMATION_DURATION });
  // The transform comes last, so one passed in `style` is replaced. It shifts only the drawing;
  // layout is final from the start.
  return (
    <Animated.View style={[styles.fill, style, { transform: [{ translateY }] }]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
