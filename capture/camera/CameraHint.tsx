import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { listenToOrientation } from '@/platform/system/orientation';
import { useFade } from '@/ui/hooks/animatedValues';
import { Color, FontStyle } from '@/ui/tokens';
import { useInactivity } from './parts/useInactivity';

const SECONDS_SHOWN = 3;
const FADE_TIME = 1000;

/** Says for a moment what to do. A turn of the window gives it new time, but does not bring it back. */
export function CameraHint({ text, bottom }: { text: string; bottom: number }) {
  const [isOver, setOver] = useState(false);
  const opacity = useFade(isOver ? 0 : 1, { duration: FADE_TIME });
  const restartTime = useInactivity(() => setOver(true), SECONDS_SHOWN);
  useEffect(() => listenToOrientation(restartTime), [restartTime]);

  return (
    <Animated.Text aria-hidden={isOver} style={[styles.hint, { bottom, opacity }]}>
      {text}
    </Animated.Text>
  );
}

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
});
