import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';

/** Properties that keep keyboard and screen reader out of a view. */
export const OUT_OF_REACH = isWeb ? { inert: true } : { 'aria-hidden': true };

/** Fills its parent. While `when` holds, its children stay mounted but no touch, key or screen reader gets to them. */
export function Unreachable({ when, children }: { when: boolean; children: ReactNode }) {
  return (
    <View collapsable={false} style={when ? styles.covered : styles.open} {...(when && OUT_OF_REACH)}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  open: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  covered: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
