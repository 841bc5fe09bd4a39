import { List } from 'immutable';
import { isEqual } from './immutable';

/** The same for a list of ids: what `now` is without the change that led from `before` to `after`. */
export function takeBackIds(now: string[], before: string[], after: string[]): string[] {
  const isAdded = (id: string) => after.includes(id) && !before.includes(id);
  const ids = now.filter((id) => !isAdded(id));

  const isCommon = (id: string) => before.includes(id) && after.includes(id) && ids.includes(id);
  const isArrangedSince = !isEqual(ids.filter(isCommon), after.filter(isCommon));
  const inOrder = before.filter(isCommon).values();
  const arranged = isArrangedSince
    ? ids
    : ids.map((id) => (isCommon(id) ? (inOrder.next().value as string) : id));

  for (const [place, id] of before.entries()) {
    if (after.includes(id) || arranged.includes(id)) continue;
    const neighbour = before.slice(0, place).findLast((other) => arranged.includes(other));
    arranged.splice(neighbour ? arranged.indexOf(neighbour) + 1 : 0, 0, id);
  }
  return arranged;
}

type Identified = { get(key: 'id'): string };

const idsOf = (entries: List<Identified>) => entries.toArray().map((entry) => entry.get('id'));

/**
 * Undoes one change of a list and leaves what has come since. `before` and `after` are the list on both sides of the
 * change: what it added goes, what it removed returns behind its old neighbour, and the old order returns unless the list
 * has been arranged anew.
 */
export function takeBack<Entry extends Identified>(
  now: List<Entry>,
  before: List<Entry>,
  after: List<Entry>,
): List<Entry> {
  const entries = new Map([...before, ...now].map((entry) => [entry.get('id'), entry]));
  const ids = takeBackIds(idsOf(now), idsOf(before), idsOf(after));
  const result = List(ids.map((id) => entries.get(id) as Entry));
  return result.equals(now) ? now : result;
}
