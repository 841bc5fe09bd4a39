import { noteUnsavedWork, unsavedWork } from './parts/unsavedWork';

/**
 * Whether the person is asked before the app closes and loses what is under way. Each reason is told by itself. A phone
 * ends apps without asking, so there only a sign-out asks.
 */
export const askBeforeClosing = noteUnsavedWork;

export const hasUnsavedWork = () => unsavedWork.size > 0;

/** For when a session ends, and with it whatever the person was asked for. */
export const forgetUnsavedWork = () => unsavedWork.clear();
