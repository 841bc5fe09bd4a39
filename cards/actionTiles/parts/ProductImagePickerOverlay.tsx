/*
 * Shows the found photos in a strip over the blurred screen, with a tile for the person's own
 * photo at its end. It keeps no state: the parent decides on visibility and gets each choice
 * through a callback. Without photos it draws nothing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { BlurIcon } from '@/capture/camera/BlurIcon';
import { t } from '@/core/i18n/translate';
import type { ImmutableImage, ImmutablePion } from '@/data/records';
import { Strip } from '@/ui/components/Strip';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { IMAGE_SIZE, ImageItem } from '../ImageItem';
import { UserPhotoItem } from '../UserPhotoItem';
import { BlurredOverlay } from './BlurredOverlay';

type Props = {
  /** Its photos are those that were found for the product. */
  productPhotoPion?: ImmutablePion;
  visible: boolean;
  /**
   * The overlay does not close itself after a choice; whoever takes the photo sees to that.
   */
  onPhotoSelect: (photo: ImmutableImage) => void;
  toggleVisibility: () => void;
  toggleFullScreenCameraVisibility: () => void;
};

/** Offers the photos that were found for a product, and the person's own. */
export function ProductImagePickerOverlay({
  productPhotoPion,
  visible,
  onPhotoSelect,
  toggleVisibility,
  toggleFullScreenCameraVisibility,
}: Props) {
  // Must stay above the early return, as hooks have to run at every render. With a width of 400
  // and a `Padding.SMALL` of 10, the padding below would be (400 - 20 - 180) / 2 = 100 on each
  // side.
  const { width } = useFrame();
  const photos = productPhotoPion?.get('photos');
  // Holds also when `visible` is true, so the person's own photo is offered here just beside found
  // ones.
  if (!photos?.size) return null;

  // The first and the last photo can stand in the middle.
  const paddingHorizontal = (width - 2 * Padding.SMALL - IMAGE_SIZE) / 2;
  return (
    <BlurredOverlay
      visible={visible}
      onClose={toggleVisibility}
      strength={80}
      testID="ProductImagePickerOverlay"
    >
      <Text role="heading" style={styles.title}>
        {t('pion.action.imagePickerTitle')}
      </Text>
      <View>
        <Strip contentContainerStyle={[styles.photos, { paddingHorizontal }]}>
          {photos.toArray().map((photo) => (
            <ImageItem key={photo.get('id')} photo={photo} onPhotoSelect={onPhotoSelect} />
          ))}
          <UserPhotoItem onPress={toggleFullScreenCameraVisibility} />
        </Strip>
      </View>
      <BlurIcon
        label={t('controls.close')}
        iconName="close-camera"
        onPress={toggleVisibility}
        testID="ProductImagePickerOverlayCloseButton"
        style={styles.close}
      />
    </BlurredOverlay>
  );
}

const styles = StyleSheet.create({
  title: {
    ...FontStyle.TITLE_BIG,
    color: Color.BLACK_100,
    textAlign: 'center',
    marginBottom: 2 * Padding.SMALL,
  },
  photos: { gap: 2 * Padding.SMALL, paddingTop: Padding.MEDIUM, paddingBottom: 2 * Padding.BIG },
  close: { position: 'absolute', right: 20, bottom: 20 },
});
