import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/core/config';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { AUTO_FOCUS_DELAY, Color, FontStyle, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import {
  DEFAULT_PRECISION,
  DOT_DELIMETER,
  fixLeadingZero,
  formatInput,
  formatNumber,
  type NumberFormat,
} from './numberText';
import { readEdit, readMaskedEdit } from './parts/edits';

export type MaskedTextInputHandle = { formatInput: (text: string) => string; onFocus: () => void };

export type MaskedTextInputProps = Omit<TextInputProps, 'value' | 'onChangeText' | 'onBlur' | 'style'> &
  NumberFormat & {
    /** Raw text, or a stored number. */
    value?: string | number | null;
    onChangeText: (raw: string) => void;
    onBlur?: (normalised: string) => void;
    /** A pattern of digits around one separator, such as "[0].[00]". The value is then shown as it is given. */
    mask?: string | null;
    containerStyle?: StyleProp<ViewStyle>;
    inputStyle?: StyleProp<TextStyle>;
    ref?: Ref<MaskedTextInputHandle>;
  };

/** Keeps the caret at the end of the number. All of the text can be selected, to be replaced. */
function useHeldCaret(shown: string, suffix?: string): TextInputProps {
  const end = Math.max(0, shown.length - (suffix ? suffix.length + 1 : 0));
  const [selected, setSelected] = useState<{ all?: string }>({});
  return {
    // A new record at every move, or the field would not put the caret back.
    selection: selected.all === shown ? { start: 0, end: shown.length } : { start: end, end },
    onSelectionChange: ({ nativeEvent: { selection } }) =>
      setSelected({ all: selection.start === 0 && selection.end >= end && end > 0 ? shown : undefined }),
  };
}

/** A phone's browser chooses its keyboard by this alone, and the numeric one may lack the separator. */
const browserKeyboard = (showSoftInputOnFocus: boolean, precision: number): TextInputProps['inputMode'] => {
  if (!showSoftInputOnFocus) return 'none';
  return precision ? 'decimal' : 'numeric';
};

/** A field for a decimal number, shown grouped and with its unit. */
export const MaskedTextInput = memo(function MaskedTextInput({
  value,
  onChangeText,
  onBlur,
  decimalSeparator = DOT_DELIMETER,
  thousandSeparator,
  precision = DEFAULT_PRECISION,
  prefix,
  suffix,
  signed,
  mask,
  autoFocus = false,
  showSoftInputOnFocus = true,
  containerStyle,
  inputStyle,
  ref,
  ...others
}: MaskedTextInputProps) {
  const input = useRef<TextInput>(null);
  const format = { decimalSeparator, thousandSeparator, precision, prefix, suffix, signed };
  const raw = String(value ?? '');
  const shown = raw && (mask ? [prefix, raw].filter(Boolean).join(' ') : formatNumber(raw, format));
  const caret = useHeldCaret(shown, suffix);

  const unit = useRef({ typed: '' });
  const change = (text: string) =>
    onChangeText(mask ? readMaskedEdit(text, mask, prefix) : readEdit(text, shown, format, unit.current));
  const leave = () => {
    unit.current.typed = '';
    // A stored number has a point whatever the field's own separator is.
    onBlur?.(fixLeadingZero(raw.replace(',', DOT_DELIMETER)));
  };

  const focus = () => input.current?.focus();
  useTimeout(focus, autoFocus ? AUTO_FOCUS_DELAY : null);
  useImperativeHandle(ref, () => ({
    onFocus: focus,
    formatInput: (text) => (mask ? text : formatInput(text, format)),
  }));

  return (
    <View style={containerStyle}>
      <TextInput
        ref={input}
        aria-label={others.placeholder}
        keyboardType="numeric"
        inputMode={isWeb ? browserKeyboard(showSoftInputOnFocus, precision) : undefined}
        showSoftInputOnFocus={showSoftInputOnFocus}
        autoComplete="off"
        autoCorrect={false}
        placeholderTextColor={Color.BLACK_50}
        {...(!mask && caret)}
        {...others}
        value={shown}
        onChangeText={change}
        onBlur={leave}
        style={[styles.input, inputStyle]}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  input: {
    ...FontStyle.CARD_TITLE_BIG,
    ...NO_FOCUS_RING,
    color: Color.BLACK_100,
    minHeight: SMALLEST_TOUCH_AREA,
    padding: 0,
  },
});
