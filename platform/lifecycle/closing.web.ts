import { noteUnsavedWork, unsavedWork } from './parts/unsavedWork';

const ask = (event: Event) => event.preventDefault();

export const hasUnsavedWork = () => unsavedWork.size > 0;

/** The browser asks in its own words, and only a person who has used the page. */
export function askBeforeClosing(isNeeded: boolean, reason?: string) {
  noteUnsavedWork(isNeeded, reason);
  if (hasUnsavedWork()) addEventListener('beforeunload', ask);
  else closeWithoutAsking();
}

/** For a page that must start again, whatever is lost with it. */
export const closeWithoutAsking = () => removeEventListener('beforeunload', ask);

/** For the end of a session: the next person is not asked about its unsaved work. */
export function forgetUnsavedWork() {
  unsavedWork.clear();
  closeWithoutAsking();
}
