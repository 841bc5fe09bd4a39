/*
 * Draws a count in white on a ground of the given colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Color, FontStyle } from '@/ui/tokens';

/**
 * Two digits fit the width of 20. From 100 on, 4 of padding on each side keeps the digits off the
 * edges.
 */
const MOST_IN_SQUARE = 99;

/** A small square with a number. */
export const CountBadge = ({ count, color }: { count: number; color: string }) => (
  <View style={[styles.square, { backgroundColor: color }, count > MOST_IN_SQUARE && styles.wide]}>
    <Text allowFontScaling={false} style={styles.count}>
      {count}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  square: { height: 20, minWidth: 20, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  wide: { paddingHorizontal: 4 },
  count: { ...FontStyle.TITLE_MICRO, color: Color.WHITE },
});
