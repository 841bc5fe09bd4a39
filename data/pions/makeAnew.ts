import { isGone } from '@/core/request/failure';
import { removeFromOutbox } from '@/core/request/outbox';
import { watchActions } from '@/core/store/actionLog';
import type { Pion } from '../records';
import { PionsActionTypes } from './actionTypes';
import { fetchPion } from './fetchPion';
import { makeAnywhere } from './makePion';

const deletedHere = new Set<string>();
watchActions(({ type, payload }) => {
  if (type === PionsActionTypes.DELETE_PION.FETCH) deletedHere.add(payload.id);
  if (type === PionsActionTypes.DELETE_PION.ERROR && !isGone(payload.error)) deletedHere.delete(payload.id);
});

/** Whoever deletes an item wants no other for what was still on its way there. */
export const isDeletedHere = (id: string) => deletedHere.has(id);

type Lost = Pick<Pion, 'id' | 'type' | 'card' | 'home' | 'title'>;

/** It may be something else that the server has refused. */
const isThere = (id: string) =>
  fetchPion(id).then(
    () => true,
    (error) => {
      if (isGone(error)) return false;
      throw error;
    },
  );

/**
 * For files, or the address of a link, that find their item gone: somebody has deleted it meanwhile, or taken it where this
 * person may not follow. It is made anew, once for all that has the same `key`, in its folder or else in the home. Null for
 * what this person has deleted. Any other failure goes on to whoever tells of it.
 */
export async function makeAnew(
  { id, type, card: cardId, home, title }: Lost,
  failure: unknown,
  key = `${id} anew`,
): Promise<Pion | null> {
  if (!isGone(failure)) throw failure;
  if (isDeletedHere(id)) return null;
  if (await isThere(id)) throw failure;
  return makeAnywhere({ cardId, home, type, payload: { title } }, key).catch((error) => {
    // Without what is to go there it is of no use.
    removeFromOutbox(key);
    throw error;
  });
}

/**
 * For files: they go into this item, or by the same rule into another. Gives null where this person has deleted theirs. The
 * `key` is that by which the item was made for them, if it was.
 */
export async function fillOrAnew<Item extends Lost, Result>(
  item: Item,
  fill: (item: Item | Pion) => Promise<Result>,
  key?: string,
): Promise<Result | null> {
  try {
    return await fill(item);
  } catch (error) {
    const anew = await makeAnew(item, error, key);
    return anew && fillOrAnew<Item | Pion, Result>(anew, fill, key);
  }
}
