/*
 * Draws one pressable row with two lines of text, the primary above the secondary; it keeps no
 * state and leaves the press to its caller.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding } from '@/ui/tokens';

type Props = {
  onPress: () => void;
  primaryText: string;
  secondaryText: string;
  /**
   * Applied after the row's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One address that was found. */
export const PlaceButton = ({
  onPress,
  primaryText,
  secondaryText,
  style,
  testID = 'PlaceButton',
}: Props) => (
  <Touchable testID={testID} onPress={onPress} style={[styles.row, style]}>
    <Text allowFontScaling={false} style={styles.primary}>
      {primaryText}
    </Text>
    <Text allowFontScaling={false} style={styles.secondary}>
      {secondaryText}
    </Text>
  </Touchable>
);

/**
 * The row draws a line only below itself, so stacked rows share one line between them.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: Padding.MEDIUM, borderBottomWidth: 1, borderBottomColor: Color.LIGHT_GREY },
  primary: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_100 },
  secondary: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60 },
});
