/*
 * Draws a keypad of three digit rows and a last row with separator, zero and erase key. It keeps
 * no text: each press gives a light haptic and passes the cell's value to `onPress`, and the
 * caller decides what that does to its text.
 */
import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { getFrame, upright } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { withHaptic } from '@/ui/device/haptics';
import { CENTRED, Color, FontFamily, Padding } from '@/ui/tokens';
import { getDecimalSeparator } from './numberText';

/**
 * Arrives through `onPress` just as a digit does. A caller must test for it before adding the key
 * to its text, or the word itself would be entered.
 */
export const BACK_CELL = 'back';

const BackHollow = require('@/src/images/BackHollow.png');
const DIGIT_ROWS = ['123', '456', '789'];

type Props = {
  /** A digit, the decimal separator of the language, or `BACK_CELL`. */
  onPress: (key: string) => void;
  /**
   * When false, an empty cell takes the separator's place, so that the zero stays in the middle
   * column.
   */
  decimal?: boolean;
};

/** `label` names a key that is no digit. */
function Cell({ value, label, onPress }: Pick<Props, 'onPress'> & { value: string; label?: string }) {
  // The label does two jobs: it replaces the value as the name given to `Touchable`, and its
  // presence selects the background for signs.
  return (
    <Touchable
      label={label ?? value}
      onPress={withHaptic('impactLight', () => onPress(value))}
      style={[styles.cell, label ? styles.sign : styles.digit]}
    >
      {value === BACK_CELL ? (
        <Image source={BackHollow} style={styles.back} />
      ) : (
        <Text allowFontScaling={false} style={styles.text}>
          {value}
        </Text>
      )}
    </Touchable>
  );
}

/** A keypad for numbers, drawn by the app. */
export const VirtualKeyboard = memo(function VirtualKeyboard({ onPress, decimal = true }: Props) {
  return (
    <View style={styles.pad}>
      {DIGIT_ROWS.map((digits) => (
        <View key={digits} style={styles.row}>
          {Array.from(digits, (digit) => (
            <Cell key={digit} value={digit} onPress={onPress} />
          ))}
        </View>
      ))}
      <View style={styles.row}>
        {decimal ? (
          <Cell value={getDecimalSeparator()} label={t('controls.decimalSeparator')} onPress={onPress} />
        ) : (
          <View style={styles.cell} />
        )}
        <Cell value="0" onPress={onPress} />
        <Cell value={BACK_CELL} label={t('controls.erase')} onPress={onPress} />
      </View>
    </View>
  );
});

/**
 * Worked out once, when the module loads. A frame 400 wide gives 120, hence signs of 30, a height
 * of about 51 and a radius of about 8.6. The cells' real width comes from `flex`, not from this
 * number.
 */
const CELL_WIDTH = (upright(getFrame()).width - 40) / 3;
const SIGN_SIZE = CELL_WIDTH / 4;

const styles = StyleSheet.create({
  pad: { margin: 2 * Padding.TINY },
  row: { flexDirection: 'row' },
  cell: {
    ...CENTRED,
    flex: 1,
    height: (CELL_WIDTH * 6) / 14,
    margin: Padding.TINY,
    borderRadius: CELL_WIDTH / 14,
  },
  digit: { backgroundColor: Color.VORLA_BRIGHT_SAND },
  sign: { backgroundColor: Color.KEYBOARD_CELL },
  text: { fontFamily: FontFamily.SF_PRO_DISPLAY_SEMI_BOLD, fontSize: SIGN_SIZE, color: Color.BLACK_100 },
  back: { width: SIGN_SIZE, height: SIGN_SIZE },
});
