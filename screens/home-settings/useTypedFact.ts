import { startTransition, useRef } from 'react';
import { useEditing } from '@/ui/hooks/useEditing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useHomeSettingsFormContext } from './formContext';
import type { FactSection } from './types';

type Options = { onType?: (text: string) => void; onSave: (text: string) => void };

/**
 * A text that is typed in its row. The form follows each key, since totals and other rows depend on it. It is saved when
 * the row is left, also when that is because the page closes.
 *
 * A row that was only visited saves nothing: it would put an old text over what another member has written, and without
 * a connection each alert, which takes the focus, would cause the next.
 */
export function useTypedText(text: string, { onType, onSave }: Options) {
  const typed = useRef<string>(undefined);
  const { field: input } = useEditing(text, {
    // The form has the answer at once, and may read a text as none: the field must not go on showing "0".
    isValid: () => false,
    onEnd: () => {
      if (typed.current !== undefined) onSave(typed.current);
      typed.current = undefined;
    },
  });
  const onChangeText = useLatest((next: string) => {
    typed.current = next;
    input.onChangeText(next);
    // The whole page follows, which must not hold up the next key.
    startTransition(() => onType?.(next));
  });
  return { ...input, onChangeText };
}

/** A fact that is typed in its row: `{ type: 'header', title, ...useTypedFact('municipality') }`. */
export function useTypedFact<Section extends FactSection>(field: string, section?: Section) {
  const { getFormFields, onFieldUpdate, saveChanges } = useHomeSettingsFormContext();
  const fields = (section ? getFormFields(section) : getFormFields()) as Record<string, unknown> | undefined;
  return useTypedText(String(fields?.[field] ?? ''), {
    onType: (text) => onFieldUpdate(field, text, section),
    onSave: (text) => saveChanges(field, text, section),
  });
}
