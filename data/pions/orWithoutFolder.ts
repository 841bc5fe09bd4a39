import { isGone } from '@/core/request/failure';
import { answerTo } from '@/core/request/outcome';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { getCardById } from '../cards/selectors';
import { homes } from '../homes/actions';
import { HOMES } from '../homes/actionTypes';

export type Place = { cardId?: string | null; home?: string | null };

/** Sends an item, and without its folder should that be gone. */
export async function orWithoutFolder<Item extends Place, Result>(
  item: Item,
  send: (item: Item) => Promise<Result>,
): Promise<Result> {
  try {
    return await send(item);
  } catch (error) {
    if (!item.cardId || !isGone(error)) throw error;
    return send({ ...item, cardId: undefined });
  }
}

/**
 * Where a new item goes: to its folder, or to the home if it has none or that is gone. The home is the one named, else that
 * of the folder, else the one in view.
 */
export function toFolderOrHome<Result>(
  place: Place,
  send: (place: Place) => Promise<Result>,
): Promise<Result> {
  // Found before it is sent: a folder that somebody deletes is soon forgotten here too.
  const home = place.home || getCardById(getState(), place.cardId)?.get('home') || currentHomeId(getState());
  return orWithoutFolder(place, (item) => send(item.cardId ? item : { ...item, home }));
}

/** For what may be kept nowhere else: that of a home which this person has lost goes to the one in view. */
export async function orToHomeInView<Result>(
  place: Place,
  send: (place: Place) => Promise<Result>,
): Promise<Result> {
  try {
    return await send(place);
  } catch (error) {
    if (!isGone(error)) throw error;
    // The lost one may still be in view here.
    await answerTo({}, HOMES, () => dispatch(homes.fetch()));
    if (!currentHomeId(getState())) throw error;
    return send({});
  }
}
