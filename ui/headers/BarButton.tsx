/*
 * Draws one pressable word for a bar, with a touch area wider than the text and the colour laid
 * over the shared typography.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, getHitSlopN, Padding, Typography } from '@/ui/tokens';

type Props = {
  title: string;
  onPress?: () => void;
  color?: string;
  /**
   * Comes after the button's own style, so a `marginRight` given here replaces the default one.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A word in a colour of the caller's choice. */
export function BarButton({ title, onPress, color = Color.CLEAR_BLUE, style, testID = 'BarButton' }: Props) {
  return (
    <Touchable testID={testID} hitSlop={getHitSlopN(10)} onPress={onPress} style={[styles.button, style]}>
      <Text style={[Typography.BACK_TEXT, { color }]}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({ button: { marginRight: Padding.SMALL } });
