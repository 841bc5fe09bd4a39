import { useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Word } from './words';

type Timing = {
  /** Of the fade of one word, in milliseconds. */
  duration?: number;
  /** The last word has appeared. */
  onEnd?: () => void;
};

function FadingWord({ word, style, delay = 0, duration = 500, onEnd }: Word & Timing) {
  const opacity = useAnimatedValue(0);
  const end = useLatest(() => onEnd?.());
  useEffect(() => {
    // A word within a text is no view, and only views can be left to the device's own driver.
    const fade = Animated.timing(opacity, { toValue: 1, delay, duration, useNativeDriver: false });
    fade.start(({ finished }) => finished && end());
    return () => fade.stop();
  }, [opacity, delay, duration, end]);

  return (
    <Animated.Text style={[style, { opacity }]}>
      {word}
      <Text style={styles.blank}> </Text>
    </Animated.Text>
  );
}

/** A text that appears word by word. */
export const AnimatedText = ({
  text,
  style,
  duration,
  onEnd,
}: Timing & { text: readonly Word[]; style?: StyleProp<TextStyle> }) => (
  <Text allowFontScaling={false} style={[text[0]?.style, style]}>
    {text.map((word, place) => (
      <FadingWord
        key={`${word.delay} ${word.word}`}
        {...word}
        duration={duration}
        onEnd={place === text.length - 1 ? onEnd : undefined}
      />
    ))}
  </Text>
);

const styles = StyleSheet.create({ blank: { textDecorationLine: 'none' } });
