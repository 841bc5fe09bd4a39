import { StyleSheet, Text, View } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

export function SectionHeaderBadge({ counter }: { counter: number }) {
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
    minWidth: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: Padding.SMALL,
    paddingHorizontal: Padding.TINY,
    borderRadius: 6,
    backgroundColor: Color.VORLA_SAND,
  },
  counter: { ...FontStyle.TITLE_MICRO, color: Color.DARK_GREY },
});
