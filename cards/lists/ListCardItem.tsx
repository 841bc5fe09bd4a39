/*
 * Draws one folder as a row of fixed height, with a square thumbnail on the left and the title
 * beside it. The tags are not laid out in the row's flow: they are positioned over its lower part,
 * outside `CardPlate`, so their place and width are computed from the same constants as the text's
 * padding.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PLATE_RADIUS } from '@/pions/frame/genericStyles';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { CardPicture } from '@/ui/media/CardPicture';
import { Color, Padding, PionsStyles } from '@/ui/tokens';
import { CardBadges, CardPlate, CardTags, CardTitle, type CardViewProps } from './parts/cardParts';

/**
 * Also the height of the "add new" row in `CreateCardPlaceholder`, so both kinds of row change
 * together.
 */
export const ROW_HEIGHT = 64;
const TEXT_INSET = 12;

/** A folder as a row. */
export const ListCardItem = memo(function ListCardItem(props: CardViewProps) {
  const { imageSizes } = useCardMeasures();
  // What remains for tags beside the thumbnail, with an inset on both sides. If the large square
  // is 350 wide, that is 350 - 64 - 24 = 262.
  const textWidth = imageSizes.LARGE.SQUARE.width - ROW_HEIGHT - 2 * TEXT_INSET;
  return (
    <View style={styles.row}>
      <CardPlate
        {...props}
        style={styles.plate}
        shadowStyle={PionsStyles.shadowsPlateNormal}
        activeBackgroundColor={Color.ACTION_GREEN_5}
      >
        <CardPicture
          withAndroidShadow
          card={props.card}
          containerStyle={styles.thumbnail}
          imageStyle={styles.picture}
        />
        <View style={[styles.text, !props.card.get('tags')?.size && styles.alone]}>
          <CardTitle card={props.card} titleStyle={styles.title} />
        </View>
      </CardPlate>
      <CardBadges card={props.card} offset={styles.badges} />
      <CardTags {...props} width={textWidth} style={styles.tags} />
    </View>
  );
});

/**
 * `tags` starts at 64 + 12 = 76 from the left, in line with the title. The title stays at the top
 * to leave room for them; `alone` centres it when the folder has no tags, whether the list is
 * missing or empty.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: Padding.SMALL, marginVertical: Padding.TINY },
  plate: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    borderRadius: PLATE_RADIUS,
    backgroundColor: Color.WHITE,
  },
  thumbnail: {
    width: ROW_HEIGHT,
    height: ROW_HEIGHT,
    marginBottom: 0,
    borderRadius: 0,
    borderTopLeftRadius: PLATE_RADIUS,
    borderBottomLeftRadius: PLATE_RADIUS,
  },
  picture: { width: ROW_HEIGHT, height: ROW_HEIGHT },
  text: { flex: 1, padding: TEXT_INSET },
  alone: { justifyContent: 'center' },
  title: { color: Color.BLACK(80) },
  tags: { position: 'absolute', left: ROW_HEIGHT + TEXT_INSET, bottom: TEXT_INSET },
  badges: { top: -Padding.TINY, left: -Padding.TINY },
});
