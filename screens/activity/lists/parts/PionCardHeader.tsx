/*
 * Draws one line with the folder's picture, its title and, if given, the name of the home at the
 * right.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { CardPicture } from '@/ui/media/CardPicture';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * Shared by the picture and the line height of both texts, so that they stand level in the row.
 */
const SIZE = 24;

type Props = {
  card?: ImmutableCard | null;
  homeTitle?: string | null;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says to which folder, and where there are several to which home, the item below it belongs. */
export function PionCardHeader({ card, homeTitle, containerStyle }: Props) {
  if (!card) return null;
  // An empty title is treated like a missing one: the substitute text appears, in a paler colour.
  const title = card.get('title');
  // The home is chosen with a ternary because an empty string left by && would stand outside a
  // Text, which React Native does not allow.
  return (
    <View style={[styles.row, containerStyle]}>
      <CardPicture
        card={card}
        withAndroidShadow
        containerStyle={styles.picture}
        imageStyle={styles.filling}
      />
      <Text numberOfLines={1} style={[styles.title, !title && styles.untitled]}>
        {title || t('card.untitled')}
      </Text>
      {homeTitle ? (
        <Text numberOfLines={1} style={styles.home}>
          {homeTitle}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * The title takes the free width and so pushes the home to the right edge. Both may shrink, and
 * each is cut to one line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginHorizontal: 2 * Padding.SMALL,
    marginTop: Padding.SMALL,
    marginBottom: Padding.TINY,
  },
  picture: { width: SIZE, height: SIZE, borderRadius: 4, marginBottom: 0 },
  filling: { width: SIZE, height: SIZE },
  title: { ...FontStyle.TITLE_TINY, flex: 1, lineHeight: SIZE, color: Color.BLACK_80 },
  untitled: { color: Color.BLACK_40 },
  home: { ...FontStyle.TEXT_SMALL, flexShrink: 1, lineHeight: SIZE, color: Color.GRAY_6, textAlign: 'right' },
});
