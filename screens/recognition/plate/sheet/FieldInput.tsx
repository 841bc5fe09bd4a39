/*
 * Shows one product field as a text input that takes the focus as soon as it is mounted. The text
 * lives with the parent, and the end of typing is reported on submit, on blur and when the
 * keyboard hides.
 */
import { useEffect } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { t } from '@/core/i18n/translate';
import { watchKeyboard } from '@/platform/input/keyboard';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useLatest } from '@/ui/hooks/useLatest';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import { Color, Padding, Typography } from '@/ui/tokens';
import type { ProductFieldName } from '../../brand/fieldNames';

type Props = {
  name: ProductFieldName;
  /**
   * The input is controlled: what `onChangeText` does not bring back here does not stay in the
   * field.
   */
  text: string;
  onChangeText: (text: string) => void;
  /** May be called several times: Android's Back sends no blur. */
  onEnd: () => void;
};

/** A field of the sheet while it is typed, on top of the keyboard. */
export function FieldInput({ name, text, onChangeText, onEnd }: Props) {
  const end = useLatest(onEnd);
  // The arrow hands back the result of `watchKeyboard`, which React runs as the cleanup. Pressing
  // Done may submit, blur and hide the keyboard, so one ending can arrive by all three ways.
  useEffect(() => watchKeyboard(({ shown }) => !shown && end()), [end]);
  return (
    <KeyboardBar>
      <TextInput
        autoFocus
        aria-label={t(`editBrand.dataFields.${name}Title`)}
        value={text}
        placeholder={t(`editBrand.dataFields.${name}Placeholder`)}
        placeholderTextColor={Color.BLACK_30}
        autoCorrect={false}
        returnKeyType="done"
        onChangeText={onChangeText}
        onSubmitEditing={onEnd}
        onBlur={onEnd}
        style={styles.input}
      />
    </KeyboardBar>
  );
}

const styles = StyleSheet.create({
  input: {
    ...Typography.FAT_SMALL_TEXT,
    ...NO_FOCUS_RING,
    height: 30,
    padding: 0,
    marginHorizontal: 2 * Padding.SMALL,
    color: Color.BLACK_100,
  },
});
