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
const plain = (name: string) => name.replace(/[\s-]/g, '').toLowerCase();

/** A home has several things of one brand. These tell them apart. */
const NAMES = ['model', 'serial'] as const;
const MARKS = ['brand', ...NAMES] as const;

/**
 * Whether both can be meant for one product: these texts name no other brand, model or number than it has. One that somebody has
 * emptied is another.
 */
export const canBeOne = (texts: Partial<ProductFields>, product: ProductFields) =>
  MARKS.every(
    (name) => texts[name] === undefined || !product[name] || plain(texts[name]) === plain(product[name]),
  );

/**
 * Of these products the one that is meant by the texts: rather one that says the same than one that says nothing yet. One that
 * has a model or a number is meant only where one of them is named. Which of several is never guessed.
 */
export function findMeant(products: List<ImmutablePion>, texts: Partial<ProductFields>) {
  const saysSame = (one: ImmutablePion, names: readonly (typeof MARKS)[number][]) =>
    names.some((name) => texts[name] && textsOf(one)[name]);
  const isNamed = (one: ImmutablePion) => saysSame(one, NAMES) || !NAMES.some((name) => textsOf(one)[name]);
  const possible = products.filter((one) => canBeOne(texts, textsOf(one)) && isNamed(one));
  const same = possible.filter((one) => saysSame(one, MARKS));
  const likely = same.size ? same : possible;
  return likely.size === 1 ? likely.first() : undefined;
}
