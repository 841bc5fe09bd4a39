import { showNotSavedAlert } from '@/core/alerts/alerts';
import { outcomeOf } from '@/core/request/outcome';
import { type DeletedPion, deletePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { editsOf } from '@/ui/forms/edits';

/** Deletes an item. Its screen has closed, or its row has folded, by the time of an answer, so a failure is told here. */
export function deleteItem(item: DeletedPion): Promise<unknown> {
  // A form that has closed may still be saving, and would make it anew.
  editsOf(item.id).drop();
  const deleted = outcomeOf(deletePion.fetch(item), PionsActionTypes.DELETE_PION, 'id');
  deleted.catch(showNotSavedAlert);
  return deleted;
}
