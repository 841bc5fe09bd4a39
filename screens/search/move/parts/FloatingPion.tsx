import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import type { ImmutablePion } from '@/data/records';
import { ConnectedPionComponentsByType } from '@/pions/componentTables';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Padding } from '@/ui/tokens';

const SCALE = 0.75;
const ABOVE_EDGE = 24;

/** A small picture of the item that is to be moved, over the lower right corner of the screen. */
export function FloatingPion({ pion }: { pion: ImmutablePion }) {
  const width = usePageWidth() - 2 * Padding.SMALL;
  const systemBar = useSystemBar();
  const keyboard = useKeyboard();
  const Kind = ConnectedPionComponentsByType[pion.get('type')];
  if (!Kind) return null;

  // On the phone the screen ends at the keyboard.
  const bottom = ABOVE_EDGE + systemBar + (isWeb ? keyboard.height : 0);
  return (
    <View testID="FloatingPion" {...OUT_OF_REACH} style={[styles.picture, { width, bottom }]}>
      <Kind smallMode pion={pion} />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: {
    position: 'absolute',
    right: 2 * Padding.SMALL,
    borderRadius: 5.85,
    transform: [{ scale: SCALE }],
    transformOrigin: 'right bottom',
    pointerEvents: 'none',
  },
});
