/*
 * Lays a moving gradient behind its children. `useLoop` supplies a position from 0 to 1, which
 * becomes either a sideways shift or an opacity; the shift also needs the width that `onLayout`
 * measures.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';

type Props = {
  /** Size and shape. */
  itemStyle?: StyleProp<ViewStyle>;
  /** Of one run, in milliseconds. */
  duration?: number;
  /**
   * Colours the two edges of the sweeping band; a pulse does not use it.
   */
  primaryColor?: string;
  secondaryColor?: string;
  /** A band that sweeps across, or a layer that pulses. */
  animationType?: 'overlay' | 'fade';
  children?: ReactNode;
};

/** Runs from 0 to 1 again and again. */
function useLoop(duration: number) {
  const value = useAnimatedValue(0);
  // A new duration stops the running loop and starts another on the same value; unmounting stops
  // it for good.
  useEffect(() => {
    const run = { toValue: 1, duration, easing: Easing.inOut(Easing.ease), ...NATIVE_DRIVER };
    const loop = Animated.loop(Animated.timing(value, run));
    loop.start();
    return () => loop.stop();
  }, [value, duration]);
  return value;
}

/** A box that shimmers while its content is on its way. */
export function ShimmerView({
  itemStyle,
  duration = 1000,
  primaryColor = '#E0E0E0',
  secondaryColor = '#F5F5F5',
  animationType = 'overlay',
  children,
}: Props) {
  const position = useLoop(duration);
  const [width, setWidth] = useState(0);

  // Both motions end out of sight, which hides the jump from 1 back to 0. A pulse has opacity 0 at
  // either end, and a band on a box 140 wide travels from -140 to 140.
  const isPulse = animationType === 'fade';
  const motion = isPulse
    ? { opacity: position.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0, 1, 0] }) }
    : {
        transform: [
          { translateX: position.interpolate({ inputRange: [0, 1], outputRange: [-width, width] }) },
        ],
      };

  // Until a width is known the gradient lies still. The box does not clip by itself, so
  // `itemStyle` has to hide the overflow of a sweep.
  return (
    <View style={itemStyle} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Animated.View style={[StyleSheet.absoluteFill, width > 0 && motion]}>
        <LinearGradient
          colors={[
            isPulse ? secondaryColor : primaryColor,
            secondaryColor,
            isPulse ? secondaryColor : primaryColor,
          ]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      {children}
    </View>
  );
}
