/*
 * Draws the title field of a note inside a pressable area, so that a tap focuses the input through
 * the ref which the caller hands in. The text itself belongs to the `title` entry of the form. The
 * caller is told that something changed, that the focus came or went, and that the keyboard's
 * submit key was pressed.
 */
import type { RefObject } from 'react';
import { Pressable, StyleSheet, type TextInput } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { type Form, useField } from '@/ui/forms/form';
import { TextField } from '@/ui/forms/TextField';
import { Color, Padding, Typography } from '@/ui/tokens';

type Props = {
  form: Form;
  /**
   * Shared with the field below as `handleRef`; the tap handler does nothing while it is still
   * null.
   */
  inputRef: RefObject<TextInput | null>;
  onChange: () => void;
  onFocusChange: (hasFocus: boolean) => void;
  /** "Next" on the keyboard. */
  onSubmit: () => void;
};

/** The title of a note, above its rows. */
export function TitleInput({ form, inputRef, onChange, onFocusChange, onSubmit }: Props) {
  const field = useField('title', { form });
  // Also the field's label, so it keeps a spoken name once a title hides the placeholder.
  const placeholder = t('editNote.titlePlaceholder');
  // The wrapper is no stop for screen readers or the Tab key, which go straight to the field. With
  // `submitBehavior="submit"` the field keeps its focus until `onSubmit` moves it.
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      testID="NotePionScreen.NotePionScreenTitleInput"
      onPress={() => inputRef.current?.focus()}
    >
      <TextField
        {...field}
        handleRef={inputRef}
        testID="NotePionScreenTitleField"
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Color.BLACK_10}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={onSubmit}
        onChangeText={onChange}
        onFocus={() => onFocusChange(true)}
        onBlur={() => onFocusChange(false)}
        // On a phone a touch that begins on a field cannot scroll the note.
        style={[styles.title, !isWeb && !field.meta.active && styles.untouched]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  title: {
    ...Typography.MEDIUM_TITLE,
    height: Typography.MEDIUM_TITLE.lineHeight,
    padding: 0,
    marginBottom: Padding.SMALL,
    color: Color.BLACK_100,
  },
  untouched: { pointerEvents: 'none' },
});
