/*
 * Shows one preview at a time and moves to the next when the player reports its end, going back to
 * the first after the last.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { sharePreviews } from '@/ui/animations/sharePreviews';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { CENTRED } from '@/ui/tokens';

/** Plays the share previews one after the other, without end. */
export function CyclicAnimation() {
  // Also the player's `key`, so each preview gets a fresh player that starts from its own
  // beginning.
  const [index, setIndex] = useState(0);
  return (
    <View style={styles.box}>
      <VectorAnimation
        key={index}
        testID={`CyclicAnimation.${index}`}
        source={sharePreviews[index] ?? sharePreviews[0]}
        onFinish={() => setIndex((index + 1) % sharePreviews.length)}
        style={styles.player}
      />
    </View>
  );
}

/**
 * The player is larger than the box by 50 across and 110 down, and the box cuts off what sticks
 * out.
 */
const styles = StyleSheet.create({
  box: { ...CENTRED, width: 200, height: 140, marginVertical: 30, overflow: 'hidden' },
  player: { width: 250, height: 250 },
});
