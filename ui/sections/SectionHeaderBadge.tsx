/*
 * Draws a count in a small rounded box that is at least 16 wide and gets wider with longer
 * numbers.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';

export function SectionHeaderBadge({ counter }: { counter: number }) {
  // The height is fixed at 16, so the text must not grow with the system's font size.
  return (
    <View style={styles.badge}>
      <Text allowFontScaling={false} style={styles.counter}>
        {counter}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    ...CENTRED,
    minWidth: 16,
    height: 16,
    marginLeft: Padding.SMALL,
    paddingHorizontal: Padding.TINY,
    borderRadius: 6,
    backgroundColor: Color.VORLA_SAND,
  },
  counter: { ...FontStyle.TITLE_MICRO, color: Color.DARK_GREY },
});
