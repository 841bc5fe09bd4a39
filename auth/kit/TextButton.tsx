/*
 * Draws a centred text link on top of `Touchable`, with a touch area larger than the text and,
 * unless turned off, a light haptic tick on each press that gets through.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { FittedText } from '@/ui/components/FittedText';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { Color, FontStyle } from '@/ui/tokens';

/**
 * Worked out once, when the module loads. For a width of 400 it gives 160, by which the touch area
 * reaches beyond the button on either side.
 */
const SIDEWAYS = 0.4 * upright(getFrame()).width;
const REACH = { top: 20, bottom: 20, left: SIDEWAYS, right: SIDEWAYS };

type Props = {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
  withHapticTouch?: boolean;
};

/** A link of one line that can be pressed across the whole screen. */
export const TextButton = memo(function TextButton({
  title,
  onPress,
  disabled = false,
  style,
  titleStyle,
  testID = 'TextButton',
  withHapticTouch = true,
}: Props) {
  // `titleStyle` stands last, so a colour in it also wins over the paler one of a disabled link.
  return (
    <Touchable
      guarded
      label={title}
      testID={testID}
      feedback="ripple"
      hitSlop={REACH}
      disabled={disabled}
      onPress={withHapticTouch ? withLightHapticTouchPress(onPress) : onPress}
      style={[styles.button, style]}
    >
      <FittedText style={[styles.title, disabled && styles.disabled, titleStyle]}>{title}</FittedText>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  button: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { ...FontStyle.TEXT_SMALL, color: Color.WHITE },
  disabled: { color: Color.WHITE_50 },
});
