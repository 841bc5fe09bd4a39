import { dispatch } from '@/core/store/storeRef';
import { type PionEdit, updatePion } from '@/data/pions/actions';
import type { ImmutablePion, Payload } from '@/data/records';

export type PionChanges = { payload?: Payload; [variable: string]: unknown };

/**
 * An edit that leaves the item where it lies. To the server a `cardId` of null means "take it out of its folder", so
 * the folder is the item's own, never the list's, and is left out when there is none.
 */
export function editInPlace(pion: ImmutablePion, changes: PionChanges): PionEdit {
  const cardId = pion.get('card');
  return { ...changes, id: pion.get('id'), type: pion.get('type'), ...(cardId && { cardId }) };
}

/** How a kind saves anything. `activityTab` names the tab of the activity feed in which the edit was made. */
export function savePion(pion: ImmutablePion, changes: PionChanges, activityTab?: string) {
  dispatch(updatePion.fetch(editInPlace(pion, changes), activityTab));
}
