import { isGone } from '@/core/request/failure';
import { answerTo } from '@/core/request/outcome';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { getCardById } from '../cards/selectors';
import { homes } from '../homes/actions';
import { HOME, HOMES } from '../homes/actionTypes';

export type Place = { cardId?: string | null; home?: string | null };

/** An item, and the same without its folder should that be gone. */
export const attemptsToChange = <Item extends Place>(item: Item): Item[] =>
  item.cardId ? [item, { ...item, cardId: undefined }] : [item];

/** By folder, the home for which something was meant there. */
const homesOfFolders = new Map<unknown, string>();

/**
 * The home named, else that of the folder, else the one in view. Ask as a form opens or an upload begins: the folder may be
 * deleted meanwhile, and another home be in view by then.
 */
export function homeOf({ home, cardId }: Place) {
  const ofFolder = getCardById(getState(), cardId)?.get('home');
  if (ofFolder) homesOfFolders.set(cardId, ofFolder);
  return home || homesOfFolders.get(cardId) || currentHomeId(getState());
}

/** A new one goes to the home then, if there is one. */
export function attemptsToMake<Item extends Place>(item: Item): Item[] {
  const home = homeOf(item);
  if (!item.cardId) return [{ ...item, home }];
  return home ? [item, { ...item, cardId: undefined, home }] : [item];
}

/** Sends the first, and each other if the one before names something that is gone. */
export async function tryInTurn<Item, Result>(
  [item, ...others]: Item[],
  send: (item: Item) => Promise<Result>,
): Promise<Result> {
  try {
    return await send(item as Item);
  } catch (error) {
    if (!others.length || !isGone(error)) throw error;
    return tryInTurn(others, send);
  }
}

/**
 * Who has lost their only home makes or joins another, and who has just signed in may be quicker than the answer that names
 * theirs. Until then what they have made waits on the device.
 */
export async function homeInView() {
  if (!currentHomeId(getState())) await answerTo({}, { SUCCESS: HOME.SET, ERROR: HOME.SET }, () => {});
  return currentHomeId(getState()) as string;
}

/** For what may be kept nowhere else: that of a home which this person has lost goes to the next one in view. */
export async function retryInHomeInView<Result>(
  place: Place,
  send: (place: Place) => Promise<Result>,
): Promise<Result> {
  try {
    if (!place.cardId && !homeOf(place)) await homeInView();
    return await send(place);
  } catch (error) {
    if (!isGone(error)) throw error;
    // The lost one may still be in view here.
    await answerTo({}, HOMES, () => dispatch(homes.fetch()));
    await homeInView();
    return send({});
  }
}
