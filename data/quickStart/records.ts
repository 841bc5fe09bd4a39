import type { TypedMap } from '@/core/typedMap';
import type { TasksSortingType, User } from '../records';
import type { TileItem } from '../tiles';

/** An entry of Recent, Favourites or What's new: a pion, a folder, a task list or an article, with all its fields. */
export type StartItem = Omit<TileItem, 'id' | 'title'> & {
  /** A perspective of the tasks has none, and is known by its `sortingType`. */
  id?: string | null;
  title?: string | null | (() => string);
  sortingType?: TasksSortingType;
  /** A favourite's position, from 0. */
  order?: number;
};

/** Entries are handed in as their screen holds them: plain, or as a map of the store. */
export type GivenItem = StartItem | { toJS(): unknown };

export type SuggestedAction = {
  id: string;
  title?: string;
  icon?: string | null;
  read?: boolean;
  readCount?: number;
  order?: number;
  pinToBottom?: boolean;
  /** What a press does; the tile reads it. */
  action?: Record<string, unknown> | null;
  taskId?: string | null;
  language?: string;
  home?: { id: string; title?: string };
  owner?: Pick<User, 'id'>;
  createdAt?: string;
  updatedAt?: string;
};

export type ImmutableStartItem = TypedMap<StartItem>;
