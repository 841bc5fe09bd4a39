type Texts = Record<string, unknown>;

/** A home has several things of one brand. These tell them apart. */
const NAMES = ['model', 'serial'];
const MARKS = ['brand', ...NAMES];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/** Whether these texts name no other brand, model or number than the product has. One that somebody has emptied is another. */
const canBeOne = (texts: Texts, product: Texts) =>
  MARKS.every(
    (name) => texts[name] === undefined || !product[name] || plain(texts[name]) === plain(product[name]),
  );

/**
 * Of these products the one that is meant by the texts: rather one that says the same than one that says nothing yet. One that
 * has a model or a number is meant only where one of them is named. Which of several is never guessed.
 */
export function findMeant<Product>(products: Product[], textsOf: (product: Product) => Texts, texts: Texts) {
  const saysSame = (one: Product, names: string[]) => names.some((name) => texts[name] && textsOf(one)[name]);
  const isNamed = (one: Product) => saysSame(one, NAMES) || !NAMES.some((name) => textsOf(one)[name]);
  const possible = products.filter((one) => canBeOne(texts, textsOf(one)) && isNamed(one));
  const same = possible.filter((one) => saysSame(one, MARKS));
  const [meant, another] = same.length > 0 ? same : possible;
  return another ? undefined : meant;
}
