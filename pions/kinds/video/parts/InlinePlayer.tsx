import { StyleSheet, View } from 'react-native';
import { useListWidth } from '@/ui/layers/useFrame';
import { Player } from '@/ui/media/Player';
import { shadow } from '@/ui/tokens';

/** What lies beside the player, both sides together. */
const BESIDE = 39;

/** Plays a film in its item, at once. */
export function InlinePlayer({ url }: { url: string }) {
  const width = useListWidth() - BESIDE;
  return (
    <View style={styles.box}>
      <Player url={url} width={width} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...shadow(12, 0.3, 12, 24), borderRadius: 12 },
});
