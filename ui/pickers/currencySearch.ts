import { getCountryCurrency, getCurrencyOptions } from '@/data/countries';
import { SEARCH_KEYBOARD, SEARCH_MODES, type SearchableListChoice } from './searchOptions';

type Options = {
  chosen?: string | null;
  /** Of the home. */
  countryISO?: string | null;
  onChoose: (code: string) => void;
};

/** Makes a `SearchableList` the one of countries and their currencies. A country without a currency changes nothing. */
export const currencySearch = ({ chosen, countryISO, onChoose }: Options) => ({
  ...getCurrencyOptions(chosen, getCountryCurrency(countryISO)),
  keyboard: SEARCH_KEYBOARD.PASSIVE,
  mode: SEARCH_MODES.SEARCH,
  onSubmit: ({ title, extraTitle = title }: SearchableListChoice) => {
    if (extraTitle) onChoose(extraTitle);
  },
});
