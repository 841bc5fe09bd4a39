import { print } from '@apollo/client/utilities';
import { makeUID } from '@/core/localIds';
import { operationName } from '@/core/request/document';
import { outcomeOf } from '@/core/request/outcome';
import { keepWritten } from '@/core/request/written';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { Pion } from '../records';
import { createPion, type NewPion } from './actions';
import { PionsActionTypes } from './actionTypes';
import { CreatePion } from './documents';
import { getCreatedPion } from './selectors';

/** Has the next start make the item, should the app end before `makePion` is called with the same id. */
export const keepItem = (variables: NewPion, idempotencyKey: string) =>
  void keepWritten({ name: operationName(CreatePion), query: print(CreatePion), variables, idempotencyKey });

/**
 * `createPion.fetch` for whoever waits for the new item. One that lies in no folder goes to the home in view, unless it
 * names another. However often it is tried with the same `requestId`, there is one item, as it was made first.
 */
export async function makePion(item: NewPion, requestId = makeUID()): Promise<Pion> {
  const placed = item.cardId || item.home ? item : { ...item, home: currentHomeId(getState()) };
  const { createdPion } = await outcomeOf<{ createdPion: Pion }>(
    createPion.fetch(placed, requestId),
    PionsActionTypes.CREATE_PION,
  );
  // The store keeps a new item for the screen that watches it there. This one has been given to its maker.
  if (getCreatedPion(getState())?.get('id') === createdPion.id) dispatch(createPion.reset());
  return createdPion;
}
