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

type BrandAndModel = Partial<Pick<ProductFields, 'brand' | 'model'>>;

/** Whether both can be meant for one product: these texts name no other brand or model than it has. */
export const canBeOne = (texts: BrandAndModel, product: BrandAndModel) =>
  (['brand', 'model'] as const).every(
    (name) => texts[name] === undefined || !product[name] || plain(texts[name]) === plain(product[name]),
  );

/**
 * The one of these products that the texts complete: they repeat all that it says, so nothing is lost if it was another. Only
 * its brand may be missing there, which is often a picture. Which of several is never guessed.
 */
export function findMeant(products: List<ImmutablePion>, texts: Partial<ProductFields>) {
  const meant = products.filter((one) => {
    const says = textsOf(one);
    const given = { ...texts, brand: texts.brand ?? says.brand };
    return PRODUCT_FIELDS.every((name) => !says[name] || plain(given[name]) === plain(says[name]));
  });
  return meant.size === 1 ? meant.first() : undefined;
}
