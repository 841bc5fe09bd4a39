/*
 * Guards the reference lists against empty or repeated keys and names, comparing texts without
 * regard to case and within one list at a time.
 */
import { ELECTRICITY_COMPANIES_SWE } from './electricityCompaniesSweden';
import * as insurers from './insuranceCompanies';
import { MORTGAGE_COMPANIES_GBR, MORTGAGE_COMPANIES_SWE, MORTGAGE_COMPANIES_USA } from './mortgageCompanies';
import { MUNICIPALITIES_SWE } from './municipalitiesSweden';
import { SECURITY_COMPANIES_SWE } from './securityCompaniesSweden';

const LISTS = {
  MUNICIPALITIES_SWE,
  ELECTRICITY_COMPANIES_SWE,
  SECURITY_COMPANIES_SWE,
  ...insurers,
  MORTGAGE_COMPANIES_SWE,
  MORTGAGE_COMPANIES_GBR,
  MORTGAGE_COMPANIES_USA,
};

test.each(Object.entries(LISTS))('%s has one row for each key and each name', (_, rows) => {
  for (const field of ['value', 'valueDisplayENG', 'valueDisplaySWE'] as const) {
    const texts = rows.map((row) => row[field].toLowerCase());
    // indexOf gives the first place of a text, so of "a", "b", "a" the last one is kept, and a
    // failure prints the offending texts.
    expect(texts.filter((text, index) => !text || texts.indexOf(text) !== index)).toEqual([]);
  }
});
