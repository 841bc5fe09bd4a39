/*
 * Slides two views of equal width by one shared value, `progress`: 0 shows the overview, 1 the
 * panel. Both stay mounted, so the overview keeps its state while a list is open.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { NEVER_SCROLLED } from '@/platform/input/scrolling';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useFocusMemory } from '@/ui/hooks/useFocusMemory';
import { Unreachable } from '@/ui/layers/Unreachable';
import { useFrame } from '@/ui/layers/useFrame';
import { Color } from '@/ui/tokens';

/**
 * Exported because `TasksListScreen` puts off its first edits until the slide is over.
 */
export const SLIDE_DURATION = 150;

type Props = { isOpen: boolean; overview: ReactNode; panel: ReactNode; onPanelTouch: () => void };

/** The overview and the panel lie side by side, and slide together. Only the one in sight can be reached. */
export function Panels({ isOpen, overview, panel, onPanelTouch }: Props) {
  const { width } = useFrame();
  const overviewView = useFocusMemory(!isOpen);
  // Starts where `isOpen` already is, so a tab that opens with a list does not slide at first.
  const progress = useAnimatedValue(Number(isOpen));

  useEffect(() => {
    const timing = { toValue: Number(isOpen), duration: SLIDE_DURATION, easing: Easing.linear };
    Animated.timing(progress, { ...timing, ...NATIVE_DRIVER }).start();
    // A slide that is turned round midway stops here, and the next one goes on from that point.
    return () => progress.stopAnimation();
  }, [isOpen, progress]);

  // With a width of 400 the overview moves from 0 to -400 while the panel moves from 400 to 0.
  const slidingFrom = (left: number) => [
    StyleSheet.absoluteFill,
    {
      transform: [
        { translateX: progress.interpolate({ inputRange: [0, 1], outputRange: [left, left - width] }) },
      ],
    },
  ];

  return (
    <View style={[styles.window, NEVER_SCROLLED]}>
      <Animated.View ref={overviewView} aria-hidden={isOpen} style={slidingFrom(0)}>
        <Unreachable when={isOpen}>{overview}</Unreachable>
      </Animated.View>
      <Animated.View
        aria-hidden={!isOpen}
        style={slidingFrom(width)}
        onStartShouldSetResponderCapture={() => {
          // Returning false after the call leaves the touch to the rows and buttons inside.
          onPanelTouch();
          return false;
        }}
      >
        <Unreachable when={!isOpen}>{panel}</Unreachable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ window: { flex: 1, overflow: 'hidden', backgroundColor: Color.WHITE } });
