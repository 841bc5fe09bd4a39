import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** A page that scrolls. */
export function Page({ children }: { children: ReactNode }) {
  return <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>;
}

type SectionProps = { title: string; row?: boolean; ground?: string; children: ReactNode };

/** A heading with its examples: one below the other, or side by side in a `row`. */
export function Section({ title, row = false, ground, children }: SectionProps) {
  return (
    <View>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      <View style={[styles.examples, row && styles.row, { backgroundColor: ground }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: {
    ...FontStyle.CAPS_BIG,
    color: Color.DARK_GREY,
    margin: Padding.MEDIUM,
    marginBottom: Padding.TINY,
  },
  // So far apart that no example lies in the touch area of another.
  examples: { padding: Padding.MEDIUM, gap: 2 * Padding.MEDIUM },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
});
