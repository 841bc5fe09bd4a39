/*
 * Draws the plate that starts a new folder tagged with the open one. The store's list of special
 * titles decides between two forms: a plain one with its own wording, and one that shows the open
 * folder's title as a tag. Both call the same `onAddNewPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { getSpecialCasesTitles } from '@/data/suggestions/selectors';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { MiniTag } from '@/ui/tags/MiniTag';
import { CENTRED, Color, FontStyle, Padding, PionsStyles } from '@/ui/tokens';

type Props = { cardTitle: string; onAddNewPress: () => void };

/** Begins a new folder that is tagged with this one. */
export function TaggedWithPlaceholder({ cardTitle, onAddNewPress }: Props) {
  // The whole title must match an entry exactly.
  const isSpecialCase = useSelector(getSpecialCasesTitles).includes(cardTitle);
  const title = t(isSpecialCase ? 'card.add' : 'card.createNewCardPion');
  // An empty subtitle drops the tag and also leaves the spoken label without a trailing comma. For
  // an ordinary folder called Garden, the label is the title followed by ", Garden", and the test
  // id ends in "#Garden".
  const subtitle = isSpecialCase ? '' : cardTitle;
  return (
    <AnimatedPion
      role="button"
      label={[title, subtitle].filter(Boolean).join(', ')}
      testID={`TaggedWithPlaceholder#${subtitle}`}
      onPress={onAddNewPress}
      shadowStyle={[PionsStyles.container, PionsStyles.shadowsPlateNormal]}
      style={[genericStyles.pionContainer, styles.plate]}
    >
      <View style={styles.sign}>
        <GlyphIcon name="plus-placeholder" size={20} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {subtitle ? <MiniTag title={subtitle} style={styles.tag} /> : null}
      </View>
    </AnimatedPion>
  );
}

/**
 * Height of the plate and width of the sign, which keeps the plus centred in a square.
 */
const HEIGHT = 8 * Padding.SMALL;

const styles = StyleSheet.create({
  plate: { height: HEIGHT, flexDirection: 'row' },
  sign: { ...CENTRED, width: HEIGHT },
  texts: { flex: 1, justifyContent: 'center', gap: Padding.TINY, paddingRight: Padding.MEDIUM },
  title: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  tag: { alignSelf: 'flex-start', maxWidth: '100%' },
});
