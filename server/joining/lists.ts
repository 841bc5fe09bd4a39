/** From two lists that were changed apart to one: what `texts.ts` and `notes.ts` build on. */
import { diffIndices } from 'node-diff3';

export type Items = readonly string[];

/** In the place of `length` items from `start` on stand these now. Without a length they were only added. */
export interface Change {
  start: number;
  length: number;
  items: Items;
}

/** So many changed items take some 50 ms at worst. */
const MOST_CHANGED = 12_000;

/**
 * What may still be looked at for one request: letters, and pairs of equal items. One thread serves everybody, and a
 * text can be made to take for ever.
 */
export class Effort {
  private left = 1_000_000;

  spend(amount: number) {
    if (amount > this.left) return false;
    this.left -= amount;
    return true;
  }
}

function canCompare(some: Items, others: Items, effort: Effort) {
  if (some.length + others.length > MOST_CHANGED) return false;
  const counts = new Map<string, number>();
  for (const item of some) counts.set(item, (counts.get(item) ?? 0) + 1);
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

/** From one list to another. What would take too long counts as one change, from the first difference to the last. */
export function changesOf(before: Items, after: Items, effort: Effort): Change[] {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter - start && before[before.length - 1 - end] === after[after.length - 1 - end]) end++;
  const left = before.slice(start, before.length - end);
  const items = after.slice(start, after.length - end);
  if (left.length + items.length === 0) return [];
  if (left.length === 0 || items.length === 0 || !canCompare(left, items, effort))
    return [{ start, length: left.length, items }];
  return diffIndices(left, items).map(({ buffer1: [from, length], buffer2Content }) => ({
    start: start + from,
    length,
    items: buffer2Content,
  }));
}

/** The same for items that are known by what `keysOf` makes of them. */
export function changesByKey(
  before: Items,
  after: Items,
  keysOf: (items: Items) => Items,
  effort: Effort,
): Change[] {
  const changes = changesOf(keysOf(before), keysOf(after), effort);
  let shift = 0;
  const ofItems = changes.map(({ start, length, items }) => {
    const from = start + shift;
    shift += items.length - length;
    return { start, length, items: after.slice(from, from + items.length) };
  });
  const sameKeys = [...unchanged(before.length, changes)].filter(([from, to]) => before[from] !== after[to]);
  return [
    ...ofItems,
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
