/*
 * Draws the two kinds of white card that a screen's message is made of: one with swipeable pages
 * of text under a bulb, and one that is a button with a chevron. Both pick their words by the
 * app's shortened locale and share the card and text styles. They decide nothing about when they
 * are shown or what a press does; the button just hands its action to the host.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { InAppMessage } from '@/core/constants/guidance';
import type { MessageButton } from '@/core/guidance/types';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { AppIcons } from '@/ui/icons/registry';
import { useListWidth } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { Color, circle, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';

const BULB_SIZE = 32;
/**
 * Also part of the button's side padding, so that a larger chevron pushes the title further in.
 */
const CHEVRON_SIZE = 20;
const DOT_SIZE = 6;

/** The card with the pages of a message. */
export function Message({ message }: { message: Pick<InAppMessage, 'pages'> }) {
  // The carousel needs its page width as a number, so the card's margin is taken off on both sides
  // here. It has to change together with `marginHorizontal` of `card`.
  const width = useListWidth() - 2 * Padding.MEDIUM;
  const [current, setCurrent] = useState(0);
  // The message must hold a list for this locale, as its length is read right away.
  const pages = message.pages[getShortenedCurrentLocale()];
  // A single page cannot be swiped, gets no dots, and needs less room at its foot.
  const hasSeveral = pages.length > 1;

  // The dots use the text of their page as key, so no two pages of one message may read the same.
  // The bulb and the dots lie over the carousel and stay in place while the pages move beneath
  // them.
  return (
    <View style={styles.card}>
      <CachedImage source={AppIcons.BULB.free} style={styles.bulb} />
      <PagedCarousel
        data={pages}
        width={width}
        style={styles.pages}
        // All pages are mounted, so that the card is as high as the longest and never jumps.
        drawAhead={Number.POSITIVE_INFINITY}
        scrollEnabled={hasSeveral}
        onPageChange={setCurrent}
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => (
          <View style={[styles.page, !hasSeveral && styles.onlyPage]}>
            <Text allowFontScaling={false} style={styles.text}>
              {item}
            </Text>
          </View>
        )}
      />
      {hasSeveral && (
        <View style={styles.dots}>
          {pages.map((page, index) => (
            <View key={page} style={[styles.dot, index === current && styles.currentDot]} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * `onPress` receives the action of the button, not the press event, so one handler can serve
 * several buttons.
 */
type AdditionalProps = { message: MessageButton; onPress: (action: string) => void };

/** A button under the pages. */
export function AdditionalMessage({ message, onPress }: AdditionalProps) {
  const title = message.title[getShortenedCurrentLocale()];
  return (
    <Touchable
      guarded
      label={title}
      onPress={() => onPress(message.action)}
      style={[styles.card, styles.button]}
    >
      <Text allowFontScaling={false} style={styles.text}>
        {title}
      </Text>
      <CachedImage source={AppIcons.CHEVRON_RIGHT.orange} style={styles.chevron} />
    </Touchable>
  );
}

/**
 * Short pages grow to the height of the longest one and centre their text in it. The dots let
 * touches through, or a swipe that starts on them would not reach the carousel. The button is
 * padded on both sides by the chevron's 20 plus two medium paddings: one lies between chevron and
 * edge, the other between chevron and title. Being equal, they keep the title centred, and a long
 * one wraps before it runs under the chevron.
 */
const styles = StyleSheet.create({
  card: {
    ...ShadowStyles.SHADOW_STANDARD,
    marginHorizontal: Padding.MEDIUM,
    borderRadius: 16,
    backgroundColor: Color.WHITE,
  },
  bulb: {
    position: 'absolute',
    top: 2 * Padding.SMALL,
    alignSelf: 'center',
    width: BULB_SIZE,
    height: BULB_SIZE,
  },
  // Where no scroll bar stands beside the card, it is a little wider than they are.
  pages: { alignSelf: 'center' },
  page: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: Padding.MEDIUM,
    paddingTop: Padding.BIG,
    paddingBottom: Padding.BIG - Padding.SMALL,
  },
  onlyPage: { paddingBottom: Padding.BIG / 2 },
  text: { ...FontStyle.TITLE_NORMAL, color: Color.BLACK_100, textAlign: 'center' },
  dots: {
    position: 'absolute',
    bottom: 2 * Padding.MEDIUM,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: Padding.SMALL,
    pointerEvents: 'none',
  },
  dot: { ...circle(DOT_SIZE), backgroundColor: Color.ALTO },
  currentDot: { backgroundColor: Color.PAGINATION_DOT },
  button: {
    justifyContent: 'center',
    marginTop: 2 * Padding.MEDIUM,
    paddingVertical: 2 * Padding.SMALL,
    paddingHorizontal: CHEVRON_SIZE + 2 * Padding.MEDIUM,
  },
  chevron: { position: 'absolute', right: Padding.MEDIUM, width: CHEVRON_SIZE, height: CHEVRON_SIZE },
});
