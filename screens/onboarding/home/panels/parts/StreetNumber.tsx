/*
 * Draws a label between two triangle buttons that move the street number of a suggested address up
 * or down by one. It keeps no state: a press works out the new number from the `suggestion` prop
 * and hands a changed copy to `onChange`. The next press therefore counts on only if the parent
 * passes that copy back in.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { Triangle } from '@/ui/icons/drawings/brand';
import { Color, FontStyle, Padding, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';
import type { PlaceSuggestion } from '../../../address/types';
import { STEP_AIR } from './Step';

/** "12B" is followed by 13. A house without a number becomes the first of its street. */
function stepped(streetNumber: string | null, step: number): string {
  // `parseInt` stops at the first character that is no digit, so "12B" gives 12: up leads to "13",
  // down to "11", and the letter is lost. Null becomes an empty text, which gives NaN.
  const current = Number.parseInt(streetNumber ?? '', 10);
  // NaN leads to "1" whichever button was pressed. `Math.max` holds the lower end: from "1" a step
  // of -1 gives 0, which becomes "1" again.
  return String(Number.isNaN(current) ? 1 : Math.max(1, current + step));
}

type Props = { suggestion: PlaceSuggestion; onChange: (suggestion: PlaceSuggestion) => void };

/** A position is rarely so exact that it finds the right house. */
export function StreetNumber({ suggestion, onChange }: Props) {
  const button = (label: string, step: number) => (
    <Touchable
      label={label}
      hitSlop={TOUCHABLE_HIT_SLOP}
      onPress={() => {
        HapticFeedback.trigger('impactMedium');
        onChange({ ...suggestion, streetNumber: stepped(suggestion.streetNumber, step) });
      }}
      style={styles.button}
    >
      <View style={step > 0 && styles.upwards}>
        <Triangle width={14} height={10} color={Color.WHITE_50} />
      </View>
    </Touchable>
  );
  return (
    <View style={styles.row}>
      {button(t('onboardingHome.nextStreetNumber'), 1)}
      <Text allowFontScaling={false} style={styles.label}>
        {t('onboardingHome.adjustStreetNumber')}
      </Text>
      {button(t('onboardingHome.previousStreetNumber'), -1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2 * Padding.MEDIUM,
    marginBottom: STEP_AIR,
  },
  button: { padding: Padding.SMALL, borderRadius: Padding.TINY, backgroundColor: Color.MERCURY_5 },
  upwards: { transform: [{ rotate: '180deg' }] },
  label: { ...FontStyle.TITLE_MICRO, color: Color.WHITE_70 },
});
