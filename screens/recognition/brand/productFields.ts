import type { PionSaver } from '@/data/pions/PionSaver';
import type { ImmutablePion } from '@/data/records';
import { editsOf, type Fields } from '../fields';
import { FIELD_NAMES, type ProductFields } from './fieldNames';

export const PRODUCT_FIELDS = Object.values(FIELD_NAMES);

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion) =>
  Object.fromEntries(
    PRODUCT_FIELDS.map((name) => [name, pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '']),
  ) as ProductFields;

/**
 * Only those that were changed, as the server keeps the rest. All of them for a product that an earlier attempt may have
 * made, with texts that have been emptied since.
 */
export const textsToSave = (
  { creationId }: PionSaver,
  fields: Fields<ProductFields>,
): Partial<ProductFields> => (creationId ? fields.values : editsOf(fields));
