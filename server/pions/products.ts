type Texts = Record<string, unknown>;

/** What tells one product from another. */
const MARKS = ['brand', 'model', 'serial'];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/** Whether both can be meant for one product: neither has a brand, model or number other than that of the other. */
const canBeOne = (one: Texts, other: Texts) =>
  MARKS.every((name) => !one[name] || !other[name] || plain(one[name]) === plain(other[name]));

/**
 * Of these products the one that is meant by the texts: rather one that says the same than one that says nothing yet. A home
 * has several things of one brand. So one that has a model is meant only where that or its number is named. Which of several
 * is never guessed.
 */
export function findMeant<Product>(products: Product[], textsOf: (product: Product) => Texts, texts: Texts) {
  const saysSame = (one: Product, names: string[]) => names.some((name) => texts[name] && textsOf(one)[name]);
  const possible = products.filter(
    (one) => canBeOne(texts, textsOf(one)) && (!textsOf(one).model || saysSame(one, ['model', 'serial'])),
  );
  const same = possible.filter((one) => saysSame(one, MARKS));
  const [meant, another] = same.length > 0 ? same : possible;
  return another ? undefined : meant;
}
