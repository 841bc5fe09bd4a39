import { startTransition } from 'react';
import { useEditing } from '@/ui/hooks/useEditing';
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
  const { field } = useEditing(text, {
    isLive: true,
    // The whole page follows, which must not hold up the next key.
    onType: (typed) => startTransition(() => onType?.(typed)),
    onSave,
  });
  return field;
}

/** A fact that is typed in its row: `{ type: 'header', title, ...useTypedFact('municipality') }`. */
export function useTypedFact(field: string, section?: FactSection) {
  const { getFormFields, onFieldUpdate, saveChanges } = useHomeSettingsFormContext();
  const fields = (section ? getFormFields(section) : getFormFields()) as Record<string, unknown> | undefined;
  return useTypedText(String(fields?.[field] ?? ''), {
    onType: (text) => onFieldUpdate(field, text, section),
    onSave: (text) => saveChanges(field, text.trim(), section),
  });
}
