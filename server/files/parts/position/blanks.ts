// Parts of a file are overwritten, never cut out: everything else stays at its place, so what points there still holds.
import { createReadStream } from 'node:fs';

/** The bytes from `from` up to `to` become `head`, and `fill` or zeros after it. */
export interface Blank {
  from: number;
  to: number;
  head?: Uint8Array;
  fill?: string;
}

/** The file is broken, or built in a way that leaves no certainty of where a position may lie. */
export class NotUnderstood extends Error {}

/** More parts than a film of several hours has. */
export const MOST_PARTS = 300_000;

/** The bytes of a file with the blanks laid over them. */
export async function* withBlanks(path: string, blanks: readonly Blank[]) {
  const ahead = blanks.toSorted((a, b) => b.from - a.from);
  let begun: Blank[] = [];
  let start = 0;
  for await (const chunk of createReadStream(path) as AsyncIterable<Buffer>) {
    const end = start + chunk.length;
    while ((ahead.at(-1)?.from ?? end) < end) begun.push(ahead.pop() as Blank);
    for (const { from, to, head, fill = 0 } of begun) {
      const [first, last] = [Math.max(from, start) - start, Math.min(to, end) - start];
      chunk.fill(fill, first, last);
      if (head) chunk.set(head.subarray(start + first - from, start + last - from), first);
    }
    begun = begun.filter(({ to }) => to > end);
    start = end;
    yield chunk;
  }
}
