import { noteUnsavedWork, unsavedWork } from './parts/unsavedWork';

/**
 * Whether the person is asked before the app closes and loses what is under way. Each reason is told by itself. A phone
 * ends apps without asking, so there only a sign-out asks.
 */
export const askBeforeClosing = noteUnsavedWork;

export const hasUnsavedWork = () => unsavedWork.size > 0;

/** For the end of a session: the next person is not asked about its unsaved work. */
export const forgetUnsavedWork = () => unsavedWork.clear();
