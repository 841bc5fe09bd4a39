/*
 * Draws one photo as a rounded, pressable tile that fills the given `size`. Image layers lie over
 * each other, and an upload indicator comes last, on top of them.
 */
import { StyleSheet } from 'react-native';
import { UploadingIndicator } from '@/capture/camera/UploadingIndicator';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { StripPhoto } from '@/data/cards/pionSelectors';
import type { ImmutableCard } from '@/data/records';
import { RING_INSIDE } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { Color } from '@/ui/tokens';
import { PICTURE_RADIUS } from './pictureSize';

type Props = {
  card: ImmutableCard;
  photo: StripPhoto;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  size: { width: number; height: number };
  /** Counted from 1. */
  number: number;
  /** A smaller copy that is on the device already. */
  preview?: string | null;
  onImagePress: () => void;
};

/** One photo at the top of a folder. A press opens its album; a product's own picture opens nothing. */
export function PhotoItem({ card, photo, number, preview, navigation, size, onImagePress }: Props) {
  // The callback comes before the check for a product picture, so the caller hears of that press
  // too, although no screen opens.
  const open = () => {
    onImagePress();
    if (photo.isProductImage) return;
    // `id` is the album that holds the photo, and `photoId` the photo within it.
    navigation.navigate(RouteNames.PHOTO, {
      cardId: card.get('id'),
      title: card.get('title'),
      id: photo.pion,
      subtitle: null,
      photoId: photo.id,
    });
  };

  // With a `preview`, the local copy lies beneath the progressive image and the small remote
  // placeholder is left out. Without one, `smallUrl` fills the wait instead.
  return (
    <Touchable
      label={photo.caption || t('camera.photo', { number })}
      testID="CarouselPhotoItem"
      onPress={open}
      style={[styles.page, size]}
      {...RING_INSIDE}
    >
      {preview && <CachedImage source={{ uri: preview }} style={StyleSheet.absoluteFill} />}
      <ProgressiveCachedImage
        uri={photo.mediumUrl}
        placeholderUrl={preview ? null : photo.smallUrl}
        priority="low"
        style={StyleSheet.absoluteFill}
      />
      {photo.upload && <UploadingIndicator requestId={photo.requestId} />}
    </Touchable>
  );
}

/**
 * The images are positioned absolutely, so the corners are round only because `overflow` clips
 * them.
 */
const styles = StyleSheet.create({
  page: { borderRadius: PICTURE_RADIUS, overflow: 'hidden', backgroundColor: Color.GRAY_1 },
});
