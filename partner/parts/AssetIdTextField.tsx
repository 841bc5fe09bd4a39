/*
 * Wraps a text input in a box of fixed height and turns spelling and correction off, so a code
 * stays as it was typed. The text is held by the caller, through value and onChangeText.
 */
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { Color, FontStyle, Padding } from '@/ui/tokens';

type Props = Pick<TextInputProps, 'autoFocus' | 'testID'> & {
  value: string;
  onChangeText: (text: string) => void;
  /**
   * Serves as the accessible name as well. When it is empty, no name is set.
   */
  placeholderText?: string;
  placeholderTextColor?: string;
  /**
   * Comes after the field's own styles and so wins over them, but a style within input would
   * replace them all.
   */
  textStyle?: StyleProp<TextStyle>;
  /** Whatever else the field is to have. */
  input?: TextInputProps;
};

/** A field for the code of an asset. */
export const AssetIdTextField = ({
  placeholderText = '',
  placeholderTextColor = Color.WHITE_30,
  textStyle,
  testID = 'TagTextField',
  autoFocus = false,
  input,
  ...field
}: Props) => (
  <View style={styles.box}>
    <TextInput
      {...field}
      testID={testID}
      aria-label={placeholderText || undefined}
      autoFocus={autoFocus}
      placeholder={placeholderText}
      placeholderTextColor={placeholderTextColor}
      spellCheck={false}
      autoCorrect={false}
      submitBehavior="submit"
      selectionColor={Color.TURQUOISE_2}
      returnKeyType="done"
      style={[styles.text, NO_FOCUS_RING, textStyle]}
      {...input}
    />
  </View>
);

const styles = StyleSheet.create({
  box: { height: 30, paddingRight: Padding.SMALL },
  text: { ...FontStyle.TITLE_NORMAL, padding: 0, color: Color.BLACK_100 },
});
