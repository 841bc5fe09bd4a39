import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Color } from '@/ui/tokens';

const COLORS = [Color.TRANSPARENT_BLACK, Color.BLACK_50] as const;

/** Lies under the white buttons of a camera, which must show over a sheet of paper, too. */
export const BottomShade = ({ height }: { height: number }) => (
  <LinearGradient colors={COLORS} style={[styles.shade, { height: height + useSystemBar() }]} />
);

const styles = StyleSheet.create({
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: Color.BLACK_5 },
});
