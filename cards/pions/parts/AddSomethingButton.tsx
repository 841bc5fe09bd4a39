/*
 * Draws the button that closes a folder's list and passes each press to `onPress`. Whether it
 * shows depends only on the store: while a selector bar has an id, the component draws nothing.
 */
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { getPionSelectorBarId } from '@/data/pions/selectors';
import { PLATE_RADIUS } from '@/pions/frame/genericStyles';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED_ROW, Color, FontStyle, Padding, PionsStyles, scaleValueToScreen } from '@/ui/tokens';

/** Ends a folder's items. It makes way for the bar with which photos are added to an album. */
export function AddSomethingButton({ onPress }: { onPress: () => void }) {
  // Only null means that no bar is open; any other value, even a falsy one, hides the button.
  const isCovered = useSelector(getPionSelectorBarId) !== null;
  // The component stays mounted and subscribed, so the button comes back as soon as the id is null
  // again.
  if (isCovered) return null;
  return (
    <Touchable
      testID="CardScreen.AddSomethingButton.PionSuggestionsAddSomethingButton"
      onPress={onPress}
      style={[PionsStyles.container, PionsStyles.shadowsPlateNormal, styles.plate]}
    >
      <GlyphIcon name="plus-placeholder" size={20} color={Color.WHITE} />
      <Text numberOfLines={1} allowFontScaling={false} style={styles.label}>
        {t('pion.placeholders.addSomething')}
      </Text>
    </Touchable>
  );
}

/**
 * Taken out unscaled, because the label below spreads the same font style and then replaces these
 * three with scaled values.
 */
const { fontSize, lineHeight, letterSpacing } = FontStyle.TITLE_MEDIUM;

const styles = StyleSheet.create({
  plate: {
    ...CENTRED_ROW,
    gap: Padding.SMALL,
    minHeight: 56,
    borderRadius: PLATE_RADIUS,
    backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR,
  },
  label: {
    ...FontStyle.TITLE_MEDIUM,
    fontSize: scaleValueToScreen(fontSize),
    lineHeight: scaleValueToScreen(lineHeight),
    letterSpacing: scaleValueToScreen(letterSpacing ?? 0),
    color: Color.WHITE,
  },
});
