/*
 * Shows the lender, the interest rate and the two refinancing dates of a mortgage. The lender
 * comes first, since the other rows stay hidden until one is stored. The rate is typed through a
 * mask and repaired both while typing and on saving, and the dates are picked in the form's
 * overlay.
 */
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { SWEDEN_ISO_CODE, UNITED_KINGDOM_ISO_CODE, UNITED_STATES_ISO_CODE } from '@/data/homeSettings';
import { getDecimalSeparator, getInputInitialValue, readAmount } from '@/ui/popups/amount/numberText';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useTypedText } from '../form/useTypedFact';
import {
  MORTGAGE_COMPANIES_GBR,
  MORTGAGE_COMPANIES_SWE,
  MORTGAGE_COMPANIES_USA,
  NO_MORTGAGE,
} from '../reference-lists/mortgageCompanies';
import { RowMaskedTextInput } from './parts/RowMaskedTextInput';
import { type CompanyLists, useCompanyRow } from './parts/useCompanyRow';

const LENDERS: CompanyLists = {
  [SWEDEN_ISO_CODE]: MORTGAGE_COMPANIES_SWE,
  [UNITED_KINGDOM_ISO_CODE]: MORTGAGE_COMPANIES_GBR,
  [UNITED_STATES_ISO_CODE]: MORTGAGE_COMPANIES_USA,
};

/**
 * The separator may be left out, since no rate has three digits before it: "325" is 3.25. In "3255" the pattern has put one
 * behind the third digit, and it is 3.255.
 */
const withSeparator = (rate: string) =>
  rate.replace(/^(\d)(\d\d)\D?(\d*)$/, `$1${getDecimalSeparator()}$2$3`);

/** A rate in percent. */
function InterestRateRow({ sectionId }: FactSectionProps<'mortgage'>) {
  const { getFormFields, onFieldUpdate, saveChanges } = useHomeSettingsFormContext();
  // While the user types, the form holds the rate as text, and after saving it is given what
  // readAmount returns. String below takes both, and a missing rate becomes empty text.
  const rate = getFormFields(sectionId)?.interestRate;
  const input = useTypedText(getInputInitialValue(String(rate ?? '')), {
    onType: (text) => onFieldUpdate('interestRate', text, sectionId),
    // The separator is put in once more before reading, because a corrected text can reach this
    // point without it: with a point as separator, "325" becomes "3.25" and is saved as 3.25.
    // "12.5" does not match the pattern and is saved as 12.5.
    onSave: (text) => saveChanges('interestRate', readAmount(withSeparator(text)), sectionId),
  });
  // Text added at the end still begins with the old value, so "32" followed by "325" turns into
  // "3.25". Deleting the last digit gives "3.2", which does not begin with "3.25" and is left
  // alone.
  return (
    <RowMaskedTextInput
      {...input}
      // A correction before the end stays as it is typed.
      onChangeText={(text) => input.onChangeText(text.startsWith(input.value) ? withSeparator(text) : text)}
      title={t('homeSettingsScreen.mortgage.interestRate')}
      placeholder={t('homeSettingsScreen.enter')}
      prefix={t('homeSettingsScreen.mortgage.percent')}
      mask={`[000]${getDecimalSeparator()}[000]`}
      chevron
    />
  );
}

/** Who lends on the home, at which rate and until when. */
export function HomeMortgageSection({ sectionId, onSearchOpen }: FactSectionProps<'mortgage'>) {
  const { getFormFields, showNumericPickerOverlay } = useHomeSettingsFormContext();
  const mortgage = getFormFields(sectionId) ?? {};
  const lender = useCompanyRow('mortgageCompany', LENDERS, onSearchOpen);
  const hasLender = Boolean(mortgage.mortgageCompany || mortgage.mortgageCompanyAdditionalText);
  const hasNoMortgage = mortgage.mortgageCompany === NO_MORTGAGE.value;

  const dateRow = (field: 'refinancingDateUpcoming' | 'refinancingDateFollowing') => ({
    type: 'value' as const,
    chevron: true,
    title: t(`homeSettingsScreen.mortgage.${field}`),
    value: mortgage[field] ? getLocalizedDateString(mortgage[field]) : '',
    noValueText: t('homeSettingsScreen.enterDate'),
    // The overlay that picks counts serves dates too, with numericPicker set to false. It is
    // handed the stored date.
    onPress: () =>
      showNumericPickerOverlay(field, sectionId, { numericPicker: false, value: mortgage[field] }),
  });

  // The order of the spreads matters: the placeholder and the empty value must come after lender
  // to replace its own. A condition that is false spreads nothing. The following date also waits
  // for the upcoming one, so the two are filled in in order.
  const rows = [
    {
      ...lender,
      ...(hasNoMortgage && { placeholder: t('tasks.noDataPlaceholder') }),
      // A typed lender is another one, from a country without a list.
      ...(hasNoMortgage && lender.onPress && { value: '' }),
    },
    { id: 'interestRate', component: <InterestRateRow sectionId={sectionId} />, hidden: !hasLender },
    { ...dateRow('refinancingDateUpcoming'), hidden: !hasLender },
    { ...dateRow('refinancingDateFollowing'), hidden: !hasLender || !mortgage.refinancingDateUpcoming },
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
