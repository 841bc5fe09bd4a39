import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import type { Pion } from '../records';
import { type NewPion, type PionEdit, updatePion } from './actions';
import { PionsActionTypes } from './actionTypes';

/**
 * `updatePion.fetch` for whoever waits for the item as it is then, or needs to hear of a failure. With `replaces`, what the
 * edited fields said before, the server joins the edit with what others have written, and makes it once for each `key`.
 */
export async function changePion(
  edit: PionEdit,
  updatedInActivityTab?: string | null,
  key = makeUID(),
  anew?: NewPion,
): Promise<Pion> {
  const request = updatePion.fetch(edit, updatedInActivityTab, key, anew);
  return (await outcomeOf<{ updatedPion: Pion }>(request, PionsActionTypes.UPDATE_PION)).updatedPion;
}
