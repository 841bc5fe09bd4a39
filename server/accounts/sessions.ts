import type { Context, Services } from '../context.ts';
import type { Database } from '../db/database.ts';
import { hash, newId, newSecret } from '../db/ids.ts';
import { refuse } from '../errors.ts';

/** Signs a person in and answers the token, which is known to nobody else and kept as a hash only. */
export function openSession({ db, now }: Services, userId: string): string {
  const token = newSecret();
  db.insert('sessions', {
    id: newId(),
    token_hash: hash(token),
    user_id: userId,
    created_at: now().toISOString(),
  });
  return token;
}

/**
 * Signs everybody else out and answers a new token for the session that asks; the old one ends. The session itself
 * goes on, so this phone keeps its push messages.
 */
export function renewSession(context: Context): string {
  const { db, session, userId } = context;
  const token = newSecret();
  // It may have been ended while its request waited.
  if (!db.update('sessions', session?.id ?? '', { token_hash: hash(token) }))
    throw refuse(401, 'unauthorized');
  endSessions(context, userId, session?.id);
  // Whoever had the old token may be listening. The app connects again with the new one.
  if (session) context.notify.endSessions([session.id]);
  return context.sealToken(token);
}

export function findSession(db: Database, token: string): Context['session'] {
  const row = db.get<{ id: string; user_id: string }>(
    `SELECT sessions.id, user_id FROM sessions JOIN users ON users.id = user_id WHERE token_hash = ? AND blocked = 0`,
    hash(token),
  );
  return row ? { id: row.id, userId: row.user_id } : null;
}

export function requireSession({ db, session }: Context) {
  if (!db.get('SELECT 1 FROM sessions WHERE id = ?', session?.id)) throw refuse(401, 'unauthorized');
}

/** Its devices go with it, and its sockets are closed. */
export function endSession({ db, notify }: Services, sessionId: string) {
  db.run('DELETE FROM sessions WHERE id = ?', sessionId);
  notify.endSessions([sessionId]);
}

export function endSessions(services: Services, userId: string, except: string | null = null) {
  for (const id of services.db.list(
    'SELECT id FROM sessions WHERE user_id = ? AND id IS NOT ?',
    userId,
    except,
  )) {
    endSession(services, id);
  }
}
