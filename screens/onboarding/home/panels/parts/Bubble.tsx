/*
 * Draws a pill that pops in and out and changes colour when ticked. One animated value follows
 * `visible` and scales the whole bubble; another follows `selected` and drives the colours and a
 * short swell. A press changes neither directly: it calls onPress, and the parent answers with new
 * props.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NATIVE_DRIVER, useAnimatedValue, useLayoutTransition } from '@/ui/hooks/animatedValues';
import { useLatest } from '@/ui/hooks/useLatest';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const SHOW_TIME = 250;
const TICK_TIME = 150;
const HEIGHT = 28;
/** With this many others still to choose, bubbles that go leave one by one. */
const FEW = 3;

const randomDelay = (from: number, to: number) => Math.round(from + Math.random() * (to - from));

export type BubbleProps = {
  label: string;
  onPress: () => void;
  selected?: boolean;
  visible?: boolean;
  /** It pops in when it is mounted. */
  initialAnimation?: boolean;
  animated?: boolean;
  /**
   * Matters only when the bubble goes: with 4 left it waits up to 500 milliseconds, with 3 it goes
   * at once.
   */
  notSelectedItemsLength?: number;
  role?: 'radio' | 'checkbox';
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

type Showing = Required<
  Pick<BubbleProps, 'visible' | 'initialAnimation' | 'animated' | 'notSelectedItemsLength'>
>;

/** From 0 to 1 as the bubble appears. Each waits for a while of its own, so that they pop in one by one. */
function useShowing({ visible, initialAnimation, animated, notSelectedItemsLength }: Showing) {
  // Begins at 1 only for a visible bubble that should not pop in. The first animation then runs
  // from 1 to 1 and shows nothing.
  const value = useAnimatedValue(visible && !initialAnimation ? 1 : 0);
  const isMounted = useRef(false);
  // Read through useLatest so that the effect can use the current count without listing it as a
  // dependency. Otherwise ticking another bubble would restart this one's animation.
  const getDelay = useLatest(() => {
    if (!isMounted.current) return randomDelay(250, 750);
    return visible || notSelectedItemsLength > FEW ? randomDelay(0, 500) : 0;
  });

  useEffect(() => {
    const delay = animated ? getDelay() : 0;
    // Must come after getDelay has read it, or the first showing would lose its longer wait of 250
    // to 750 milliseconds.
    isMounted.current = true;
    const duration = animated ? SHOW_TIME : 0;
    const showing = Animated.timing(value, { toValue: visible ? 1 : 0, duration, delay, ...NATIVE_DRIVER });
    showing.start();
    // Stops a running animation before the next one takes over the same value, and also when the
    // bubble is unmounted.
    return () => showing.stop();
  }, [value, visible, animated, getDelay]);
  return value;
}

/** A pill that can be ticked. */
export function Bubble({
  label,
  onPress,
  selected = false,
  visible = false,
  initialAnimation = true,
  animated = true,
  notSelectedItemsLength = 5,
  role = 'checkbox',
  style,
  testID = 'Button',
}: BubbleProps) {
  const shown = useShowing({ visible, initialAnimation, animated, notSelectedItemsLength });
  const ticked = useLayoutTransition(selected ? 1 : 0, animated ? TICK_TIME : 0);
  // Drawn once per bubble, from 1.1 up to 1.3, so renders do not change it. With 1.2 the scale
  // goes from 0 to 1.2 at half way and settles at 1.
  const [overshoot] = useState(() => 1.1 + 0.2 * Math.random());
  const fade = (from: string, to: string) =>
    ticked.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  // Needs exactly three outputs, one for each input stop. With 1, 1.2, 1 the pill swells on
  // ticking and unticking but rests at the same size.
  const through = (value: Animated.Value, ...outputRange: number[]) => [
    { scale: value.interpolate({ inputRange: [0, 0.5, 1], outputRange }) },
  ];

  return (
    <Animated.View style={{ transform: through(shown, 0, overshoot, 1) }}>
      <Touchable
        label={label}
        role={role}
        aria-checked={selected}
        disabled={!visible}
        feedback="none"
        onPress={onPress}
        testID={testID}
      >
        <Animated.View
          style={[
            styles.bubble,
            {
              backgroundColor: fade(Color.BLACK(5), Color.DONE_GREEN),
              transform: through(ticked, 1, 1.2, 1),
            },
            style,
          ]}
        >
          <Animated.Text style={[styles.label, { color: fade(Color.BLACK(70), Color.WHITE) }]}>
            {label}
          </Animated.Text>
        </Animated.View>
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    minHeight: HEIGHT,
    justifyContent: 'center',
    marginHorizontal: Padding.SMALL,
    paddingHorizontal: Padding.MEDIUM,
    borderRadius: Padding.SMALL,
  },
  label: { ...FontStyle.CARD_TAG_THIN, textAlign: 'center' },
});
