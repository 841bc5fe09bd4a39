import { useInsertionEffect } from 'react';
import type { Edits } from './edits';

/**
 * Has the form's edits saved by `finish` also when the app goes out of sight, where it may be ended without a word, and
 * when a session that ended under the person's hands is followed by the next.
 */
export function useFinishing<Values extends object>(edits: Edits<Values>, finish: () => unknown) {
  useInsertionEffect(() => {
    edits.finish = finish;
  });
}
