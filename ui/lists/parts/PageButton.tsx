import { type DimensionValue, StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, circle, Padding, ShadowStyles } from '@/ui/tokens';

const DIAMETER = 32;
const ICON_SIZE = 14;

type Props = {
  step: -1 | 1;
  atEnd: boolean;
  /** From the top to its middle. */
  top?: DimensionValue;
  onPress: (step: -1 | 1) => void;
};

/** Turns a page for the mouse. At the end it stays, faint, so that one click too many does not hit the page below. */
export function PageButton({ step, atEnd, top = '50%', onPress }: Props) {
  const isBack = step < 0;
  return (
    <Touchable
      label={t(isBack ? 'controls.previousPage' : 'controls.nextPage')}
      disabled={atEnd}
      // The keyboard has the arrow keys.
      tabIndex={-1}
      onPress={() => onPress(step)}
      style={[styles.disc, isBack ? styles.left : styles.right, { top }, atEnd && styles.faint]}
    >
      <GlyphIcon name={isBack ? 'chevron-left' : 'chevron-right'} size={ICON_SIZE} color={Color.BLACK()} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  disc: {
    ...ShadowStyles.SHADOW_4,
    ...CENTRED,
    ...circle(DIAMETER),
    position: 'absolute',
    marginTop: -DIAMETER / 2,
    backgroundColor: Color.WHITE,
  },
  left: { left: Padding.MEDIUM },
  right: { right: Padding.MEDIUM },
  faint: { opacity: 0.25, pointerEvents: 'auto' },
});
