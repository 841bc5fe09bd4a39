import { isEnglish } from '@/core/i18n/translate';
import type { ReferenceListRow } from '../form/types';

type Rows = readonly ReferenceListRow[];

/** Rows whose names are the same in every language, as key and name. */
export const sameInBothLanguages = (rows: readonly (readonly [string, string])[]): Rows =>
  rows.map(([value, name]) => ({ value, valueDisplayENG: name, valueDisplaySWE: name }));

const nameOf = (row: ReferenceListRow) => (isEnglish() ? row.valueDisplayENG : row.valueDisplaySWE);

/** The rows as the searchable list takes them. */
export const toSearchOptions = (rows: Rows) => rows.map((row) => ({ id: row.value, title: nameOf(row) }));

/** The name of the row that a home has stored, in the app's language. */
export const findRowName = (rows: Rows | undefined, value: string | null | undefined) => {
  const row = rows?.find((each) => each.value === value);
  return row && nameOf(row);
};

/** Answers that stand among the firms. */
export const NO_COMPANY: ReferenceListRow = {
  value: 'none',
  valueDisplayENG: 'None',
  valueDisplaySWE: 'Ingen',
};
export const OTHER_COMPANY: ReferenceListRow = {
  value: 'other',
  valueDisplayENG: 'Other',
  valueDisplaySWE: 'Annan',
};
