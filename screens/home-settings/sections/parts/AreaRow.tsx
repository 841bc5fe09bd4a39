/*
 * Draws the row of one area as a masked number field with its unit as suffix. useTypedMeasure
 * picks the unit: the one in which typing began, else the stored one, and only then the usual one
 * worked out from the home's settings and country.
 */
import { t } from '@/core/i18n/translate';
import { useHomeSettingsFormContext } from '../../form/formContext';
import type { FactSection } from '../../form/types';
import { getMeasurementValue } from '../../form/units';
import { RowMaskedTextInput } from './RowMaskedTextInput';
import { useTypedMeasure } from './useTypedMeasure';

type Props = { title: string; field: string; section: FactSection };

/** An area, in its own unit or else the usual one of the home. */
export function AreaRow({ title, field, section }: Props) {
  const home = useHomeSettingsFormContext().getFormFields();
  const { unit, input } = useTypedMeasure(
    field,
    section,
    getMeasurementValue(home?.settings?.unit, home?.countryISO),
  );
  return (
    <RowMaskedTextInput
      {...input}
      title={title}
      suffix={unit}
      placeholder={t('homeSettingsScreen.enter')}
      chevron
    />
  );
}
