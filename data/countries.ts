import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { CURRENCIES, type CurrencyCode } from './countries/currencies';
import { COUNTRY_ROWS } from './countries/table';
import { DEFAULT_PRICE_UNIT } from './homeSettings';
import type { Home } from './records';

export type Country = {
  name: string;
  /** The three-letter code by which a home keeps its country. */
  code: string;
  cca2: string;
  /** By code; the first is the country's usual one. */
  currencies: Record<string, { name: string; symbol: string }>;
  translations: { sv?: string };
};

export const COUNTRIES: readonly Country[] = COUNTRY_ROWS.map(([code, cca2, name, currencies, sv]) => ({
  name,
  code,
  cca2,
  currencies: Object.fromEntries(
    (currencies.split(' ').filter(Boolean) as CurrencyCode[]).map((currency) => {
      const [currencyName, symbol] = CURRENCIES[currency];
      return [currency, { name: currencyName, symbol }];
    }),
  ),
  translations: sv ? { sv } : {},
}));

/** The name in the language of the app; some places have the same one in both. */
const displayName = ({ name, translations }: Country): string =>
  (getShortenedCurrentLocale() === 'sv' && translations.sv) || name;

const usualCurrency = ({ currencies }: Country): string | undefined => Object.keys(currencies)[0];

export const countriesData = () =>
  COUNTRIES.map((country) => {
    const name = displayName(country);
    return { Name: name, Value: name, Code: country.code, Code2: country.cca2, Id: country.code };
  });

/** The two-letter code decides; the name counts only when no country has that code. */
export const getCountryISOByNameOrCode2 = (name?: string | null, code2?: string | null): string | undefined =>
  (
    COUNTRIES.find((country) => country.cca2 === code2) ??
    COUNTRIES.find((country) => displayName(country) === name)
  )?.code;

/** In the language of the app. A home keeps the name by which its country was chosen, in whatever language that was. */
export const getCountryNameOf = ({ country, countryISO }: Partial<Home>): string | undefined => {
  const known = countryISO && COUNTRIES.find(({ code }) => code === countryISO);
  return known ? displayName(known) : country;
};

export const getCountryCurrency = (code?: string | null): string => {
  const country = COUNTRIES.find((row) => row.code === code);
  return (country && usualCurrency(country)) ?? DEFAULT_PRICE_UNIT;
};

type CurrencySuggestion = { id: string; title: string; active?: boolean };

export const DEFAULT_CURRENCY_SUGGESTIONS: readonly CurrencySuggestion[] = ['EUR', 'USD', 'GBP'].map(
  (code) => ({
    id: code,
    title: code,
  }),
);

/** Every country with its currency, and above them the likely currencies: the chosen one, the home's, the usual. */
export const getCurrencyOptions = (chosen: string | null | undefined, homeCurrency: string) => {
  const likely: CurrencySuggestion[] = [
    ...(chosen ? [{ id: chosen, title: chosen, active: true }] : []),
    { id: homeCurrency, title: homeCurrency, active: !chosen },
    ...DEFAULT_CURRENCY_SUGGESTIONS,
  ];
  return {
    options: COUNTRIES.map((country) => ({
      id: country.code,
      title: displayName(country),
      extraTitle: usualCurrency(country) ?? '',
    })),
    suggestions: likely.filter(({ id }, index) => likely.findIndex((other) => other.id === id) === index),
  };
};
