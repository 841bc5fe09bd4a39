import { showNotSavedAlert } from '@/core/alerts/alerts';
import { outcomeOf } from '@/core/request/outcome';
import { type DeletedPion, deletePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { editsOf } from '@/ui/forms/edits';

/**
 * Deletes an item, and gives whether it is gone. Its screen has closed, or its row has folded, by the time of an answer, so a
 * failure is told here.
 */
export async function deleteItem(item: DeletedPion): Promise<boolean> {
  // A form that has closed may still be saving, and would make it anew.
  editsOf(item.id).drop();
  try {
    await outcomeOf(deletePion.fetch(item), PionsActionTypes.DELETE_PION, 'id');
    return true;
  } catch (error) {
    showNotSavedAlert(error);
    return false;
  }
}
