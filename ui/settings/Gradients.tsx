import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Color, HEADER_HEIGHT, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/** How far the words at the top and at the bottom reach into the picture. */
const TOP_WORDS = 96 + STATUS_BAR_HEIGHT;
const BOTTOM_WORDS = 36;
const TOP_FADE = 84;
const BOTTOM_FADE = 36;

/** A low header may be lower than a shade. */
const stopAt = (height: number) => Math.min(1, Math.max(0, height / HEADER_HEIGHT));

/** Darkens the top and the bottom of a header's picture, so that white words and controls stand out on any photo. */
export function Gradients({ children }: { children?: ReactNode }) {
  const [dark, clear] = [Color.VEIL, Color.TRANSPARENT_BLACK];
  return (
    <LinearGradient
      colors={[dark, dark, clear, clear]}
      locations={[0, stopAt(TOP_WORDS), stopAt(TOP_WORDS + TOP_FADE), 1]}
      style={styles.fill}
    >
      <LinearGradient
        colors={[clear, clear, dark, dark]}
        locations={[
          0,
          stopAt(HEADER_HEIGHT - BOTTOM_WORDS - BOTTOM_FADE),
          stopAt(HEADER_HEIGHT - BOTTOM_WORDS),
          1,
        ]}
        style={styles.fill}
      >
        {children}
      </LinearGradient>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
