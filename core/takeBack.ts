import { List } from 'immutable';
import { isEqual } from './immutable';

/** What a change has made of a value that shows it before the server has it. */
export type ShownChange<Value> = { before: Value; after: Value; later?: ShownChange<Value> };

/**
 * Remembers such changes, so that each can be taken back alone. Those that were made on top of it are then as if it had
 * never been. `without` gives what a value is without a change.
 */
export function shownChanges<Value>(without: (value: Value, change: ShownChange<Value>) => Value) {
  let newest: ShownChange<Value> | undefined;
  return {
    begin(before: Value, after: Value): ShownChange<Value> {
      const change = { before, after };
      if (newest) newest.later = change;
      newest = change;
      return change;
    },
    takeBack(change: ShownChange<Value>) {
      for (let { later } = change; later; later = later.later) {
        later.before = without(later.before, change);
        later.after = without(later.after, change);
      }
      return change;
    },
  };
}

/**
 * A list of ids without one change. What that added goes, what it removed returns behind its old neighbour, and the old
 * order returns, unless the list has been arranged anew since.
 */
export function idsWithout(ids: List<string>, change: ShownChange<List<string>>): List<string> {
  const now = ids.toArray();
  const before = change.before.toArray();
  const after = change.after.toArray();
  const kept = now.filter((id) => before.includes(id) || !after.includes(id));

  const isCommon = (id: string) => before.includes(id) && after.includes(id) && kept.includes(id);
  const isArrangedSince = !isEqual(kept.filter(isCommon), after.filter(isCommon));
  const inOrder = before.filter(isCommon).values();
  const arranged = isArrangedSince
    ? kept
    : kept.map((id) => (isCommon(id) ? (inOrder.next().value as string) : id));

  for (const [place, id] of before.entries()) {
    if (after.includes(id) || arranged.includes(id)) continue;
    const neighbour = before.slice(0, place).findLast((other) => arranged.includes(other));
    arranged.splice(neighbour ? arranged.indexOf(neighbour) + 1 : 0, 0, id);
  }
  return isEqual(arranged, now) ? ids : List(arranged);
}

type Identified = { get(key: 'id'): string };

/** The same for a list of records, which stay as they are now. */
export function recordsWithout<Entry extends Identified>(
  records: List<Entry>,
  { before, after }: ShownChange<List<Entry>>,
): List<Entry> {
  const idsOf = (list: List<Entry>) => list.map((entry) => entry.get('id'));
  const known = new Map([...before, ...records].map((entry) => [entry.get('id'), entry]));
  const ids = idsOf(records);
  const rest = idsWithout(ids, { before: idsOf(before), after: idsOf(after) });
  return rest === ids ? records : rest.map((id) => known.get(id) as Entry);
}
