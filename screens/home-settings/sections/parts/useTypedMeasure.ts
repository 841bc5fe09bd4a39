import { useRef } from 'react';
import type { Measure } from '@/data/homes/facts';
import { readAmount } from '@/ui/popups/amount/numberText';
import { useHomeSettingsFormContext } from '../../form/formContext';
import type { FactSection } from '../../form/types';
import { useTypedText } from '../../form/useTypedFact';

/** A measure as the text of its field. Zero is as good as none. */
export const measureText = (measure: Measure | null | undefined) => String(measure?.value || '');

/** A number that is typed in its row and kept with its unit. While it is typed, the form holds the text itself. */
export function useTypedMeasure(field: string, section: FactSection, usualUnit: string) {
  const { getFormFields, onFieldUpdate, saveChanges } = useHomeSettingsFormContext();
  const stored = (getFormFields(section) as Record<string, Measure | null> | null | undefined)?.[field];
  // Another member may choose other units while this is typed. Its own stays until it is saved.
  const typedIn = useRef<string>(undefined);
  const unit = typedIn.current ?? (stored?.unit || usualUnit);
  const input = useTypedText(measureText(stored), {
    onType: (text) => {
      typedIn.current = unit;
      onFieldUpdate(field, { value: text, unit }, section);
    },
    onSave: (text) => {
      typedIn.current = undefined;
      return saveChanges(field, { value: readAmount(text) ?? 0, unit }, section);
    },
  });
  return { unit, input };
}
