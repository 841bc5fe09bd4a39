import type { PionRow } from '../db/rows.ts';
import { json } from '../related.ts';

/** What an item of this kind says of a product, beside its files. */
const TEXTS = ['brand', 'model', 'productInfo', 'serial'];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/**
 * The first of these products that the texts of a type plate can be meant for. Whatever it says contains what they say, so
 * nothing that was typed is lost.
 */
export const findMeant = (products: PionRow[], texts: Record<string, unknown>) =>
  products.find((product) => {
    const says = json(product);
    // Which of several is not guessed.
    if (products.length > 1 && !texts.brand && !texts.model && says.plate !== texts.plate) return false;
    // What was only typed for another plate, which is still to be read, may be any product.
    if (says.plate && says.plate !== texts.plate && !says.brand && !says.model) return false;
    return TEXTS.every((name) => {
      const [one, other] = [plain(says[name]), plain(texts[name])];
      return !one || one.includes(other);
    });
  });
