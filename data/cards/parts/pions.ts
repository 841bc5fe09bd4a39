/*
 * Handlers here change the items inside stored folders, and the counts, images and latest unread
 * item that a folder keeps beside them. Most narrow the data down with changeStored to one folder
 * and then with changePion to one item, so an action for a folder that is not stored changes
 * nothing. Two things have to survive these changes: placeholders of running uploads, which
 * withPlaceholders carries over into an update, and the unbroken numbering of the items, which
 * removePion restores.
 */
import { List } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { PionTypes } from '@/core/constants/pions';
import { isUploading, reuse, toImmutable } from '@/core/immutable';
import { dropEntries, hasId } from '../../entries';
import { PionsActionTypes } from '../../pions/actionTypes';
import type { ImageFile, ImmutableCard, ImmutableImage, ImmutablePion, Pion } from '../../records';
import { CardsActionTypes as Types } from '../actionTypes';
import { type CardsData, type Change, changeEveryCard, changeStored } from './state';

/**
 * Makes a mapper for a list of items or photos, or for a single image. Entries with another id
 * come back as the same object.
 */
const changeEntry =
  <Entry extends ImmutablePion | ImmutableImage>(id: string, change: Change<Entry>) =>
  (entry: Entry) =>
    hasId(id)(entry) ? change(entry) : entry;

/** Changes one item of a folder; a folder without it stays as it is. */
export const changePion = (
  card: ImmutableCard,
  pionId: string,
  change: Change<ImmutablePion>,
): ImmutableCard => card.update('pions', (pions) => pions?.map(changeEntry(pionId, change)));

/**
 * Undefined comes back both for a folder without items and for an id that is not among them.
 */
export const findPion = (card: ImmutableCard, pionId: string) => card.get('pions')?.find(hasId(pionId));

/** For actions that make no sense without the item: the reducer reports them and changes nothing. */
export function requirePion(card: ImmutableCard, pionId: string): ImmutablePion {
  const pion = findPion(card, pionId);
  if (!pion) throw new Error(`The folder has no item ${pionId}`);
  return pion;
}

/**
 * Stops at zero: 3 becomes 2, while 0 and a missing count become 0.
 */
const countDown =
  (key: 'actionPionsCount' | 'unreadTipPionsCount'): Change =>
  (card) =>
    card.update(key, (count) => Math.max((count || 0) - 1, 0));

/**
 * An item that is there already stays as it is stored, so a repeated action neither doubles nor
 * updates it.
 */
const addPion = (data: CardsData, { createdPion }: { createdPion?: Pion }): CardsData => {
  if (!createdPion) return data;
  const pion = toImmutable(createdPion);
  return changeStored(data, pion.get('card'), (card) =>
    card.update('pions', (pions) =>
      pions?.some(hasId(pion.get('id'))) ? pions : (pions ?? List()).push(pion),
    ),
  );
};

/** A film that has been sent waits for just this update, so its placeholder alone gives way. */
function withPlaceholders(updated: ImmutablePion, old: ImmutablePion): ImmutablePion {
  // Old photos [s1, u1], with u1 still uploading, and an update with [s1, s2] give [s1, s2, u1].
  // An old photo that is not uploading goes when the update lacks it.
  const photos = updated.get('photos') ?? List();
  const waiting = old
    .get('photos')
    ?.filter((photo) => isUploading(photo) && !photos.some(hasId(photo.get('id'))));
  // With nothing waiting, `photos` is left alone, so an update that has none does not gain an
  // empty list.
  const pion = waiting?.size ? updated.set('photos', photos.concat(waiting)) : updated;

  // The film's placeholder stays only while it is uploading, is not marked as sent, and the update
  // brings no file of its own.
  const file = old.get('file');
  return isUploading(file) && !file?.get('sent') && !updated.get('file') ? pion.set('file', file) : pion;
}

type Update = { updatedPion: Pion; replacesPlaceholders?: boolean };

/**
 * The update takes the place of the whole item; only placeholders are carried over, and not even
 * those with `replacesPlaceholders`. An item the folder lacks is not added.
 */
const updatePion = (data: CardsData, { updatedPion, replacesPlaceholders }: Update): CardsData => {
  const pion = toImmutable(updatedPion);
  return changeStored(data, pion.get('card'), (card) =>
    changePion(card, pion.get('id'), (old) =>
      reuse(old, replacesPlaceholders ? pion : withPlaceholders(pion, old)),
    ),
  );
};

type Deletion = { id: string; cardId: string; type?: string };

/** The server numbers a folder's items without gaps, and gives the next new one the number after the last. */
const removePion = (card: ImmutableCard, id: string): ImmutableCard => {
  // Read before the item goes, as its number is lost with it.
  const gap = findPion(card, id)?.get('order');
  const rest = card.update('pions', (pions) => dropEntries(pions, hasId(id)));
  // An unknown item leaves no gap. Without this, deleting the same item twice would shift the
  // later ones twice.
  if (typeof gap !== 'number') return rest;
  // Taking 2 out of 1, 2, 3, 4 leaves 1, 2, 3. An item without a number stays without one.
  const closeGap = (order?: number) => (order !== undefined && order > gap ? order - 1 : order);
  return rest.update('pions', (pions) => pions?.map((pion) => pion?.update('order', closeGap)));
};

const deletePion = (data: CardsData, { id, cardId, type }: Deletion): CardsData => {
  const rest = changeStored(data, cardId, (card) => removePion(card, id));
  // The type comes with the action, because the item can no longer be looked up in `rest`.
  return type === PionTypes.ACTION ? changeStored(rest, cardId, countDown('actionPionsCount')) : rest;
};

type Rotation = { cardId: string; pionId: string; fileId: string; rotateImage: ImageFile };

/**
 * The folder's two images may be the same file as the item's photo, so all three places are
 * matched by the file's id. Missing images stay missing.
 */
const rotateImage = (data: CardsData, { cardId, pionId, fileId, rotateImage: fields }: Rotation): CardsData =>
  changeStored(data, cardId, (card) => {
    if (!findPion(card, pionId)) return card;
    const rotate = changeEntry<ImmutableImage>(fileId, (file) => file.merge(toImmutable(fields)));
    return changePion(card, pionId, (pion) => pion.update('photos', (photos) => photos?.map(rotate)))
      .update('headerImage', (image) => image && rotate(image))
      .update('image', (image) => image && rotate(image));
  });

const markRead = (pion: ImmutablePion) => pion.set('read', true);

const markPionsRead = (data: CardsData, { ids }: { ids: string[] }): CardsData => {
  // The ids come without their folders, so each stored folder is searched; the set keeps each
  // lookup cheap.
  const read = new Set(ids);
  // A folder may have no latest unread item. When that item is among the ids the field becomes
  // null, and no other item moves up.
  const isRead = (pion?: ImmutablePion | null) => pion != null && read.has(pion.get('id'));
  return changeEveryCard(data, (card) =>
    card
      .update('pions', (pions) => pions?.map((pion) => (isRead(pion) ? markRead(pion) : pion)))
      .update('latestUnreadPion', (pion) => (isRead(pion) ? null : pion)),
  );
};

/** `cards` names a folder once for each of its items that was dismissed. */
const dismissActionPions = (data: CardsData, { cards }: { cards: string[] }): CardsData =>
  cards.reduce(
    (next, id) =>
      changeStored(next, id, (card) =>
        card.get('actionPionsCount') ? countDown('actionPionsCount')(card) : card,
      ),
    data,
  );

export const pionHandlers: Handlers<CardsData> = {
  [Types.UPDATE_UNREAD_TIP_PIONS_COUNT]: (data, { cardId }) =>
    changeStored(data, cardId, countDown('unreadTipPionsCount')),
  // Here `card` is the folder's id, and the count replaces the stored one instead of being added
  // to it.
  [Types.CACHE.UPDATE_CARD_ACTION_TILES_COUNT]: (data, { card: cardId, count }) =>
    changeStored(data, cardId, (card) => card.set('actionPionsCount', count)),
  [Types.CACHE.ADD_CARD_PION]: addPion,
  [Types.CACHE.UPDATE_CARD_PION]: updatePion,
  [Types.CACHE.DELETE_CARD_PION]: deletePion,
  [Types.CACHE.UPDATE_CARD_PION_IMAGE_CAPTION]: (data, { cardId, pionId, fileId, caption, description }) =>
    changeStored(data, cardId, (card) => {
      // Throws for an unknown item. An unknown file of a known item passes silently and changes no
      // photo.
      const photos = requirePion(card, pionId).get('photos');
      const captioned = photos?.map(changeEntry(fileId, (photo) => photo.merge({ caption, description })));
      return changePion(card, pionId, (pion) => pion.set('photos', captioned));
    }),
  [PionsActionTypes.IMAGE_ROTATION.SUCCESS]: rotateImage,

  // Without a next unread item in the action, the default of null clears the field.
  [Types.CACHE.UPDATE_CARD_PION_VIEW_STATUS]: (data, { cardId, pionId, latestUnreadPion = null }) =>
    changeStored(data, cardId, (card) =>
      changePion(card, pionId, markRead).set('latestUnreadPion', toImmutable(latestUnreadPion)),
    ),
  // Clears only the folder's latest unread item; the `read` marks of its items are not touched
  // here.
  [Types.CACHE.SET_ALL_CARD_PIONS_AS_READ]: (data, { cardId }) =>
    changeStored(data, cardId, (card) => card.set('latestUnreadPion', null)),
  [Types.CACHE.UPDATE_CARD_PIONS_VIEW_STATUS]: markPionsRead,
  [Types.CACHE.UPDATE_CARD_ACTION_PIONS_STATUS]: dismissActionPions,
  [Types.CACHE.DELETE_CARD_HEADER_IMAGE]: (data, { cardId }) =>
    changeStored(data, cardId, (card) => card.set('image', null)),
};
