/*
 * Shows a line of advice over the camera, then fades it out after SECONDS_SHOWN. Two values drive
 * it: the orientation turns and moves the text, and isOver fades it.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { listenToOrientation, type Orientation } from '@/platform/orientation';
import { useFade } from '@/ui/hooks/animatedValues';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { useInactivity } from './useInactivity';

const SECONDS_SHOWN = 3;
const FADE_TIME = 1000;
const TURN_TIME = 300;

/** Says for a moment what to do, and turns with the phone. A turn gives it new time, but does not bring it back. */
export function CameraHint({ text, bottom }: { text: string; bottom: number }) {
  const [orientation, setOrientation] = useState<Orientation>('PORTRAIT');
  const [isOver, setOver] = useState(false);
  const isTurned = orientation === 'LANDSCAPE';
  const opacity = useFade(isOver ? 0 : 1, { duration: FADE_TIME });
  const turn = useFade(isTurned ? 1 : 0, { duration: TURN_TIME });

  // Nothing sets isOver back to false, so a turn after the end restarts the time but leaves the
  // text faded.
  const restartTime = useInactivity(() => setOver(true), SECONDS_SHOWN);
  // The function that listenToOrientation returns is the effect's cleanup, so the listener goes
  // when the hint does.
  useEffect(
    () =>
      listenToOrientation((turned) => {
        setOrientation(turned);
        restartTime();
      }),
    [restartTime],
  );

  // Halfway through the turn, 0.5 gives 45 degrees.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '90deg'] });
  return (
    <Animated.Text
      aria-hidden={isOver}
      style={[styles.hint, isTurned ? styles.turned : { bottom }, { opacity, transform: [{ rotate }] }]}
    >
      {text}
    </Animated.Text>
  );
}

/**
 * When turned, the text gives up its bottom offset and sits at half height by the left edge.
 */
const styles = StyleSheet.create({
  hint: {
    ...FontStyle.TITLE_BIG,
    position: 'absolute',
    alignSelf: 'center',
    color: Color.WHITE,
    textShadowColor: Color.BLACK_60,
    textShadowRadius: 6,
    pointerEvents: 'none',
  },
  turned: { left: -4 * Padding.SMALL, top: '50%' },
});
