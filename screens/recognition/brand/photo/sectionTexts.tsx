/*
 * Gives the photo section its heading and its pressable text. The heading is put in capitals here,
 * so callers pass ordinary text, and it keeps its size when the device's font scale changes.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle } from '@/ui/tokens';

/** Stands over a part of the photo section. */
export const SectionTitle = ({ text }: { text: string }) => (
  <Text allowFontScaling={false} style={styles.title}>
    {text.toUpperCase()}
  </Text>
);

export const TextButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touchable onPress={onPress}>
    <Text style={styles.button}>{title}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  title: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50 },
  button: { ...FontStyle.TEXT_NORMAL, color: Color.TOP_NAVIGATION },
});
