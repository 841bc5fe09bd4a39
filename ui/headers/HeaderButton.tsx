/*
 * Draws a pressable word that brings no placement of its own: the touch area has just the style
 * that the caller gives.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle } from '@/ui/tokens';

type Props = {
  title: string;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Laid over the default font and colour, so it can replace either; `SearchHeader` does so for
   * its cancel button.
   */
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** "Done", "Cancel" or another word at the side of a bar. */
export function HeaderButton({ title, onPress, containerStyle, textStyle, testID }: Props) {
  return (
    <Touchable testID={testID} onPress={onPress} style={containerStyle}>
      <Text style={[styles.title, textStyle]}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({ title: { ...FontStyle.TEXT_BIG, color: Color.TOP_NAVIGATION } });
