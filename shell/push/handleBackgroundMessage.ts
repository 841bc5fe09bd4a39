import type { PushMessage } from '@/platform/notifications/push';
import { receiveNewContent } from './parts/newContent';
import { NOTIFICATION_TYPES, readPayload } from './parts/payload';
import { refresh } from './parts/refresh';

async function receive(message: PushMessage) {
  const payload = await readPayload(message);
  if (payload?.type === NOTIFICATION_TYPES.NEW_HOME_CONTENT) await receiveNewContent(payload);
  else if (payload) refresh(payload);
}

/**
 * A message that arrives while the app is away. It only refreshes data: the person finds the screen that they left.
 * The system is not kept waiting for the server.
 */
export async function handleBackgroundMessage(message: PushMessage): Promise<void> {
  if (message.data?.payload) void receive(message);
}
