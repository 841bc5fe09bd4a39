/*
 * Shows the purchase price with its currency, and the purchase date. Both are read from the last
 * valuation and saved by handing the form a list with one entry that holds just the changed fact.
 * Amount and currency are always saved together, so a new currency saves the typed price again.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '@/core/i18n/translate';
import { getCountryCurrency } from '@/data/countries';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { currencySearch } from '@/ui/pickers/currencySearch';
import {
  COMMA_DELIMETER,
  DOT_DELIMETER,
  getInputInitialValue,
  readAmount,
} from '@/ui/popups/amount/numberText';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useTypedText } from '../form/useTypedFact';
import { RowMaskedTextInput } from './parts/RowMaskedTextInput';
import { useRoughDateRow } from './parts/useRoughDateRow';
import { measureText } from './parts/useTypedMeasure';

/** What was paid for the home and when: the last of its valuations. */
export function HomeValuationSection({ sectionId, onSearchOpen }: FactSectionProps<'valuation'>) {
  const { getFormFields, onSectionUpdate } = useHomeSettingsFormContext();
  // at(-1) gives undefined for an empty list, so a home without valuations starts with both facts
  // missing.
  const { purchasePrice, purchaseDate } = getFormFields(sectionId)?.at(-1) ?? {};
  const { countryISO, settings } = getFormFields() ?? {};
  // The unit of the price goes first: a price stored in EUR stays in EUR even if the home's
  // currency is SEK.
  const currency = purchasePrice?.unit || settings?.currency || getCountryCurrency(countryISO);

  /** A price is stored with a comma, whatever the language is, unless no decimals follow. */
  const savePrice = (text: string, unit: string) => {
    // One trailing character that is not a digit is cut before the point is replaced: "1500."
    // becomes "1500" and "1500.5" becomes "1500,5". Empty text is saved as the number 0, as is any
    // text for which readAmount gives 0 or nothing.
    const value = readAmount(text) ? text.replace(/\D$/, '').replace(DOT_DELIMETER, COMMA_DELIMETER) : 0;
    onSectionUpdate([{ purchasePrice: { value, unit } }], sectionId);
  };
  const input = useTypedText(getInputInitialValue(measureText(purchasePrice)), {
    onSave: (text) => savePrice(text, currency),
  });
  // This is the text in the input, which may be newer than the stored price, so a change of
  // currency does not lose what was just typed.
  const price = input.value;
  // The list may answer after the price has been saved, and must not put the old one back.
  const saveCurrency = useLatest((unit: string) => savePrice(price, unit));

  const dateRow = useRoughDateRow({
    field: 'purchaseDate',
    section: sectionId,
    stored: purchaseDate,
    onSave: (date) => onSectionUpdate([{ purchaseDate: date }], sectionId),
  });
  // The current currency is marked as chosen, and the answer goes to saveCurrency, which saves the
  // price along with the new unit.
  const openCurrencies = () =>
    onSearchOpen?.(currencySearch({ chosen: currency, countryISO, onChoose: saveCurrency }));

  // The currency button needs a price with text in it. While the input is empty, the currency is
  // only named in the placeholder.
  const priceRow = (
    <RowMaskedTextInput
      {...input}
      title={t('homeSettingsScreen.valuation.purchasePrice')}
      placeholder={t('homeSettingsScreen.valuation.purchasePricePlaceholder', { currency })}
      rightElement={() =>
        price && (
          <Touchable
            label={`${t('homeSettingsScreen.settings.currency')} ${currency}`}
            onPress={openCurrencies}
            style={styles.currency}
          >
            <Text allowFontScaling={false} style={styles.code}>
              {currency}
            </Text>
          </Touchable>
        )
      }
      chevron
    />
  );
  return (
    <RowsList
      layoutType="list"
      data={[{ content: [{ id: 'purchasePrice', component: priceRow }, dateRow] }]}
    />
  );
}

const styles = StyleSheet.create({
  currency: { marginLeft: Padding.SMALL },
  code: { ...FontStyle.TEXT_BIG, color: Color.BUTTON_BLUE_TEXT_COLOR },
});
