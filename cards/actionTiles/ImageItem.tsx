/*
 * Shows one photo as a square tile. The address under `mediumUrl` decides its state: with it come
 * the picture, the title as label and the press; without it a spinner, the loading label and no
 * press handler.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { CachedImage } from '@/ui/components/CachedImage';
import { HapticFeedback } from '@/ui/device/haptics';
import { CENTRED, Color, ShadowStyles } from '@/ui/tokens';

/**
 * The tile for the person's own photo and the centring of the strip use this size too.
 */
export const IMAGE_SIZE = 180;

/**
 * Just what the tile reads, so any record with these two keys will do, and `onPhotoSelect` gets it
 * back in its own type.
 */
type PhotoRecord = { get(key: 'id' | 'mediumUrl'): string | null | undefined };
type Props<Photo> = { photo: Photo; onPhotoSelect: (photo: Photo) => void };

/** A photo that can be chosen for a product. While it is still looked for it has no address, and cannot be pressed. */
export function ImageItem<Photo extends PhotoRecord>({ photo, onPhotoSelect }: Props<Photo>) {
  const uri = photo.get('mediumUrl');
  const choose = () => {
    onPhotoSelect(photo);
    HapticFeedback.trigger('impactHeavy');
  };
  return (
    <AnimatedPion
      role="button"
      label={t(uri ? 'editBrand.dataFields.productImageTitle' : 'controls.loading')}
      testID={`Photo#${photo.get('id')}`}
      onPress={uri ? choose : undefined}
      shadowStyle={ShadowStyles.SHADOW_STANDARD}
      style={genericStyles.pionContainer}
    >
      {uri ? (
        <CachedImage source={{ uri }} contentFit="cover" style={styles.square} />
      ) : (
        <View style={[styles.square, CENTRED]}>
          <ActivityIndicator aria-hidden color={Color.BLACK_50} />
        </View>
      )}
    </AnimatedPion>
  );
}

const styles = StyleSheet.create({
  square: { width: IMAGE_SIZE, height: IMAGE_SIZE },
});
