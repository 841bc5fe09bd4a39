import { StyleSheet, Text, View } from 'react-native';
import type { ARStatus } from '@/pions/kinds/arNote/ARNote';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { trackingHint } from './trackingHint';

/** Says what the view of the room needs, since older systems do not say so themselves. */
export function TrackingInfoOverlay({ mappingStatus }: { mappingStatus: ARStatus }) {
  const { text, isObstacle } = trackingHint(mappingStatus);
  return (
    <View style={isObstacle ? styles.centre : styles.bottom}>
      <Text aria-live="polite" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  centre: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    padding: 4 * Padding.SMALL,
    backgroundColor: Color.BLACK_50,
    pointerEvents: 'none',
  },
  bottom: {
    position: 'absolute',
    // The button in the corner stays free.
    left: 80,
    right: 80,
    bottom: 46,
    pointerEvents: 'none',
  },
  text: { ...FontStyle.TEXT_BIG, color: Color.WHITE, textAlign: 'center' },
});
