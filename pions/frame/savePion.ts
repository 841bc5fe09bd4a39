import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { PionEdit } from '@/data/pions/actions';
import { changePion } from '@/data/pions/changePion';
import type { ImmutablePion, Payload } from '@/data/records';

/**
 * No more than what the person has changed. Without a `cardId` an item stays where it lies by now, and without a `type`
 * it stays what it is: others may have moved or converted it.
 */
type PionChanges = { type?: string; payload?: Payload; [variable: string]: unknown };

/**
 * Saves changes to an item. Every kind uses this. Ends with the request. `activityTab` names the tab of the activity feed
 * in which the edit was made. The list goes on showing what was typed, so only an alert tells that it was not stored.
 */
export const savePion = (pion: ImmutablePion, changes: PionChanges, activityTab?: string): Promise<void> => {
  const edit: PionEdit = { ...changes, id: pion.get('id') };
  return changePion(edit, activityTab).then(() => {}, showNotSavedAlert);
};
