/*
 * Binds a text field to the "title" value of the surrounding form and draws it in a field box. The
 * form holds the text and runs the validation; the caller only decides what the return key says
 * and does.
 */
import { StyleSheet, type TextInputProps } from 'react-native';
import { t } from '@/core/i18n/translate';
import { required } from '@/ui/components/validators';
import { Color } from '@/ui/tokens';
import { useField } from './form';
import { FIELD_TEXT, FieldBox } from './parts/FieldBox';
import { TextField } from './TextField';

/** The same in every language. */
const PLACEHOLDER = 'Ange titel';

type Props = Pick<TextInputProps, 'onSubmitEditing' | 'returnKeyType' | 'testID'>;

/** The required field "title" of the form around it. It takes the focus at once. */
export function EditableTitle({
  onSubmitEditing,
  returnKeyType = 'done',
  testID = 'EditableTitleField',
}: Props) {
  // These props are spread first on the `TextField`, so a prop written out after them wins over
  // one of the same name.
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
        clearButtonMode="while-editing"
        returnKeyType={returnKeyType}
        onSubmitEditing={onSubmitEditing}
        style={styles.field}
      />
    </FieldBox>
  );
}

/**
 * The white comes after the shared text style, so it replaces a background set there.
 */
const styles = StyleSheet.create({ field: { ...FIELD_TEXT, backgroundColor: Color.WHITE } });
