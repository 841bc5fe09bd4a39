/*
 * Shows who guards the home in one group, and who insures it with the customer id and package in
 * another. The country lists feed both company rows, and the stored insurer decides whether the
 * insurance details are visible.
 */
import { SWEDEN_ISO_CODE, UNITED_KINGDOM_ISO_CODE, UNITED_STATES_ISO_CODE } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import {
  INSURANCE_COMPANIES_GBR,
  INSURANCE_COMPANIES_SWE,
  INSURANCE_COMPANIES_USA,
} from '../reference-lists/insuranceCompanies';
import { SECURITY_COMPANIES_SWE } from '../reference-lists/securityCompaniesSweden';
import { type CompanyLists, useCompanyRow } from './parts/useCompanyRow';
import { useTypedRow } from './parts/useTypedRow';

const GUARDS: CompanyLists = { [SWEDEN_ISO_CODE]: SECURITY_COMPANIES_SWE };
/**
 * Insurers are listed for three countries, but guards for Sweden alone, so the two rows can behave
 * differently in the same home.
 */
const INSURERS: CompanyLists = {
  [SWEDEN_ISO_CODE]: INSURANCE_COMPANIES_SWE,
  [UNITED_KINGDOM_ISO_CODE]: INSURANCE_COMPANIES_GBR,
  [UNITED_STATES_ISO_CODE]: INSURANCE_COMPANIES_USA,
};

/** Who guards the home and who insures it. */
export function HomeInsuranceSection({ sectionId, onSearchOpen }: FactSectionProps<'securityAndInsurance'>) {
  const facts = useHomeSettingsFormContext().getFormFields(sectionId);
  const guard = useCompanyRow('securityCompany', GUARDS, onSearchOpen);
  const insurer = useCompanyRow('insuranceCompany', INSURERS, onSearchOpen);
  const number = useTypedRow('insuranceCustomerID', sectionId);
  const insurancePackage = useTypedRow('insurancePackage', sectionId);

  // Either a chosen company or an additional text is enough to show the details. With both empty
  // they are hidden, but what they hold is not cleared.
  const hidden = !facts?.insuranceCompany && !facts?.insuranceCompanyAdditionalText;
  const insurance = [insurer, { ...number, hidden }, { ...insurancePackage, hidden }];
  return <RowsList layoutType="list" data={[{ content: [guard] }, { content: insurance }]} />;
}
