import type { ImmutablePion } from '@/data/records';
import { FIELD_NAMES, type ProductFields } from './fieldNames';

export const PRODUCT_FIELDS = Object.values(FIELD_NAMES);

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion) =>
  Object.fromEntries(
    PRODUCT_FIELDS.map((name) => [name, pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '']),
  ) as ProductFields;
