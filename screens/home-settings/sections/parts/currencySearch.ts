/*
 * Turns a choice in the currency search into a bare code. getChosenCurrency reads it from the
 * picked row, and onChoose runs only if that gives one, so a caller need not handle an empty code.
 */
import { getCountryCurrency, getCurrencyOptions } from '@/data/countries';
import { getChosenCurrency, SEARCH_KEYBOARD, SEARCH_MODES } from '@/ui/pickers/searchOptions';
import type { SearchOptions } from '../../types';

type Options = {
  chosen?: string | null;
  countryISO?: string | null;
  onChoose: (code: string) => void;
};

/** The list of currencies. A country without one changes nothing. */
export const currencySearch = ({ chosen, countryISO, onChoose }: Options): SearchOptions => ({
  ...getCurrencyOptions(chosen, getCountryCurrency(countryISO)),
  keyboard: SEARCH_KEYBOARD.PASSIVE,
  mode: SEARCH_MODES.SEARCH,
  onSubmit: (choice) => {
    const code = getChosenCurrency(choice);
    if (code) onChoose(code);
  },
});
