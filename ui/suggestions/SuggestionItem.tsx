/*
 * Draws a suggestion as a pressable tile with a picture above its text, and a badge for dismissing
 * it where a handler is given. `SuggestionItem` hands its flags on to `Picture`, which settles on
 * a plus sign, a built-in drawing, a remote image or a bare background, while the item itself
 * chooses the words.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ImmutableSuggestion } from '@/data/suggestions/actions';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { withHaptic } from '@/ui/device/haptics';
import { SUGGESTION_DRAWINGS } from '@/ui/icons/drawings/suggestions';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { CloseBadge } from './parts/CloseBadge';
import { TILE, TILE_PLACE, TILE_RADIUS } from './parts/looks';
import { SUGGESTION_WIDTH } from './sizes';

/** Such a word would be broken anywhere in its middle, so it has smaller letters. */
const LONG_WORD = /[^\s-]{10}/;

type Kind = {
  card: ImmutableSuggestion;
  /** The "Anything" tile. */
  isPlaceholder?: boolean;
  /**
   * Takes the drawing and the text from the card's `payload` where they exist, and gives the
   * picture a fixed background.
   */
  isPionSuggestion?: boolean;
};

type Props = Kind & {
  onPress: (card: ImmutableSuggestion) => void;
  /**
   * Without this handler there is no badge; the placeholder has none in either case.
   */
  onDismissSuggestion?: (card: ImmutableSuggestion) => void;
};

/**
 * The placeholder returns first, so its card needs no more than a title.
 */
function Picture({ card, isPlaceholder, isPionSuggestion }: Kind) {
  if (isPlaceholder) {
    return (
      <View style={styles.picture}>
        <GlyphIcon name="plus" size={32} color={Color.BLACK(20)} />
      </View>
    );
  }

  // A `_key` of `will` looks up `files_will`. A key without a drawing gives undefined, and the
  // picture falls through to `uri`.
  const drawing = isPionSuggestion && SUGGESTION_DRAWINGS[`files_${card.getIn(['payload', '_key'])}`];
  const uri = card.get('placeholderImageSvg');
  // `||` lets an empty colour fall back to the placeholder colour as well as a missing one.
  const backgroundColor = isPionSuggestion
    ? Color.VORLA_BRIGHT_SAND
    : card.get('backgroundColor') || Color.MINICARD_PLACEHOLDER;
  return (
    <View style={[styles.picture, { backgroundColor }]}>
      {drawing ||
        (uri ? <CachedImage source={{ uri }} contentFit="contain" style={StyleSheet.absoluteFill} /> : null)}
    </View>
  );
}

/** One thing that could be added. */
export function SuggestionItem({ onPress, onDismissSuggestion, ...kind }: Props) {
  const { card, isPlaceholder, isPionSuggestion } = kind;
  const title: string = card.get('title');
  // A missing or empty payload text falls back to the title. The result also decides the letter
  // size: "Certificates" runs for 12 characters and gets the smaller font, while
  // "Insurance-papers" is split by its hyphen into 9 and 6 and keeps the normal one.
  const text = String((isPionSuggestion && card.getIn(['payload', 'text'])) || title);

  // The badge is a sibling of the tile's `Touchable`, not its child, so dismissing does not also
  // add. Test IDs are built from the title, labels from the text that is shown.
  return (
    <View style={TILE_PLACE}>
      <Touchable
        label={`${t('card.add')} ${text}`}
        testID={`Suggestion#${title}`}
        onPress={withHaptic('impactHeavy', () => onPress(card))}
        style={styles.tile}
      >
        <Picture {...kind} />
        <View style={styles.texts}>
          <Text allowFontScaling={false} style={styles.add}>
            {t('card.add')}
          </Text>
          <Text
            numberOfLines={2}
            allowFontScaling={false}
            style={[styles.text, LONG_WORD.test(text) && styles.longWord]}
          >
            {text}
          </Text>
        </View>
      </Touchable>
      {onDismissSuggestion && !isPlaceholder && (
        <CloseBadge id={title} name={text} onClose={() => onDismissSuggestion(card)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { ...TILE, ...ShadowStyles.SHADOW_STANDARD, backgroundColor: Color.WHITE },
  picture: {
    ...CENTRED,
    width: SUGGESTION_WIDTH,
    height: SUGGESTION_WIDTH,
    borderTopLeftRadius: TILE_RADIUS,
    borderTopRightRadius: TILE_RADIUS,
    overflow: 'hidden',
  },
  texts: {
    paddingHorizontal: Padding.MEDIUM,
    paddingTop: Padding.SMALL,
    paddingBottom: Padding.SMALL + Padding.TINY,
  },
  add: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(60) },
  text: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK() },
  longWord: { fontSize: 12 },
});
