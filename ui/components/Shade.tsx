import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { Color } from '@/ui/tokens';

/** A shadow that falls into its parent from one edge, so many per cent black where it begins. */
export function Shade({ from, strength }: { from: 'top' | 'bottom'; strength: number }) {
  const [dark, clear] = [Color.BLACK(strength), Color.TRANSPARENT_BLACK];
  return (
    <LinearGradient
      colors={from === 'top' ? [dark, clear] : [clear, dark]}
      style={[styles.shade, { [from]: 0 }]}
    />
  );
}

const styles = StyleSheet.create({
  shade: { position: 'absolute', left: 0, right: 0, height: 16, pointerEvents: 'none' },
});
