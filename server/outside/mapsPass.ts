// Pictures are shown by plain image elements, which send no token. Their addresses carry a pass instead, where the maps
// service would take its key. It is good for the maps alone, and is signed with the hash of its session's token: it ends
// with the session or a changed password, and the server needs no secret for it.
import { createHmac } from 'node:crypto';
import type { Services } from '../context.ts';
import { hash } from '../db/ids.ts';
import type { SessionRow } from '../db/rows.ts';

const LASTS = 3600_000;

const sessionById = ({ db }: Services, id: string | undefined) =>
  db.get<SessionRow>(
    'SELECT sessions.* FROM sessions JOIN users ON users.id = user_id WHERE sessions.id = ? AND blocked = 0',
    id,
  );

const passFor = ({ id, token_hash }: SessionRow, ends: number) =>
  `${id}.${ends}.${createHmac('sha256', token_hash).update(`maps ${ends}`).digest('base64url')}`;

export function newMapsPass(services: Services, sessionId: string) {
  const key = passFor(sessionById(services, sessionId) as SessionRow, services.now().getTime() + LASTS);
  return { key, expiresIn: LASTS / 1000 };
}

/** The id of the person whose pass this is, while it holds. */
export function holderOfMapsPass(services: Services, pass: unknown): string | null {
  if (typeof pass !== 'string') return null;
  const [sessionId, ends] = pass.split('.');
  const session = sessionById(services, sessionId);
  if (!session || !(Number(ends) > services.now().getTime())) return null;
  // By their hashes, so that the time it takes tells nothing.
  return hash(pass) === hash(passFor(session, Number(ends))) ? session.user_id : null;
}
