/*
 * Draws a decorative panel that hangs below its parent: a tinted area for quick actions, or a
 * framed square with a heart for a cover. Both are positioned absolutely, so they add nothing to
 * the parent's height.
 */
import { Image, StyleSheet, View } from 'react-native';
import { DEFAULT_QUICK_ACTIONS_SIZE } from '@/core/constants/guidance';
import { SelectorButtonHeight } from '@/ui/components/SelectorButton';
import { SquarePlateSizes } from '@/ui/components/tileSizes';
import { AppIcons } from '@/ui/icons/registry';
import { Color, getHexColorWithOpacity, Padding } from '@/ui/tokens';

const HEART = 64;

/** Lies behind the first places of a list, which mean more than the others: five quick actions, or a home's cover. */
export const Backdrop = ({ of }: { of: 'quickActions' | 'cover' }) =>
  of === 'quickActions' ? (
    <View style={styles.quickActions} />
  ) : (
    <View style={styles.cover}>
      <Image source={AppIcons.FAVOURITE.white} style={styles.heart} />
    </View>
  );

/**
 * React Native counts the border as part of the width, so the frame takes TINY off each side and
 * leaves an inner square of exactly SquarePlateSizes.THIRD.
 */
const COVER_SIDE = SquarePlateSizes.THIRD + 2 * Padding.TINY;

/**
 * A top of 100% starts a panel at the parent's bottom edge, and the negative margins pull it back
 * so that it sticks out evenly around what follows.
 */
const styles = StyleSheet.create({
  quickActions: {
    position: 'absolute',
    top: '100%',
    left: -Padding.SMALL,
    right: -Padding.SMALL,
    marginTop: -Padding.SMALL,
    height: DEFAULT_QUICK_ACTIONS_SIZE * (SelectorButtonHeight.large + 2 * Padding.SMALL),
    borderRadius: 16,
    borderCurve: 'continuous',
    backgroundColor: getHexColorWithOpacity(Color.QUICK_ACTIONS, 0.3),
  },
  cover: {
    position: 'absolute',
    top: '100%',
    left: -Padding.TINY,
    marginTop: -Padding.TINY,
    width: COVER_SIDE,
    height: COVER_SIDE,
    borderRadius: 15,
    borderWidth: Padding.TINY,
    borderColor: Color.VORLA_DARK_BLUE,
    backgroundColor: Color.HOME_IMAGES_BACKGROUND,
    alignItems: 'center',
    justifyContent: 'center',
  },
  heart: { width: HEART, height: HEART },
});
