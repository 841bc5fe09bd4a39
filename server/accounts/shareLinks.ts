import { isLoopback } from '../addresses.ts';
import type { Context, Services } from '../context.ts';
import { hash, newId, newSecret } from '../db/ids.ts';
import type { ShareLinkRow } from '../db/rows.ts';

const DAY = 24 * 3600_000;
const LASTS = 30 * DAY;

type Shared =
  /** `pions`: the chosen ones. Without it everything in the folder, later additions too. */
  { cardId: string; pions?: string[] | null } | { taskListId: string };

/**
 * Makes a public link of a folder or a task list: whoever has the address can open it for 30 days, or until the thing
 * is deleted. Answers what `createTemporaryCardAccess` and `createTemporaryCrowListAccess` answer. Check the ids first.
 */
export function createShareLink(
  { db, now, origin, publicUrl, userId }: Pick<Context, 'db' | 'now' | 'origin' | 'publicUrl' | 'userId'>,
  shared: Shared,
) {
  const accessToken = newSecret();
  const expirationTime = new Date(now().getTime() + LASTS).toISOString();
  const isCard = 'cardId' in shared;
  db.insert('share_links', {
    id: newId(),
    token_hash: hash(accessToken),
    card_id: isCard ? shared.cardId : null,
    task_list_id: isCard ? null : shared.taskListId,
    pions: isCard ? shared.pions : null,
    owner_id: userId,
    created_at: now().toISOString(),
    expires_at: expirationTime,
  });
  // It is made to be passed on, and "localhost" would lead its reader to their own device.
  const base = isLoopback(new URL(origin).hostname) ? publicUrl() : origin;
  // The app opens addresses with "public" in them in its own browser.
  const address = `${base}/public/${isCard ? 'folder' : 'tasks'}/${accessToken}`;
  return {
    accessToken,
    expirationTime,
    ...(isCard ? { cardPublicUrl: address } : { crowListPublicUrl: address }),
  };
}

/** The link behind a token while it holds. */
export const findShareLink = ({ db, now }: Services, token: string) =>
  db.get<ShareLinkRow>(
    'SELECT * FROM share_links WHERE token_hash = ? AND expires_at > ?',
    hash(token),
    now().toISOString(),
  );
