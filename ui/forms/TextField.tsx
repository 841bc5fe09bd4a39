/*
 * Joins a form's binding to a native text input. The value comes from `input`, and each change,
 * focus or blur goes to the binding first and then to the handler the caller passed. `meta`
 * decides when the shadow and the error show. The caller's other props go straight to the input.
 */
import type { Ref } from 'react';
import {
  Image,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Color, Padding, Typography } from '@/ui/tokens';
import type { FieldBinding } from './form';
import { NO_FOCUS_RING } from './inputs';

const PASSIVE_PICTURE = require('@/src/images/input_iphone8Plus.png');

/**
 * `value` is taken out because the binding alone supplies it.
 */
export type TextFieldProps = FieldBinding &
  Omit<TextInputProps, 'value'> & {
    handleRef?: Ref<TextInput>;
    /** A shadow while the field has the focus. */
    hinting?: boolean;
    /** Keeps a line below the field, where its error stands while it has the focus. */
    showError?: boolean;
    errorStyle?: StyleProp<TextStyle>;
    /** Laid over `style` while the field is empty. */
    placeholderStyle?: StyleProp<TextStyle>;
    /**
     * Puts a picture behind the input and makes its background transparent. It changes the look
     * alone; `editable` is a separate prop.
     */
    isPassive?: boolean;
    wrapperStyle?: StyleProp<ViewStyle>;
  };

/** Draws one field of a form: `<TextField {...useField('title')} />`. */
export function TextField({
  input,
  meta,
  handleRef,
  hinting = false,
  showError = false,
  errorStyle,
  placeholderStyle,
  isPassive = false,
  wrapperStyle,
  style,
  ...others
}: TextFieldProps) {
  // The caller's props are spread first, so that the value and the three handlers below replace
  // theirs; those handlers then call the caller's. In the style list later entries win:
  // `placeholderStyle` over `style`, and the transparent background over both, or the picture
  // would be covered. Without an error to show, a single space keeps the height of the line, so
  // nothing below jumps.
  return (
    <View style={[styles.wrapper, wrapperStyle]}>
      {isPassive && (
        <Image aria-hidden source={PASSIVE_PICTURE} resizeMode="stretch" style={styles.picture} />
      )}
      <TextInput
        {...others}
        ref={handleRef}
        value={input.value}
        onChangeText={(text) => {
          // The form hears of the new text before the caller's handler runs.
          input.onChange?.(text);
          others.onChangeText?.(text);
        }}
        onFocus={(event) => {
          input.onFocus?.();
          others.onFocus?.(event);
        }}
        onBlur={(event) => {
          input.onBlur?.();
          others.onBlur?.(event);
        }}
        style={[
          styles.input,
          NO_FOCUS_RING,
          style,
          hinting && meta.active && styles.hinting,
          !input.value && placeholderStyle,
          isPassive && styles.passive,
        ]}
      />
      {showError && (
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          aria-live="polite"
          style={[styles.error, errorStyle]}
        >
          {(meta.active && meta.error) || ' '}
        </Text>
      )}
    </View>
  );
}

/**
 * The picture is laid out absolutely and so takes no room itself. Its least height is one line of
 * brand text plus the tiny padding above and below.
 */
const styles = StyleSheet.create({
  wrapper: { alignSelf: 'stretch', overflow: 'hidden', borderRadius: 4 },
  picture: {
    ...StyleSheet.absoluteFill,
    width: '100%',
    height: '100%',
    minHeight: Number(Typography.BRAND_TEXT.lineHeight) + 2 * Padding.TINY,
    paddingVertical: Padding.TINY,
    paddingHorizontal: Padding.SMALL,
    borderRadius: 4,
  },
  // Positioned, or a browser would paint the picture over it.
  input: { alignSelf: 'stretch', position: 'relative', fontWeight: 'normal' },
  hinting: {
    shadowColor: Color.BLACK(),
    shadowOffset: { width: 2, height: 2 },
    shadowOpacity: 0.5,
    shadowRadius: 4,
  },
  passive: { backgroundColor: Color.TRANSPARENT },
  error: { ...Typography.FIELD_ERROR, paddingHorizontal: 4 * Padding.SMALL, marginBottom: 2 * Padding.SMALL },
});
