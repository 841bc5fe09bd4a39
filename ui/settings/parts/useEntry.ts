import { useEffect } from 'react';
import { Animated } from 'react-native';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { ANIMATION_DURATION } from '../constants';

/** A spring takes no duration. This one has that period and does not overshoot, which would bare the page behind. */
const FREQUENCY = (2 * Math.PI * 1000) / ANIMATION_DURATION;
const SPRING = {
  stiffness: FREQUENCY ** 2,
  damping: 2 * FREQUENCY,
  restDisplacementThreshold: 0.5,
  restSpeedThreshold: 10,
};

/** A transform that holds its view `distance` down the screen, and springs it into place once it is `ready`. */
export function useEntry(distance: number, ready = true) {
  const translateY = useAnimatedValue(distance);
  useEffect(() => {
    if (!ready) return;
    const spring = Animated.spring(translateY, { toValue: 0, ...SPRING, ...NATIVE_DRIVER });
    spring.start();
    return () => spring.stop();
  }, [translateY, ready]);
  return { transform: [{ translateY }] };
}
