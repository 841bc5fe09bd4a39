import type { List } from 'immutable';
import { weakMemoize } from '@/core/memo';
import type { TypedMap } from '@/core/typedMap';
import type { NewItem } from '@/data/quickStart/records';
import type { ImmutablePion } from '@/data/records';

/** What is new in a home, as the one section of a list. All of it are items; a task list or an article is elsewhere. */
export const toSections = weakMemoize((items: List<TypedMap<NewItem>>) => [
  { key: 'news', data: items.toArray() as unknown as ImmutablePion[] },
]);

export const idOf = (pion: ImmutablePion) => pion.get('id');
