/*
 * Draws a row of small round dots that takes no touches itself, so a press falls through to
 * whatever lies around it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CENTRED_ROW, Color } from '@/ui/tokens';

type Props = {
  /** How many dots. */
  dotsSize?: number;
  ellipsisColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The row of dots inside a menu button. */
export function Ellipsis({
  dotsSize = 3,
  ellipsisColor = Color.WHITE_50,
  style,
  testID = 'Ellipsis',
}: Props) {
  // The keys of an array with three empty places are 0, 1 and 2, so a `dotsSize` of 3 draws three
  // dots and 0 leaves an empty row.
  return (
    <View testID={testID} style={[styles.row, style]}>
      {[...Array(dotsSize).keys()].map((place) => (
        <View key={place} style={[styles.dot, { backgroundColor: ellipsisColor }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...CENTRED_ROW, gap: 4, paddingVertical: 13.5, pointerEvents: 'none' },
  dot: { width: 5, height: 5, borderRadius: 4 },
});
