import { makeUID } from '@/core/localIds';
import { isConflict, isGone } from '@/core/request/failure';
import { forgetWritten } from '@/core/request/written';
import { hasArrived, untilBack, withinSession } from '@/core/session/presence';
import { userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { showNotSavedAlert, showTextNotSavedAlert } from './alerts';

/** By person and field, the key of the last change of it that has not ended. */
const newest = new Map<string, string>();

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
 * before it closes. However often it is sent, its `key` is the same. A newer value of the same field takes its place, also
 * on the device. `tell` gets the failure when another try is of no use. When the session ends, what the server lacks waits
 * for the same person to sign in again.
 */
export async function saveWithRetry(
  field: string,
  send: (key: string) => Promise<unknown>,
  tell: (error: unknown) => void = showNotSavedAlert,
): Promise<SaveOutcome> {
  const person = userId(getState());
  const isHere = () => userId(getState()) === person;
  const name = `${person} ${field}`;
  const key = makeUID();
  const isNewest = () => newest.get(name) === key;

  const attempt = async (): Promise<SaveOutcome> => {
    if (!isHere()) await untilBack(person);
    if (!isNewest()) return 'notSaved';
    askBeforeClosing(true, field);
    try {
      await withinSession(send(key));
      return 'saved';
    } catch (error) {
      if (!isNewest()) return 'notSaved';
      // By the time they are back, others may have changed what had arrived.
      if (!isHere()) return (await hasArrived(person)) ? 'notSaved' : attempt();
      if (isFinal(error)) {
        tell(error);
        return 'notSaved';
      }
      const isWanted = await withinSession(isTriedAgain(error)).catch(() => true);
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
