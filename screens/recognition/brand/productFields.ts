import type { List } from 'immutable';
import type { ImmutablePion } from '@/data/records';
import { PRODUCT_FIELDS, type ProductFields } from './fieldNames';

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion) =>
  Object.fromEntries(
    PRODUCT_FIELDS.map((name) => [name, pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '']),
  ) as ProductFields;

/** As people read a name: case, blanks and hyphens say nothing. */
const plain = (name: string) => name.replace(/[\s-]/g, '').toLowerCase();

/** What tells one product from another. */
const MARKS = ['brand', 'model', 'serial'] as const;

/** Whether both can be meant for one product: neither has a brand, model or number other than that of the other. */
export const canBeOne = (one: Partial<ProductFields>, other: Partial<ProductFields>) =>
  MARKS.every((name) => !one[name] || !other[name] || plain(one[name]) === plain(other[name]));

/** Of these products the one that is meant by the texts: rather one that says the same than one that says nothing yet. */
export function findMeant(products: List<ImmutablePion>, texts: Partial<ProductFields>) {
  const possible = products.filter((one) => canBeOne(texts, textsOf(one)));
  const saysSame = (one: ProductFields) => MARKS.some((name) => texts[name] && one[name]);
  return possible.find((one) => saysSame(textsOf(one))) ?? possible.first();
}
