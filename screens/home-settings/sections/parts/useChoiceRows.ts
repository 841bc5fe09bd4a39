/*
 * Reads one section of the form and returns a function that builds the row of a field from it. The
 * row shows the answer as getFieldAttribute words it, or else the empty text, and a press opens
 * the picker of that field.
 */
import type { TextKey, TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { PlainItem } from '@/ui/rows/listTypes';
import { useHomeSettingsFormContext } from '../../form/formContext';
import type { FactSection } from '../../form/types';

/** Makes the rows of a section whose answers the server offers: `choiceRow('roofing')`. */
export function useChoiceRows<Section extends FactSection>(section: Section) {
  const { getFormFields, getFieldAttribute, showPickerOverlay } = useHomeSettingsFormContext();
  const answers = getFormFields(section) as Record<string, unknown> | null | undefined;

  return (
    field: TextKeyIn<`homeSettingsScreen.${Section}`>,
    emptyText = t('homeSettingsScreen.select'),
  ): PlainItem => {
    const answer = answers?.[field];
    // False is an answer too: a stored "no" shows its name, not the prompt. Null, undefined, 0 and
    // an empty text count as unanswered.
    const isAnswered = typeof answer === 'boolean' || Boolean(answer);
    return {
      type: 'value',
      chevron: true,
      title: t(`homeSettingsScreen.${section}.${field}` as TextKey),
      value: isAnswered ? getFieldAttribute(field, answer, section) : '',
      noValueText: isAnswered ? '' : emptyText,
      onPress: () => showPickerOverlay(field, section),
    };
  };
}
