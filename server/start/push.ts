import type { Services } from '../context.ts';
import type { DeviceRow } from '../db/rows.ts';
import { log } from '../log.ts';
import type { Language } from '../messages.ts';
import type { Push } from '../notify.ts';
import { json } from '../related.ts';
import { type Message, providerOf } from './parts/provider.ts';

/** What members do is told only when the one who did it wants that too. */
const SENDER_SETTING: Record<string, string> = {
  receivePushInfoAddedByUser: 'sendPushInfoAddedByMe',
  receivePushInfoUpdatedByUser: 'sendPushInfoUpdatedByMe',
};

/** In letters; the provider takes 4 kB a message. */
const LONGEST_TEXT = 240;

/** A key that is missing counts as on. */
const isOff = (user: { settings: string } | undefined, setting: string | undefined) =>
  user !== undefined && setting !== undefined && json(user, 'settings')[setting] === false;

function shortened(text: string | undefined) {
  const letters = [...(text ?? '')];
  return letters.length > LONGEST_TEXT ? `${letters.slice(0, LONGEST_TEXT - 1).join('')}…` : text;
}

interface Delivery {
  deviceId: string;
  userId: string;
  message: Omit<Message, 'token'>;
}

function messageOf({ payload, title, body, tag }: Push, language: Language): Delivery['message'] {
  // The only entry: the phone takes "title", "message" and "body" here for words to show.
  const data = { payload: JSON.stringify(payload) };
  if (!title && !body) return { data, android: { priority: 'NORMAL' } };
  return {
    data,
    notification: { title: shortened(title?.[language]), body: shortened(body?.[language]) },
    android: { priority: 'HIGH', notification: { tag } },
  };
}

/**
 * Sends a message to the phones of those of these people who want it, except to the phone that caused it.
 * Each phone is a job, so a provider that is away for a while loses nothing and nobody gets a message twice.
 */
export function sendPush(
  { db, jobs, settings }: Services,
  userIds: string[],
  push: Push,
  exceptSession: string | null,
) {
  if (!providerOf(settings)) return;
  const sender = db.get<{ settings: string }>(
    'SELECT settings FROM sessions JOIN users ON users.id = user_id WHERE sessions.id = ?',
    exceptSession,
  );
  if (isOff(sender, SENDER_SETTING[push.setting ?? ''])) return;

  const devices = db
    .all<DeviceRow & { settings: string; language: Language }>(
      `SELECT devices.*, settings, language FROM devices JOIN users ON users.id = user_id
       WHERE user_id IN (SELECT value FROM json_each(?)) AND session_id IS NOT ? AND type = 'android' AND NOT blocked`,
      userIds,
      exceptSession,
    )
    .filter((device) => !isOff(device, push.setting));
  db.transaction(() => {
    for (const { id, user_id, language } of devices) {
      const delivery: Delivery = { deviceId: id, userId: user_id, message: messageOf(push, language) };
      jobs.add('deliverPush', delivery);
    }
  });
}

export async function deliverPush({ deviceId, userId, message }: Delivery, { db, settings }: Services) {
  // Read now: the phone may have been signed out, or handed on, while the message waited.
  const token = db.value('SELECT token FROM devices WHERE id = ? AND user_id = ?', deviceId, userId);
  if (!token) return;
  const outcome = await providerOf(settings)?.send({ ...message, token });
  if (outcome === 'refused')
    log.warn('The push provider refused a message. Is the service account the app’s own?');
  if (outcome === 'unregistered') db.run('DELETE FROM devices WHERE token = ?', token);
  if (outcome === 'sent' && message.notification)
    db.run('UPDATE devices SET badge = badge + 1 WHERE token = ?', token);
}
