/*
 * Draws a checkbox that is filled with its colour when done and outlined with it otherwise. It
 * keeps no state: a press gives a vibration and calls `onPress`, and the mark changes when the
 * parent passes a new `done`.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';
import { CHECKMARK_WIDTH } from '../constants';

type Props = { label: string; done: boolean; color: string; onPress: () => void };

export function CheckMark({ label, done, color, onPress }: Props) {
  // `done` is still the state before the press, so ticking gives the medium impact and unticking
  // the heavy one.
  const press = () => {
    HapticFeedback.trigger(done ? 'impactHeavy' : 'impactMedium');
    onPress();
  };
  return (
    <Touchable
      role="checkbox"
      label={label}
      aria-checked={done}
      hitSlop={TOUCHABLE_HIT_SLOP}
      onPress={press}
      style={[styles.box, { borderColor: color }, done && { backgroundColor: color }]}
    >
      {done && <GlyphIcon name="done" size={13} color={Color.WHITE} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    width: CHECKMARK_WIDTH,
    height: CHECKMARK_WIDTH,
    borderRadius: 5,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
