import type { Services } from '../context.ts';
import type { Push } from '../notify.ts';

/** Sends a message to the devices of these people, except to the device that caused it. */
export async function sendPush(
  _services: Services,
  _userIds: string[],
  _push: Push,
  _exceptSession: string | null,
): Promise<void> {
  // Without a push service nothing is sent.
}
