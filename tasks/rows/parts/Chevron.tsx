/*
 * Draws the arrow at the end of a row as a button, either plain or on a blue ground. The flags
 * choose the colour of the arrow and the space to its right; the press itself is left to the
 * parent.
 */
import { StyleSheet, View } from 'react-native';
import { RING_INSIDE } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, Padding, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';
import { CHEVRON_WIDTH } from '../constants';

type Props = {
  label: string;
  /** A blue button, which shows that a new task can be given more than a title. */
  isBig: boolean;
  isInCard: boolean;
  done: boolean;
  color?: string | null;
  onPress: () => void;
};

/**
 * The order decides when several flags are set: a big arrow must be white to show on its blue
 * ground, and in a card the grey wins over both the done state and the list's colour. An empty or
 * `null` colour falls back to the default.
 */
function getChevronColor({ isBig, isInCard, done, color }: Props) {
  if (isBig) return Color.WHITE;
  if (isInCard) return Color.BLACK_10;
  if (done) return Color.BLACK_20;
  return color || Color.DEFAULT_BACKGROUND_2;
}

export function Chevron(props: Props) {
  const { label, isBig, isInCard, onPress } = props;
  return (
    <Touchable
      {...RING_INSIDE}
      label={label}
      hitSlop={TOUCHABLE_HIT_SLOP}
      onPress={onPress}
      style={[styles.column, { paddingRight: (isInCard ? 3 : 2) * Padding.SMALL }]}
    >
      <View style={isBig && styles.big}>
        <GlyphIcon name="chevron-right" size={16} color={getChevronColor(props)} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  column: { minWidth: CHEVRON_WIDTH, alignItems: 'flex-end', justifyContent: 'center' },
  big: {
    width: 44,
    height: 28,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR,
  },
});
