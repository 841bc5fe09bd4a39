import { toImmutable } from '@/core/immutable';
import type { Immutable, TypedMap } from '@/core/typedMap';
import type { Card, ImmutableCard } from '../../records';
import type { SharedCard, TemporaryCardAccess } from '../actions';
import { type CardsCacheKey, defaultSorting, type ViewSelector } from '../actionTypes';

/** A list as the server returned it. */
export type CardList = {
  allIds: string[];
  hasMoreCards?: boolean;
  /** The titles that it was asked for with. */
  tags?: readonly string[];
  /** What the server has sent since the list's last first page. Absent until the app has asked after its start. */
  sent?: string[];
  /** What was kept from before that page and has not come again yet. It follows the pages that have come. */
  kept?: string[];
};

/** Each folder once, every id and, under its key, each list. */
type CardCollection = {
  byId: Record<string, Card>;
  allIds: string[];
  [criteria: CardsCacheKey]: CardList | undefined;
};

export type Data = {
  cards: CardCollection;
  createdCard: Card | null;
  createdTemporaryCardAccess: SharedCard | null;
  createdTemporaryCardAccessForSharing?: TemporaryCardAccess;
  updatedCard: Card | null;
  deletedCardId: string | null;
  sort: Pick<ViewSelector, 'orderBy' | 'orderDirection'>;
  viewSelectors: Record<string, ViewSelector>;
  /** The ids of the folders that were opened last, by home. */
  recent: Record<string, string[]>;
};

export type CardsData = TypedMap<Data>;
export type Cards = TypedMap<CardCollection>;
export type CardsById = Immutable<CardCollection['byId']>;

export const initialData = toImmutable<Data>({
  cards: { byId: {}, allIds: [] },
  createdCard: null,
  createdTemporaryCardAccess: null,
  updatedCard: null,
  deletedCardId: null,
  sort: { orderBy: defaultSorting.orderBy, orderDirection: defaultSorting.orderDirection },
  viewSelectors: {},
  recent: {},
});

type Id = string | null | undefined;
export type Change<Value = ImmutableCard> = (value: Value) => Value;

export const storedCard = (data: CardsData, id: Id) => data.getIn(['cards', 'byId', id]);

/** Changes a stored folder; one that is not stored stays so. */
export const changeStored = (data: CardsData, id: Id, change: Change): CardsData =>
  data.updateIn(['cards', 'byId', id], (card) => card && change(card));

export const changeEveryCard = (data: CardsData, change: Change): CardsData =>
  data.updateIn(['cards', 'byId'], (byId) => byId.map(change));
