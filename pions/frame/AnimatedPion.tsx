import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { afterInteractions } from '@/core/afterInteractions';
import { PionTypes } from '@/core/constants/pions';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { Color, Padding, shadow } from '@/ui/tokens';
import { PLATE_RADIUS } from './genericStyles';

const PRESS = { scale: 0.95, duration: 150 };
const HIGHLIGHT = { scale: 1.05, startsAt: 500, duration: 300, staysLarge: 100, staysWhite: 2700 };

type Props = {
  onPress?: () => void;
  children: ReactNode;
  /** What a screen reader calls it. */
  label?: string;
  /** A `button` is spoken as one thing, so it must hold no controls of its own. */
  role?: 'group' | 'button';
  /** Of the plate. */
  style?: StyleProp<ViewStyle>;
  /** Of the box around the plate, in place of its soft shadow. */
  shadowStyle?: StyleProp<ViewStyle>;
  /** Of the part that can be pressed and takes the focus. */
  touchableStyle?: StyleProp<ViewStyle>;
  /** Draws the eye to it once, when it has appeared. */
  shouldBeHighlighted?: boolean;
  /** The type of the pion. Actions and tips keep their colour in the highlight. */
  type?: string;
  /** Shows around the plate while it is pressed. */
  activeBackgroundColor?: string;
  testID?: string;
};

function highlight(scale: Animated.Value, whiteness: Animated.Value) {
  const { startsAt, duration, staysLarge, staysWhite } = HIGHLIGHT;
  const pulse = (
    value: Animated.Value,
    [rest, peak]: [number, number],
    stay: number,
    driver = NATIVE_DRIVER,
  ) =>
    Animated.sequence([
      Animated.timing(value, { toValue: peak, delay: startsAt, duration, ...driver }),
      Animated.timing(value, { toValue: rest, delay: stay, duration, ...driver }),
    ]);
  // A press takes the scale over, and must not leave the plate white.
  return Animated.parallel(
    [
      pulse(scale, [1, HIGHLIGHT.scale], staysLarge),
      pulse(whiteness, [0, 1], staysWhite, { useNativeDriver: false }),
    ],
    { stopTogether: false },
  );
}

/** The plate of an item or a tile: it shrinks while it is pressed. */
export function AnimatedPion({
  onPress,
  children,
  label,
  role = 'group',
  style,
  shadowStyle = styles.softShadow,
  touchableStyle,
  shouldBeHighlighted = false,
  type,
  activeBackgroundColor,
  testID,
}: Props) {
  const scale = useAnimatedValue(1);
  const whiteness = useAnimatedValue(0);
  const [isHighlighted] = useState(shouldBeHighlighted);
  const [underlay, setUnderlay] = useState<string>();

  useEffect(() => {
    if (!isHighlighted) return;
    const animation = highlight(scale, whiteness);
    const cancel = afterInteractions(() => animation.start());
    return () => {
      cancel();
      animation.stop();
    };
  }, [isHighlighted, scale, whiteness]);

  const showPressed = (isPressed: boolean) => {
    const toValue = isPressed ? PRESS.scale : 1;
    Animated.timing(scale, { toValue, duration: PRESS.duration, ...NATIVE_DRIVER }).start();
    if (activeBackgroundColor) setUnderlay(isPressed ? activeBackgroundColor : undefined);
  };

  const flashes = isHighlighted && type !== PionTypes.ACTION && type !== PionTypes.TIP;
  const flash = flashes && {
    backgroundColor: whiteness.interpolate({
      inputRange: [0, 1],
      outputRange: [String(StyleSheet.flatten(style)?.backgroundColor ?? Color.TRANSPARENT), Color.WHITE],
    }),
  };

  return (
    <Touchable
      guarded
      label={label}
      role={role}
      accessible={role === 'button'}
      testID={testID}
      feedback="none"
      onPress={onPress}
      onPressIn={() => showPressed(true)}
      onPressOut={() => showPressed(false)}
      style={[styles.around, touchableStyle, underlay ? { backgroundColor: underlay } : null]}
    >
      <Animated.View style={{ transform: [{ scale }] }}>
        <View style={[styles.box, shadowStyle]}>
          <Animated.View style={[style, flash]}>{children}</Animated.View>
        </View>
      </Animated.View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // The plate's margins lie inside, and a browser draws the focus there, clear of the neighbours.
  around: { borderRadius: PLATE_RADIUS + Padding.TINY, outlineOffset: -2 },
  box: { borderRadius: PLATE_RADIUS },
  softShadow: shadow(12, 0.05, 12, 0),
});
