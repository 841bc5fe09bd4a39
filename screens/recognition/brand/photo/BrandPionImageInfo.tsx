/*
 * Picks one of three views for the photo of a product. The list of photos goes first, so it covers
 * a photo that is still there while the person looks for another. Next comes the photo itself,
 * from the server or the camera. With neither, a single row carries a note or the ways to get one.
 * No state is held here: the props decide the view, and every press goes back to the parent
 * through a callback.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { RowInput } from '@/ui/popups/datePicker/RowInput';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { BMPhotosList } from '../BMPhotosList';
import type { ProductPhotoRecord } from '../fetchBMPhotos';
import { ImageInfo } from './ImageInfo';
import { SectionTitle, TextButton } from './sectionTexts';

type Props = Omit<Parameters<typeof ImageInfo>[0], 'onPressAT' | 'onPressChangeImage'> & {
  /** In the list. Null while the search runs. */
  productPhotos: readonly ProductPhotoRecord[] | null;
  showCarousel: boolean;
  onPhotoSelect: (photo: ProductPhotoRecord) => void;
  onPressSkipImage: () => void;
  openCamera: () => void;
  /** Looks for photos of the product, and opens the list. */
  onSearch: () => void;
  showActionButtons: boolean;
  showNoImageFound: boolean;
};

const SmallButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <ActionButton
    type={ACTION_BUTTON_TYPES.BORDER}
    title={title}
    onPress={onPress}
    containerStyle={styles.button}
  />
);

/** The photo of a product: the chosen one, else those to choose from, else the ways to get one. */
export const BrandPionImageInfo = memo(function BrandPionImageInfo(props: Props) {
  const { productPhoto, cameraImage, openCamera, onSearch } = props;
  if (props.showCarousel) {
    return (
      <View>
        <View style={styles.header}>
          <SectionTitle text={t('editBrand.dataFields.pickProductImage')} />
          <TextButton title={t('editBrand.dataFields.skipProductImage')} onPress={props.onPressSkipImage} />
        </View>
        <BMPhotosList
          photos={props.productPhotos}
          onPhotoSelect={props.onPhotoSelect}
          onUserPhotoSelect={openCamera}
        />
      </View>
    );
  }
  // One photo of either kind is enough. Both presses start the same search, whether the person
  // accepts the offer of the tile or asks for a change, which is why Props leaves the two
  // callbacks out.
  if (productPhoto || cameraImage)
    return <ImageInfo {...props} onPressAT={onSearch} onPressChangeImage={onSearch} />;

  // False when the buttons are not wanted, so that the row below falls back to an empty View.
  const buttons = props.showActionButtons && (
    <View style={styles.buttons}>
      <SmallButton title={t('editBrand.dataFields.addOwn')} onPress={openCamera} />
      <SmallButton title={t('editBrand.dataFields.searchAgain')} onPress={onSearch} />
    </View>
  );
  // The note goes before the buttons: while showNoImageFound is true they stay away, even if
  // showActionButtons is true as well.
  return (
    <RowInput
      title={t('editBrand.dataFields.productImage')}
      containerStyle={styles.row}
      right={
        props.showNoImageFound ? (
          <Text style={styles.note}>{t('editBrand.dataFields.noImageFound')}</Text>
        ) : (
          buttons || <View />
        )
      }
    />
  );
});

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: Padding.MEDIUM,
    paddingHorizontal: 2 * Padding.SMALL,
  },
  row: { paddingHorizontal: 2 * Padding.SMALL },
  note: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  buttons: { flexDirection: 'row', gap: Padding.SMALL },
  button: { height: 25 },
});
