/*
 * Draws a small folder card for the four-column grid, and the enlarged one in `CardPreview`. The
 * options for scale, badges and styles are taken out of the props first, and the rest goes to
 * `CardPlate`. With the defaults it is a plain grid cell.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { CardPicture } from '@/ui/media/CardPicture';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { CardBadges, CardPlate, CardTitle, type CardViewProps } from './parts/cardParts';

type Props = CardViewProps & {
  showBadges?: boolean;
  /** How much larger than in the grid it is. */
  scaleOption?: number;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  imageStyle?: StyleProp<ViewStyle>;
};

/** A folder in a grid of four columns. */
export const MicroCard = memo(function MicroCard({
  showBadges = true,
  scaleOption = 1,
  containerStyle,
  textStyle,
  imageStyle,
  ...props
}: Props) {
  // Read from the rest instead of being destructured above, because `CardPlate` must still get it
  // through the spread.
  const { card } = props;
  const { microCardWidth, microCardGap, belowMicroImage, imageSizes } = useCardMeasures();
  // `containerStyle` comes last, so it can override the width and the gap. The scale applies to
  // the width and picture but not to the gap or the room for the title; that room is a minimum, so
  // a larger title can stretch it.
  return (
    <View
      testID="MicroCard"
      style={[{ width: microCardWidth * scaleOption, marginRight: microCardGap }, containerStyle]}
    >
      <CardPlate {...props}>
        <CardPicture
          withAndroidShadow
          card={card}
          imageSizeSource={imageSizes.MICROCARDS}
          scaleOption={scaleOption}
          containerStyle={[styles.image, imageStyle]}
        />
        <View style={{ minHeight: belowMicroImage }}>
          <CardTitle
            card={card}
            titleStyle={[styles.title, textStyle]}
            placeholderStyle={[styles.title, textStyle]}
          />
        </View>
      </CardPlate>
      {showBadges && <CardBadges mini card={card} offset={styles.badges} />}
    </View>
  );
});

/**
 * The badges have negative offsets, so they stick out over the card's top left corner.
 */
const styles = StyleSheet.create({
  image: { borderRadius: 6, marginBottom: 0 },
  title: { ...FontStyle.CARD_TITLE_SMALL, color: Color.GRAY_5, marginTop: Padding.MINIMAL },
  badges: { top: -Padding.TINY, left: -Padding.TINY },
});
