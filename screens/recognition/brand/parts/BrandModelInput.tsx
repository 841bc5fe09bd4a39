/*
 * Draws a labelled text input with a separator below it. The text lives with the parent: `value`
 * goes down into the field's `input`, and each edit comes back through `onChange`.
 */
import type { Ref } from 'react';
import { type StyleProp, StyleSheet, Text, type TextInput, type TextStyle, View } from 'react-native';
import { TextField, type TextFieldProps } from '@/ui/forms/TextField';
import { Separator } from '@/ui/popups/datePicker/RowInput';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import type { ProductFieldName } from '../fieldNames';

/**
 * The omitted props are built here from `value`, `onChange` and `inputRef`; `onChange` is declared
 * anew because it takes the bare text.
 */
type Props = Omit<TextFieldProps, 'input' | 'meta' | 'onChange' | 'handleRef'> & {
  fieldName: ProductFieldName;
  title: string;
  value: string;
  onChange: (text: string) => void;
  inputRef?: Ref<TextInput>;
  /**
   * Hides only the visible title. The input keeps it as its `aria-label`, which is also why the
   * visible one is hidden from screen readers: it would be read twice.
   */
  showTitle?: boolean;
  /** The placeholder has a look of its own, for a field that shows nothing else. */
  showEmptyPlaceholder?: boolean;
  titleStyle?: StyleProp<TextStyle>;
};

/** One text of a product, on a line. */
export function BrandModelInput({
  fieldName,
  title,
  value,
  onChange,
  inputRef,
  showTitle = true,
  showEmptyPlaceholder = false,
  placeholderStyle,
  titleStyle,
  ...field
}: Props) {
  // The remaining props are spread first, so what is set after them wins: a caller cannot change
  // `autoCorrect`, `submitBehavior` or `style`.
  return (
    <View>
      <View style={styles.container}>
        {showTitle && (
          <Text aria-hidden allowFontScaling={false} style={[styles.title, titleStyle]}>
            {title.toUpperCase()}
          </Text>
        )}
        <TextField
          {...field}
          input={{ value, onChange }}
          meta={{}}
          handleRef={inputRef}
          aria-label={title}
          placeholderStyle={showEmptyPlaceholder && placeholderStyle}
          submitBehavior="submit"
          autoCorrect={false}
          placeholderTextColor={Color.BLACK_50}
          selectionColor={Color.BRAND_CURSOR}
          testID={`BrandPionScreen.BrandModelInput.BrandPionScreen-${fieldName}Field`}
          style={styles.text}
        />
      </View>
      <Separator />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { minHeight: 50, paddingVertical: Padding.SMALL },
  title: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50, marginBottom: Padding.TINY },
  text: {
    ...FontStyle.TITLE_MEDIUM,
    color: Color.BLACK_100,
    textAlign: 'left',
    textAlignVertical: 'center',
    margin: 0,
    padding: 0,
  },
});
