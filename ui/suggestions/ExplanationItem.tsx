/*
 * Draws a tile of text that switches between a short and a longer explanation at each press. Its
 * state is its own, so a newly mounted tile starts with the short one. The caller chooses just the
 * colours.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, getHexColorWithOpacity, Padding } from '@/ui/tokens';
import { TILE, TILE_PLACE } from './parts/looks';

/**
 * The constant and the type share a name, so one import serves both as value and as type.
 */
export const ExplanationColorType = { LIGHT: 'light', DARK: 'dark' } as const;
export type ExplanationColorType = (typeof ExplanationColorType)[keyof typeof ExplanationColorType];

/**
 * The keys are the values of `ExplanationColorType`; a type added there needs its colours here, or
 * the destructuring in the component fails.
 */
const COLORS = {
  light: { backgroundColor: getHexColorWithOpacity(Color.CLEAR_BLUE, 0.05), color: Color.BLACK(80) },
  dark: { backgroundColor: Color.WHITE_10, color: Color.WHITE },
};

/** The last tile, which tells how to get more suggestions. */
export function ExplanationItem({ type = ExplanationColorType.LIGHT }: { type?: ExplanationColorType }) {
  const [isTapped, setIsTapped] = useState(false);
  const { backgroundColor, color } = COLORS[type];
  return (
    <Touchable
      testID="SuggestionExplanation"
      aria-expanded={isTapped}
      onPress={() => setIsTapped(!isTapped)}
      style={[styles.tile, { backgroundColor }]}
    >
      <Text allowFontScaling={false} style={[styles.text, { color }]}>
        {t(isTapped ? 'card.moreSuggestionsExpanded' : 'card.moreSuggestions')}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: { ...TILE, ...TILE_PLACE, justifyContent: 'center', padding: Padding.SMALL },
  text: { ...FontStyle.TEXT_SMALL, textAlign: 'center' },
});
