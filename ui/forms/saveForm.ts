import { showFormNotSavedAlert, showNotSavedAlert } from '@/core/alerts/alerts';
import { isGone } from '@/core/request/failure';
import type { Change, Edits } from './edits';

/** For a form that closes: what does not arrive can be opened again or discarded. */
export async function saveForm<Values extends object>(
  edits: Edits<Values>,
  send: (change: Change<Values>) => Promise<unknown>,
  openAgain: () => void,
): Promise<void> {
  try {
    await edits.save(send);
  } catch (error) {
    if (!isGone(error)) return showFormNotSavedAlert(error, openAgain, () => edits.drop());
    edits.drop();
    showNotSavedAlert(error);
  }
}
