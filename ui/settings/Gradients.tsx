import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Color, HEADER_HEIGHT } from '@/ui/tokens';

const TOP_SHADE = 180;
const BOTTOM_SHADE = 72;

/** A low header may be lower than a shade. */
const stopAt = (height: number) => Math.min(1, Math.max(0, height / HEADER_HEIGHT));

/** Darkens the top and the bottom of a header's picture, so that white controls stand out on any photo. */
export function Gradients({ children }: { children?: ReactNode }) {
  const [dark, clear] = [Color.BLACK(30), Color.TRANSPARENT];
  return (
    <LinearGradient colors={[dark, clear, clear]} locations={[0, stopAt(TOP_SHADE), 1]} style={styles.fill}>
      <LinearGradient
        colors={[clear, clear, dark]}
        locations={[0, stopAt(HEADER_HEIGHT - BOTTOM_SHADE), 1]}
        style={styles.fill}
      >
        {children}
      </LinearGradient>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
