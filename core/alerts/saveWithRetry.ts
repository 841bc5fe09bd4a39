import { makeUID } from '@/core/localIds';
import { isConflict, isGone, isSessionOver } from '@/core/request/failure';
import { forgetWritten } from '@/core/request/written';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { showNotSavedAlert, showTextNotSavedAlert } from './alerts';

/** By person and field, the key of the last change of it that has not ended. */
const newest = new Map<string, string>();

/** What the server refuses it would refuse again. Null stands for a failure that has been dealt with. */
const isFinal = (error: unknown) =>
  error === null || isGone(error) || isConflict(error) || isSessionOver(error);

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
 * before it closes. However often it is sent, its `key` is the same. A newer value of the same field takes its place, also
 * on the device. `tell` gets the failure when another try is of no use.
 */
export async function saveWithRetry(
  field: string,
  send: (key: string) => Promise<unknown>,
  tell: (error: unknown) => void = showNotSavedAlert,
): Promise<SaveOutcome> {
  const name = `${userId(getState())} ${field}`;
  const key = makeUID();
  const isNewest = () => newest.get(name) === key;

  const attempt = async (): Promise<SaveOutcome> => {
    askBeforeClosing(true, field);
    try {
      await send(key);
      return 'saved';
    } catch (error) {
      if (!isNewest()) return 'notSaved';
      if (isFinal(error)) {
        tell(error);
        return 'notSaved';
      }
      const isWanted = (await isTriedAgain(error)) && isNewest();
      return isWanted ? attempt() : 'discarded';
    }
  };

  const older = newest.get(name);
  newest.set(name, key);
  const ending = attempt();
  if (older) forgetWritten(older);
  const outcome = await ending;
  if (!isNewest()) return 'notSaved';
  if (outcome === 'discarded') forgetWritten(key);
  newest.delete(name);
  askBeforeClosing(false, field);
  return outcome;
}
