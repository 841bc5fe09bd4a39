import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Color } from '@/ui/tokens';

const COLORS = [Color.TRANSPARENT_BLACK, Color.VEIL, Color.BLACK()] as const;

/** The first child of what holds white words over a picture: it darkens the picture behind them, and fades out above. */
export const Veil = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <LinearGradient colors={COLORS} style={[styles.veil, style]} />
);

const styles = StyleSheet.create({
  // The words take the lower half.
  veil: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '200%', pointerEvents: 'none' },
});
