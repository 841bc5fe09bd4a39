import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { CENTRED, Color } from '@/ui/tokens';

const SIDE = 88;

type Props = {
  /** What a screen reader calls it. */
  label: string;
  uri?: string | null;
  /** Clockwise, in degrees. */
  rotation?: number | null;
  /** Takes the place of the picture while that is on its way. */
  wait?: ReactNode;
  onPress: () => void;
};

/** The square photo of a product or of its plate. */
export const ProductPicture = ({ label, uri, rotation, wait, onPress }: Props) => (
  <View style={styles.box}>
    {wait || (
      <Touchable label={label} onPress={onPress} style={styles.picture}>
        {uri ? (
          <CachedImage
            source={{ uri }}
            contentFit="cover"
            style={[styles.picture, { transform: [{ rotate: `${rotation ?? 0}deg` }] }]}
          />
        ) : null}
      </Touchable>
    )}
  </View>
);

const styles = StyleSheet.create({
  box: {
    ...CENTRED,
    width: SIDE,
    height: SIDE,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: Color.WHITE_50,
  },
  picture: { width: SIDE, height: SIDE },
});
