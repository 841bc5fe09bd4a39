/*
 * Shows a name over a text input and gives the input that name for screen readers, hiding the
 * visible one so that it is not read twice. The caller's props come last, so a `style` replaces
 * the one here entirely.
 */
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** One line to type in, under its name. */
export const PlainField = ({ label, ...input }: TextInputProps & { label: string }) => (
  <View style={styles.field}>
    <Text aria-hidden style={styles.label}>
      {label}
    </Text>
    <TextInput aria-label={label} placeholderTextColor={Color.GRAY_6} style={styles.input} {...input} />
  </View>
);

const styles = StyleSheet.create({
  field: { gap: Padding.TINY, marginBottom: Padding.MEDIUM },
  label: { ...FontStyle.TITLE_TINY, color: Color.BLACK_60 },
  input: {
    ...FontStyle.TEXT_BIG,
    padding: Padding.MEDIUM,
    borderRadius: 10,
    color: Color.BLACK_100,
    backgroundColor: Color.DEFAULT_BACKGROUND_2,
  },
});
