/*
 * Draws one folder in the single-column layout with large pictures. The props go on whole to
 * `CardPlate`, which wraps the picture and title, while badges and tags are its siblings in the
 * outer view.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { CardPicture } from '@/ui/media/CardPicture';
import { Padding } from '@/ui/tokens';
import { CardBadges, CardPlate, CardTags, CardTitle, type CardViewProps } from './parts/cardParts';

/**
 * Height meant for title and tags together. Less the title's 20, it leaves 58 - 20 = 38 for the
 * tags.
 */
const TEXT_HEIGHT = 58;
const TITLE_HEIGHT = 20;

/** A folder as wide as the page. */
export const LargeCard = memo(function LargeCard(props: CardViewProps) {
  const { imageSizes } = useCardMeasures();
  return (
    <View style={styles.card}>
      <CardPlate {...props}>
        <CardPicture withAndroidShadow card={props.card} imageSizeSource={imageSizes.LARGE} />
        <CardTitle card={props.card} />
      </CardPlate>
      <CardBadges card={props.card} offset={styles.badges} />
      <View style={styles.tags}>
        <CardTags {...props} width={imageSizes.LARGE.SQUARE.width} />
      </View>
    </View>
  );
});

/**
 * The height of `tags` is fixed, so a folder without tags takes the same room there as one with
 * them.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: Padding.SMALL, marginBottom: Padding.TINY },
  badges: { top: -Padding.SMALL },
  tags: { height: TEXT_HEIGHT - TITLE_HEIGHT },
});
