import { isConflict, isGone } from '@/core/request/failure';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { showNotSavedAlert, showTextNotSavedAlert } from './alerts';

/** By field, the last text that the server does not have yet. */
const newest = new Map<string, unknown>();

/** What the server refuses it would refuse again. Null stands for a failure that has been dealt with. */
const isFinal = (error: unknown) => error === null || isGone(error) || isConflict(error);

const isTriedAgain = (error: unknown) =>
  new Promise<boolean>((resolve) =>
    showTextNotSavedAlert(
      error,
      () => resolve(true),
      () => resolve(false),
    ),
  );

/**
 * Saves a text whose field has closed, or a chosen picture, and offers it again for as long as that fails. Until then a browser asks before it
 * closes. Resolves to whether the server has it: not when the person gives it up, or types another into the same `field`.
 * `tell` gets the failure when another try is of no use.
 */
export async function saveTyped(
  field: string,
  send: () => Promise<unknown>,
  tell: (error: unknown) => void = showNotSavedAlert,
): Promise<boolean> {
  const isNewest = () => newest.get(field) === send;
  const attempt = async (): Promise<boolean> => {
    try {
      await send();
      return true;
    } catch (error) {
      if (!isNewest()) return false;
      if (!isFinal(error)) return (await isTriedAgain(error)) && isNewest() && attempt();
      tell(error);
      return false;
    }
  };

  newest.set(field, send);
  askBeforeClosing(true, field);
  const isSaved = await attempt();
  if (!isNewest()) return false;
  newest.delete(field);
  askBeforeClosing(false, field);
  return isSaved;
}
