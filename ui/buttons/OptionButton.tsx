/*
 * Wraps a fitted one-line title in a touch area and can give a light haptic tap before it calls
 * `onPress`.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { FittedText } from '@/ui/components/FittedText';
import { HapticFeedback } from '@/ui/device/haptics';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

type Props = {
  title: string;
  onPress: () => void;
  /**
   * Only passed on to the touch area; no colour is changed for it here.
   */
  disabled?: boolean;
  withHapticTouch?: boolean;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** A small, grey button of one line, inside an item or beside a field. */
export function OptionButton({
  title,
  onPress,
  disabled,
  withHapticTouch = false,
  style,
  titleStyle,
  testID = 'OptionButtonInPion.OptionButton',
}: Props) {
  // The tap comes first, so that a slow or throwing `onPress` cannot hold it back.
  const press = () => {
    if (withHapticTouch) HapticFeedback.trigger('impactLight');
    onPress();
  };

  return (
    <Touchable
      label={title}
      testID={testID}
      disabled={disabled}
      onPress={press}
      style={[optionButtonStyles.container, style]}
    >
      <FittedText allowFontScaling={false} style={[optionButtonStyles.title, titleStyle]}>
        {title}
      </FittedText>
    </Touchable>
  );
}

/**
 * Exported, so a change here also reaches whatever else uses these styles. The caller's `style`
 * and `titleStyle` are applied after them.
 */
export const optionButtonStyles = StyleSheet.create({
  container: {
    ...CENTRED,
    height: 34,
    paddingHorizontal: 2 * Padding.SMALL,
    borderRadius: 6.8,
    backgroundColor: Color.BLACK_5,
  },
  title: { ...FontStyle.CARD_TAG_FAT, color: Color.BLACK_70 },
});
