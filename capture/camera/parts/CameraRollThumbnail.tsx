/*
 * Draws one square photo button, for the strips of both SelectorBar and CameraControls. It hands
 * the whole image to onPress, so one handler can serve a full strip. The index is used for the
 * label alone, where 0 is spoken as 1.
 */
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { LocalImage } from '@/platform/pictures/localFile';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, Padding, ShadowStyles } from '@/ui/tokens';

type Props = {
  image: LocalImage;
  /** Its place in the strip, from 0. */
  index: number;
  onPress: (image: LocalImage) => void;
  disabled?: boolean;
};

/** One photo of the device's library, in a strip. */
export const CameraRollThumbnail = ({ image, index, onPress, disabled }: Props) => (
  <Touchable
    guarded
    label={t('camera.recentPhoto', { number: index + 1 })}
    testID="CameraRollThumbnail"
    disabled={disabled}
    onPress={() => onPress(image)}
    style={styles.holder}
  >
    <CachedImage source={{ uri: image.uri }} style={styles.picture} />
  </Touchable>
);

/**
 * The radius is repeated on the picture because the holder does not clip; clipping it would cut
 * off its shadow on iOS.
 */
const styles = StyleSheet.create({
  holder: {
    ...ShadowStyles.SHADOW_4,
    marginRight: Padding.SMALL,
    borderRadius: Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
  picture: { width: Padding.BIG, height: Padding.BIG, borderRadius: Padding.SMALL },
});
