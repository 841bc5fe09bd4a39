import type { List } from 'immutable';

export const hasId = (id: string | null | undefined) => (entry?: { get(key: 'id'): string } | null) =>
  entry != null && entry.get('id') === id;

type EntryOf<Entries> = Entries extends List<infer Entry> ? Entry : never;

/** A list without the entries that are gone; the same list when none is. A missing list stays missing. */
export function dropEntries<Entries extends List<unknown> | null | undefined>(
  entries: Entries,
  isGone: (entry: EntryOf<Entries>) => boolean,
): Entries {
  const list = entries as List<EntryOf<Entries>> | null | undefined;
  return list?.some(isGone) ? (list.filterNot(isGone) as Entries) : entries;
}

/** Both parts keep their order. */
export const firstThose = <Entry>(entries: Entry[], isFirst: (entry: Entry) => unknown): Entry[] => [
  ...entries.filter((entry) => isFirst(entry)),
  ...entries.filter((entry) => !isFirst(entry)),
];
