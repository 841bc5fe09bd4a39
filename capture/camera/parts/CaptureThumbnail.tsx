/*
 * Draws one captured photo with a blurred round badge in its upper right corner. It removes
 * nothing itself: a press on the badge calls onRemove, and the owner of the series takes the photo
 * out.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, circle, getHitSlopN, Padding, ShadowStyles } from '@/ui/tokens';

/**
 * Shared with CapturedList, which derives its column's width and its resting height from it.
 */
export const CAPTURED_SIZE = 7 * Padding.SMALL;
const BADGE_SIZE = 3 * Padding.SMALL;
/**
 * Widens the touch area of the small badge without changing its look.
 */
const BADGE_REACH = getHitSlopN(10);
const RADIUS = 10;

type Props = {
  uri?: string;
  /** Its place in the series, from 1. */
  number: number;
  onRemove: () => void;
};

/** One photo of a series, with the badge that removes it. */
export const CaptureThumbnail = ({ uri, number, onRemove }: Props) => (
  <View testID="CaptureThumbnailItem" style={styles.holder}>
    <CachedImage source={{ uri }} style={styles.picture} />
    <Touchable
      label={t('camera.remove', { number })}
      hitSlop={BADGE_REACH}
      onPress={onRemove}
      style={styles.badge}
    >
      <View style={styles.glass}>
        <Blur tint="dark" strength={50} />
        <GlyphIcon name="close-bold" size={1.5 * Padding.SMALL} color={Color.WHITE} />
      </View>
    </Touchable>
  </View>
);

/**
 * The badge sticks out above the holder, which therefore must not clip. The glass does clip,
 * because the blur would otherwise show as a square behind the round badge.
 */
const styles = StyleSheet.create({
  holder: {
    ...ShadowStyles.SHADOW_4,
    width: CAPTURED_SIZE,
    marginBottom: Padding.SMALL,
    borderRadius: RADIUS,
    backgroundColor: Color.BLACK_30,
  },
  picture: { width: CAPTURED_SIZE, height: CAPTURED_SIZE, borderRadius: RADIUS },
  badge: { position: 'absolute', top: -Padding.TINY, right: 0 },
  glass: { ...CENTRED, ...circle(BADGE_SIZE), overflow: 'hidden' },
});
