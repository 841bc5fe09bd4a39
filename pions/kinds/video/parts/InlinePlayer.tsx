import { StyleSheet, View } from 'react-native';
import { isIOS } from '@/core/config';
import { useListWidth } from '@/ui/layers/useFrame';
import { Player } from '@/ui/media/Player';
import { Padding, shadow } from '@/ui/tokens';

/** What lies beside the player, both sides together. On iOS it reaches over the item's margins. */
const BESIDE = isIOS ? 8 : 39;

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
  box: { ...shadow(12, 0.3, 12, 24), borderRadius: 12, marginLeft: isIOS ? -Padding.TINY : 0 },
});
