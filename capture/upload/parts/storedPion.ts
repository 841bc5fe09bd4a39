import { List } from 'immutable';
import { dispatch, getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutableImage, ImmutablePion } from '@/data/records';

/** An item of a stored folder. */
export type PionPlace = { cardId?: string | null; pionId?: string | null };

type Photos = List<ImmutableImage>;

export const storedPion = ({ cardId, pionId }: PionPlace) => getPionByIdFromCard(getState(), cardId, pionId);

/** Changes the item as it is stored now, placeholders included. One that has gone is left alone. */
export function changeStoredPion(place: PionPlace, change: (pion: ImmutablePion) => ImmutablePion) {
  const pion = storedPion(place);
  if (pion) dispatch(cache.updateCardPion({ updatedPion: change(pion), replacesPlaceholders: true }));
}

export const changeStoredPhotos = (place: PionPlace, change: (photos: Photos) => Photos) =>
  changeStoredPion(place, (pion) => pion.set('photos', change(pion.get('photos') ?? List())));
