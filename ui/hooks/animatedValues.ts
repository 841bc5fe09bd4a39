import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isWeb } from '@/core/config';

/** A phone animates on a thread of its own; a browser has none. */
export const NATIVE_DRIVER = { useNativeDriver: !isWeb };

/** A value that lives as long as the component. */
export const useAnimatedValue = (initial: number) => useState(() => new Animated.Value(initial))[0];

/** A value that follows `target`, each change after `delay` and over `duration`. It begins at `from`. */
export function useFade(target: number, { from = target, duration = 0, delay = 0 }) {
  const value = useAnimatedValue(from);
  useEffect(() => {
    const fade = Animated.timing(value, { toValue: target, duration, delay, ...NATIVE_DRIVER });
    fade.start();
    return () => fade.stop();
  }, [value, target, duration, delay]);
  return value;
}

/** The same for a size or a place, which only the app's own thread can move. It begins at its first `target`. */
export function useLayoutTransition(target: number, duration: number, easing = Easing.linear) {
  const value = useAnimatedValue(target);
  const heading = useRef(target);
  useEffect(() => {
    if (heading.current === target) return;
    heading.current = target;
    Animated.timing(value, { toValue: target, duration, easing, useNativeDriver: false }).start();
  }, [value, target, duration, easing]);
  useEffect(() => () => value.stopAnimation(), [value]);
  return value;
}
