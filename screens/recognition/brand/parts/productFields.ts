import type { ImmutablePion } from '@/data/records';
import { editsOf, type Fields } from '../../fields';
import { FIELD_NAMES, type ProductFieldName, type ProductFields } from '../fieldNames';

export const FIELDS = Object.values(FIELD_NAMES);

const forEachField = (text: (name: ProductFieldName) => string) =>
  Object.fromEntries(FIELDS.map((name) => [name, text(name)])) as ProductFields;

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion): ProductFields =>
  forEachField((name) => pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '');

/** Null takes away what the server has. */
const toSend = (texts: Partial<ProductFields>) =>
  Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text || null]));

/** Only what was changed, as the server keeps the rest. */
export const changedTexts = (fields: Fields<ProductFields>) => toSend(editsOf(fields));

/** For a product that an earlier attempt may have made, with texts that have been emptied since. */
export const allTexts = ({ values }: Fields<ProductFields>) => toSend(values);
