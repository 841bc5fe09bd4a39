import { notSaved, showFormNotSavedAlert, showNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { isGone } from '@/core/request/failure';
import type { Change, Edits } from './edits';

/**
 * For a form that closes: what does not arrive can be opened again or discarded. A form that saves before that says whether
 * it `isOpen`: then what was typed still shows, and is saved again as it closes.
 */
export async function saveForm<Values extends object>(
  edits: Edits<Values>,
  send: (change: Change<Values>) => Promise<unknown>,
  openAgain: () => void,
  isOpen = () => false,
): Promise<void> {
  const isTold = edits.isBeingSaved;
  try {
    await edits.save(send);
  } catch (error) {
    // Whoever began the save tells of it. What was discarded meanwhile is missed by nobody.
    if (isTold || !edits.isUnsaved) return;
    if (isGone(error)) {
      edits.drop();
      showNotSavedAlert(error);
    } else if (isOpen()) showPlainAlert(notSaved(error));
    else showFormNotSavedAlert(error, openAgain, () => edits.drop());
  }
}
