import type { TypedMap } from '@/core/typedMap';
import type { Card, TasksSortingType, User } from '../records';
import type { TileItem } from '../tiles';

/** What is new in a home: a pion, an article, or a task list with its new tasks. */
export type NewItem = TileItem & { cardInfo?: Partial<Card> | null; tasks?: readonly { id?: string }[] };

/** An entry of Recent, Favourites or What's new: a pion, a folder, a task list or an article, with all its fields. */
export type StartItem = Omit<NewItem, 'id' | 'title'> & {
  /** A perspective of the tasks has none, and is known by its `sortingType`. */
  id?: string | null;
  title?: string | null | (() => string);
  sortingType?: TasksSortingType;
  icon?: unknown;
  pions?: Card['pions'];
  /** An id, but a record on what belongs to the tasks. */
  home?: string | { id: string } | null;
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
  /** What a press does. `type` and `subType` are those of `SuggestedActionTypes` and `SuggestedActionSubTypes`. */
  action?: { type?: string; subType?: string | null; value?: string | null } | null;
  taskId?: string | null;
  language?: string;
  home?: { id: string; title?: string };
  owner?: Pick<User, 'id'>;
  createdAt?: string;
  updatedAt?: string;
};

export type ImmutableStartItem = TypedMap<StartItem>;
