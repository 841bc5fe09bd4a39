/*
 * Draws one row of the tutorial list: the picture on the left, and on the right the title, a short
 * text and the number of pages. When the record has a section for the language, its heading goes
 * above the row, outside the touchable, so pressing the heading opens nothing.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { TutorialRecord } from '@/core/guidance/types';
import { type ShortenedLocale, t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { FittedText } from '@/ui/components/FittedText';
import { getTutorialMediaURL } from '@/ui/icons/remoteImages';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';

/**
 * Shared by the frame, the picture and the column of texts. The equal heights put the separating
 * line level with the lower edge of the picture.
 */
const THUMBNAIL_SIZE = 112;
/**
 * Thickness of the separating line, not the line height of a text.
 */
const LINE_HEIGHT = 0.5;

type Props = {
  tutorial: TutorialRecord;
  locale: ShortenedLocale;
  /**
   * Decided by the list, since a tile does not know what follows it. The line runs under the texts
   * and not under the picture.
   */
  withLine: boolean;
  onPress: () => void;
};

/** A tutorial in the list, below the heading of the group that it begins. */
export function TutorialTile({ tutorial, locale, withLine, onPress }: Props) {
  // A language without a header gives undefined for all three, so the tile is still drawn, with no
  // heading and blank texts. Missing pages are likewise counted as 0.
  const { section, title, text } = tutorial.header[locale] ?? {};
  return (
    <View>
      {section ? (
        <Text role="heading" numberOfLines={1} allowFontScaling={false} style={styles.section}>
          {section}
        </Text>
      ) : null}
      <Touchable guarded onPress={onPress} testID="Tutorials.Tile" style={styles.tile}>
        <View style={styles.frame}>
          <CachedImage
            source={getTutorialMediaURL(tutorial.name)}
            priority="normal"
            contentFit="cover"
            style={styles.thumbnail}
          />
        </View>
        <View style={[styles.texts, withLine && styles.line]}>
          <Text allowFontScaling={false} style={styles.title}>
            {title}
          </Text>
          <FittedText numberOfLines={3} style={styles.text}>
            {text}
          </FittedText>
          <Text allowFontScaling={false} style={styles.pages}>
            {t('tutorials.tumbnailPageCounter', { amount: tutorial.pages[locale]?.length ?? 0 })}
          </Text>
        </View>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { ...FontStyle.TITLE_NORMAL, marginTop: Padding.MEDIUM, marginBottom: Padding.SMALL },
  tile: { flexDirection: 'row', gap: 2 * Padding.SMALL, paddingVertical: Padding.SMALL },
  // The shadow takes the shape of the view that has the colour.
  frame: {
    ...ShadowStyles.SHADOW_STANDARD,
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    borderRadius: 16,
    backgroundColor: Color.VORLA_BACKGROUND_GREY,
  },
  thumbnail: { width: THUMBNAIL_SIZE, height: THUMBNAIL_SIZE, borderRadius: 16 },
  texts: { flex: 1, height: THUMBNAIL_SIZE, justifyContent: 'center', gap: Padding.MINIMAL },
  line: { borderBottomWidth: LINE_HEIGHT, borderBottomColor: Color.ALTO },
  title: FontStyle.CARD_TITLE_NORMAL,
  text: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_60 },
  pages: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60 },
});
