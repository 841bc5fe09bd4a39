import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useFade } from '@/ui/hooks/animatedValues';

const SWITCH_DELAY = 1000;
const FADE_TIME = 700;

type Props = { visible: boolean; children?: ReactNode; style?: StyleProp<ViewStyle>; testID?: string };

/** The value as it was `delay` ago: each change comes through, in its turn. */
function useDelayed(value: boolean, delay: number) {
  const [delayed, setDelayed] = useState(value);
  const latest = useRef(value);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]).current;

  useEffect(() => {
    if (value === latest.current) return;
    latest.current = value;
    timers.push(setTimeout(() => setDelayed(value), delay));
  }, [value, delay, timers]);
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);

  return delayed;
}

function Fading({ visible, children, style, testID = 'FadeableView' }: Props) {
  const opacity = useFade(visible ? 1 : 0, { from: visible ? 0 : 1, duration: FADE_TIME });
  return (
    <Animated.View testID={testID} style={[style, { opacity }, !visible && styles.leaving]}>
      {children}
    </Animated.View>
  );
}

/** Fades out at once but waits before it fades in, so that of two switched together one follows the other. */
export function FadeableView(props: Props) {
  return useDelayed(props.visible, SWITCH_DELAY) ? <Fading {...props} /> : null;
}

const styles = StyleSheet.create({ leaving: { pointerEvents: 'none' } });
