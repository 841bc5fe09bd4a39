import { useEffect, useRef } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { GlyphIcon, type GlyphName } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, Padding } from '@/ui/tokens';
import { DEFAULT_HIT_SLOP, ExpandedTouchable } from './touchables/ExpandedTouchable';
import type { TouchableProps } from './touchables/Touchable';

type Name =
  | { label: string; accessibilityLabel?: string }
  // Without a text beside the glyph, a screen reader must be told what to say.
  | { label?: undefined; accessibilityLabel: string };

type Props = Name &
  Pick<TouchableProps, 'disabled' | 'activeOpacity' | 'hitSlop' | 'testID' | 'role' | 'aria-checked'> &
  Pick<ViewStyle, 'borderColor' | 'borderWidth' | 'shadowColor' | 'shadowOffset' | 'elevation'> & {
    iconName: GlyphName;
    onPress: () => void;
    iconSize?: number;
    color?: string;
    iconStyle?: StyleProp<TextStyle>;
    /** Makes the box a disc. */
    diameter?: number;
    width?: number;
    height?: number;
    borderRadius?: number;
    backgroundColor?: string;
    /** Without it there is no shadow. */
    shadowRadius?: number;
    shadowOpacity?: number;
    style?: StyleProp<ViewStyle>;
    labelStyle?: StyleProp<TextStyle>;
    containerStyle?: StyleProp<ViewStyle>;
    /** A change to true fades the fill and the shadow away; a change to false brings them back. */
    show?: boolean;
  };

/** From 0 to 1 and back as `show` changes; what it was at first does not count. */
function useShowProgress(show: boolean | undefined) {
  const progress = useAnimatedValue(0);
  const shown = useRef(show);
  useEffect(() => {
    if (shown.current === show) return;
    shown.current = show;
    const fade = Animated.timing(progress, {
      toValue: show ? 1 : 0,
      duration: 1000,
      delay: show ? 0 : 500,
      useNativeDriver: false,
    });
    fade.start();
    return () => fade.stop();
  }, [show, progress]);
  return progress;
}

/** One glyph of the icon font, in a disc or a box if wanted, with a text beside it if wanted. */
export function IconButton({
  iconName,
  iconSize,
  color,
  iconStyle,
  diameter,
  width,
  height,
  borderRadius,
  borderColor,
  borderWidth,
  backgroundColor = Color.TRANSPARENT,
  shadowRadius,
  shadowColor = Color.BLACK(100),
  shadowOpacity = 0.8,
  shadowOffset = { width: 2, height: 2 },
  elevation,
  style,
  label,
  accessibilityLabel = label,
  labelStyle,
  containerStyle,
  hitSlop = DEFAULT_HIT_SLOP,
  show,
  testID = 'IconButton',
  ...touch
}: Props) {
  const progress = useShowProgress(show);
  const shape = diameter
    ? { width: diameter, height: diameter, borderRadius: Math.round(diameter / 2) }
    : { width, height, borderRadius };
  const shadow = shadowRadius ? { shadowColor, shadowOpacity, shadowOffset, shadowRadius, elevation } : null;
  const fading = show !== undefined && {
    backgroundColor: progress.interpolate({
      inputRange: [0, 1],
      outputRange: [backgroundColor, Color.TRANSPARENT],
    }),
    ...(shadow && {
      shadowOpacity: progress.interpolate({ inputRange: [0, 0.1, 1], outputRange: [1, 0, 0] }),
    }),
  };

  return (
    <ExpandedTouchable
      {...touch}
      label={accessibilityLabel}
      testID={testID}
      hitSlop={hitSlop}
      style={containerStyle}
    >
      <View style={styles.row}>
        <Animated.View
          style={[styles.box, shape, { borderColor, borderWidth, backgroundColor }, shadow, fading, style]}
        >
          <GlyphIcon name={iconName} size={iconSize} color={color} style={iconStyle} />
        </Animated.View>
        {label ? <Text style={[styles.label, labelStyle]}>{label}</Text> : null}
      </View>
    </ExpandedTouchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { ...CENTRED, pointerEvents: 'box-only' },
  label: { left: -(Padding.SMALL + 4) },
});
