import { useMemo } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ImageItem } from '@/cards/actionTiles/ImageItem';
import { UserPhotoItem } from '@/cards/actionTiles/UserPhotoItem';
import { toImmutable } from '@/core/immutable';
import { Color, Padding } from '@/ui/tokens';
import type { ProductPhotoRecord } from './withFetchBMPhotos';

type Props = {
  /** Null while the search runs, and an empty list when it has found none. */
  photos: readonly ProductPhotoRecord[] | null;
  onPhotoSelect: (photo: ProductPhotoRecord) => void;
  onUserPhotoSelect: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

const STILL_LOOKED_FOR = [{ index: 0 }, { index: 1 }, { index: 2 }];

/** The photos that were found for a product, and a tile to take one's own. */
export function BMPhotosList({ photos, onPhotoSelect, onUserPhotoSelect, containerStyle }: Props) {
  const items = useMemo(
    () => (photos ?? STILL_LOOKED_FOR).map((photo: Partial<ProductPhotoRecord>) => toImmutable(photo)),
    [photos],
  );
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      overScrollMode="never"
      contentContainerStyle={[styles.row, containerStyle]}
    >
      {items.map((item, index) => (
        <ImageItem
          key={photos?.[index]?.id ?? index}
          photo={item}
          onPhotoSelect={() => photos?.[index] && onPhotoSelect(photos[index])}
        />
      ))}
      <UserPhotoItem onPress={onUserPhotoSelect} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingTop: Padding.MEDIUM,
    paddingBottom: 2 * Padding.BIG,
    paddingHorizontal: Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
});
