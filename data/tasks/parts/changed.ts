import { Map as ImmutableMap } from 'immutable';
import { isEqual, reuse, toImmutable, toPlain, untyped } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import type { ImmutableTask, ImmutableTasksList, Task, TasksList } from '../../records';

/**
 * What a person has changed in a task or a list stands in its `changed` until the server has it: the name of each such
 * field, with what was there before. A request sends these fields as they are when its turn comes, and no others, so what
 * an earlier one has taken along is not sent again. Its answer confirms them and brings what others have changed; a field
 * that was changed again since stays as it is, and stays named. While a change is under way, fetches leave its entry
 * alone. One that got no answer stays so until it is sent again; one that was refused goes with the next, or else the next
 * fetch takes it back. A new entry is sent whole: there only what is changed after that is named.
 */

type Entry = ImmutableTask | ImmutableTasksList;
type Fields = Partial<Task> | Partial<TasksList>;
type Stored = ImmutableMap<string, unknown>;

const NAMES = new Set<string>([
  ...['title', 'description', 'done', 'tasksList', 'dueDate', 'reminder', 'cards'],
  ...['color', 'icon', 'home'],
]);

const idOf = (record: unknown) => (record as { id?: string } | null)?.id ?? record ?? null;

/** Absent, null, empty and "no" say the same. A date has several spellings, and a folder or a home is known by its id. */
function contentOf(name: string, value: unknown) {
  const plain = toPlain(value);
  if (name === 'dueDate') return plain ? Date.parse(String(plain)) : null;
  if (name === 'home') return idOf(plain);
  if (name === 'cards') return ((plain as unknown[] | null) ?? []).map(idOf);
  return plain || null;
}

const isSame = (name: string, a: unknown, b: unknown) => isEqual(contentOf(name, a), contentOf(name, b));

const namesIn = (stored: Stored) => (stored.get('changed') ?? ImmutableMap()) as Stored;
const isNeverSent = (stored: Stored) => isLocalId(stored.get('id') as string) && !stored.has('changed');

const toMap = (fields: object) => toImmutable(fields as Record<string, unknown>);

const change = <One extends Entry>(entry: One, work: (stored: Stored) => Stored) =>
  work(untyped(entry)) as unknown as One;

/** The entry with what this person has changed. A field that is given as it was does not count. */
export const withChanges = <One extends Entry>(entry: One, fields: Fields) =>
  change(entry, (stored) => {
    const next = reuse(stored, stored.merge(toMap(fields)));
    const before = Object.entries(fields)
      .filter(
        ([name, value]) => NAMES.has(name) && value !== undefined && !isSame(name, stored.get(name), value),
      )
      .map(([name]): [string, unknown] => [name, stored.get(name) ?? null]);
    if (isNeverSent(stored) || !before.length) return next;
    return next.set('changed', ImmutableMap(before).merge(namesIn(stored))).delete('notSaved');
  });

/** A new entry is about to be sent as it is. */
export const sentWhole = <One extends Entry>(entry: One) =>
  change(entry, (stored) => (isNeverSent(stored) ? stored.set('changed', ImmutableMap()) : stored));

/** The server has the entry with these fields. */
export const confirmed = <One extends Entry>(entry: One, saved: object) =>
  change(entry, (stored) => {
    const isSaved = (name: string) =>
      name in saved && isSame(name, stored.get(name), saved[name as keyof typeof saved]);
    const open = namesIn(stored).filterNot((_, name) => isSaved(name));
    return open.isEmpty() ? stored.deleteAll(['changed', 'notSaved']) : stored.set('changed', open);
  });

/** The entry after the server's answer to a change that sent these fields. */
export const withAnswer = <One extends Entry>(entry: One, answer: Fields, sent: object) =>
  change(confirmed(entry, sent), (stored) => {
    const news = toMap(answer).deleteAll(namesIn(stored).keys());
    return reuse(untyped(entry), stored.merge(news));
  });

export const withFailure = <One extends Entry>(entry: One) =>
  isUnderWay(entry) ? change(entry, (stored) => stored.set('notSaved', true)) : entry;

/** A change of what the server knows is being sent, or waits for that. */
export function isUnderWay(entry: Entry) {
  const stored = untyped(entry);
  return !isLocalId(stored.get('id') as string) && !namesIn(stored).isEmpty() && !stored.get('notSaved');
}

/** What is to be sent of an entry. Null clears a field. */
export const changesOf = <One extends Task | TasksList>(entry: One) =>
  Object.fromEntries(
    Object.keys(entry.changed ?? {}).map((name) => [name, entry[name as keyof One] ?? null]),
  ) as Partial<One>;
