/*
 * Slides texts past one at a time, each entering from the right as the one before leaves to the
 * left. A chain of timers raises a counter, and a spring moves one shared animated position
 * towards it. The mounted texts read their offset from that position, so they move together, and
 * the remainder of the counter picks the text.
 */
import { useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const START_DELAY = 2000;
const INTERVAL = 4000;

type Props = { data: readonly string[]; containerStyle?: StyleProp<ViewStyle> };

/** Shows one text after the other, without end. It only shows: touches go to what lies below. */
export function TextCarousel({ data, containerStyle }: Props) {
  const { width } = useFrame();
  /** Counts on without end; the one before is still on its way out. */
  const [active, setActive] = useState(0);
  const position = useAnimatedValue(0);

  useEffect(() => {
    // Holds the newest timer, so that the cleanup stops the chain wherever it stands. The first
    // change comes after 6000 ms, later ones 4000 ms apart.
    let next = setTimeout(function advance() {
      setActive((current) => current + 1);
      next = setTimeout(advance, INTERVAL);
    }, START_DELAY + INTERVAL);
    return () => clearTimeout(next);
  }, []);
  useEffect(() => {
    const settle = Animated.spring(position, { toValue: active, friction: 9, ...NATIVE_DRIVER });
    settle.start();
    return () => settle.stop();
  }, [active, position]);

  const shown = active ? [active - 1, active] : [active];
  return (
    <View aria-hidden style={[styles.frame, containerStyle]}>
      {shown.map((index) => {
        // At its own index a text stands at 0. As the position goes from 0 to 1, text 0 moves from
        // 0 to -width and text 1 from width to 0.
        const place = { inputRange: [index - 1, index + 1], outputRange: [width, -width] };
        return (
          <Animated.View
            key={index}
            style={[styles.item, { width, transform: [{ translateX: position.interpolate(place) }] }]}
          >
            <Text allowFontScaling={false} style={styles.text}>
              {data[index % data.length]}
            </Text>
          </Animated.View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', pointerEvents: 'none' },
  item: { position: 'absolute', bottom: 0, paddingHorizontal: Padding.MEDIUM },
  text: { ...FontStyle.CARD_TITLE_BIG, color: Color.BLACK(20) },
});
