import { type ReactNode, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Blur } from '@/ui/components/Blur';
import { useFade } from '@/ui/hooks/animatedValues';
import { CENTRED, Padding } from '@/ui/tokens';
import { Touchable } from './Touchable';

export const HEIGHT_TYPE_TALL = 40;
export const HEIGHT_TYPE_SHORT = 32;
const HEIGHT_TYPE_TINY = 28;

export const HeightType = { TALL: 'tall', SHORT: 'short', TINY: 'tiny' } as const;
export type HeightType = (typeof HeightType)[keyof typeof HeightType];

export const WidthType = { SQUARE: 'square', WIDE: 'wide' } as const;
export type WidthType = (typeof WidthType)[keyof typeof WidthType];

export const ColorType = { DARK: 'regular', BRIGHT: 'light' } as const;
export type ColorType = (typeof ColorType)[keyof typeof ColorType];

const BOXES = {
  tall: { height: HEIGHT_TYPE_TALL, borderRadius: 17 },
  short: { height: HEIGHT_TYPE_SHORT, borderRadius: 12 },
  tiny: { height: HEIGHT_TYPE_TINY, borderRadius: 10 },
};

type Props = {
  /** What a screen reader says; needed when there is no text inside. */
  label?: string;
  onPress: () => void;
  children: ReactNode;
  heightType?: HeightType;
  widthType?: WidthType;
  colorType?: ColorType;
  showBlur?: boolean;
  blurAmount?: number;
  style?: StyleProp<ViewStyle>;
  /** The touch area around the box, for a box that is to grow in its row. */
  touchableContainerStyle?: StyleProp<ViewStyle>;
  /** For a box behind a text field, which keyboard and screen reader reach by itself. */
  touchOnly?: boolean;
  testID?: string;
};

function Flash({ tint, strength }: { tint: ColorType; strength: number }) {
  const opacity = useFade(0.75, { from: 0, duration: 200 });
  return (
    <Animated.View style={[styles.flash, { opacity }]}>
      <Blur tint={tint} strength={strength} />
    </Animated.View>
  );
}

/** A box of a fixed height that frosts over while it is pressed. */
export function Tappable({
  label,
  onPress,
  children,
  heightType = HeightType.TALL,
  widthType = WidthType.SQUARE,
  colorType = ColorType.DARK,
  showBlur = true,
  blurAmount = 1,
  style,
  touchableContainerStyle,
  touchOnly = false,
  testID = 'common.Tappable',
}: Props) {
  const [active, setActive] = useState(false);
  const box = BOXES[heightType];

  return (
    <Touchable
      label={label}
      testID={testID}
      feedback="none"
      onPress={onPress}
      onPressIn={() => setActive(true)}
      onPressOut={() => setActive(false)}
      style={touchableContainerStyle}
      {...(touchOnly && { tabIndex: -1, 'aria-hidden': true })}
    >
      <View
        style={[styles.box, box, widthType === WidthType.SQUARE ? { width: box.height } : styles.wide, style]}
      >
        {active && showBlur && <Flash tint={colorType} strength={blurAmount} />}
        {children}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { ...CENTRED, overflow: 'hidden' },
  // The height is fixed and the content centred; padding above and below would only cut a line of text.
  wide: { paddingHorizontal: Padding.SMALL },
  // WebKit sends no click when the pressed spot is covered before the mouse button is released.
  flash: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
