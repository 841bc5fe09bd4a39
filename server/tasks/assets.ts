import type { Context } from '../context.ts';
import type { Database } from '../db/database.ts';
import { newId } from '../db/ids.ts';
import type { AssetRow } from '../db/rows.ts';
import { recordOf, refuse } from '../errors.ts';
import { attachToHome } from '../files/attach.ts';
import { merged } from '../order.ts';
import { json } from '../related.ts';
import { type Id, type Payload, text, texts } from './parts/input.ts';
import type { CrowChange } from './tasks.ts';

const PREFETCH_CARD_CROWS = 20;

export interface StatusUpdate {
  id: string;
  creationKey?: string | null;
  status: string;
  description?: string | null;
  /** Ids of stored pictures. */
  images: string[];
  timestamp: string;
  userName: string | undefined;
}

/** The assets of these homes; with a folder, those filed in it or having it as their space or product. */
export const assetsOf = (db: Database, homes: string[], cardId: Id) =>
  db.all<AssetRow>(
    `SELECT * FROM assets WHERE home_id IN (SELECT value FROM json_each(?1)) AND (?2 IS NULL
       OR ?2 IN (space_id, product_card_id) OR id IN (SELECT asset_id FROM asset_cards WHERE card_id = ?2))
     ORDER BY asset_id`,
    homes,
    cardId || null,
  );

/** A link on a thing ends in its code. */
const codeIn = (link: Id) => link?.split(/[?#]/)[0]?.split('/').findLast(Boolean);

const withCode = (db: Database, homes: string[], code: Id) =>
  db.get<AssetRow>(
    'SELECT assets.* FROM json_each(?) home JOIN assets ON home_id = home.value WHERE asset_id = ? ORDER BY home.key',
    homes,
    code,
  );

/** A phone's keyboard for codes has only digits, so their end will do, if no other code has the same. */
function endingIn(db: Database, homes: string[], ending: Id) {
  if (!ending) return undefined;
  const assets = db.all<AssetRow>(
    `SELECT * FROM assets WHERE home_id IN (SELECT value FROM json_each(?1))
       AND substr(asset_id, -length(?2)) = ?2 COLLATE NOCASE LIMIT 2`,
    homes,
    ending,
  );
  return assets.length === 1 ? assets[0] : undefined;
}

/** By a typed code or a scanned link, among the person's homes. */
export function findAsset({ db, access }: Context, { assetId, url }: Payload) {
  const code = text(assetId)?.trim() || codeIn(text(url));
  const asset = withCode(db, access.homes(), code) ?? endingIn(db, access.homes(), code);
  if (!asset) throw refuse(404, 'gone');
  return asset;
}

function cardsShowing(db: Database, asset: AssetRow) {
  const filedIn = db.list('SELECT card_id FROM asset_cards WHERE asset_id = ?', asset.id);
  return [...filedIn, asset.space_id, asset.product_card_id].filter((id) => id !== null);
}

/**
 * Tells the folders that show the asset, and those that did `before`. The window that sent the change hears of it too:
 * its answer says how the asset is, but changes no list.
 */
export function tellOfAsset({ db, notify }: Context, asset: AssetRow, before: string[] = []) {
  for (const cardId of new Set([...before, ...cardsShowing(db, asset)])) {
    notify.except(null).home(asset.home_id, 'prefetchCardCrows', { cardId });
    notify.push(notify.members(asset.home_id), { payload: { type: PREFETCH_CARD_CROWS, cardId } });
  }
}

function cardOfHome(db: Database, homeId: string, value: unknown) {
  const id = text(value);
  if (id && !db.get('SELECT 1 FROM cards WHERE id = ? AND home_id = ?', id, homeId))
    throw refuse(404, 'gone');
  return id === '' ? null : id;
}

function statusUpdateOf(context: Context, homeId: string, given: unknown): StatusUpdate {
  const { db, idempotencyKey, now, userId } = context;
  const update = recordOf(given);
  const status = text(update.status);
  if (!status) throw refuse(400, 'badRequest');
  const images = texts(update.images) ?? [];
  for (const id of images) attachToHome(context, id, homeId);
  return {
    id: newId(),
    creationKey: idempotencyKey,
    status,
    description: text(update.description),
    images,
    timestamp: now().toISOString(),
    userName: db.value(
      `SELECT trim(coalesce(first_name, '') || ' ' || coalesce(last_name, '')) FROM users WHERE id = ?`,
      userId,
    ),
  };
}

function eventOf({ now }: Context, given: unknown) {
  const { type, payload } = recordOf(given);
  return { type: text(type), payload, createdAt: now().toISOString() };
}

/** An asset stays in its home. Its history only grows, the newest first, so two people's reports are both kept. */
export function changeAsset(
  context: Context,
  asset: AssetRow,
  { cards, knownCards, payload }: CrowChange,
): AssetRow {
  const { db, idempotencyKey, now } = context;
  const { id, home_id: homeId } = asset;
  const reports: StatusUpdate[] = json(asset, 'status_updates');
  // The app has not heard the answer to its last attempt.
  if (idempotencyKey && reports.some(({ creationKey }) => creationKey === idempotencyKey)) return asset;
  const before = cardsShowing(db, asset);
  const update = payload.statusUpdate ? statusUpdateOf(context, homeId, payload.statusUpdate) : undefined;
  db.update('assets', id, {
    title: text(payload.title),
    partner: text(payload.partner),
    product_id: text(payload.productId),
    space_id: cardOfHome(db, homeId, payload.space),
    product_card_id: cardOfHome(db, homeId, payload.product),
    status: update?.status,
    status_updates: update && [update, ...reports],
    events: payload.event ? [eventOf(context, payload.event), ...json(asset, 'events')] : undefined,
    updated_at: now().toISOString(),
  });
  const wanted = texts(cards);
  if (wanted) {
    const filedIn = db.list('SELECT card_id FROM asset_cards WHERE asset_id = ?', id);
    db.run('DELETE FROM asset_cards WHERE asset_id = ?', id);
    db.run(
      `INSERT INTO asset_cards (asset_id, card_id)
       SELECT ?, id FROM cards WHERE id IN (SELECT value FROM json_each(?)) AND home_id = ?`,
      id,
      merged(filedIn, wanted, knownCards),
      homeId,
    );
  }
  const changed = db.row('assets', id);
  tellOfAsset(context, changed, before);
  return changed;
}

export function createAsset(context: Context, change: CrowChange): AssetRow {
  const { db, now, userId } = context;
  const homeId = context.access.homeFor(change.homeId);
  const code = text(change.payload.assetId)?.trim();
  if (!code) throw refuse(400, 'badRequest');
  if (withCode(db, [homeId], code)) throw refuse(400, 'codeTaken');
  const asset = { home_id: homeId, asset_id: code, status: 'ok', owner_id: userId };
  return changeAsset(context, db.add('assets', now(), asset), change);
}
