import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { Color } from '@/ui/tokens';

const FADE_COLORS = [
  Color.TRANSPARENT_GRADIENT,
  Color.DEFAULT_BACKGROUND_2,
  Color.DEFAULT_BACKGROUND_2,
] as const;
const FADE_STOPS = [0, 0.375, 1] as const;

/** The height of the fade, by what stands in front of it. */
export const FADE = { NONE: 0, ONE_BUTTON: 256, TWO_BUTTONS: 296 };

/** The column of buttons at the foot of a document, which fades out behind them. */
export function Foot({ fade, children }: { fade: number; children: ReactNode }) {
  return (
    <View style={styles.column}>
      {fade > 0 && (
        <LinearGradient colors={FADE_COLORS} locations={FADE_STOPS} style={[styles.fade, { height: fade }]} />
      )}
      <View>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { paddingHorizontal: HORIZONTAL_PADDINGS },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
});
