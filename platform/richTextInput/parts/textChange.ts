/** The text from `start` to `end` gave way to `inserted`. */
export type TextChange = { start: number; end: number; inserted: string };

const splitsPair = (text: string, offset: number) => (text.codePointAt(offset - 1) ?? 0) > 0xffff;

/**
 * A field tells only what it holds now, and keyboards rewrite whole words to add one letter. So the change is what
 * lies between the common beginning and the common end. It is taken to end at the cursor, which decides among
 * repeated letters and keeps a pasted word whole; but it never reaches over unchanged words to get there, as it would
 * after a correction further back. It never divides a surrogate pair.
 */
export function findChange(before: string, after: string, cursor: number): TextChange {
  const shortest = Math.min(before.length, after.length);
  const sameFromEnd = (count: number) =>
    before[before.length - 1 - count] === after[after.length - 1 - count];

  let tail = 0;
  while (tail < Math.min(shortest, after.length - cursor) && sameFromEnd(tail)) tail++;
  if (splitsPair(after, after.length - tail)) tail--;

  let start = 0;
  while (start < shortest - tail && before[start] === after[start]) start++;
  if (splitsPair(before, start)) start--;

  for (let count = tail; count < shortest - start && sameFromEnd(count); count++)
    if (/\s/.test(after.charAt(after.length - 1 - count))) tail = count + 1;

  return { start, end: before.length - tail, inserted: after.slice(start, after.length - tail) };
}

/** The key that makes such a change, if a single one does. */
export function keyOf({ start, end, inserted }: TextChange): string | undefined {
  if (inserted === '') return start < end ? 'Backspace' : undefined;
  if (inserted === '\n') return 'Enter';
  return [...inserted].length === 1 ? inserted : undefined;
}
