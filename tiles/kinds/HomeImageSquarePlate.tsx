/*
 * Draws one of a home's pictures, or the tile that adds more, told apart by the item's id. The
 * adding tile opens the camera, and what comes back is stored as the cover or in the gallery. A
 * picture leaves its press to the row. The frame is used directly here instead of through
 * `tileOf`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ALL_ORIENTATIONS, openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { addGalleryImages } from '@/capture/homeImages/galleryUploads';
import { UploadProgress } from '@/capture/homeImages/UploadProgress';
import { type HomeImageProps, withHomeImage } from '@/capture/homeImages/withHomeImage';
import { NO_PICTURE } from '@/capture/upload/replacePicture';
import type { CapturedImage } from '@/capture/upload/types';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import { IS_UPDATED_IMAGE } from '@/data/homes/actionTypes';
import { getHomeImageCaption } from '@/data/homes/selectors';
import type { ImageFile } from '@/data/records';
import { CAPTURE_ITEM_ID, SquarePlateTypes } from '@/data/tiles';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { AppIcons } from '@/ui/icons/registry';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, ShadowStyles } from '@/ui/tokens';
import { GenericSquarePlate } from '../frame/GenericSquarePlate';
import type { SquarePlateProps } from '../frame/types';

const ADD_SIZE = 54;

type HomeImage = ImageFile & {
  /** It is the cover. */
  primary?: boolean;
  /** Of the tile that adds pictures: there is no cover yet, so the next picture becomes it. */
  setMainImage?: boolean;
};

/** One of a home's pictures, or the tile that adds more. */
function Tile({ updateHomeImage, ...plate }: SquarePlateProps & Pick<HomeImageProps, 'updateHomeImage'>) {
  const { size, onPress, contentContainerStyle } = plate;
  // Only pictures reach it, and these have its fields.
  const image = plate.data as HomeImage;
  // Comes from the store, not from the item, so new pictures go to the home that is current.
  const home = useSelector(currentHomeId);
  const isAddTile = image.id === CAPTURE_ITEM_ID;
  const setsCover = Boolean(image.setMainImage);

  // Handed to the camera as its `close`. Without a picture or a current home nothing is stored.
  // When the cover is missing, the first picture goes to `updateHomeImage`; otherwise the whole
  // batch goes to the gallery.
  const store = (files?: CapturedImage[]) => {
    if (!files?.[0] || !home) return;
    if (!setsCover) return addGalleryImages(home, files, true);
    void updateHomeImage({ id: home, images: [files[0]], caption: IS_UPDATED_IMAGE, known: NO_PICTURE });
  };
  // `multicapture` is the opposite of `setsCover`: a cover is one picture, while the gallery takes
  // several.
  const openCamera = () =>
    openFullScreenCamera({
      returnImagesOnly: true,
      galleryOf: home,
      multicapture: !setsCover,
      supportedOrientations: ALL_ORIENTATIONS,
      close: store,
    });

  // The progress comes last, so it is drawn over the picture, which fills the square and is
  // clipped to it.
  const renderContent = () => (
    <View style={[styles.content, getGenericPlateStyle(size), isAddTile && styles.add]}>
      {isAddTile ? (
        <Image source={AppIcons.ADD.free} style={styles.plus} />
      ) : (
        <ProgressiveCachedImage
          uri={image.mediumUrl || image.url}
          placeholderUrl={image.tinyUrl}
          style={StyleSheet.absoluteFill}
        />
      )}
      {image.upload && <UploadProgress id={image.id} />}
    </View>
  );

  // The row's props are spread first, so those after them win: the row's `hideIcon` has no say,
  // and only the cover keeps its icon. The row's `contentContainerStyle` is joined on last
  // instead, so it can override the shadow.
  return (
    <GenericSquarePlate
      {...plate}
      type={SquarePlateTypes.HOME_IMAGE}
      testID={`HomeImageSquarePlate#${image.id}`}
      label={
        isAddTile ? t('capture.addPhotos') : getHomeImageCaption(image) || t('pion.pionHeaderTitles.photo')
      }
      hideIcon={!image.primary}
      withShadows={false}
      contentContainerStyle={[!isAddTile && ShadowStyles.SHADOW_8, contentContainerStyle]}
      renderContent={renderContent}
      onPress={isAddTile ? openCamera : (item) => onPress?.(item)}
    />
  );
}

/**
 * `Tile` needs `updateHomeImage`, which is not among the props of a row; the wrapper supplies it.
 */
export const HomeImageSquarePlate = withHomeImage(Tile);

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  add: { backgroundColor: Color.VORLA_SAND_MEDIUM },
  plus: { width: ADD_SIZE, height: ADD_SIZE },
});
