import { type Ref, useEffect, useId, useImperativeHandle, useRef } from 'react';
import type { TextInput } from 'react-native';
import { t } from '@/core/i18n/translate';
import { EDIT_CARD_FORM_NAME } from '@/core/routeNames';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { useField, useForm } from '@/ui/forms/form';
import type { TextFieldProps } from '@/ui/forms/TextField';
import { useTitleCheck } from './useTitleCheck';

export type CardTitleHandle = {
  /** Warns when the home has a folder of that title. Typing does not start it: the server refuses such a title. */
  checkTitle: (values: { title: string }) => void;
};

export type CardTitleProps = {
  /** Read once, when the field appears. */
  initialValues?: { title?: string | null };
  save: (values: { title: string }) => void;
  home?: string | null;
  /** The field takes the focus when this is, or turns, true. */
  editingTitle?: boolean;
  /** Put into the field whenever it comes, for another try. */
  refusedTitle?: string;
  handleFocusChange?: (focused: boolean) => void;
  handleChangeTitle?: (text: string) => void;
  handleRef?: Ref<CardTitleHandle>;
};

const isWorthSaving = (title: string, savedTitle?: string | null) => title !== '' && title !== savedTitle;

/** What the two fields for a folder's title share: the form, the focus and the rule for saving. */
export function useCardTitle({
  initialValues,
  save,
  home,
  editingTitle = false,
  refusedTitle,
  handleFocusChange,
  handleChangeTitle,
  handleRef,
}: CardTitleProps) {
  const form = useForm(EDIT_CARD_FORM_NAME, initialValues);
  const { input, meta } = useField('title', { form });
  const textInput = useRef<TextInput>(null);
  const initialTitle = form.initialValues.title;
  const savedTitle = useRef(initialTitle);

  const checkTitle = useTitleCheck({ homeId: home, initialTitle, typedTitle: input.value });
  useImperativeHandle(handleRef, () => ({ checkTitle }));

  useEffect(() => {
    if (editingTitle) textInput.current?.focus();
  }, [editingTitle]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each refusal
  useEffect(() => {
    if (!refusedTitle) return;
    form.change('title', refusedTitle);
    handleChangeTitle?.(refusedTitle);
  }, [refusedTitle]);

  const reason = useId();
  useEffect(() => {
    askBeforeClosing(isWorthSaving(input.value, savedTitle.current), reason);
    return () => askBeforeClosing(false, reason);
  }, [input.value, reason]);

  /** Every title that is not empty and differs from the last one saved is saved exactly once. */
  const saveIfChanged = () => {
    const title = form.value('title');
    if (!isWorthSaving(title, savedTitle.current)) return;
    savedTitle.current = title;
    askBeforeClosing(false, reason);
    save({ title });
  };

  const field = {
    input,
    meta,
    handleRef: textInput,
    'aria-label': t('controls.title'),
    testID: 'EditableCardTitleField',
    returnKeyType: 'done',
    onChangeText: handleChangeTitle,
    onFocus: () => handleFocusChange?.(true),
    onBlur: () => handleFocusChange?.(false),
  } satisfies TextFieldProps;

  return { field, textInput, saveIfChanged, invitesTitle: !meta.active && !input.value };
}
