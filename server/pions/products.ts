type Texts = Record<string, unknown>;

/** What tells one product from another. */
export const MARKS = ['brand', 'model', 'serial'];

/** As people read a name: case, blanks and hyphens say nothing. */
export const plain = (name: unknown) =>
  (typeof name === 'string' ? name : '').replace(/[\s-]/g, '').toLowerCase();

/** Whether both can be meant for one product: neither has a brand, model or number other than that of the other. */
export const canBeOne = (one: Texts, other: Texts) =>
  MARKS.every((name) => !one[name] || !other[name] || plain(one[name]) === plain(other[name]));

/** Of products that can be meant, one that says the same comes before one that says nothing yet. */
export const saysSame = (one: Texts, other: Texts) => MARKS.some((name) => one[name] && other[name]);
