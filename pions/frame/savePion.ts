import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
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

/**
 * Ends with the request. `activityTab` names the tab of the activity feed in which the edit was made. The list goes on
 * showing what was typed, so only an alert tells that it was not stored.
 */
export const sendEdit = (edit: PionEdit, activityTab?: string): Promise<void> =>
  changePion(edit, activityTab).then(() => {}, showNotSavedAlert);

/** Saves changes to an item. Every kind uses this. */
export const savePion = (pion: ImmutablePion, changes: PionChanges, activityTab?: string) =>
  sendEdit(editInPlace(pion, changes), activityTab);
