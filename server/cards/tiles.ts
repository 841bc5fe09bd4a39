/**
 * To-do tiles and tips: pions that the service puts into a folder, after its tags and its title. One that somebody has
 * done or dismissed is never offered there again; deleting it notes that by itself (`dismissed_tiles`).
 */
import { tipsFor, todosFor } from '../content/catalogue.ts';
import type { Context, Services } from '../context.ts';
import type { CardRow, PionRow } from '../db/rows.ts';
import type { Language } from '../messages.ts';
import { addPion, removePions } from '../pions/pions.ts';
import { ids, json } from '../related.ts';

type Kind = 'action' | 'tip';

const NEWS = {
  action: { notice: 'prefetchCardActionPions', push: 11 },
  tip: { notice: 'prefetchCardTipPions', push: 15 },
} as const;
const DISMISSED_PUSH = 5;

/** The tiles that follow from tags, each with the kinds of pion that do what it asks for. */
const ASKS_FOR: Record<string, string[]> = {
  enterBrandAndModel: ['brand', 'typePlate'],
  takeRoomPhotos: ['photo'],
};
const isDone = (actionType: string, held: string[]) =>
  ASKS_FOR[actionType]?.some((type) => held.includes(type)) ?? false;

interface Tile {
  actionType: string;
  title: string;
}

/** What a tile is known by, as in the trigger that notes dismissals. */
const keyOf = (kind: Kind, tile: Tile) => (kind === 'tip' ? tile.title : tile.actionType);

export const tilesOf = ({ db }: Services, cardId: string | null | undefined, kind: Kind) =>
  db.all<PionRow>('SELECT * FROM pions WHERE card_id = ? AND type = ? ORDER BY +position, row', cardId, kind);

function tell({ notify }: Services, card: Pick<CardRow, 'id' | 'home_id'>, kind: Kind) {
  notify.home(card.home_id, NEWS[kind].notice, { cardId: card.id });
}

/** Brings one kind up to date. Tiles that are not `ours` were put there for other reasons, and stay. */
function offer(
  context: Context,
  card: CardRow,
  kind: Kind,
  wantedIn: (language: Language) => Tile[],
  ours: (key: string) => boolean,
) {
  const { db, notify } = context;
  const swedish = wantedIn('sv');
  const wanted = new Map(
    wantedIn('en').map((tile, place) => [
      keyOf(kind, tile),
      { ...tile, translations: { sv: swedish[place] } },
    ]),
  );
  const present = new Map(tilesOf(context, card.id, kind).map((pion) => [keyOf(kind, json(pion)), pion]));

  const stale = [...present].filter(([key]) => ours(key) && !wanted.has(key));
  if (stale.length > 0) {
    removePions(context, ids(stale.map(([, pion]) => pion)));
    // Withdrawn, not dismissed: it comes back with its tag.
    db.run(
      'DELETE FROM dismissed_tiles WHERE card_id = ? AND tile IN (SELECT value FROM json_each(?))',
      card.id,
      stale.map(([key]) => key),
    );
  }

  const dismissed = db.list('SELECT tile FROM dismissed_tiles WHERE card_id = ?', card.id);
  const fresh = [...wanted].filter(([key]) => !present.has(key) && !dismissed.includes(key));
  for (const [, payload] of fresh)
    addPion(context, { home_id: card.home_id, card_id: card.id, type: kind, payload, auto_created: true });

  if (stale.length + fresh.length > 0) tell(context, card, kind);
  if (fresh.length > 0) {
    notify.push(notify.members(card.home_id), {
      payload: { type: NEWS[kind].push, cardId: card.id },
      setting: 'receivePushNewTodoAndTip',
    });
  }
}

/** For a folder that is new or has other tags. Nothing is asked for that lies in it already. */
export function refreshTodos(context: Context, card: CardRow) {
  const { db } = context;
  const tags = db.list(
    'SELECT title FROM pions JOIN cards ON cards.id = card_id WHERE reference_id = ? AND title IS NOT NULL',
    card.id,
  );
  const held = db.list('SELECT DISTINCT type FROM pions WHERE card_id = ? AND confirmed', card.id);
  const wantedIn = (language: Language) =>
    todosFor({ ...context, language }, tags).filter(({ actionType }) => !isDone(actionType, held));
  offer(context, card, 'action', wantedIn, (key) => key in ASKS_FOR);
}

/** For a folder that has got something of this kind, by whatever way. */
export function finishTodos(services: Services, card: Pick<CardRow, 'id' | 'home_id'>, type: string) {
  const done = tilesOf(services, card.id, 'action').filter((pion) => isDone(json(pion).actionType, [type]));
  if (done.length === 0) return;
  removePions(services, ids(done));
  // Whoever added it has an answer about that alone.
  tell({ ...services, notify: services.notify.except(null) }, card, 'action');
}

/** For a folder that is new or has another title. */
export function refreshTips(context: Context, card: CardRow, formerTitle: string | null = null) {
  const former = tipsFor({ ...context, language: 'en' }, formerTitle ?? '').map((tip) => keyOf('tip', tip));
  const wantedIn = (language: Language) => tipsFor({ ...context, language }, card.title ?? '');
  offer(context, card, 'tip', wantedIn, (key) => former.includes(key));
}

/**
 * Takes a kind of to-do off a folder for good. A phone that is pushed a dismissal reports it here again, so only the
 * first report is passed on, and never to the phone that it came from.
 */
export function dismissTodo(context: Context, card: CardRow, actionType: string) {
  const { db, notify } = context;
  const first = db.run(
    'INSERT OR IGNORE INTO dismissed_tiles (card_id, tile) VALUES (?, ?)',
    card.id,
    actionType,
  );
  if (!first) return;
  const tiles = tilesOf(context, card.id, 'action').filter((pion) => json(pion).actionType === actionType);
  removePions(context, ids(tiles));
  tell(context, card, 'action');
  notify.push(notify.members(card.home_id), {
    payload: { type: DISMISSED_PUSH, cardId: card.id, actionPionType: actionType },
  });
}
