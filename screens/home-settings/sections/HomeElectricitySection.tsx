import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { SWEDEN_ISO_CODE } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../formContext';
import { ELECTRICITY_COMPANIES_SWE } from '../reference-lists/electricityCompaniesSweden';
import type { FactSectionProps } from '../types';
import { useTypedFact } from '../useTypedFact';
import { useChoiceRows } from './parts/useChoiceRows';
import { type CompanyLists, useCompanyRow } from './parts/useCompanyRow';

const NO_ELECTRICITY = 'noElectricity';
const SUPPLIERS: CompanyLists = { [SWEDEN_ISO_CODE]: ELECTRICITY_COMPANIES_SWE };

/** The main fuse, and who delivers the electricity. */
export function HomeElectricitySection({
  sectionId,
  onSearchOpen = EMPTY_FUNCTION,
}: FactSectionProps<'electricity'>) {
  const fuseSize = useHomeSettingsFormContext().getFormFields(sectionId)?.fuseSize;
  const choiceRow = useChoiceRows(sectionId);
  const supplier = useCompanyRow('electricityCompany', SUPPLIERS, onSearchOpen);
  const box = useTypedFact('electricityBoxID', sectionId);
  const customer = useTypedFact('electricityCustomerID', sectionId);

  const hidden = fuseSize === NO_ELECTRICITY;
  const row = {
    type: 'combined',
    placeholder: t('homeSettingsScreen.enter'),
    chevron: true,
    hidden,
  } as const;
  const rows = [
    choiceRow('fuseSize', t('homeSettingsScreen.electricity.fuseSizePlaceholder')),
    { ...supplier, hidden },
    { ...row, title: t('homeSettingsScreen.electricity.electricityBoxID'), ...box },
    { ...row, title: t('homeSettingsScreen.electricity.electricityCustomerID'), ...customer },
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
