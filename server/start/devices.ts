/*
 * Keeps the register of phones that pushed messages are sent to. Registering replaces whatever
 * rows the phone, its token or the session had before, while signing off and clearing the badge
 * touch a row only if it belongs to the caller.
 */
import type { DeviceRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import type { Operations } from '../operations.ts';

interface Registration {
  deviceId?: string | null;
  deviceType?: string | null;
  deviceToken?: string | null;
}

export const deviceOperations: Operations = {
  'Mutation.setDevice': {
    access: 'session',
    resolve({ deviceId, deviceType, deviceToken }: Registration, { db, now, session, userId }) {
      if (!deviceId || !deviceToken) throw refuse(400, 'badRequest');
      // Read before the delete below, which takes the count away with the row. Somebody who
      // registers the same phone again keeps their badge; the count of a previous owner is not
      // found, because the user must match too.
      const badge = db.value<number>(
        'SELECT badge FROM devices WHERE id = ? AND user_id = ?',
        deviceId,
        userId,
      );
      // A phone is one person's at a time, and a session runs on one phone.
      db.run(
        'DELETE FROM devices WHERE id = ? OR token = ? OR session_id = ?',
        deviceId,
        deviceToken,
        session?.id,
      );
      // Must follow the delete, whose conditions would match this new row as well.
      db.insert('devices', {
        id: deviceId,
        session_id: session?.id,
        user_id: userId,
        type: deviceType,
        token: deviceToken,
        badge,
        updated_at: now().toISOString(),
      });
      return { user: userId, deviceId, deviceType, deviceToken };
    },
  },

  'Mutation.unsetDevice': {
    access: 'session',
    resolve({ deviceId }: Registration, { db, userId }) {
      // For somebody else's phone nothing is deleted, and the answer has no type or token.
      const device = db.get<DeviceRow>(
        'DELETE FROM devices WHERE id = ? AND user_id = ? RETURNING *',
        deviceId,
        userId,
      );
      return { user: userId, deviceId, deviceType: device?.type, deviceToken: device?.token };
    },
  },

  'Mutation.resetDeviceBadge': {
    access: { checked: 'deviceId' }, // looked for among the caller's own
    resolve({ deviceId }: Registration, { db, userId }) {
      db.run('UPDATE devices SET badge = 0 WHERE id = ? AND user_id = ?', deviceId, userId);
      return true;
    },
  },
};
