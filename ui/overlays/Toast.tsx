import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useFade } from '@/ui/hooks/animatedValues';
import { removeLayer, setLayer } from '@/ui/layers/layers';
import { Bubble, type BubbleLook } from './Bubble';

const FADE = 300;
/** However long the toast stays, it fades from here on. */
const FADES_AT = 1500;

type Options = BubbleLook & {
  message?: string;
  position?: StyleProp<ViewStyle>;
  /** In milliseconds. With 0 or less the toast stays until it is cancelled. */
  time?: number;
};

function Message({
  message = 'This is a default message',
  position,
  fades,
  ...look
}: Options & { fades: boolean }) {
  const coming = useFade(1, { from: 0, duration: FADE });
  const going = useFade(fades ? 0 : 1, { from: 1, duration: FADE, delay: FADES_AT });
  return (
    <Animated.View role="alert" aria-live="polite" style={[styles.place, position, { opacity: going }]}>
      <Animated.View style={{ opacity: coming }}>
        <Bubble {...look}>{message}</Bubble>
      </Animated.View>
    </Animated.View>
  );
}

let count = 0;

/** Shows a short message above the screens. It is called, not drawn. */
export function Toast({ time = FADES_AT, ...options }: Options = {}) {
  const key = `toast-${++count}`;
  const fades = time > 0;
  setLayer({ key, level: 'toast', content: <Message {...options} fades={fades} /> });
  const timer = fades ? setTimeout(() => removeLayer(key), time + 2 * FADE) : undefined;

  return {
    cancel() {
      clearTimeout(timer);
      removeLayer(key);
    },
  };
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 100, left: 0, right: 0, pointerEvents: 'none' },
});
