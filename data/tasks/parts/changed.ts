import { Map as ImmutableMap } from 'immutable';
import { toDay } from '@/core/dates/dates';
import { isEqual, reuse, toImmutable, toPlain, untyped } from '@/core/immutable';
import { isLocalId, LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import type { ImmutableTask, ImmutableTasksList, SentChange, Task, TasksList } from '../../records';

/**
 * What a person has changed in a task or a list stands in its `changed` until its turn to be sent comes: the name of each
 * such field, with what was there before, so that the server can join it with what others have written. A request sends
 * these fields as they are then, and no others. Until it is answered it stands in `sent`, and is only ever repeated as it
 * was, before anything newer: else words that have arrived without an answer would be there twice. An answer brings what
 * others have changed, but not over what was changed here since. While a change is under way, fetches leave its entry alone.
 * One that got no answer stays so until it is sent again; one that was refused goes with the next, or else the next fetch
 * takes it back. A new entry is sent whole: there only what is changed after that is named.
 */

export type Entry = ImmutableTask | ImmutableTasksList;
type Fields = Partial<Task> | Partial<TasksList>;
type Stored = ImmutableMap<string, unknown>;

const NAMES = new Set<string>([
  ...['title', 'description', 'done', 'tasksList', 'dueDate', 'reminder', 'cards'],
  ...['color', 'icon', 'home'],
]);

const idOf = (record: unknown) => (record as { id?: string } | null)?.id ?? record ?? null;

/**
 * Absent, null, empty and "no" say the same. A folder or a home is known by its id, and of a due date only the day counts:
 * earlier versions stored a moment of it.
 */
function contentOf(name: string, value: unknown) {
  const plain = toPlain(value);
  if (name === 'dueDate') return plain ? toDay(String(plain)) : null;
  if (name === 'home') return idOf(plain);
  if (name === 'cards') return ((plain as unknown[] | null) ?? []).map(idOf);
  return plain || null;
}

const isSame = (name: string, a: unknown, b: unknown) => isEqual(contentOf(name, a), contentOf(name, b));

const NONE = ImmutableMap<string, unknown>();
const namesIn = (stored: Stored) => (stored.get('changed') ?? NONE) as Stored;
const isNeverSent = (stored: Stored) => isLocalId(stored.get('id') as string) && !stored.has('changed');

const toMap = (fields: object) => toImmutable(fields as Record<string, unknown>);

const change = <One extends Entry>(entry: One, work: (stored: Stored) => Stored) =>
  work(untyped(entry)) as unknown as One;

/**
 * The entry with what this person has changed. A field that is given as it was does not count. `replaces` tells what a
 * field showed when the person began, if that may have changed since.
 */
export const withChanges = <One extends Entry>(entry: One, fields: Fields, replaces: Fields = {}) =>
  change(entry, (stored) => {
    const next = reuse(stored, stored.merge(toMap(fields)));
    const shown = stored.merge(toMap(replaces));
    const before = Object.entries(fields)
      .filter(
        ([name, value]) => NAMES.has(name) && value !== undefined && !isSame(name, stored.get(name), value),
      )
      .map(([name]): [string, unknown] => [name, shown.get(name) ?? null]);
    if (isNeverSent(stored) || !before.length) return next;
    const changed = ImmutableMap(before).merge(namesIn(stored));
    return next.merge({ changed, changeKey: makeUID() }).delete('notSaved');
  });

/**
 * A new entry as it is to be sent. The server keeps what arrives first, so its texts are repeated as they were at first:
 * what was written since can then be joined with what others write.
 */
export const asSentFirst = <One extends Task | TasksList>(entry: One): One => {
  const { title, description } = { ...entry, ...entry.changed } as One;
  return { ...entry, title: title || entry.title, description };
};

/** The local id of an entry that is made anew. Screens may still know it by the id that this replaces. */
export const idAnew = (id: string) => `${LOCAL_ID_PREFIX}anew-${id}`;

/**
 * An entry that others have deleted while this person wrote in it, as it is made anew: first comes the one that the server
 * had, and then the changes as such, since another device of this person may do the same.
 */
export const madeAnew = <One extends Task | TasksList>({ sent, notSaved: _, ...entry }: One) =>
  ({
    changeKey: makeUID(),
    ...entry,
    id: idAnew(entry.id),
    changed: { ...entry.changed, ...sent?.replaces },
  }) as One;

/** The names of what was changed since, with what was there before. */
const changedSince = (stored: Stored, saved: object) =>
  namesIn(stored).filterNot(
    (_, name) => name in saved && isSame(name, stored.get(name), saved[name as keyof typeof saved]),
  );

/** What was changed since the last request. */
export const hasChanges = ({ changed = {} }: Task | TasksList) => Object.keys(changed).length > 0;

/** What is to be sent of an entry, in this order: itself if it is new, the change that got no answer, what was changed since. */
export function dueChanges({ sent, ...entry }: Task | TasksList): SentChange[] {
  const { id, title, changed, changeKey = makeUID() } = entry;
  const names = Object.keys(changed ?? {});
  const values = Object.fromEntries(names.map((name) => [name, entry[name as keyof typeof entry] ?? null]));
  const latest = changed && names.length ? [{ key: changeKey, values, replaces: changed }] : [];
  if (!isLocalId(id)) return sent ? [sent, ...latest] : latest;
  // One that has no name yet is still being typed.
  return title ? [{ key: id, values: {}, replaces: {} }, ...latest] : [];
}

/** This change is being sent. Whatever is changed from now on replaces what it says. */
export const withSent = <One extends Entry>(entry: One, sent: SentChange) =>
  change(entry, (stored) => {
    if (isNeverSent(stored)) return stored.set('changed', ImmutableMap());
    if ([stored.get('id'), stored.getIn(['sent', 'key'])].includes(sent.key)) return stored;
    const { values } = sent;
    const since = changedSince(stored, values).map((before, name) =>
      name in values ? values[name] : before,
    );
    return stored.merge({ changed: since, sent: toImmutable(sent) }).deleteAll(['changeKey', 'notSaved']);
  });

/** What an answer speaks of. Only a change that stands in `sent` has a key. */
export type Answered = { key?: string; values: object };

/** The entry after the server's answer to a change. */
export const withAnswer = <One extends Entry>(entry: One, answer: Fields, { key, values }: Answered) =>
  change(entry, (stored) => {
    // It was answered before, and something newer may have been sent since.
    if (key && stored.getIn(['sent', 'key']) !== key) return stored;
    const rest = key ? stored.delete('sent') : stored;
    const unanswered = (rest.getIn(['sent', 'values']) ?? NONE) as Stored;
    // It will be repeated, and then what has replaced it must follow once more.
    const replaced = namesIn(rest).filter((_, name) => unanswered.has(name));
    const names = replaced.merge(changedSince(rest, values));
    const own = names.merge(unanswered);
    const isSaved = names.isEmpty() && !rest.has('sent');
    const next = isSaved ? rest.deleteAll(['changed', 'notSaved']) : rest.set('changed', names);
    return reuse(stored, next.merge(toMap(answer).deleteAll(own.keys())));
  });

/** The server has the entry with these fields. */
export const confirmed = <One extends Entry>(entry: One, values: object) => withAnswer(entry, {}, { values });

/** What is to be sent has failed. */
export const notSaved = <One extends Entry>(entry: One) =>
  isUnderWay(entry) ? change(entry, (stored) => stored.set('notSaved', true)) : entry;

/** The change that was sent was not made, and counts as still to be sent. */
export const withFailure = <One extends Entry>(entry: One) =>
  notSaved(
    change(entry, (stored) => {
      const replaces = stored.getIn(['sent', 'replaces']) as Stored | undefined;
      return replaces ? stored.delete('sent').set('changed', namesIn(stored).merge(replaces)) : stored;
    }),
  );

/** A change of what the server knows is being sent, or waits for that. */
export function isUnderWay(entry: Entry) {
  const stored = untyped(entry);
  const isChanged = stored.has('sent') || !namesIn(stored).isEmpty();
  return isChanged && !isLocalId(stored.get('id') as string) && !stored.get('notSaved');
}
