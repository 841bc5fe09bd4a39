import { makeUID } from '@/core/localIds';
import { isConflict, isGone, isSessionOver } from '@/core/request/failure';
import { removeFromOutbox } from '@/core/request/outbox';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { showNotSavedAlert, showTextNotSavedAlert } from './alerts';

/** What the server refuses it would refuse again. Null stands for a failure that has been dealt with. */
const isFinal = (error: unknown) =>
  error === null || isGone(error) || isConflict(error) || isSessionOver(error);

/** How it ended. What was not saved and not given up may go on to show, and be saved with the next change. */
export type SaveOutcome = 'saved' | 'notSaved' | 'discarded';

/** By person and field, the last save of it. */
const newest = new Map<string, Promise<SaveOutcome>>();

/** Asks, and promises the answer. */
export const isTriedAgain = (error: unknown) =>
  new Promise<boolean>((resolve) =>
    showTextNotSavedAlert(
      error,
      () => resolve(true),
      () => resolve(false),
    ),
  );

/**
 * Saves what was typed or chosen for a `field`, and offers it again for as long as that fails. Until then a browser asks
 * before it closes. However often it is sent, its `key` is the same. One that fails while a newer value of the same field is
 * being saved ends like that. `tell` gets the failure when another try is of no use.
 */
export async function saveWithRetry(
  field: string,
  send: (key: string) => Promise<unknown>,
  tell: (error: unknown) => void = showNotSavedAlert,
): Promise<SaveOutcome> {
  const name = `${userId(getState())} ${field}`;
  const key = makeUID();
  const isNewest = () => newest.get(name) === saving;

  const attempt = async (): Promise<SaveOutcome> => {
    try {
      await send(key);
      return 'saved';
    } catch (error) {
      if (isNewest() && isFinal(error)) {
        tell(error);
        return 'notSaved';
      }
      if (isNewest() && !(await isTriedAgain(error))) return 'discarded';
      return isNewest() ? attempt() : (newest.get(name) ?? 'notSaved');
    }
  };

  askBeforeClosing(true, field);
  const saving = attempt();
  newest.set(name, saving);
  const outcome = await saving;
  if (outcome !== 'notSaved') removeFromOutbox(key);
  if (isNewest()) askBeforeClosing(false, field);
  return isNewest() || outcome === 'discarded' ? outcome : 'notSaved';
}
