/*
 * Lays out a tutorial as a carousel of pages, each with a picture above a title and a text, and a
 * line below that tells which page is open. The carousel owns the swiping and reports each turn;
 * the component keeps the index for that line and passes it on to the host. The header appears
 * only when the host gives a way back. Texts and pictures are chosen by the `locale` that is
 * handed in, not by the app's current one.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TutorialRecord } from '@/core/guidance/types';
import { type ShortenedLocale, t } from '@/core/i18n/translate';
import { CachedImage } from '@/ui/components/CachedImage';
import { BackButton } from '@/ui/headers/BackButton';
import { getTutorialMediaURL } from '@/ui/icons/remoteImages';
import { usePageWidth } from '@/ui/layers/useFrame';
import { PagedCarousel } from '@/ui/lists/PagedCarousel';
import { Color, FontStyle, Padding, TOP_BAR_HEIGHT } from '@/ui/tokens';
import { HelpButton } from './HelpButton';

/** The texts follow the system's font size up to here, so that the picture keeps its room. */
const LARGEST_TEXT = 1.3;
/** Of the first pages' pictures; the others can wait. */
const PRIORITIES = ['high', 'normal'] as const;

export type TutorialComponentProps = {
  tutorial: TutorialRecord;
  locale: ShortenedLocale;
  /** With it the component draws a header of its own, with a way back. */
  onBackButtonPress?: () => void;
  /** The page shown first; later changes count for nothing. */
  initialSlideIndex?: number;
  /**
   * Gets the index counted from zero, while the line under the pages counts from one.
   */
  onSlideChange?: (index: number) => void;
};

/** A tutorial as pages to swipe through. */
export function TutorialComponent({
  tutorial,
  locale,
  onBackButtonPress,
  initialSlideIndex = 0,
  onSlideChange,
}: TutorialComponentProps) {
  const width = usePageWidth();
  // The same prop also goes to the carousel as its `initialPage`, so that the line below and the
  // page in view agree from the start. Later on only `turnTo` changes it.
  const [currentSlideIndex, setCurrentSlideIndex] = useState(initialSlideIndex);
  // A tutorial without pages in this locale gives an empty carousel, where `pages.length` would
  // otherwise throw.
  const pages = tutorial.pages[locale] ?? [];

  // The single place where a page turn arrives: it keeps the index here and tells the host, so
  // both follow the same number.
  const turnTo = (index: number) => {
    setCurrentSlideIndex(index);
    onSlideChange?.(index);
  };

  // The addresses of the pictures count from one: the page at index 2 asks for picture 3. Their
  // loading order follows the reading order: index 0 is high, 1 is normal, and from 2 on the
  // lookup in `PRIORITIES` finds nothing and gives low. The pages have no ids, so their position
  // is their key, which holds as long as they are not reordered.
  return (
    <View style={styles.container}>
      {onBackButtonPress && (
        <View style={styles.header}>
          <View style={styles.side}>
            <BackButton title={t('header.back')} onPress={onBackButtonPress} />
          </View>
          <Text
            role="heading"
            numberOfLines={1}
            maxFontSizeMultiplier={LARGEST_TEXT}
            style={styles.headerTitle}
          >
            {tutorial.header[locale]?.title}
          </Text>
          <View style={[styles.side, styles.right]}>
            <HelpButton />
          </View>
        </View>
      )}
      <PagedCarousel
        autoFocus
        testID="TutorialComponent.Carousel"
        data={pages}
        width={width}
        // The pictures of all pages are on their way before the person gets there.
        drawAhead={Number.POSITIVE_INFINITY}
        initialPage={initialSlideIndex}
        onPageChange={turnTo}
        keyExtractor={(_, index) => String(index)}
        style={styles.carousel}
        renderItem={({ item: { title, text }, index }) => (
          <View style={styles.page}>
            <CachedImage
              source={getTutorialMediaURL(tutorial.name, { index: index + 1, locale })}
              priority={PRIORITIES[index] ?? 'low'}
              contentFit="contain"
              style={styles.picture}
            />
            <Text role="heading" maxFontSizeMultiplier={LARGEST_TEXT} style={styles.title}>
              {title}
            </Text>
            <Text maxFontSizeMultiplier={LARGEST_TEXT} style={styles.text}>
              {text}
            </Text>
          </View>
        )}
      />
      <Text maxFontSizeMultiplier={LARGEST_TEXT} style={styles.pagination}>
        {t('tutorials.pagination', { current: currentSlideIndex + 1, amount: pages.length })}
      </Text>
    </View>
  );
}

/**
 * Both sides of the header grow equally from nothing, so the title stays about in the middle even
 * when `HelpButton` draws nothing; without the wrapping `side` it would slide over. On a page only
 * the picture has `flex: 1`: it takes the height that title and text leave, so longer texts make
 * it smaller instead of pushing themselves out of the page.
 */
const styles = StyleSheet.create({
  container: { flex: 1, paddingTop: TOP_BAR_HEIGHT, backgroundColor: Color.WHITE },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: Padding.SMALL,
    paddingRight: Padding.SMALL,
  },
  side: { flex: 1 },
  right: { alignItems: 'flex-end' },
  headerTitle: { ...FontStyle.TITLE_SMALL, fontSize: 17, flexShrink: 1 },
  carousel: { flex: 1 },
  page: { flex: 1, paddingHorizontal: Padding.MEDIUM, gap: Padding.SMALL },
  picture: { flex: 1 },
  title: { ...FontStyle.TITLE_MEDIUM, marginTop: Padding.SMALL },
  text: FontStyle.TEXT_BIG,
  pagination: { ...FontStyle.TEXT_SMALL, padding: Padding.MEDIUM, textAlign: 'center' },
});
