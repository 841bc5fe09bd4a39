import type { ImmutablePion } from '@/data/records';
import { editsOf, type Fields, isTouched } from '../../fields';
import { FIELD_NAMES, type ProductFieldName, type ProductFields } from '../fieldNames';

export const FIELDS = Object.values(FIELD_NAMES);

const forEachField = (text: (name: ProductFieldName) => string) =>
  Object.fromEntries(FIELDS.map((name) => [name, text(name)])) as ProductFields;

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion): ProductFields =>
  forEachField((name) => pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '');

export const isDirty = (fields: Fields<ProductFields>) => FIELDS.some((name) => isTouched(fields, name));

/** Only what was changed, as the server keeps the rest. Null takes away what it has. */
export const changedTexts = (fields: Fields<ProductFields>) =>
  Object.fromEntries(Object.entries(editsOf(fields)).map(([name, text]) => [name, text || null]));
