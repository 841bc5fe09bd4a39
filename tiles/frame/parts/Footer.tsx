/*
 * Lays a strip along the bottom edge of a tile, with the badge on the left and the dismiss button
 * on the right. It only reports the press: removing the item is left to the onDismiss that the
 * tile was given.
 */
import { Image, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { isCreatedByVorla, isPionFromInbox } from '@/data/tiles';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { AppButtons } from '@/ui/icons/registry';
import { getHitSlopN, Padding, ShadowStyles } from '@/ui/tokens';
import { FOOTER_BUTTON_HIT_SLOP, FOOTER_BUTTON_SIZE } from '../measures';
import type { GenericSquarePlateProps } from '../types';

const BADGE_SIZE = 20;

/** The mark of what the service has added, and the button that takes the item off the row. */
export function Footer({ data, hideBadge = false, onDismiss, testID }: GenericSquarePlateProps) {
  // Comes before both checks below, so an inbox item has no dismiss button even when onDismiss is
  // given.
  if (isPionFromInbox(data)) return null;
  return (
    <View style={styles.footer}>
      {isCreatedByVorla(data) && !hideBadge && (
        <View style={styles.badge}>
          <Image source={AppButtons.VORLA} style={styles.badgePicture} />
        </View>
      )}
      {onDismiss && (
        <ImageButton
          label={t('controls.dismiss')}
          source={AppButtons.CLOSE.medium.white}
          width={FOOTER_BUTTON_SIZE}
          hitSlop={getHitSlopN(FOOTER_BUTTON_HIT_SLOP)}
          onPress={() => onDismiss(data)}
          style={styles.dismiss}
          testID={`${testID}DismissButton`}
        />
      )}
    </View>
  );
}

/**
 * The strip spans the whole width, so box-none lets presses beside the button through to the tile.
 * The auto margin holds the button at the right also when no badge stands before it.
 */
const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    bottom: Padding.TINY,
    left: 0,
    right: 0,
    paddingHorizontal: Padding.TINY,
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  badge: { ...ShadowStyles.SHADOW_4, borderRadius: BADGE_SIZE / 2, pointerEvents: 'none' },
  badgePicture: { width: BADGE_SIZE, height: BADGE_SIZE },
  dismiss: { ...ShadowStyles.SHADOW_8, borderRadius: FOOTER_BUTTON_SIZE / 2, marginLeft: 'auto' },
});
