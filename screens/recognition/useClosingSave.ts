import { useEffect, useId, useState } from 'react';
import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { untilBack, withinSession } from '@/core/session/presence';
import { userId } from '@/core/session/selectors';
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

/**
 * However a screen is closed, its last save goes on, and what does not arrive can be opened again. What a session leaves
 * unsaved waits for the same person.
 */
export function useClosingSave({ isUnsaved, finish, openAgain, discard }: Options) {
  const reason = useId();
  const [person] = useState(() => userId(getState()));
  useEffect(() => askBeforeClosing(isUnsaved, reason), [isUnsaved, reason]);

  const close = useLatest(async (): Promise<void> => {
    const isHere = () => userId(getState()) === person;
    if (!isHere()) {
      if (!isUnsaved) return;
      await untilBack(person);
    }
    askBeforeClosing(true, reason);
    try {
      await withinSession(finish());
    } catch (error) {
      if (!isHere()) return close();
      const answered = new Promise<void>((resolve) => {
        const then = (answer?: () => void) => () => {
          resolve();
          answer?.();
        };
        showFormNotSavedAlert(error, then(openAgain), then(discard));
      });
      withinSession(answered).catch(close);
    }
    askBeforeClosing(false, reason);
  });
  useEffect(() => () => void close(), [close]);
}
