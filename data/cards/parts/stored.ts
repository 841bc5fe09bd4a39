import { fromJS, Map as ImmutableMap, List } from 'immutable';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import type { Stored } from '../../records';
import { defaultSorting } from '../actionTypes';

/**
 * The data of the folders: `cards` holds each folder once (`byId`), every id (`allIds`) and, under its key, each
 * list the server returned, as ids. `card` is a copy of the folder that is open.
 */
export const initialData: Stored = ImmutableMap({
  cards: ImmutableMap({ byId: ImmutableMap(), allIds: List() }),
  card: null,
  createdCard: null,
  createdCardRequestId: null,
  createdTemporaryCardAccess: null,
  updatedCard: null,
  deletedCardId: null,
  sort: ImmutableMap({ orderBy: defaultSorting.orderBy, orderDirection: defaultSorting.orderDirection }),
  viewSelectors: IMMUTABLE_EMPTY_OBJECT,
  recent: ImmutableMap(),
});

export type Change = (card: Stored) => Stored;

export const toStored = (record: unknown) => fromJS(record) as Stored;

export const toList = <Entry>(entries: unknown) => fromJS(entries ?? []) as unknown as List<Entry>;

export const storedCard = (data: Stored, id: string) =>
  data.getIn(['cards', 'byId', id]) as Stored | undefined;

/** Changes a stored folder; one that is not stored stays so. */
export const changeStored = (data: Stored, id: string, change: Change): Stored =>
  storedCard(data, id) ? data.updateIn(['cards', 'byId', id], (card) => change(card as Stored)) : data;

/** Changes the open folder when it is this one. */
export const changeOpen = (data: Stored, id: string, change: Change): Stored =>
  id && data.getIn(['card', 'id']) === id ? data.update('card', (card) => change(card as Stored)) : data;

export const changeBoth = (data: Stored, id: string, change: Change): Stored =>
  changeOpen(changeStored(data, id, change), id, change);

export const changeEveryCard = (data: Stored, change: Change): Stored =>
  data.updateIn(['cards', 'byId'], (byId) => (byId as Stored).map(change)) as Stored;

/** A list of a folder (its items, its tags) without the entries that are gone; the same folder when none is. */
export const dropEntries = (card: Stored, key: string, isGone: (entry: Stored) => boolean): Stored => {
  const entries = card.get(key) as List<Stored> | null | undefined;
  return entries?.some(isGone) ? card.set(key, entries.filterNot(isGone)) : card;
};
