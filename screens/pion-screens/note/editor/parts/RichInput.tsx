import { memo, useCallback } from 'react';
import { View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { crossPlatformFonts, richEditorInputStyles } from '@/pions/richText/styles';
import type { RichTextBlock } from '@/platform/richTextInput/format';
import { RichTextInput } from '@/platform/richTextInput/RichTextInput';
import type { RichTextFieldProps, RichTextInputHandle } from '@/platform/richTextInput/types';
import { useLatest } from '@/ui/hooks/useLatest';
import { Color } from '@/ui/tokens';
import { RichInputImage } from './RichInputImage';

export type RichInputProps = {
  id: string;
  value: RichTextBlock[];
  /** Called whenever the row's input comes or goes, so that the editor can reach it. */
  saveInputRef: (input: RichTextInputHandle | null, id: string) => void;
  onFocus: (id: string) => void;
  /** Called only while `isActiveInput` is set. */
  onValueChanged: (value: RichTextBlock[]) => void;
  onSelectedTagChanged: (tag: string) => void;
  onSelectedStyleChanged: (styles: string[]) => void;
  onRemoveImage: (image: { id: string | null }) => void;
  /** This row had the focus last. */
  isActiveInput?: boolean;
  handleKeyPress?: (key: string) => void;
  onBlur?: () => void;
  isTaskDone?: boolean;
  placeholder?: string;
  textInputProps?: RichTextFieldProps;
  onChangeTail?: () => void;
};

const FIELD: RichTextFieldProps = {
  placeholderTextColor: Color.BLACK_10,
  returnKeyType: 'next',
  returnKeyLabel: 'return',
};

/**
 * Typing redraws the row that is typed in, and no other. So a row that had not the focus last takes no new props. To
 * show another `value` it needs another id, and its callbacks must still do the right thing when it is touched again.
 */
const staysAsItIs = (before: RichInputProps, now: RichInputProps) =>
  !before.isActiveInput && !now.isActiveInput && before.isTaskDone === now.isTaskDone;

/** One row of a note, to edit. */
export const RichInput = memo(function RichInput({
  id,
  saveInputRef,
  onFocus,
  onValueChanged,
  isActiveInput = false,
  handleKeyPress,
  isTaskDone = false,
  textInputProps,
  ...others
}: RichInputProps) {
  const saveRef = useLatest(saveInputRef);
  const ref = useCallback((input: RichTextInputHandle | null) => saveRef(input, id), [saveRef, id]);

  return (
    <View style={[richEditorStyles.inputWrapper, isTaskDone && richEditorStyles.doneText]}>
      <RichTextInput
        {...others}
        ref={ref}
        label={t('editNote.contentPlaceholder')}
        styleList={richEditorInputStyles}
        crossPlatformFonts={crossPlatformFonts}
        ImageComponent={RichInputImage}
        textInputStyle={richEditorStyles.inputContainer}
        textInputProps={{ ...FIELD, ...textInputProps }}
        onFocus={() => onFocus(id)}
        onValueChanged={(value) => isActiveInput && onValueChanged(value)}
        onKeyPress={handleKeyPress}
      />
    </View>
  );
}, staysAsItIs);
