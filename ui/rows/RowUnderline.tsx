import { StyleSheet, View } from 'react-native';
import { type IconSize, ROW_LINE } from '@/ui/tokens';
import { ICON_SLOTS } from './RowIcon';

/** Longer than any row, so that the line runs through the padding to the edge of whatever holds the row. */
const LENGTH = 500;

/** The separator at the bottom of a row. It starts where the text does, behind an icon of this size. */
export function RowUnderline({ iconSize }: { iconSize?: IconSize }) {
  const slot = iconSize && iconSize !== 'large' ? ICON_SLOTS[iconSize] : undefined;
  return <View style={[styles.line, { left: slot ? slot.width + slot.marginRight : 0 }]} />;
}

const styles = StyleSheet.create({
  line: {
    ...ROW_LINE,
    position: 'absolute',
    bottom: 0,
    width: LENGTH,
  },
});
