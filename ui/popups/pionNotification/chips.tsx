/*
 * Draws the chips that a pion can carry: one for the folder it lies in and one that links to
 * another place. Both hand their picture as children to a common `Chip`, which adds the title and
 * handles the press. Each puts its own tag style before the caller's, so the caller's wins.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import type { Card } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CardPicture } from '@/ui/media/CardPicture';
import { ICON_SMALL_RADIUS, ICON_SMALL_SIZE, TagsStyle } from '@/ui/tokens';

/**
 * The limit includes the dots: a title of 15 characters is kept whole, while one of 16 is cut to
 * 12 plus the three dots.
 */
const LONGEST_TITLE = 15;
const DOTS = '...';

type ChipProps = {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
};

/**
 * The label of the touchable is the title as it is drawn, so a shortened folder name is shortened
 * there as well. The text keeps its size under the system's font scaling unless the caller asks
 * otherwise.
 */
function Chip({
  title,
  children,
  allowFontScaling = false,
  ...chip
}: ChipProps & { title: string; children: ReactNode }) {
  return (
    <Touchable label={title} onPress={chip.onPress} style={chip.style}>
      <View style={[TagsStyle.container, chip.containerStyle]}>
        {children}
        <Text numberOfLines={1} allowFontScaling={allowFontScaling} style={chip.textStyle}>
          {title}
        </Text>
      </View>
    </Touchable>
  );
}

/** The folder that a pion lies in. */
export function TagInPion({ card, containerStyle, textStyle, ...chip }: ChipProps & { card?: Card | null }) {
  if (!card) return null;
  // An empty title counts as none here, too.
  const title = card.title || t('card.untitled');

  return (
    <Chip
      {...chip}
      title={title.length > LONGEST_TITLE ? title.slice(0, LONGEST_TITLE - DOTS.length) + DOTS : title}
      containerStyle={[TagsStyle.tagInPionContainer, containerStyle]}
      textStyle={[TagsStyle.tagInPionText, textStyle]}
    >
      <CardPicture card={card} containerStyle={styles.frame} imageStyle={styles.picture} />
    </Chip>
  );
}

type LinkProps = ChipProps & { icon?: ImageSourcePropType; title: string };

/** A chip in a pion that leads somewhere else. */
export const LinkInPion = ({ icon, containerStyle, textStyle, ...chip }: LinkProps) => (
  <Chip
    {...chip}
    containerStyle={[TagsStyle.linkInPionContainer, containerStyle]}
    textStyle={[TagsStyle.linkInPionText, textStyle]}
  >
    {icon ? <Image source={icon} style={styles.icon} /> : null}
  </Chip>
);

/**
 * Shared by the picture and its frame, so that the picture fills the frame exactly.
 */
const PICTURE = { width: 28, height: 28 };

/**
 * The frame is rounded on its left side only, where it meets the end of the chip, and `overflow`
 * clips the picture to that shape.
 */
const styles = StyleSheet.create({
  picture: PICTURE,
  frame: {
    ...PICTURE,
    marginBottom: 0,
    borderRadius: 0,
    borderTopLeftRadius: 8,
    borderBottomLeftRadius: 8,
    overflow: 'hidden',
  },
  icon: { width: ICON_SMALL_SIZE, height: ICON_SMALL_SIZE, borderRadius: ICON_SMALL_RADIUS },
});
