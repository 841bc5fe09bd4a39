/*
 * Shows the fuse size followed by the supplier and the two typed ids for electricity. The stored
 * fuse size steers the rest: one particular answer hides the other three rows.
 */
import { t } from '@/core/i18n/translate';
import { SWEDEN_ISO_CODE } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { ELECTRICITY_COMPANIES_SWE } from '../reference-lists/electricityCompaniesSweden';
import { useChoiceRows } from './parts/useChoiceRows';
import { type CompanyLists, useCompanyRow } from './parts/useCompanyRow';
import { useTypedRow } from './parts/useTypedRow';

const NO_ELECTRICITY = 'noElectricity';
const SUPPLIERS: CompanyLists = { [SWEDEN_ISO_CODE]: ELECTRICITY_COMPANIES_SWE };

/** The main fuse, and who delivers the electricity. */
export function HomeElectricitySection({ sectionId, onSearchOpen }: FactSectionProps<'electricity'>) {
  const fuseSize = useHomeSettingsFormContext().getFormFields(sectionId)?.fuseSize;
  const choiceRow = useChoiceRows(sectionId);
  const supplier = useCompanyRow('electricityCompany', SUPPLIERS, onSearchOpen);
  const box = useTypedRow('electricityBoxID', sectionId);
  const customer = useTypedRow('electricityCustomerID', sectionId);

  // Only that exact answer hides the rows. While nothing is stored, fuseSize is undefined and they
  // stay visible.
  const hidden = fuseSize === NO_ELECTRICITY;
  // The flag is spread in last, so it wins over any hidden that the row hooks set. Hiding does not
  // touch what is stored in the fields.
  const rows = [
    choiceRow('fuseSize', t('homeSettingsScreen.electricity.fuseSizePlaceholder')),
    { ...supplier, hidden },
    { ...box, hidden },
    { ...customer, hidden },
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
