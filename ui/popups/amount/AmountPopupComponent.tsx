/*
 * Lets a person edit an amount and its currency in a sheet with its own keypad. Both live as state
 * here, the amount as raw text with the language's decimal separator. Keypad presses go through
 * `asRaw`, and edits in the field arrive already read by `MaskedTextInput`. Dismissing,
 * submitting, pressing Done and choosing a currency beside an amount all lead to `finish`, which
 * hides the popup and then hands both values to `onClose`.
 */
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { useHandingBack } from '@/ui/forms/useHandingBack';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { CurrencyPicker } from '@/ui/pickers/CurrencyPicker';
import { FontStyle, MODAL_ANIMATION_DURATION, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import { usePopupBody } from '../context';
import { PopupSheet, SHEET_BOTTOM_PADDING } from '../PopupSheet';
import { ButtonPair } from '../parts/ButtonPair';
import { MaskedTextInput, type MaskedTextInputHandle } from './MaskedTextInput';
import {
  findAmount,
  fixLeadingZero,
  formatInput,
  getDecimalSeparator,
  getInputInitialValue,
  getThousandSeparator,
} from './numberText';
import { BACK_CELL, VirtualKeyboard } from './VirtualKeyboard';

const AMOUNT_LINE_HEIGHT = 61;
const TEST_ID = 'common.GlobalPopup.AmountPopup';

const asRaw = (text: string) => formatInput(text, { decimalSeparator: getDecimalSeparator(), signed: true });

/** An amount and its currency, entered without the system's keyboard. However it is closed, it reports them. */
export function AmountPopupComponent() {
  const popup = usePopupBody<'amount'>();
  const input = useRef<MaskedTextInputHandle>(null);
  // Read once, when the popup is mounted. In Swedish a stored 1234.5 goes from "1234.5" through
  // "1234,5" to the same raw text that typing would give, so it can be compared with `amount`
  // later.
  const [opened] = useState(() => asRaw(getInputInitialValue(findAmount(String(popup.value ?? '')))));
  const [amount, setAmount] = useState(opened);
  const [currency, setCurrency] = useState(popup.currency);
  const [isComplete, setComplete] = useState(false);
  const separator = getDecimalSeparator();
  const label = t('receiptContentScreen.fields.amount.title');

  // The raw text is normalised only here: "0012,5" is reported as "12.5". A lone minus is no
  // number and is reported as empty, like a cleared field.
  const finish = () =>
    popup.closeThen(() => popup.onClose?.(fixLeadingZero(amount === '-' ? '' : amount, separator), currency));
  // Compared with `opened`, not with `popup.value`, so that a mere difference in separator or type
  // does not count as a change.
  useHandingBack(finish, amount !== opened || currency !== popup.currency);
  // `finish` holds the amount and currency of one render. Going through `isComplete` starts the
  // delay from a later render, whereas a timer set in `afterChosenCurrency` would report the
  // currency from before the choice.
  useTimeout(finish, isComplete ? MODAL_ANIMATION_DURATION : null);

  // The updater form needs no dependencies, so the memoised keypad is not redrawn with each key.
  // In Swedish, "12,50" and a 7 stay "12,50", as the third decimal is cut. Erasing from "12,5"
  // leaves "12,", and erasing again "12".
  const pressKey = useCallback(
    (key: string) => setAmount((typed) => asRaw(key === BACK_CELL ? typed.slice(0, -1) : typed + key)),
    [],
  );
  const afterChosenCurrency = () => {
    // The field is out of reach until the list of currencies is gone.
    setTimeout(() => input.current?.onFocus());
    // Without an amount the popup stays open, so that one can still be entered.
    setComplete(amount !== '');
  };

  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={finish}
      closeLine={AMOUNT_LINE_HEIGHT + SHEET_BOTTOM_PADDING}
      closeDelay={MODAL_ANIMATION_DURATION}
      haptic={popup.hasHapticFeedback ?? true}
      label={label}
      style={styles.sheet}
      testID={TEST_ID}
    >
      <View style={styles.amountLine}>
        <MaskedTextInput
          ref={input}
          aria-label={label}
          value={amount}
          onChangeText={setAmount}
          onSubmitEditing={finish}
          decimalSeparator={separator}
          thousandSeparator={getThousandSeparator()}
          placeholder={`0${separator}00`}
          signed
          showSoftInputOnFocus={false}
          autoFocus
          containerStyle={styles.field}
          inputStyle={styles.amount}
        />
        <CurrencyPicker
          outlined
          defaultCurrency={currency}
          homeId={popup.homeId}
          onChange={setCurrency}
          onChoose={afterChosenCurrency}
        />
      </View>
      <VirtualKeyboard onPress={pressKey} />
      <ButtonPair
        first={{
          title: t('header.clear'),
          buttonColor: ButtonColors.INVERSED_RED,
          testID: `${TEST_ID}.firstButton`,
          // Empties only the amount; the currency stays and the popup remains open.
          onPress: () => setAmount(''),
        }}
        second={{ title: t('header.done'), testID: `${TEST_ID}.secondButton`, onPress: finish }}
        style={styles.buttons}
      />
    </PopupSheet>
  );
}

/**
 * Shared by the space above the amount and above the buttons, so both change together.
 */
const GAP = Padding.MEDIUM + Padding.TINY;

const styles = StyleSheet.create({
  sheet: { paddingBottom: SHEET_BOTTOM_PADDING },
  amountLine: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: GAP,
    marginHorizontal: 3 * Padding.SMALL,
    marginBottom: Padding.TINY,
  },
  // The line is as high as its text; the field's touch area reaches into the gaps around it.
  field: { flex: 1, marginVertical: (FontStyle.CARD_TITLE_BIG.lineHeight - SMALLEST_TOUCH_AREA) / 2 },
  amount: { textAlign: 'right' },
  buttons: { marginTop: GAP, marginHorizontal: Padding.MEDIUM },
});
