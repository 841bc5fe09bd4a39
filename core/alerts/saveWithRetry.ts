import { isConflict, isGone } from '@/core/request/failure';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { showNotSavedAlert, showTextNotSavedAlert } from './alerts';

/** By field, the last request for it that has not ended. */
const newest = new Map<string, unknown>();

/** What the server refuses it would refuse again. Null stands for a failure that has been dealt with. */
const isFinal = (error: unknown) => error === null || isGone(error) || isConflict(error);

/** How it ended. What was not saved and not given up may go on to show, and be saved with the next change. */
export type SaveOutcome = 'saved' | 'notSaved' | 'discarded';

const isTriedAgain = (error: unknown) =>
  new Promise<boolean>((resolve) =>
    showTextNotSavedAlert(
      error,
      () => resolve(true),
      () => resolve(false),
    ),
  );

/**
 * Saves what was typed or chosen for a `field`, and offers it again for as long as that fails. Until then a browser asks
 * before it closes. A newer value of the same field takes its place. `tell` gets the failure when another try is
 * of no use.
 */
export async function saveWithRetry(
  field: string,
  send: () => Promise<unknown>,
  tell: (error: unknown) => void = showNotSavedAlert,
): Promise<SaveOutcome> {
  const asked = userId(getState());
  const isNewest = () => newest.get(field) === send;
  const attempt = async (): Promise<SaveOutcome> => {
    try {
      await send();
      return 'saved';
    } catch (error) {
      if (!isNewest()) return 'notSaved';
      if (isFinal(error) || userId(getState()) !== asked) {
        tell(error);
        return 'notSaved';
      }
      if (!(await isTriedAgain(error))) return 'discarded';
      return isNewest() ? attempt() : 'notSaved';
    }
  };

  newest.set(field, send);
  askBeforeClosing(true, field);
  const outcome = await attempt();
  if (!isNewest()) return 'notSaved';
  newest.delete(field);
  askBeforeClosing(false, field);
  return outcome;
}
