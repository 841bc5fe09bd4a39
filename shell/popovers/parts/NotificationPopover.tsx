import { type ReactNode, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, type PanResponderGestureState, StyleSheet } from 'react-native';
import { isWeb } from '@/core/config';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';

const LIFETIME = 3600;
const DURATION_TO_HIDE = 200;
/** How far it slides as it goes. */
const SWIPE_TRACK = 40;
/** A finger that has moved this far is not tapping. */
const TAP_SLACK = 10;

const hasMoved = ({ dx, dy }: PanResponderGestureState) => Math.hypot(dx, dy) > TAP_SLACK;
const isSideways = ({ dx, dy }: PanResponderGestureState) => Math.abs(dx) > Math.abs(dy);

type Props = {
  /** It has gone, by a swipe or by itself. */
  onSwipe: () => void;
  children: ReactNode;
};

export function NotificationPopover({ onSwipe, children }: Props) {
  const opacity = useAnimatedValue(1);
  const translateX = useAnimatedValue(0);
  // A mouse that is let go over its content would click it, however far it has come.
  const [isDragged, setDragged] = useState(false);
  const isLeaving = useRef(false);
  const handleGone = useLatest(onSwipe);

  const leave = (slide: number) => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    const timing = { duration: DURATION_TO_HIDE, easing: Easing.linear, ...NATIVE_DRIVER };
    Animated.parallel([
      Animated.timing(opacity, { toValue: 0, ...timing }),
      Animated.timing(translateX, { toValue: slide, ...timing }),
    ]).start(({ finished }) => finished && handleGone());
  };
  useTimeout(() => leave(0), LIFETIME);

  const [swipe] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, gesture) => {
        if (hasMoved(gesture) && isSideways(gesture)) leave(Math.sign(gesture.dx) * SWIPE_TRACK);
        return hasMoved(gesture);
      },
      onPanResponderGrant: () => setDragged(true),
      onPanResponderRelease: () => setDragged(false),
      onPanResponderTerminate: () => setDragged(false),
    }),
  );

  return (
    <Animated.View
      {...swipe.panHandlers}
      style={[isWeb && NOT_SCROLLED, isDragged && styles.dragged, { opacity, transform: [{ translateX }] }]}
    >
      {children}
    </Animated.View>
  );
}

/** A browser would take the swipe for its own. */
const NOT_SCROLLED: object = { touchAction: 'none', userSelect: 'none' };

const styles = StyleSheet.create({ dragged: { pointerEvents: 'box-only' } });
