/*
 * Draws one folder in the two-column grid, with picture and title inside `CardPlate` and the
 * badges and tags beside it in the outer view. Card and tags share the measured `miniCardWidth`,
 * so the tags are given no more width than the card has.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { CardPicture } from '@/ui/media/CardPicture';
import { Padding } from '@/ui/tokens';
import { CardBadges, CardPlate, CardTags, CardTitle, type CardViewProps } from './parts/cardParts';

/** A folder in a grid of two columns. */
export const MiniCard = memo(function MiniCard(props: CardViewProps) {
  const { miniCardWidth, imageSizes } = useCardMeasures();
  return (
    <View style={[styles.card, { width: miniCardWidth }]}>
      <CardPlate {...props}>
        <CardPicture withAndroidShadow card={props.card} imageSizeSource={imageSizes.DEFAULT} />
        <CardTitle card={props.card} />
      </CardPlate>
      <CardBadges card={props.card} offset={styles.badges} />
      <CardTags {...props} width={miniCardWidth} />
    </View>
  );
});

/**
 * The width is missing here because it is measured, and is added during rendering.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: Padding.SMALL },
  badges: { top: -Padding.SMALL, left: -Padding.SMALL },
});
