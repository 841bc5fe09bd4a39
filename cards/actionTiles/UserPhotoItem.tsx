/*
 * Draws a tile with a camera and a text, as large as an `ImageItem`, whose press is passed on with
 * a haptic tick.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { HapticFeedback } from '@/ui/device/haptics';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, Padding, ShadowStyles, Typography } from '@/ui/tokens';
import { IMAGE_SIZE } from './ImageItem';

/** Ends a row of photos: the person takes one. */
export function UserPhotoItem({ onPress }: { onPress: () => void }) {
  // The callback comes before the tick, so one that throws gives no tick.
  const press = () => {
    onPress();
    HapticFeedback.trigger('impactHeavy');
  };
  // Serves as the visible text and as the tile's `label`, so the two cannot differ.
  const text = t('pion.action.addYourOwnTitle');
  return (
    <AnimatedPion
      role="button"
      label={text}
      testID="ProductImageOverlayUserPhoto"
      onPress={press}
      shadowStyle={ShadowStyles.SHADOW_STANDARD}
      style={[genericStyles.pionContainer, styles.tile]}
    >
      <GlyphIcon name="camera" size={32} color={Color.BLACK_100} />
      <Text style={styles.text}>{text}</Text>
    </AnimatedPion>
  );
}

const styles = StyleSheet.create({
  tile: { ...CENTRED, width: IMAGE_SIZE, height: IMAGE_SIZE, gap: Padding.SMALL },
  text: { ...Typography.FEED_CARD_SMALL_TITLE, color: Color.BLACK_100 },
});
