/*
 * Draws one found folder as a plate with a square picture on the left and the title beside it, and
 * hands the whole card back when pressed. It is memoized, so the caller has to keep onPress stable
 * if rows are to be spared when the list is drawn again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardItemTitle } from '@/cards/lists/CardItemTitle';
import type { FoundCard } from '@/data/search/documents';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { PLATE_RADIUS } from '@/pions/frame/genericStyles';
import { getCardTitleOrPlaceholder } from '@/ui/looks/cardLook';
import { CardPicture } from '@/ui/media/CardPicture';
import { Color, Padding, PionsStyles } from '@/ui/tokens';

/**
 * Height of the plate and both sides of the picture, which therefore fills the plate from top to
 * bottom.
 */
const HEIGHT = 64;
const TITLE_GAP = 10;

/** A found folder. */
export const SearchCard = memo(function SearchCard({
  card,
  onPress,
}: {
  card: FoundCard;
  onPress: (card: FoundCard) => void;
}) {
  const { id, createdAt } = card;
  // A folder without a title still gets a text here, which also serves as its label. Because of
  // that the placeholder look has to be decided by card.title.
  const title = getCardTitleOrPlaceholder(card.title, createdAt);
  return (
    <View style={styles.row}>
      <AnimatedPion
        role="button"
        label={title}
        testID={`Search.SearchCard.CardItemTitle#${id}`}
        onPress={() => onPress(card)}
        shadowStyle={PionsStyles.shadowsPlateNormal}
        style={styles.plate}
      >
        <CardPicture card={card} containerStyle={styles.thumbnail} imageStyle={styles.picture} />
        <View style={styles.title}>
          <CardItemTitle title={title} isPlaceholder={!card.title} />
        </View>
      </AnimatedPion>
    </View>
  );
});

/**
 * The picture has square corners of its own; overflow on the plate cuts them to PLATE_RADIUS. The
 * title takes the width that the picture leaves.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: Padding.SMALL, marginBottom: Padding.SMALL },
  plate: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: PLATE_RADIUS,
    backgroundColor: Color.WHITE,
  },
  thumbnail: { width: HEIGHT, height: HEIGHT, marginBottom: 0, borderRadius: 0 },
  picture: { width: HEIGHT, height: HEIGHT },
  title: { flex: 1, paddingHorizontal: TITLE_GAP },
});
