/*
 * Fades a line of text by its opacity alone, so it stays mounted and in the layout while hidden.
 */
import { Animated, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useFade } from '@/ui/hooks/animatedValues';
import { Typography } from '@/ui/tokens';

const FADE_TIME = 300;

type Props = {
  children: string;
  visible: boolean;
  /**
   * Without it the text is shown but cannot be pressed.
   */
  onPress?: () => void;
  /** In milliseconds, both. */
  delay?: number;
  duration?: number;
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** A small link that fades in and out, and keeps its place. */
export function FadeableText({
  children,
  visible,
  onPress,
  delay,
  duration = FADE_TIME,
  style,
  testID = 'FadeableText',
}: Props) {
  // Starts from 0, so a text that is visible from the beginning fades in as well.
  const opacity = useFade(visible ? 1 : 0, { from: 0, delay, duration });
  // Opacity alone would leave the hidden link open to touches and screen readers, so both are shut
  // out as soon as `visible` turns false, while the fade is still running.
  return (
    <Animated.View aria-hidden={!visible} style={[{ opacity }, !visible && styles.untouchable]}>
      <Touchable testID={testID} disabled={!onPress} onPress={onPress}>
        <Text allowFontScaling={false} style={[Typography.SMALL_GREY_TEXT, style]}>
          {children}
        </Text>
      </Touchable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } });
