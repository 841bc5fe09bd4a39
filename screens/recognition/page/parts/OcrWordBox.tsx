import { StyleSheet, View } from 'react-native';
import { Color, Padding } from '@/ui/tokens';
import type { WordBox } from './wordBoxes';

/** A faint mark over a word. The page takes the taps, since it must tell them from a zoom. */
export const OcrWordBox = ({ box, text }: { box: WordBox; text: string }) => (
  <View testID={`Word#${text}`} style={[styles.box, box]} />
);

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    borderWidth: 0.5,
    borderColor: Color.NUCLEAR_GREEN_50,
    borderRadius: Padding.MINIMAL,
    backgroundColor: Color.NUCLEAR_GREEN_5,
  },
});
