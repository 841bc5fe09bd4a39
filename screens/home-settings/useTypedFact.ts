import { useEditing } from '@/ui/hooks/useEditing';
import { useHomeSettingsFormContext } from './formContext';
import type { FactSection } from './types';

/**
 * A fact that is typed in its row: `{ type: 'header', title, ...useTypedFact('municipality') }`. It is saved when the
 * row is left, also when that is because the page closes.
 */
export function useTypedFact<Section extends FactSection>(field: string, section?: Section) {
  const { getFormFields, onFieldUpdate, saveChanges } = useHomeSettingsFormContext();
  const fields = (section ? getFormFields(section) : getFormFields()) as Record<string, unknown> | undefined;
  const { field: input } = useEditing(String(fields?.[field] ?? ''), {
    onEnd: (text) => saveChanges(field, text, section),
  });
  const onChangeText = (text: string) => {
    input.onChangeText(text);
    onFieldUpdate(field, text, section);
  };
  return { ...input, onChangeText };
}
