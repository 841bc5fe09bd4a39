import { memo, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/core/config';
import { caretAtEnd, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useOnChange } from '@/ui/hooks/useOnChange';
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
import { readMaskedEdit } from './parts/edits';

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

/** The field's text while somebody types in it, and the raw text that it means. Without a text the number is in form. */
type Typed = { text?: string; raw: string; selection?: TextInputProps['selection'] };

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
  const format = { decimalSeparator, thousandSeparator, precision, prefix, suffix };
  const raw = String(value ?? '');
  const shown = raw && (mask ? [prefix, raw].filter(Boolean).join(' ') : formatNumber(raw, format));
  const [typed, setTyped] = useState<Typed>();
  /** The shown text while somebody has selected in it, to copy or replace that. */
  const [selected, setSelected] = useState<string>();
  /** Groups and unit would be in the way of whoever types. */
  const plain = { text: mask ? raw : formatNumber(raw, { decimalSeparator, precision }), raw };
  // A value from elsewhere, as from the keypad, takes the place of what was typed.
  useOnChange(raw, () => {
    if (typed?.text !== undefined && typed.raw !== raw) setTyped(showSoftInputOnFocus ? plain : undefined);
  });

  const begin = () => {
    // In a browser, Tab has selected all of the text.
    const { selectionStart, selectionEnd: end } = input.current as unknown as HTMLInputElement;
    const isSelected = selectionStart === 0 && end === shown.length;
    if (!typed) setTyped({ ...plain, selection: isSelected ? { start: 0, end } : undefined });
    // A phone has put the caret where it was touched, and the text that changes would take it elsewhere.
    if (!isWeb) input.current?.setSelection(shown.length, shown.length);
  };
  // The first press leaves the caret at the end: the number moves as its unit goes, and much of the field is empty.
  const press = () => {
    const field = input.current as unknown as HTMLInputElement;
    const settle = () => field.selectionStart === field.selectionEnd && caretAtEnd(input.current);
    if (!typed) field.addEventListener('click', settle, { once: true });
  };
  const change = (edited: string) => {
    // A phone tells nothing of another keyboard before its first letter, which comes with the groups.
    const grouped = typed ? '' : edited.slice(0, shown.length);
    const text = grouped.replaceAll(thousandSeparator ?? '', '') + edited.slice(grouped.length);
    const read = mask
      ? readMaskedEdit(text, mask, prefix)
      : formatInput(text, { ...format, signed: signed || raw.startsWith('-') });
    // Under a pattern, what is added at the end is put in form at once. Elsewhere that would move the caret.
    const isInForm = mask && edited.startsWith(typed?.text ?? shown);
    setTyped(read ? { text: isInForm ? undefined : text, raw: read } : undefined);
    onChangeText(read);
  };
  const leave = () => {
    setTyped(undefined);
    // A stored number has a point whatever the field's own separator is.
    onBlur?.(fixLeadingZero(raw.replace(',', DOT_DELIMETER)));
  };

  const focus = () => input.current?.focus();
  // The keypad writes at the end, where a finger must leave the caret. A browser would take its tap for a mouse's.
  const touch = (event: GestureResponderEvent) => {
    event.preventDefault();
    focus();
  };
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
        {...others}
        // Above the app's own keypad the groups stay until a mouse or another keyboard turns to the field.
        {...(isWeb && !showSoftInputOnFocus && { onKeyPress: begin, onMouseDown: begin, onTouchEnd: touch })}
        {...(isWeb && showSoftInputOnFocus && { onMouseDown: press })}
        onFocus={(event) => {
          if (showSoftInputOnFocus) begin();
          others.onFocus?.(event);
        }}
        value={typed?.text ?? shown}
        selection={
          typed || showSoftInputOnFocus || selected === shown
            ? typed?.selection
            : { start: shown.length, end: shown.length }
        }
        onSelectionChange={({ nativeEvent: { selection } }) =>
          setSelected(selection.start < selection.end ? shown : undefined)
        }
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
