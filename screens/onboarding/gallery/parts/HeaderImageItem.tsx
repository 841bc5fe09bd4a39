/*
 * Draws one page of the carousel in the header, with the picture as a touch area and a corner for
 * the upload progress or the folder chip. The corner parts lie beside the touch area and not in
 * it, so a press on the chip opens the folder and not the gallery. The page's index decides how it
 * behaves: 0 is the cover.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { UploadProgress } from '@/capture/homeImages/UploadProgress';
import { t } from '@/core/i18n/translate';
import { getHomeImageCaption } from '@/data/homes/selectors';
import type { ImageFile } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { Gradients } from '@/ui/settings/Gradients';
import { MiniTag } from '@/ui/tags/MiniTag';
import { Color, HEADER_HEIGHT, Padding } from '@/ui/tokens';

type Props = {
  photo: ImageFile;
  /**
   * At 0 the page is announced as an image and takes no press. From 1 on it is a button. The
   * spoken number is one higher than the index.
   */
  index: number;
  width: number;
  onPress: () => void;
  onTagPress: (photo: ImageFile) => void;
};

/** One picture of the carousel. All but the cover open the gallery. */
export const HeaderImageItem = memo(function HeaderImageItem({
  photo,
  index,
  width,
  onPress,
  onTagPress,
}: Props) {
  // The large size is used only if a medium one exists as well. With both, the large one is drawn;
  // with the medium one alone, that one; with no medium one, `url`, even if a large size is known.
  return (
    <View style={[styles.page, { width }]}>
      <Touchable
        feedback="none"
        role={index ? 'button' : 'img'}
        label={getHomeImageCaption(photo) || t('camera.photo', { number: index + 1 })}
        disabled={!index}
        onPress={onPress}
        style={StyleSheet.absoluteFill}
      >
        <ProgressiveCachedImage
          // A new one has no medium size until the home is fetched again. From the device, it does not flicker.
          uri={(photo.mediumUrl && photo.largeUrl) || photo.mediumUrl || photo.url}
          placeholderUrl={photo.tinyUrl}
          placeholderColor={photo.averageColor}
          style={StyleSheet.absoluteFill}
        />
        <Gradients />
      </Touchable>
      {photo.upload && <UploadProgress id={photo.id} style={styles.corner} />}
      {photo.card?.title && (
        <MiniTag
          theme="dark"
          title={photo.card.title}
          onPress={() => onTagPress(photo)}
          style={styles.corner}
        />
      )}
    </View>
  );
});

/**
 * As high as the header itself, with a colour that shows until the picture is drawn.
 */
const styles = StyleSheet.create({
  page: { height: HEADER_HEIGHT, backgroundColor: Color.VORLA_MOLE },
  corner: { position: 'absolute', right: Padding.SMALL, bottom: Padding.MEDIUM },
});
