/*
 * Draws the title of a list, whatever the caller puts under it, and optionally a panel that
 * reaches down behind the first items. The panel is placed against the header's own box, so it
 * follows when a larger font or extra children make the header taller.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { DEFAULT_QUICK_ACTIONS_SIZE } from '@/core/constants/guidance';
import { SelectorButtonHeight } from '@/ui/buttons/SelectorButton';
import { AppIcons } from '@/ui/icons/registry';
import { SquarePlateSizes } from '@/ui/looks/tileSizes';
import { Color, FontStyle, getHexColorWithOpacity, Padding } from '@/ui/tokens';

const HEART = 64;

/** Lies behind the first places of a list, which mean more than the others: five quick actions, or a home's cover. */
const Backdrop = ({ of }: { of: 'quickActions' | 'cover' }) =>
  of === 'quickActions' ? (
    <View style={styles.quickActions} />
  ) : (
    <View style={styles.cover}>
      <Image source={AppIcons.FAVOURITE.white} style={styles.heart} />
    </View>
  );

/**
 * Without a backdrop nothing is drawn behind the items.
 */
type Props = { title: string; backdrop?: 'quickActions' | 'cover'; children?: ReactNode };

/** Scrolls with the list. Its backdrop sticks out of it, and so lies behind the items. */
export const ListHeader = ({ title, backdrop, children }: Props) => (
  <View>
    <Text role="heading" maxFontSizeMultiplier={1.5} style={styles.title}>
      {title}
    </Text>
    {children}
    {backdrop && <Backdrop of={backdrop} />}
  </View>
);

/**
 * The border lies inside this width: taking TINY off both sides leaves a square of
 * SquarePlateSizes.THIRD, the size at which the tiles of a home's images are drawn.
 */
const COVER_SIDE = SquarePlateSizes.THIRD + 2 * Padding.TINY;

/**
 * Both panels start at the header's bottom edge (top: '100%') and are shifted back by their
 * margin. They are absolute, so the first item does not move down to make room for them.
 */
const styles = StyleSheet.create({
  title: {
    ...FontStyle.TITLE_TINY,
    color: Color.BLACK(100),
    textAlign: 'center',
    marginVertical: 2 * Padding.SMALL,
  },
  quickActions: {
    position: 'absolute',
    top: '100%',
    left: -Padding.SMALL,
    right: -Padding.SMALL,
    marginTop: -Padding.SMALL,
    height: DEFAULT_QUICK_ACTIONS_SIZE * (SelectorButtonHeight.large + 2 * Padding.SMALL),
    borderRadius: 16,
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
