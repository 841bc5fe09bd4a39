import { type Map as ImmutableMap, List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { PionTypes } from '@/core/constants/pions';
import { deepMerge, reuse } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import { HOMES_CACHE } from '../../homes/actionTypes';
import { NAVIGATION_RESET } from '../../navigation/actionTypes';
import type { Stored } from '../../records';
import { CardsActionTypes as Types } from '../actionTypes';
import { isListOfHome } from '../selectors';
import { changeLists, withoutId } from './lists';
import { placeInLists } from './placing';
import {
  changeBoth,
  changeOpen,
  changeStored,
  dropEntries,
  initialData,
  storedCard,
  toStored,
} from './stored';
import { hasUploads, mergeDuringUploads, withoutUploads } from './uploads';

type Entry = ImmutableMap<string, unknown> | null;

/** Where other folders name a folder: among their tags, and in the items that point to it. */
const traces: [key: string, (id: string) => (entry: Entry) => boolean][] = [
  ['tags', (id) => (tag) => tag?.get('id') === id],
  [
    'pions',
    (id) => (pion) => pion?.get('type') === PionTypes.CARD && pion.getIn(['cardReference', 'id']) === id,
  ],
];

const deleteCard = (cards: Stored, id: string): Stored =>
  changeLists(cards, (list) => list.update('allIds', (ids) => withoutId(ids, id)))
    .update('allIds', (ids) => withoutId(ids, id))
    .update('byId', (byId: Stored) =>
      byId
        .delete(id)
        .map((card) => traces.reduce((rest, [key, names]) => dropEntries(rest, key, names(id)), card)),
    );

/** Other folders carry a tag by its title too. */
const renameTag = (cards: Stored, id: string, title: unknown): Stored =>
  cards.update('byId', (byId: Stored) =>
    byId.map((card) => {
      const place = card.get('tags')?.findIndex((tag: Entry) => tag?.get('id') === id) ?? -1;
      return place < 0 ? card : card.setIn(['tags', place, 'title'], title);
    }),
  );

const refreshCard = (data: Stored, { card }: { card: unknown }): Stored => {
  const fresh = toStored(card);
  const id = fresh.get('id');
  const stored = storedCard(data, id);
  const next = stored && hasUploads(stored) ? mergeDuringUploads(stored, fresh) : reuse(stored, fresh);
  const differs = (field: string) => stored !== undefined && stored.get(field) !== next.get(field);

  let cards: Stored = data.get('cards');
  if (differs('home')) cards = deleteCard(cards, id);
  if (differs('title')) cards = renameTag(cards, id, next.get('title'));
  cards = placeInLists(cards.setIn(['byId', id], next), next, differs('title'));
  return changeOpen(data.set('cards', cards), id, () => next);
};

/** A home that the person has lost or given up takes its folders and lists along. */
const forgetHome = (data: Stored, { id: homeId }: { id: string }): Stored =>
  data.deleteIn(['recent', homeId]).update('cards', (cards) => {
    const byId: Stored = cards.get('byId').filter((card: Stored) => card.get('home') !== homeId);
    return (cards as Stored)
      .filterNot((_, key) => isListOfHome(key, homeId))
      .merge({ byId, allIds: cards.get('allIds').filter((id: string) => byId.has(id)) });
  });

/** Puts an entry back to where it was, unless it is there again. */
const putBack = <T>(now: List<T>, before: List<T> | undefined, isIt: (entry: T) => boolean): List<T> => {
  const place = before?.findIndex(isIt) ?? -1;
  return place < 0 || now.some(isIt) ? now : now.insert(place, before?.get(place) as T);
};

const restoreCard = (cards: Stored, { id, before }: { id: string; before: Stored }): Stored => {
  const card = before.getIn(['byId', id]) as Stored | undefined;
  if (!card || cards.hasIn(['byId', id])) return cards;
  const restoreId = (ids: List<string>, old?: List<string>) => putBack(ids, old, (other) => other === id);
  const restoreTraces = (other: Stored, otherId: string) =>
    traces.reduce((rest, [key, names]) => {
      const old = before.getIn(['byId', otherId, key]) as List<Entry> | undefined;
      return old?.some(names(id)) ? rest.update(key, (now = List()) => putBack(now, old, names(id))) : rest;
    }, other);
  return changeLists(cards, (list, criteria) =>
    list.update('allIds', (ids) => restoreId(ids, before.getIn([criteria, 'allIds']) as List<string>)),
  )
    .update('allIds', (ids) => restoreId(ids, before.get('allIds')))
    .update('byId', (byId: Stored) => byId.map(restoreTraces).set(id, card));
};

const reset = () => initialData;

export const folderHandlers: Handlers<Stored> = {
  [Types.CARD.SUCCESS]: refreshCard,
  [Types.CARD.SET]: (data, { id }) => data.set('card', storedCard(data, id) ?? data.get('card')),
  [Types.CARD.RESET]: (data) => data.set('card', null),
  [NAVIGATION_RESET]: (data) => data.set('card', null),

  [Types.CREATE_CARD.SUCCESS]: (data, { createdCard, requestId = null }) =>
    data.merge({ createdCard: toStored(createdCard), createdCardRequestId: requestId }),
  [Types.CREATE_CARD.RESET]: (data) => data.merge({ createdCard: null, createdCardRequestId: null }),
  [Types.CREATE_TEMPORARY_CARD_ACCESS.SUCCESS]: (data, { createdTemporaryCardAccess }) =>
    data.set('createdTemporaryCardAccess', toStored(createdTemporaryCardAccess)),
  [Types.CREATE_TEMPORARY_CARD_ACCESS.RESET]: (data) => data.set('createdTemporaryCardAccess', null),
  [Types.UPDATE_CARD_TITLE.SUCCESS]: (data, { updatedCard, cardId }) =>
    changeStored(data, cardId, (card) => card.set('title', updatedCard.title))
      .update('cards', (cards) => renameTag(cards, cardId, updatedCard.title))
      .set('updatedCard', toStored(updatedCard)),
  [Types.UPDATE_CARD_TITLE.RESET]: (data) => data.set('updatedCard', null),
  [Types.UPDATE_CARD_COVER_PHOTO.SUCCESS]: (data, { updatedCard }) =>
    data.set('updatedCard', toStored(updatedCard)),
  [Types.UPDATE_CARD_COVER_PHOTO.RESET]: (data) => data.set('updatedCard', null),
  [Types.DELETE_CARD.SUCCESS]: (data, { id }) => data.set('deletedCardId', id),
  [Types.DELETE_CARD.RESET]: (data) => data.set('deletedCardId', null),

  // The new order shows before the server has it.
  [Types.MOVE_PION.FETCH]: (data, { newOrderedPionsList }) =>
    changeBoth(data, data.getIn(['card', 'id']) as string, (card) =>
      card.set('pions', reuse(card.get('pions'), toStored(newOrderedPionsList))),
    ),

  [Types.CACHE.DELETE_CARD]: (data, { id }) => data.update('cards', (cards) => deleteCard(cards, id)),
  [Types.CACHE.RESTORE_CARD]: (data, payload) => data.update('cards', (cards) => restoreCard(cards, payload)),
  // An answer may come when another folder is open, or none: only the folder it belongs to changes.
  [Types.CACHE.UPDATE_CURRENT_CARD]: (data, { updatedCard }) =>
    changeBoth(data, updatedCard.id, (card) => deepMerge(card, updatedCard)),
  [Types.CACHE.UPDATE_CARD]: (data, { updatedCard }) =>
    changeStored(data, updatedCard.id, (card) => deepMerge(card, updatedCard)),

  [HOMES_CACHE.DELETE_HOME]: forgetHome,
  [DEAUTHENTICATE.REQUEST]: reset,
  [DELETE_USER.REQUEST]: reset,
  [REHYDRATE]: (data, { cards } = {}) => {
    if (!cards) return data;
    const kept = (key: string) => cards.getIn(['data', key]) ?? initialData.get(key);
    return data.merge({
      cards: kept('cards').update('byId', withoutUploads),
      recent: kept('recent'),
      viewSelectors: kept('viewSelectors'),
    });
  },
};
