import type { PionRow } from '../db/rows.ts';
import { json } from '../related.ts';

/** What an item of this kind says of a product, beside its files. */
const TEXTS = ['brand', 'model', 'productInfo', 'serial'];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/**
 * The first of these products that has no other brand and no other model than the texts of a type plate name: one may contain the
 * other. Of what was typed besides nothing is lost, as it says the same or nothing.
 */
export const findMeant = (products: PionRow[], texts: Record<string, unknown>) =>
  products.find((product) => {
    const says = json(product);
    // What was only typed for another plate, which is still to be read, may be any product.
    if (says.plate && says.plate !== texts.plate && !says.brand && !says.model) return false;
    return TEXTS.every((name) => {
      const [one, other] = [plain(says[name]), plain(texts[name])];
      const isName = name === 'brand' || name === 'model';
      return !one || one.includes(other) || (isName && other.includes(one));
    });
  });
