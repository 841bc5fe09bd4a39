import { BlurView } from 'expo-blur';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/ui/tokens';

/** Not every device blurs, and a weak blur is hard to see: this much of the tint is there in any case. */
const VEILS = { regular: Color.BLACK_15, light: Color.WHITE_30, dark: Color.BLACK_30 };

type Props = { tint: keyof typeof VEILS; strength: number };

/** Fills its parent with frosted glass, and lets touches through. */
export function Blur({ tint, strength }: Props) {
  return (
    <View style={[styles.glass, { backgroundColor: VEILS[tint] }]}>
      <BlurView tint={tint} intensity={strength} style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({ glass: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
