import { BlurView } from 'expo-blur';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { Color } from '@/ui/tokens';

/** Not every device blurs, and a weak blur is hard to see: this much of the tint is there in any case. */
const VEILS = { regular: Color.BLACK_15, light: Color.WHITE_30, dark: Color.VEIL };

/** A browser would blur beyond the round corners of the parent. */
const CORNERS: object | undefined = isWeb ? { borderRadius: 'inherit' } : undefined;

type Props = { tint: keyof typeof VEILS; strength: number };

/** Fills its parent with frosted glass, and lets touches through. */
export function Blur({ tint, strength }: Props) {
  return (
    <View style={[styles.glass, CORNERS, { backgroundColor: VEILS[tint] }]}>
      <BlurView tint={tint} intensity={strength} style={[StyleSheet.absoluteFill, CORNERS]} />
    </View>
  );
}

const styles = StyleSheet.create({ glass: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
