// WebM and MKV are made of elements: an id, the size of the content, and the content, which may be elements again.

/** A number tells its own length in bytes by the zeros that it begins with. */
export const widthOf = (first = 0) => Math.clz32(first) - 23;

/** More than the id and the size of an element take. */
export const ELEMENT_HEAD = 12;

interface Element {
  /** In hex. */
  id: string;
  /** Where the content begins, counted from the element. */
  content: number;
  length: number;
  /** A browser that records does not know how long a part will be, and leaves its end open. */
  isOpen: boolean;
}

/** The element that begins with these bytes; null when none does. */
export function elementOf(head: Buffer): Element | null {
  const idWidth = widthOf(head[0]);
  const width = widthOf(head[idWidth]);
  const content = idWidth + width;
  if (idWidth > 4 || width > 8 || content > head.length) return null;
  const allBits = (1n << BigInt(7 * width)) - 1n;
  const length = BigInt(`0x${head.toString('hex', idWidth, content)}`) & allBits;
  return {
    id: head.toString('hex', 0, idWidth),
    content,
    length: Number(length),
    isOpen: length === allBits,
  };
}
