import { fromJS, type Map as ImmutableMap, is, isCollection, isList, isMap, List } from 'immutable';
import type { Immutable, Plain } from './typedMap';

// biome-ignore lint/suspicious/noExplicitAny: records of the server, typed by the selectors that read them
type AnyMap = ImmutableMap<string, any>;
// biome-ignore lint/suspicious/noExplicitAny: the same for lists
type AnyList = List<any>;

/** Records become maps and arrays lists, at any depth. What is immutable already stays as it is. */
export const toImmutable = <Value>(value: Value) => fromJS(value) as Immutable<Value>;

/** A typed map as the `Map` that it is, for work on all its keys at once. */
export const untyped = (map: { toJS(): object }) => map as ImmutableMap<string, unknown>;

const isRecordWithId = (value: unknown): value is AnyMap => isMap(value) && (value as AnyMap).has('id');

/** Whether a picture, film or document is a placeholder for one that is on its way to the server. */
export const isUploading = (file?: { get(key: 'upload' | 'uploading'): unknown } | null) =>
  Boolean(file?.get('upload') || file?.get('uploading'));

function mergeRecords(stored: AnyList, update: AnyList): AnyList {
  const twins = new Map(stored.filter(isRecordWithId).map((entry) => [entry.get('id'), entry]));
  const ids = new Set(update.map((entry) => entry.get('id')));
  const merged = update.map((entry) => {
    const twin = twins.get(entry.get('id'));
    return twin ? deepMerge(twin, entry) : entry;
  });
  const waiting = stored.filter(
    (entry) => isRecordWithId(entry) && isUploading(entry) && !ids.has(entry.get('id')),
  );
  return merged.concat(waiting);
}

const isAnotherRecord = (stored: AnyMap, next: AnyMap) =>
  isRecordWithId(stored) && isRecordWithId(next) && stored.get('id') !== next.get('id');

/**
 * Joins an answer of the server with what is stored. Maps merge key by key. A list of records takes the order
 * and membership of the update, each record merged with its own twin, and keeps entries still uploading. Any
 * other list replaces the stored one, and another record, such as a new cover, the old record. A `payload` comes
 * whole, so what it lacks has been cleared.
 */
export function deepMerge<T>(stored: T, update: unknown): T {
  const next = isCollection(update) ? update : fromJS(update);
  if (isMap(next) && isMap(stored)) {
    if (isAnotherRecord(stored as AnyMap, next as AnyMap)) return next as T;
    let result = stored as AnyMap;
    for (const [key, value] of next as AnyMap) {
      const merge = key === 'payload' ? reuse : deepMerge;
      result = result.set(key, result.has(key) ? merge(result.get(key), value) : value);
    }
    return result as T;
  }
  if (isList(next) && isList(stored)) {
    if (!next.every(isRecordWithId)) return (is(next, stored) ? stored : next) as T;
    const merged = mergeRecords(stored as AnyList, next as AnyList);
    const same = merged.size === stored.size && merged.every((entry, i) => entry === stored.get(i));
    return (same ? stored : merged) as T;
  }
  return (is(next, stored) ? stored : next) as T;
}

const MISSING = Symbol('missing');
const sameEntries = (a: AnyMap | AnyList, b: AnyMap | AnyList) =>
  a.size === b.size &&
  (a as AnyMap).every((value: unknown, key: string) => value === (b as AnyMap).get(key, MISSING));

/**
 * `next` as it is, except that every part equal to what stood there before is the old instance. So a refreshed
 * record counts as changed only where it did change.
 */
export function reuse<T>(before: unknown, next: T): T {
  if (before === next) return next;
  if (isMap(before) && isMap(next)) {
    const old = before as AnyMap;
    const shared = (next as AnyMap).map((value, key) => reuse(old.get(key), value));
    return (sameEntries(shared, old) ? old : shared) as T;
  }
  if (isList(before) && isList(next)) {
    const old = before as AnyList;
    const twins = new Map(old.filter(isRecordWithId).map((entry) => [entry.get('id'), entry]));
    const shared = (next as AnyList).map((entry, i) =>
      reuse(isRecordWithId(entry) ? twins.get(entry.get('id')) : old.get(i), entry),
    );
    return (sameEntries(shared, old) ? old : shared) as T;
  }
  return isEqual(before, next) ? (before as T) : next;
}

/** For `update`: a plain value takes the place of the stored one, and what is the same in both stays as it is. */
export const replaceWith =
  <Value>(value: Value) =>
  (stored: unknown): Immutable<Value> =>
    reuse(stored, toImmutable(value));

const plainCopies = new WeakMap<object, unknown>();

/**
 * The plain copy of a map or list. It is made once for each instance, down to the smallest part, so what did not
 * change is identical in the copies too. Everybody gets the same copy: never write into it.
 */
export function toPlain<Value>(value: Value): Plain<Value> {
  if (!isCollection(value)) return value as Plain<Value>;
  let copy = plainCopies.get(value);
  if (!copy) {
    if (isMap(value)) {
      const record: Record<string, unknown> = {};
      for (const [key, entry] of value as AnyMap) record[key] = toPlain(entry);
      copy = record;
    } else {
      copy = Array.from((value as unknown as AnyList).values(), toPlain);
    }
    plainCopies.set(value, copy);
  }
  return copy as Plain<Value>;
}

/** Server records as the slices keep them: by id, and the ids in the server's order. */
export function getNormalized<Entry extends { id?: unknown }>(records: readonly Entry[] | null | undefined) {
  const known = (records ?? []).filter((record) => record?.id != null);
  return {
    byId: toImmutable<Record<string, Entry>>(Object.fromEntries(known.map((record) => [record.id, record]))),
    allIds: deduplicateAllIds(List(known.map((record) => record.id as string))),
  };
}

/** The ids of all lists in their order, each once. The first list itself when the others add nothing. */
export const deduplicateAllIds = (...lists: (List<string> | undefined)[]): List<string> => {
  const ids = List(new Set(lists.flatMap((list) => list?.toArray() ?? [])));
  return is(ids, lists[0]) ? (lists[0] as List<string>) : ids;
};

const isPlain = (value: object) =>
  Array.isArray(value) || [Object.prototype, null].includes(Object.getPrototypeOf(value));

/**
 * Equality by content for plain values; immutable collections are compared as values. Instances of classes equal
 * only themselves: some, such as what React keeps in an element, lead back to where they began.
 */
export function isEqual(a: unknown, b: unknown): boolean {
  if (is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (isCollection(a) || isCollection(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  if (a instanceof Date || b instanceof Date) {
    return a instanceof Date && b instanceof Date && a.getTime() === b.getTime();
  }
  if (!isPlain(a) || !isPlain(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => Object.hasOwn(b, key) && isEqual(a[key as keyof typeof a], b[key as keyof typeof b]))
  );
}
