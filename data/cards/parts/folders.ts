/*
 * Holds the reducers that keep stored folders, their general id list and the home lists in step.
 * Each handler takes the current data with an action's payload and returns new data. Deleting and
 * renaming reach past the folder itself, because ids stand in lists and other folders carry it as
 * a tag. Title changes, deletions and reordered items apply at the request, and `TAKE_BACK` undoes
 * a shown change from its before and after states.
 */
import type { Handlers } from '@/core/actions/slices';
import { PionTypes } from '@/core/constants/pions';
import { deepMerge, reuse, toImmutable } from '@/core/immutable';
import { LINE } from '@/core/request/line';
import { REHYDRATE } from '@/core/store/rehydrate';
import { type ShownChange, TAKE_BACK, without } from '@/core/takeBack';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { dropEntries, hasId } from '../../entries';
import { HOMES_CACHE } from '../../homes/actionTypes';
import type { Card, ImmutableCard, ImmutablePion, Pion } from '../../records';
import { CardsActionTypes as Types } from '../actionTypes';
import { isListOfHome, storedCards } from '../selectors';
import { changeLists, listKeys, withoutId } from './lists';
import { placeInLists } from './placing';
import { type Cards, type CardsData, changeStored, type Data, initialData, storedCard } from './state';
import { hasUploads, mergeDuringUploads, withoutUploads } from './uploads';

/** Other folders name a folder among their tags, and in the items that point to it. */
const pointsTo = (id: string) => (pion: ImmutablePion | null) =>
  pion?.get('type') === PionTypes.CARD && pion.getIn(['cardReference', 'id']) === id;

/**
 * An item goes only if it is of the card type and refers to this id, so the folder's other items
 * stay.
 */
const withoutTraces = (card: ImmutableCard, id: string) =>
  card
    .update('tags', (tags) => dropEntries(tags, hasId(id)))
    .update('pions', (pions) => dropEntries(pions, pointsTo(id)));

/**
 * The folder leaves `byId` before the `map`, so only the remaining ones are searched for its
 * traces.
 */
const deleteCard = (cards: Cards, id: string): Cards =>
  changeLists(cards, (list) => list.update('allIds', (ids) => withoutId(ids, id)))
    .update('allIds', (ids) => withoutId(ids, id))
    .update('byId', (byId) => byId.delete(id).map((card) => withoutTraces(card, id)));

/** Other folders carry a tag by its title too. */
const renameTag = (cards: Cards, id: string, title: Card['title']): Cards =>
  cards.update('byId', (byId) =>
    byId.map((card) => {
      // Both a folder without tags and one that lacks this tag give -1. Place 0 is a real match,
      // hence the test for below zero.
      const place = card.get('tags')?.findIndex(hasId(id)) ?? -1;
      return place < 0 ? card : card.setIn(['tags', place, 'title'], title as string);
    }),
  );

/**
 * Takes in a folder as the server gives it. If it is stored under home A and arrives with home B,
 * it is first deleted with its list entries and traces, then stored and placed anew.
 */
const refreshCard = (data: CardsData, { card }: { card: Card }): CardsData => {
  const fresh = toImmutable(card);
  const id = fresh.get('id');
  const stored = storedCard(data, id);
  const next = stored && hasUploads(stored) ? mergeDuringUploads(stored, fresh) : reuse(stored, fresh);
  // A folder not stored before differs in nothing, so it skips deletion and renaming and goes
  // straight to its lists.
  const differs = (field: keyof Card) => stored !== undefined && stored.get(field) !== next.get(field);

  let cards = data.get('cards');
  // This has to come before `setIn` below, as `deleteCard` would otherwise remove the fresh folder
  // too. With the traces gone, a title that changed as well finds no tag to rename.
  if (differs('home')) cards = deleteCard(cards, id);
  if (differs('title')) cards = renameTag(cards, id, next.get('title'));
  cards = placeInLists(cards.setIn(['byId', id], next), next, differs('title'));
  return data.set('cards', cards);
};

/** A home that the person has lost or given up takes its folders and lists along. */
const forgetHome = (data: CardsData, { id: homeId }: { id: string }): CardsData =>
  data.deleteIn(['recent', homeId]).update('cards', (cards) => {
    const byId = cards.get('byId').filter((card) => card.get('home') !== homeId);
    // The general ids are filtered by the folders that remain, so no id is left without its
    // folder.
    return listKeys(cards)
      .filter((criteria) => isListOfHome(criteria, homeId))
      .reduce((rest, criteria) => rest.delete(criteria), cards)
      .merge({ byId, allIds: cards.get('allIds').filter((id) => byId.has(id)) });
  });

const deleted = (data: CardsData, { id }: { id: string }): CardsData =>
  data.update('cards', (cards) => deleteCard(cards, id));

/** From its first page on. Until that comes, a list stays as it was. */
const beginListsAnew = (cards: Cards): Cards =>
  changeLists(cards, (list) => list.delete('sent').delete('kept'));

/**
 * The payload may be partial, such as the bare id and title from `showLeftTitle`, so it is merged
 * in; replacing the folder would lose the rest. Lists and other folders' tags are not touched
 * here.
 */
const mergeCard = (data: CardsData, { updatedCard }: { updatedCard: Card }): CardsData =>
  changeStored(data, updatedCard.id, (card) => deepMerge(card, updatedCard));

export const folderHandlers: Handlers<CardsData> = {
  [Types.CARD.SUCCESS]: refreshCard,

  [Types.CREATE_CARD.SUCCESS]: (data, { createdCard }) => data.set('createdCard', toImmutable(createdCard)),
  [Types.CREATE_CARD.RESET]: (data) => data.set('createdCard', null),
  [Types.CREATE_TEMPORARY_CARD_ACCESS.SUCCESS]: (data, { createdTemporaryCardAccess }) =>
    data.set('createdTemporaryCardAccess', toImmutable(createdTemporaryCardAccess)),
  [Types.CREATE_TEMPORARY_CARD_ACCESS.RESET]: (data) => data.set('createdTemporaryCardAccess', null),
  // The folder itself has had the title since the request. Its tag in other folders changes only
  // now, with the title from the answer.
  [Types.UPDATE_CARD_TITLE.SUCCESS]: (data, { updatedCard, cardId }) =>
    changeStored(data, cardId, (card) => card.set('title', updatedCard.title))
      .update('cards', (cards) => renameTag(cards, cardId, updatedCard.title))
      .set('updatedCard', toImmutable(updatedCard)),
  [Types.UPDATE_CARD_TITLE.RESET]: (data) => data.set('updatedCard', null),
  [Types.UPDATE_CARD_COVER_PHOTO.SUCCESS]: (data, { updatedCard }) =>
    data.set('updatedCard', toImmutable(updatedCard)),
  [Types.UPDATE_CARD_COVER_PHOTO.RESET]: (data) => data.set('updatedCard', null),
  // The folder left the store at the request, so only its id is noted, until the reset.
  [Types.DELETE_CARD.SUCCESS]: (data, { id }) => data.set('deletedCardId', id),
  [Types.DELETE_CARD.RESET]: (data) => data.set('deletedCardId', null),

  // These three show before the server has them.
  [Types.UPDATE_CARD_TITLE.FETCH]: (data, { cardId, title }) =>
    changeStored(data, cardId, (card) => card.set('title', title)),
  [Types.DELETE_CARD.FETCH]: deleted,
  // The whole list in its new order comes with the action; the epic sends just `pion` and `order`.
  [Types.MOVE_PION.FETCH]: (data, { cardId, newOrderedPionsList }) =>
    changeStored(data, cardId, (card) =>
      card.set('pions', reuse(card.get('pions'), toImmutable<Pion[]>(newOrderedPionsList))),
    ),

  [TAKE_BACK]: (data, { before, after }: ShownChange) =>
    data.update('cards', (cards) => without(cards, storedCards(before), storedCards(after))),

  [Types.CACHE.DELETE_CARD]: deleted,
  [Types.CACHE.UPDATE_CURRENT_CARD]: mergeCard,
  [Types.CACHE.UPDATE_CARD]: mergeCard,

  // Each list is asked for anew when it is in view.
  [LINE.OUTDATED]: (data) => data.update('cards', beginListsAnew),

  [HOMES_CACHE.DELETE_HOME]: forgetHome,
  ...atSignOut(() => initialData),
  // Without a saved `cards` part the current data stays. Otherwise each of the three restored
  // fields falls back to its initial value when it was not saved.
  [REHYDRATE]: (data, { cards }: { cards?: TypedMap<{ data: Partial<Data> }> } = {}) => {
    if (!cards) return data;
    const stored = (cards.getIn(['data', 'cards']) ?? initialData.get('cards')).update(
      'byId',
      withoutUploads,
    );
    // Only these three fields are replaced. Others, such as `createdCard` or `deletedCardId`, keep
    // their current value and are not restored from the saved state.
    return data.merge({
      // The lists may have changed while the app was closed.
      cards: beginListsAnew(stored),
      recent: cards.getIn(['data', 'recent']) ?? initialData.get('recent'),
      viewSelectors: cards.getIn(['data', 'viewSelectors']) ?? initialData.get('viewSelectors'),
    });
  },
};
