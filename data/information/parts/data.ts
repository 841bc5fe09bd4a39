/*
 * Keeps the loose pions of each home, as immutable lists under the home's id. A fetch replaces a
 * list, while the cache actions add, change or remove single pions in it. The `uploading` mark
 * does not outlive the running app: a failed video upload or a restart takes it off. Signing out
 * brings back the empty start.
 */
import { List } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { replaceWith, toImmutable } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { CardsActionTypes } from '../../cards/actionTypes';
import { dropEntries, hasId } from '../../entries';
import type { ImmutablePion, Pion } from '../../records';
import { CARDLESS_PIONS, CARDLESS_PIONS_CACHE } from '../actions';

/** By home: the server's order, and in front what was added since. */
export type Data = { cardlessPions: Record<string, Pion[]> };

const initialData = toImmutable<Data>({ cardlessPions: {} });

type HomeId = string | null | undefined;
type Changed = { pion?: Pion | ImmutablePion; homeId: HomeId };

/** A pion takes the place of its stored self; one that is not stored yet comes first. */
function withPion(pions: List<ImmutablePion>, given: Pion | ImmutablePion) {
  const pion = toImmutable(given as Pion);
  const place = pions.findIndex(hasId(pion.get('id')));
  // This replaces and does not merge, so an `uploading` mark that the given pion lacks is gone
  // afterwards.
  return place < 0 ? pions.unshift(pion) : pions.update(place, replaceWith(given as Pion));
}

/** No upload runs for them any more, so what waits for one would wait for ever. */
const endUploads = (data: TypedMap<Data>, ended: (pion: ImmutablePion) => boolean = () => true) =>
  data.update('cardlessPions', (homes) =>
    homes.map((pions) =>
      pions.map((pion) => (pion.get('uploading') && ended(pion) ? pion.delete('uploading') : pion)),
    ),
  );

export const informationDataReducer = sliceReducer(initialData, {
  // An empty array passes the check and empties the list; a missing one leaves it as it was.
  [CARDLESS_PIONS.SUCCESS]: (data, { pions, homeId }: { pions?: Pion[]; homeId: HomeId }) =>
    pions && homeId ? data.updateIn(['cardlessPions', homeId], replaceWith(pions)) : data,
  [CARDLESS_PIONS_CACHE.ADD_PION]: (data, { pion, homeId }: Changed) =>
    pion && homeId
      ? data.updateIn(['cardlessPions', homeId], (pions) => withPion(pions ?? List(), pion))
      : data,
  // Unlike adding, an update begins no list for a home that has none. In a list that exists, an
  // unknown pion is put in front.
  [CARDLESS_PIONS_CACHE.UPDATE_PION]: (data, { pion, homeId }: Changed) =>
    pion ? data.updateIn(['cardlessPions', homeId], (pions) => pions && withPion(pions, pion)) : data,
  [CARDLESS_PIONS_CACHE.DELETE_PION]: (data, { id, homeId }: { id: string; homeId: HomeId }) =>
    data.updateIn(['cardlessPions', homeId], (pions) => dropEntries(pions, hasId(id))),

  // Just the pion's id is used here, so the lists of all homes are searched.
  [CardsActionTypes.UPLOAD_VIDEO.ERROR]: (data, { pionId }: { pionId: string }) =>
    endUploads(data, hasId(pionId)),

  ...atSignOut(() => initialData),
  // The marks come back with the stored data, so they have to be cleared after it is merged in.
  [REHYDRATE]: (data, { information } = {}) => endUploads(withStored(data, information?.get('data'))),
});
