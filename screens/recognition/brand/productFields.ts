import type { List } from 'immutable';
import { PionTypes } from '@/core/constants/pions';
import type { ImmutablePion } from '@/data/records';
import { PRODUCT_FIELDS, type ProductFields } from './fieldNames';

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion) =>
  Object.fromEntries(
    PRODUCT_FIELDS.map((name) => [name, pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '']),
  ) as ProductFields;

/** What a type plate and its product have in common. Older plates are known by their id. */
export const plateOf = (pion?: ImmutablePion | null) =>
  pion?.get('payload')?.get('plate') ??
  (pion?.get('type') === PionTypes.TYPE_PLATE ? pion.get('id') : undefined);

/** As people read a name: case, blanks and hyphens say nothing. */
const plain = (name = '') => name.replace(/[\s-]/g, '').toLowerCase();

/**
 * Whether both can be meant for one product: these texts name nothing else than it has. Names are the same if one contains the
 * other, so one that is missing is no other.
 */
export const canBeOne = (texts: Partial<ProductFields>, product: ProductFields) =>
  PRODUCT_FIELDS.every((name) => {
    const [one, other] = [plain(texts[name]), plain(product[name])];
    return one.includes(other) || other.includes(one);
  });

/**
 * The product of a type plate: the one that was made from it, else the first of its folder that has no other brand and no other
 * model than was read. If none fits, the plate has a product of its own.
 */
export function productOf(plateId: string, read: Partial<ProductFields>, products: List<ImmutablePion>) {
  // What was only typed for another plate, which is still to be read, may be any product.
  const known = products.filter((one) => !plateOf(one) || one.get('brand') || one.get('model'));
  return (
    products.find((one) => plateOf(one) === plateId) ?? known.find((one) => canBeOne(read, textsOf(one)))
  );
}
