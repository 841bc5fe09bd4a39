/*
 * Renders the growing text field in which a title is typed. The text and its handlers come from
 * `field`, so nothing is stored here; submitting and changes of size are passed to the row.
 */
import { type StyleProp, StyleSheet, TextInput, type TextStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { limitLength } from '@/ui/forms/lengthLimit';
import { Color } from '@/ui/tokens';
import { MAX_TITLE_LENGTH } from '../constants';
import type { useRowTitle } from './useRowTitle';

type Props = {
  field: ReturnType<typeof useRowTitle>;
  style: StyleProp<TextStyle>;
  onSubmit: () => void;
  onContentSizeChange: (size: { width: number; height: number }) => void;
};

/**
 * The blur event is deliberately not handed on: `field.blur` takes an optional way of leaving as
 * its first argument, and an event there would be mistaken for one.
 */
export const TitleInput = ({ field, style, onSubmit, onContentSizeChange }: Props) => (
  <TextInput
    ref={field.input}
    aria-label={t('tasks.titlePlaceholder')}
    value={field.title}
    {...limitLength(MAX_TITLE_LENGTH, 'tasks.taskTitleLimit', field.type, field.title)}
    placeholder={t(field.editing ? 'tasks.writeNewTask' : 'tasks.addNewTask')}
    placeholderTextColor={Color.BLACK_10}
    autoFocus={field.editing}
    autoCapitalize="sentences"
    multiline
    returnKeyType="done"
    // The phone reads the first and a browser the second; without them the key would add a line.
    submitBehavior="blurAndSubmit"
    blurOnSubmit
    onFocus={field.focus}
    onBlur={() => field.blur()}
    onSubmitEditing={onSubmit}
    onContentSizeChange={({ nativeEvent: { contentSize } }) => {
      // A report without width is dropped, so the row keeps the last real size.
      if (contentSize.width > 0) onContentSizeChange(contentSize);
    }}
    style={[styles.input, NO_FOCUS_RING, GROWS_WITH_TEXT, style]}
  />
);

const styles = StyleSheet.create({ input: { padding: 0, textAlignVertical: 'top' } });
