import { type Map as ImmutableMap, isList, isMap, List } from 'immutable';
import { isEqual } from './immutable';
import type { AppAction, RootState } from './store/types';

/**
 * Some changes show before the server has them. What the reducers made of such an action is remembered, and when the
 * server refuses it, that alone is taken back: what was typed, sent or changed by others since stays.
 *
 *   remember: shownChange,
 *   failed: ({ error }, _, { remembered }) => [reorderHomes.error({ error }), takeBack(remembered)],
 *
 * The reducer of a slice that shows such changes answers `TAKE_BACK` by `without`.
 */
export type ShownChange = { before: RootState; after: RootState; later?: ShownChange };

export const TAKE_BACK = 'vorla/TAKE_BACK';

let newest: ShownChange | undefined;

export function shownChange(_: AppAction['payload'], after: RootState, before: RootState): ShownChange {
  const change = { before, after };
  if (newest) newest.later = change;
  newest = change;
  return change;
}

/** The changes that were made on top of it are then as if it had never been. */
export function takeBack(change: ShownChange): AppAction {
  const { before, after } = change;
  for (let { later } = change; later; later = later.later) {
    later.before = without(later.before, before, after);
    later.after = without(later.after, before, after);
  }
  return { type: TAKE_BACK, payload: { before, after } };
}

type AnyMap = ImmutableMap<string, unknown>;
type AnyList = List<unknown>;
type Lists = [now: AnyList, before: AnyList, after: AnyList];

const idOf = (value: unknown) => (isMap(value) ? (value as AnyMap).get('id') : undefined);

/** A value without the change that led from `before` to `after`. Whatever has changed again since stays as it is. */
export function without<Value>(now: Value, before: Value, after: Value): Value {
  if (before === after) return now;
  if (now === after) return before;
  const all: unknown[] = [now, before, after];
  const isOneRecord = all.every((value) => isMap(value) && idOf(value) === idOf(now));
  if (isOneRecord) return mapWithout(...(all as [AnyMap, AnyMap, AnyMap])) as Value;
  // Another record, such as a new cover, takes the place of the old one as a whole.
  const isAsShown = idOf(after) === undefined ? isEqual(now, after) : idOf(now) === idOf(after);
  if (isAsShown) return before;
  const isOneList = isList(now) && all.every((value) => value == null || isList(value));
  return isOneList ? (listWithout(...(all.map((value) => value ?? List()) as Lists)) as Value) : now;
}

const mapWithout = (now: AnyMap, before: AnyMap, after: AnyMap): AnyMap =>
  now.withMutations((rest) => {
    for (const key of new Set([...before.keys(), ...after.keys()])) {
      const value = without(now.get(key), before.get(key), after.get(key));
      if (value === now.get(key)) continue;
      if (value === undefined) rest.delete(key);
      else rest.set(key, value);
    }
  });

/** A record is known in a list by its id, and anything else by itself. */
const nameOf = (entry: unknown) => idOf(entry) ?? entry;
const namesOf = (list: AnyList) => list.toArray().map(nameOf);
const byName = (list: AnyList) => new Map(list.toArray().map((entry) => [nameOf(entry), entry]));

/**
 * What the change added goes, what it removed returns behind its old neighbour, and the old order returns, unless the
 * list has been arranged anew since.
 */
function listWithout(...[list, oldList, shownList]: Lists): AnyList {
  const [now, before, after] = [byName(list), byName(oldList), byName(shownList)];
  const kept = namesOf(list).filter((name) => before.has(name) || !after.has(name));
  const isCommon = (name: unknown) => now.has(name) && before.has(name) && after.has(name);
  const isArrangedSince = !isEqual(kept.filter(isCommon), namesOf(shownList).filter(isCommon));
  const inOrder = namesOf(oldList).filter(isCommon).values();
  const names = isArrangedSince
    ? kept
    : kept.map((name) => (isCommon(name) ? (inOrder.next().value ?? name) : name));

  let neighbour: unknown;
  for (const name of before.keys()) {
    if (!now.has(name) && after.has(name)) continue;
    if (!now.has(name)) names.splice(names.indexOf(neighbour) + 1, 0, name);
    neighbour = name;
  }

  const rest = names.map((name) =>
    isCommon(name)
      ? without(now.get(name), before.get(name), after.get(name))
      : (now.get(name) ?? before.get(name)),
  );
  return isEqual(rest, list.toArray()) ? list : List(rest);
}
