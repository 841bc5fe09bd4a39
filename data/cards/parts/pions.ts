import type { Map as ImmutableMap, List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { PionTypes } from '@/core/constants/pions';
import { reuse } from '@/core/immutable';
import { PionsActionTypes } from '../../pions/actionTypes';
import type { Stored } from '../../records';
import { CardsActionTypes as Types } from '../actionTypes';
import {
  type Change,
  changeBoth,
  changeEveryCard,
  changeOpen,
  changeStored,
  dropEntries,
  storedCard,
  toList,
  toStored,
} from './stored';

type Entry = ImmutableMap<string, unknown> | null;
const hasId = (id: string) => (entry: Entry) => entry?.get('id') === id;
const changeEntry = (id: string, change: Change) => (entry: Stored) =>
  entry?.get('id') === id ? change(entry) : entry;

/** Changes one item of a folder; a folder without it stays as it is. */
export const changePion = (card: Stored, pionId: string, change: Change): Stored =>
  card.update('pions', (pions: List<Stored> | undefined) => pions?.map(changeEntry(pionId, change)));

export const findPion = (card: Stored, pionId: string): Stored | undefined =>
  card.get('pions')?.find(hasId(pionId));

/** For actions that make no sense without the item: the reducer reports them and changes nothing. */
export function requirePion(card: Stored, pionId: string): Stored {
  const pion = findPion(card, pionId);
  if (!pion) throw new Error(`The folder has no item ${pionId}`);
  return pion;
}

const countDown =
  (key: string, by = 1): Change =>
  (card) =>
    card.update(key, (count) => Math.max((count || 0) - by, 0));

const addPion = (data: Stored, { createdPion }: { createdPion?: unknown }): Stored => {
  if (!createdPion) return data;
  const pion = toStored(createdPion);
  const cardId = pion.get('card');
  if (!storedCard(data, cardId)) return data;
  return changeBoth(data, cardId, (card) =>
    card.update('pions', (pions: List<Stored> | undefined) =>
      pions?.some(hasId(pion.get('id'))) ? pions : toList(pions).push(pion),
    ),
  );
};

const updatePion = (data: Stored, { updatedPion }: { updatedPion: unknown }): Stored => {
  const pion = toStored(updatedPion);
  if (!storedCard(data, pion.get('card'))) return data;
  return changeBoth(data, pion.get('card'), (card) =>
    changePion(card, pion.get('id'), (old) => reuse(old, pion)),
  );
};

type Deletion = { id: string; cardId: string; type?: string };

/** The server numbers a folder's items without gaps, and gives the next new one the number after the last. */
const removePion = (card: Stored, id: string): Stored => {
  const gap = findPion(card, id)?.get('order');
  const rest = dropEntries(card, 'pions', hasId(id));
  if (typeof gap !== 'number') return rest;
  return rest.update('pions', (pions: List<Stored>) =>
    pions.map((pion) => (pion?.get('order') > gap ? pion.set('order', pion.get('order') - 1) : pion)),
  );
};

const restoreOrder = (data: Stored, { before }: { before: Stored }): Stored => {
  const orders = new Map(
    toList<Stored>(before.get('pions')).map((pion) => [pion.get('id'), pion.get('order')]),
  );
  return changeBoth(data, before.get('id'), (card) =>
    card.update('pions', (pions: List<Stored> | undefined) =>
      pions?.map((pion) => pion.set('order', orders.get(pion.get('id')) ?? pion.get('order'))),
    ),
  );
};

const deletePion = (data: Stored, { id, cardId, type }: Deletion): Stored => {
  if (!storedCard(data, cardId)) return data;
  const rest = changeBoth(data, cardId, (card) => removePion(card, id));
  if (type !== PionTypes.ACTION) return rest;
  const counted = changeStored(rest, cardId, countDown('actionPionsCount'));
  const count = storedCard(counted, cardId)?.get('actionPionsCount');
  return changeOpen(counted, cardId, (card) => card.set('actionPionsCount', count));
};

type Rotation = { cardId: string; pionId: string; fileId: string; rotateImage: Record<string, unknown> };

const rotateImage = (data: Stored, { cardId, pionId, fileId, rotateImage: fields }: Rotation): Stored =>
  changeStored(data, cardId, (card) => {
    if (!card.get('pions').some(hasId(pionId))) return card;
    const rotate = changeEntry(fileId, (file) => file.merge(fields));
    return changePion(card, pionId, (pion) =>
      pion.update('photos', (photos: List<Stored> | undefined) => photos?.map(rotate)),
    )
      .update('headerImage', rotate)
      .update('image', rotate);
  });

const markRead = (pion: Stored) => pion.set('read', true);

const markPionsRead = (data: Stored, { ids }: { ids: string[] }): Stored => {
  const read = new Set(ids);
  const isRead = (entry: Entry) => Boolean(entry) && read.has(entry?.get('id') as string);
  return changeEveryCard(data, (card) =>
    card
      .update('pions', (pions: List<Stored> | undefined) =>
        pions?.map((pion) => (isRead(pion) ? markRead(pion) : pion)),
      )
      .update('latestUnreadPion', (pion) => (isRead(pion) ? null : pion)),
  );
};

/** `cards` names a folder once for each of its items that was dismissed. */
const dismissActionPions = (data: Stored, { cards }: { cards: string[] }): Stored =>
  cards.reduce(
    (next, id) =>
      changeStored(next, id, (card) =>
        card.get('actionPionsCount') ? countDown('actionPionsCount')(card) : card,
      ),
    data,
  );

export const pionHandlers: Handlers<Stored> = {
  [Types.UPDATE_UNREAD_TIP_PIONS_COUNT]: (data, { cardId }) =>
    data.updateIn(['cards', 'byId', cardId], (card) => countDown('unreadTipPionsCount')(card as Stored)),
  [Types.CACHE.UPDATE_CARD_ACTION_TILES_COUNT]: (data, { card: cardId, count }) =>
    changeStored(data, cardId, (card) => card.set('actionPionsCount', count)),
  [Types.CACHE.ADD_CARD_PION]: addPion,
  [Types.CACHE.UPDATE_CARD_PION]: updatePion,
  [Types.CACHE.DELETE_CARD_PION]: deletePion,
  [Types.CACHE.RESTORE_PION_ORDER]: restoreOrder,
  [Types.CACHE.UPDATE_CARD_PION_IMAGE_CAPTION]: (data, { cardId, pionId, fileId, caption, description }) =>
    changeStored(data, cardId, (card) => {
      const photos = requirePion(card, pionId).get('photos');
      const captioned = photos?.map(changeEntry(fileId, (photo) => photo.merge({ caption, description })));
      return changePion(card, pionId, (pion) => pion.set('photos', captioned));
    }),
  [PionsActionTypes.IMAGE_ROTATION.SUCCESS]: rotateImage,

  [Types.CACHE.UPDATE_CARD_PION_VIEW_STATUS]: (data, { cardId, pionId, latestUnreadPion = null }) =>
    changeStored(data, cardId, (card) =>
      changePion(card, pionId, markRead).set('latestUnreadPion', toStored(latestUnreadPion)),
    ),
  [Types.CACHE.SET_ALL_CARD_PIONS_AS_READ]: (data, { cardId }) =>
    changeStored(data, cardId, (card) => card.set('latestUnreadPion', null)),
  [Types.CACHE.UPDATE_CARD_PIONS_VIEW_STATUS]: markPionsRead,
  [Types.CACHE.UPDATE_CARD_ACTION_PIONS_STATUS]: dismissActionPions,
  [Types.CACHE.DELETE_CARD_HEADER_IMAGE]: (data, { cardId }) =>
    changeStored(data, cardId, (card) => card.set('image', null)),
};
