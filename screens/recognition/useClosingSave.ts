import { useEffect, useId } from 'react';
import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { useLatest } from '@/ui/hooks/useLatest';

type Options = {
  /** Something is on this device alone: a browser's page asks before it closes. */
  isUnsaved: boolean;
  /** Saves what is left as the screen closes. Rejects when that, or an earlier save, has failed. */
  finish: () => Promise<unknown>;
  /** Opens the screen again, which finds what was typed where it was left. */
  openAgain: () => void;
  /** Forgets what could not be saved, where that is kept. */
  discard?: () => void;
};

/** However a screen is closed, its last save goes on, and what does not arrive can be opened again. */
export function useClosingSave({ isUnsaved, finish, openAgain, discard }: Options) {
  const reason = useId();
  useEffect(() => askBeforeClosing(isUnsaved, reason), [isUnsaved, reason]);

  const close = useLatest(async () => {
    askBeforeClosing(true, reason);
    await finish().catch((error) => showFormNotSavedAlert(error, openAgain, { discard }));
    askBeforeClosing(false, reason);
  });
  // The screen also closes when the session ends.
  useEffect(() => () => void (isAuthenticated(getState()) && close()), [close]);
}
