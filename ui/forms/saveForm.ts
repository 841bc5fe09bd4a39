import { notSaved, showFormNotSavedAlert, showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { isLocalId } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { showWhileMade } from '../overlays/showWhileMade';
import type { Change, Edits } from './edits';

/** Open forms that have told of it. Each look at another app saves them again. */
const told = new WeakSet<object>();

/**
 * For a form that closes: what does not arrive can be opened again or discarded, and the answer is whether that is offered.
 * A form that is open by then still shows what was typed, and saves it again as it closes. A screen that draws only some of
 * its forms says itself whether it `isOpen`.
 */
export async function saveForm<Values extends object>(
  edits: Edits<Values>,
  send: (change: Change<Values>) => Promise<unknown>,
  openAgain: () => void,
  isOpen = () => false,
  discard = () => edits.drop(),
): Promise<boolean> {
  const isTold = edits.isBeingSaved;
  try {
    const saving = edits.save(send);
    await (isLocalId(edits.id) ? showWhileMade(saving, () => edits.isOpen || isOpen()) : saving);
    told.delete(edits);
  } catch (error) {
    // Whoever began the save tells of it. What was discarded meanwhile is missed by nobody.
    if (isTold || !edits.isUnsaved) return false;
    // It is saved when the person signs in again.
    if (edits.person !== userId(getState())) return false;
    if (isGone(error)) {
      edits.drop();
      showNotSavedAlert(error);
    } else if (edits.isOpen || isOpen()) {
      if (!told.has(edits)) showPlainAlert(notSaved(error));
      told.add(edits);
    } else {
      const sendAgain = () => void saveForm(edits, send, openAgain, isOpen, discard);
      showFormNotSavedAlert(error, openAgain, { discard, sendAgain, words: edits.words });
      return true;
    }
  }
  return false;
}
