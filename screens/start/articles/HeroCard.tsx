/*
 * Draws one article as a picture that fills a rounded card, with the subtitle and title on a
 * blurred band along its lower edge. The size follows from the page width, and a press hands the
 * whole article back to the caller. Because the component is memoized, it draws again for new
 * props or a new page width, and callers should pass a steady press handler.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { FeedArticle } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding, shadow } from '@/ui/tokens';

const FROM_EDGE = 20;
/**
 * Height for each unit of width. A page 390 wide gives a card of 390 - 40 = 350, which is 350 *
 * 1.23 = 430.5 high.
 */
const HEIGHT_TO_WIDTH = 1.23;
/**
 * Fixed, which works because font scaling is off and the lines are limited to one for the subtitle
 * and two for the title.
 */
const BAND_HEIGHT = 132;
const CORNERS = 14;

type Props = { card: FeedArticle; openWebViewWithURL: (card: FeedArticle) => void; testID?: string };

/** An article as a large picture with its title. */
export const HeroCard = memo(function HeroCard({ card, openWebViewWithURL, testID = 'HeroCard' }: Props) {
  // The picture falls back from url to mediumUrl, and an empty string counts as missing. Without
  // either, the white of the card shows behind the band.
  const { title, subtitle, image } = card;
  const width = usePageWidth() - 2 * FROM_EDGE;

  return (
    <Touchable
      testID={testID}
      onPress={() => openWebViewWithURL(card)}
      style={[styles.card, { width, height: width * HEIGHT_TO_WIDTH }]}
    >
      <View style={styles.inside}>
        <CachedImage
          source={{ uri: image?.url || image?.mediumUrl || undefined }}
          contentFit="cover"
          priority="high"
          style={StyleSheet.absoluteFill}
        />
        <View style={styles.band}>
          {/* Dark, since many pictures are too pale for white letters. */}
          <Blur tint="dark" strength={50} />
          <Text allowFontScaling={false} numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
          <Text allowFontScaling={false} numberOfLines={2} style={styles.title}>
            {title}
          </Text>
        </View>
      </View>
    </Touchable>
  );
});

/**
 * The shadow and the clipping are on separate views: on iOS, overflow hidden on the card itself
 * would cut its shadow off too. Both views therefore need the same corners.
 */
const styles = StyleSheet.create({
  card: {
    ...shadow(8, 0.3, 8, 16),
    marginHorizontal: FROM_EDGE,
    marginBottom: 16,
    borderRadius: CORNERS,
    backgroundColor: Color.WHITE,
  },
  inside: { flex: 1, justifyContent: 'flex-end', borderRadius: CORNERS, overflow: 'hidden' },
  band: {
    height: BAND_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 2 * Padding.SMALL,
  },
  subtitle: { ...FontStyle.TITLE_NORMAL, color: Color.WHITE_80 },
  title: { ...FontStyle.TITLE_BIG, color: Color.WHITE },
});
