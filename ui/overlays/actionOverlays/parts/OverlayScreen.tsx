/*
 * Lays a full-screen view over the app, and lets its caller choose which touches that view keeps
 * from what lies beneath.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CENTRED } from '@/ui/tokens';

/**
 * Each value is also the name of a style below, so the two must be changed together.
 */
type Props = { takesTouches: 'everywhere' | 'onContent' | 'nowhere'; children: ReactNode };

/** Covers the screen and centres an overlay on it. */
export const OverlayScreen = ({ takesTouches, children }: Props) => (
  <View collapsable={false} testID="ActionOverlay" style={[styles.screen, styles[takesTouches]]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, ...CENTRED, overflow: 'hidden' },
  everywhere: { pointerEvents: 'auto' },
  onContent: { pointerEvents: 'box-none' },
  nowhere: { pointerEvents: 'none' },
});
