import type { List } from 'immutable';
import type { ImmutablePion } from '@/data/records';
import { PRODUCT_FIELDS, type ProductFields } from './fieldNames';

/** The texts of a stored product, empty where it has none. Some answers have the serial number in the payload alone. */
export const textsOf = (pion?: ImmutablePion) =>
  Object.fromEntries(
    PRODUCT_FIELDS.map((name) => [name, pion?.get(name) ?? pion?.get('payload')?.get(name) ?? '']),
  ) as ProductFields;

/** The type plate that tells of a product. */
export const plateOf = (pion?: ImmutablePion) => pion?.get('payload')?.get('plate');

/** As people read a name: case, blanks and hyphens say nothing. */
const plain = (name: string) => name.replace(/[\s-]/g, '').toLowerCase();

/** What tells one product from another. */
const MARKS = ['brand', 'model', 'serial'] as const;

/**
 * Whether both can be meant for one product: these texts name no other brand, model or number than it has. One that somebody has
 * emptied is another.
 */
export const canBeOne = (texts: Partial<ProductFields>, product: ProductFields) =>
  MARKS.every(
    (name) => texts[name] === undefined || !product[name] || plain(texts[name]) === plain(product[name]),
  );

/**
 * Of these products the one that is meant by the texts: rather one that says the same than one that says nothing yet. A home
 * has several things of one brand. So one that has a model is meant only where that or its number is named. Which of several
 * is never guessed.
 */
export function findMeant(products: List<ImmutablePion>, texts: Partial<ProductFields>) {
  const saysSame = (one: ImmutablePion, names: readonly (typeof MARKS)[number][]) =>
    names.some((name) => texts[name] && textsOf(one)[name]);
  const possible = products.filter(
    (one) => canBeOne(texts, textsOf(one)) && (!textsOf(one).model || saysSame(one, ['model', 'serial'])),
  );
  const same = possible.filter((one) => saysSame(one, MARKS));
  const likely = same.size ? same : possible;
  return likely.size === 1 ? likely.first() : undefined;
}
