/*
 * Checks that the country table holds no duplicates, that countries are found by name or code, and
 * which currencies are offered. The lookups by name depend on the current locale.
 */
import { setCustomLocale } from '@/core/i18n/translate';
import {
  COUNTRIES,
  countriesData,
  getCountryCurrency,
  getCountryISOByNameOrCode2,
  getCurrencyOptions,
} from './countries';

// The locale outlives a test, so a failure between the two switches would otherwise leave Swedish
// on for the next one.
afterEach(() => setCustomLocale('en'));

test('every country is there once, with a Swedish name where it has one', () => {
  expect(new Set(COUNTRIES.map(({ code }) => code)).size).toBe(249);
  expect(new Set(COUNTRIES.map(({ cca2 }) => cca2)).size).toBe(249);
  expect(COUNTRIES.filter(({ translations }) => translations.sv)).toHaveLength(210);
});

test('a country is found by its code or by its name in the language of the app', () => {
  setCustomLocale('sv');
  const found = () => ['Sverige', 'Sweden', 'Åland Islands'].map((name) => getCountryISOByNameOrCode2(name));
  expect(found()).toEqual(['SWE', undefined, 'ALA']);
  expect(countriesData().find(({ Id }) => Id === 'SWE')?.Name).toBe('Sverige');
  setCustomLocale('en');
  expect(found()).toEqual([undefined, 'SWE', 'ALA']);
  expect(getCountryISOByNameOrCode2('anything', 'SE')).toBe('SWE');
});

test('currencies come from the country, the likely ones first', () => {
  // The first of several currencies counts; a country without any and a missing code both fall
  // back to the default.
  expect(['SWE', 'ZWE', 'ATA', undefined].map(getCountryCurrency)).toEqual(['SEK', 'BWP', 'SEK', 'SEK']);
  const chosen = getCurrencyOptions('USD', 'SEK');
  // USD is both chosen and usual, and its first entry stays, the active one.
  expect(chosen.suggestions.map(({ id, active }) => [id, active])).toEqual([
    ['USD', true],
    ['SEK', false],
    ['EUR', undefined],
    ['GBP', undefined],
  ]);
  expect(chosen.options.find(({ id }) => id === 'ATA')?.extraTitle).toBe('');
  expect(getCurrencyOptions(null, 'EUR').suggestions).toEqual([
    { id: 'EUR', title: 'EUR', active: true },
    { id: 'USD', title: 'USD' },
    { id: 'GBP', title: 'GBP' },
  ]);
});
