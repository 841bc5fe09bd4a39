/** From two lists that were changed apart to one: what `texts.ts` and `notes.ts` build on. */
import { diffIndices } from 'node-diff3';

export type Items = readonly string[];

/** In the place of `length` items from `start` on stand these now. Without a length they were only added. */
interface Change {
  start: number;
  length: number;
  items: Items;
}

/** So many changed items take some 50 ms at worst. */
const MOST_CHANGED = 12_000;

/**
 * What may still be looked at for one request: texts, lines, words, and pairs of equal items. One thread serves everybody,
 * and a text can be made to take for ever.
 */
export class Effort {
  private left = 300_000;

  spend(amount: number) {
    if (amount > this.left) return false;
    this.left -= amount;
    return true;
  }
}

export function countOf<Item>(items: Iterable<Item>) {
  const counts = new Map<Item, number>();
  for (const item of items) counts.set(item, (counts.get(item) ?? 0) + 1);
  return counts;
}

function canCompare(some: Items, others: Items, effort: Effort) {
  if (some.length + others.length > MOST_CHANGED) return false;
  const counts = countOf(some);
  return effort.spend(others.reduce((pairs, item) => pairs + (counts.get(item) ?? 0), 0));
}

/** The places of each item that is the same in both lists. */
export function* unchanged(
  length: number,
  changes: readonly Change[],
): Generator<[from: number, to: number]> {
  let [from, to] = [0, 0];
  for (const change of [...changes, { start: length, length: 0, items: [] }]) {
    while (from < change.start) yield [from++, to++];
    from += change.length;
    to += change.items.length;
  }
}

/**
 * From one list to another, whose items are known by their keys. What would take too long counts as one change, from the
 * first difference to the last.
 */
export function changesOf(
  before: Items,
  after: Items,
  effort: Effort,
  keyOf = (item: string) => item,
): Change[] {
  const [old, now] = [before.map(keyOf), after.map(keyOf)];
  const shorter = Math.min(old.length, now.length);
  let start = 0;
  while (start < shorter && old[start] === now[start]) start++;
  let end = 0;
  while (end < shorter - start && old[old.length - 1 - end] === now[now.length - 1 - end]) end++;
  const [left, right] = [old.slice(start, old.length - end), now.slice(start, now.length - end)];
  const whole = { buffer1: [0, left.length], buffer2: [0, right.length] } as const;
  const isWhole = left.length === 0 || right.length === 0 || !canCompare(left, right, effort);
  const changes = (isWhole ? [whole] : diffIndices(left, right)).map(({ buffer1, buffer2 }) => ({
    start: start + buffer1[0],
    length: buffer1[1],
    items: after.slice(start + buffer2[0], start + buffer2[0] + buffer2[1]),
  }));
  const sameKeys = [...unchanged(before.length, changes)].filter(([from, to]) => before[from] !== after[to]);
  return [
    ...changes,
    ...sameKeys.map(([start, to]) => ({ start, length: 1, items: after.slice(to, to + 1) })),
  ];
}

const isSame = (some: Items, others: Items) =>
  some.length === others.length && some.every((item, index) => item === others[index]);

/** One part of a list, with the changes that lie in it. */
function changed(before: Items, start: number, end: number, changes: readonly Change[]): Items {
  const parts: Items[] = [];
  let place = start;
  for (const change of changes) {
    parts.push(before.slice(place, change.start), change.items);
    place = change.start + change.length;
  }
  return [...parts, before.slice(place, end)].flat();
}

/**
 * Both sides' changes to what was there `before`. Those that only touch do not meet, so that two people can write on at
 * one place. `resolve` says what becomes of a part that they have changed in different ways.
 */
export function applyBoth(
  before: Items,
  theirs: readonly Change[],
  mine: readonly Change[],
  resolve: (before: Items, theirs: Items, mine: Items) => Items,
): string[] {
  const changes = [
    ...theirs.map((change) => ({ ...change, isMine: false })),
    ...mine.map((change) => ({ ...change, isMine: true })),
  ].sort((a, b) => a.start - b.start || Math.sign(a.length) - Math.sign(b.length));
  const joined: Items[] = [];
  let place = 0;
  for (let next = 0; next < changes.length; ) {
    const met: typeof changes = [];
    let [start, end] = [place, place];
    for (let change = changes[next]; change; change = changes[++next]) {
      if (met.length === 0) [start, end] = [change.start, change.start + change.length];
      // Additions meet only if they are in the same place.
      else if (start === end ? change.start > start || change.length > 0 : change.start >= end) break;
      met.push(change);
      end = Math.max(end, change.start + change.length);
    }
    const was = before.slice(start, end);
    const sideOf = (isMine: boolean) =>
      changed(
        before,
        start,
        end,
        met.filter((change) => change.isMine === isMine),
      );
    const [some, others] = [sideOf(false), sideOf(true)];
    joined.push(before.slice(place, start));
    if (isSame(some, others) || isSame(others, was)) joined.push(some);
    else joined.push(isSame(some, was) ? others : resolve(was, some, others));
    place = end;
  }
  return [...joined, before.slice(place)].flat();
}

/** Rows or lines by their ids. */
export type Rows = ReadonlyMap<string, { text: string }>;

/**
 * What stays, in its order: what either has added, and what neither has removed, unless the other has written in it. Of
 * two who have moved the same, one counts.
 */
export function joinIds(before: Rows, theirs: Rows, mine: Rows, effort: Effort): Items {
  const isGone = (id: string) => before.has(id) && !(theirs.has(id) && mine.has(id));
  const isWritten = (id: string) => {
    const { text = '' } = theirs.get(id) ?? mine.get(id) ?? {};
    return text.trim() !== '' && text !== before.get(id)?.text;
  };
  const was = [...before.keys()].filter((id) => !isGone(id) || !isWritten(id));
  const changesIn = (rows: Rows) => changesOf(was, [...rows.keys()], effort);
  const joined = applyBoth(was, changesIn(theirs), changesIn(mine), (_, one, other) => [...one, ...other]);
  return [...new Set(joined)].filter((id) => !isGone(id) || isWritten(id));
}
