/*
 * Joins a centred text field to the "title" value of the surrounding form. The owner of that form
 * decides about saving, as this component keeps no state and has no save of its own.
 */
import { StyleSheet, type TextInputProps } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useField } from '@/ui/forms/form';
import { TextField } from '@/ui/forms/TextField';
import { required } from '@/ui/forms/validators';
import { Color } from '@/ui/tokens';
import { FIELD_TEXT, FieldBox } from './parts/FieldBox';

/** The same in every language. */
const PLACEHOLDER = 'Ange titel';

type Props = Pick<TextInputProps, 'onSubmitEditing' | 'returnKeyType' | 'testID'>;

/** The required field "title" of the form around it. It takes the focus at once. */
export function EditableTitle({
  onSubmitEditing,
  returnKeyType = 'done',
  testID = 'EditableTitleField',
}: Props) {
  // No form is passed, so the field needs a `FormContext` above it. While the title is empty,
  // `required` keeps that form invalid.
  const field = useField('title', { validate: required });
  return (
    <FieldBox>
      <TextField
        {...field}
        autoFocus
        aria-label={t('controls.title')}
        testID={testID}
        placeholder={PLACEHOLDER}
        placeholderTextColor={Color.TIMER_RED}
        returnKeyType={returnKeyType}
        onSubmitEditing={onSubmitEditing}
        style={styles.field}
      />
    </FieldBox>
  );
}

/**
 * The corners need no rounding here, because `FieldBox` clips them.
 */
const styles = StyleSheet.create({ field: { ...FIELD_TEXT, backgroundColor: Color.WHITE } });
