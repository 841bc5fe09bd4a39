import type { List } from 'immutable';
import { isLocalId } from '@/core/localIds';
import type { TasksSortingType } from '../../records';
import type { ImmutableStartItem } from '../records';

type Entries = List<ImmutableStartItem>;

/** A favourite is known by its id. The default task list has none, and is known by its `sortingType`. */
export const isNamed =
  (id: string | null | undefined, sortingType?: TasksSortingType) =>
  (entry: ImmutableStartItem): boolean =>
    id ? entry.get('id') === id : Boolean(sortingType) && entry.get('sortingType') === sortingType;

/** The default task list, and a list that is not saved yet, are favourites on this device only. */
export const isOnServer = (id: string | null | undefined): id is string => Boolean(id) && !isLocalId(id);

export const numbered = (entries: Entries): Entries =>
  entries.map((entry, order) => entry.set('order', order));

/** The server's favourites, and in their old places those that it cannot know. */
export const withDeviceFavorites = (fetched: Entries, stored: Entries): Entries =>
  stored.reduce(
    (all, entry, place) => (isOnServer(entry.get('id')) ? all : all.insert(place, entry)),
    fetched,
  );
