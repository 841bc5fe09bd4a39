import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { PlainItem } from '@/ui/rows/listTypes';
import { useHomeSettingsFormContext } from '../../form/formContext';
import type { FactSectionProps, ReferenceListRow } from '../../form/types';
import { useTypedFact } from '../../form/useTypedFact';
import { findRowName, toSearchOptions } from '../../reference-lists/rows';

/** By the code of a country. In every other one the name is typed. */
export type CompanyLists = Partial<Record<string, readonly ReferenceListRow[]>>;

const COMPANIES = {
  electricityCompany: 'electricity',
  securityCompany: 'securityAndInsurance',
  insuranceCompany: 'securityAndInsurance',
  mortgageCompany: 'mortgage',
} as const;

/**
 * Who delivers, insures or lends. A home keeps the key of a row in its country's list, or else a name of its own in the
 * field beside it: the one clears the other. What was chosen in another country stays stored, out of sight.
 */
export function useCompanyRow(
  field: keyof typeof COMPANIES,
  lists: CompanyLists,
  onSearchOpen: FactSectionProps['onSearchOpen'],
): PlainItem {
  const section = COMPANIES[field];
  const ownName = `${field}AdditionalText`;
  const { getFormFields, onSectionUpdate } = useHomeSettingsFormContext();
  const typed = useTypedFact(ownName, section);
  const company = (getFormFields(section) as Record<string, string | null> | null | undefined)?.[field];
  const list = lists[getFormFields()?.countryISO ?? ''];

  const row = {
    type: 'combined',
    title: t(`homeSettingsScreen.${section}.${field}` as TextKey),
    placeholder: t('homeSettingsScreen.enter'),
    chevron: true,
  } as const;
  if (!list) return { ...row, ...typed };
  const name = company ? findRowName(list, company) : typed.value;
  return {
    ...row,
    value: name,
    onPress: () =>
      onSearchOpen?.({
        options: toSearchOptions(list),
        defaultValue: name,
        onSubmit: ({ id, title }) => onSectionUpdate({ [field]: id, [ownName]: id ? null : title }, section),
      }),
  };
}
