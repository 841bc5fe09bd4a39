/*
 * Draws a page's heading in one of two shapes. The same text element is built first and then
 * either returned bare or wrapped in a touchable with a chevron.
 */
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle, Padding } from '@/ui/tokens';

export function PageTitle({ title, onPress }: { title: string; onPress?: () => void }) {
  const text = (
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
  );
  // Without a handler there is no touchable and no chevron to suggest one.
  if (!onPress) return text;
  return (
    <Touchable label={title} onPress={onPress} style={styles.button}>
      {text}
      <GlyphIcon name="chevron-down" size={18} color={Color.TOP_NAVIGATION} style={styles.chevron} />
    </Touchable>
  );
}

/**
 * `flexShrink` with the button's `maxWidth` makes a long title wrap instead of pushing the chevron
 * out.
 */
const styles = StyleSheet.create({
  title: { ...FontStyle.TITLE_HUGE, flexShrink: 1, color: Color.BLACK_100, marginBottom: Padding.MEDIUM },
  button: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%' },
  chevron: { marginLeft: Padding.SMALL, marginBottom: Padding.SMALL },
});
