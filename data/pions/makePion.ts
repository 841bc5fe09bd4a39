import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import type { Pion } from '../records';
import { createPion, type NewPion } from './actions';
import { PionsActionTypes } from './actionTypes';
import { attemptsToMake, retryInHomeInView, tryInTurn } from './attempts';
import { getCreatedPion } from './selectors';

/**
 * `createPion.fetch` for whoever waits for the new item. One that lies in no folder, or whose folder is gone, goes to the
 * home. However often it is tried with the same `requestId`, there is one item, as it was made first.
 */
export async function makePion(item: NewPion, requestId = makeUID()): Promise<Pion> {
  const { createdPion } = await tryInTurn(attemptsToMake(item), (placed) =>
    outcomeOf<{ createdPion: Pion }>(createPion.fetch(placed, requestId), PionsActionTypes.CREATE_PION),
  );
  // The store keeps a new item for the screen that watches it there. This one has been given to its maker.
  if (getCreatedPion(getState())?.get('id') === createdPion.id) dispatch(createPion.reset());
  return createdPion;
}

/** The same for what is kept nowhere else: it also goes to another home. */
export const makeAnywhere = ({ cardId, home, ...item }: NewPion, requestId: string): Promise<Pion> =>
  retryInHomeInView({ cardId, home }, (place) => makePion({ ...item, ...place }, requestId));
