import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ImageItem } from '@/cards/actionTiles/ImageItem';
import { UserPhotoItem } from '@/cards/actionTiles/UserPhotoItem';
import { toImmutable } from '@/core/immutable';
import { Strip } from '@/ui/components/Strip';
import { Color, Padding } from '@/ui/tokens';
import type { ProductPhotoRecord } from './fetchBMPhotos';

type Props = {
  /** Null while the search runs, and an empty list when it has found none. */
  photos: readonly ProductPhotoRecord[] | null;
  onPhotoSelect: (photo: ProductPhotoRecord) => void;
  onUserPhotoSelect: () => void;
  /** Laid over the row of tiles. */
  containerStyle?: StyleProp<ViewStyle>;
};

const STILL_LOOKED_FOR = [0, 1, 2].map((index) => toImmutable({ id: `${index}`, mediumUrl: null }));

/** The photos that were found for a product, and a tile to take one's own. */
export const BMPhotosList = ({ photos, onPhotoSelect, onUserPhotoSelect, containerStyle }: Props) => (
  <Strip contentContainerStyle={[styles.row, containerStyle]}>
    {photos
      ? photos.map((photo) => (
          <ImageItem key={photo.id} photo={toImmutable(photo)} onPhotoSelect={() => onPhotoSelect(photo)} />
        ))
      : STILL_LOOKED_FOR.map((photo) => (
          <ImageItem key={photo.get('id')} photo={photo} onPhotoSelect={() => {}} />
        ))}
    <UserPhotoItem onPress={onUserPhotoSelect} />
  </Strip>
);

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 2 * Padding.SMALL,
    paddingTop: Padding.MEDIUM,
    paddingBottom: 2 * Padding.BIG,
    paddingHorizontal: Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
});
