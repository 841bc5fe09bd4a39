import type { PionRow } from '../db/rows.ts';
import { json } from '../related.ts';

/** What an item of this kind says of a product, beside its files. */
const TEXTS = ['brand', 'model', 'productInfo', 'serial'];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/**
 * The one of these products that the texts complete: they repeat all that it says, so nothing is lost if it was another. Only
 * its brand may be missing there, which is often a picture. Which of several is never guessed.
 */
export function findMeant(products: PionRow[], texts: Record<string, unknown>) {
  const [meant, another] = products.filter((one) => {
    const says = json(one);
    const given: typeof texts = { brand: says.brand, ...texts };
    return TEXTS.every((name) => !says[name] || plain(given[name]) === plain(says[name]));
  });
  return another ? undefined : meant;
}
