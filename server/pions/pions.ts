/**
 * Adding, moving and removing pions, for everybody who does. In a folder the content is numbered 0, 1, 2 ... without
 * gaps, because the app moves a pion by the index of its neighbour; to-dos and tips are numbered by themselves.
 * Nothing here waits or tells anybody: call it inside a transaction, and then `announce.ts`.
 */
import type { Services } from '../context.ts';
import type { Database } from '../db/database.ts';
import type { PionRow } from '../db/rows.ts';
import { ids } from '../related.ts';

/** Without a folder it is the inbox of the home. */
export type Place = Pick<PionRow, 'home_id' | 'card_id'>;

/** By the columns of `pions`. Who made it, its `owner_id`, has seen it. */
export interface NewPion extends Partial<Omit<PionRow, 'payload' | 'auto_created' | 'confirmed'>> {
  home_id: string;
  type: string;
  payload?: object;
  /** Made by the service. */
  auto_created?: boolean;
  /** False for what the service only suggests. */
  confirmed?: boolean;
}

const SERIES = `CASE WHEN type IN ('action', 'tip') THEN type ELSE 'content' END`;

const nextPosition = (db: Database, cardId: string | null | undefined, type: string) =>
  db.value<number>(
    `SELECT position + 1 FROM pions WHERE card_id = ? AND ${SERIES} = ? ORDER BY position DESC LIMIT 1`,
    cardId,
    type === 'action' || type === 'tip' ? type : 'content',
  ) ?? 0;

/** Puts a new pion last in its folder. */
export function addPion({ db, now }: Services, pion: NewPion): PionRow {
  const position = nextPosition(db, pion.card_id, pion.type);
  return db.add('pions', now(), { ...pion, position });
}

/** Puts content (no to-dos or tips) last in another folder, or into the inbox. Its files follow. */
export function movePions({ db, now }: Services, pions: readonly PionRow[], { home_id, card_id }: Place) {
  db.run(
    `UPDATE pions SET home_id = ?1, card_id = ?2, position = ?3 + iif(?2 IS NULL, 0, moving.key), updated_at = ?4
     FROM json_each(?5) moving WHERE pions.id = moving.value`,
    home_id,
    card_id,
    nextPosition(db, card_id, 'content'),
    now().toISOString(),
    ids(pions),
  );
  closeGaps(db, pions);
}

/** Deletes pions with their files, and answers the rows as they were. */
export function removePions({ db }: Services, wanted: readonly string[]): PionRow[] {
  const pions = db.rows('pions', wanted);
  db.run('DELETE FROM pions WHERE id IN (SELECT value FROM json_each(?))', ids(pions));
  // Its product can be completed by another photo of the plate.
  for (const { id, card_id, payload } of pions.filter(({ type }) => type === 'typePlate'))
    db.run(
      `UPDATE pions SET payload = json_remove(payload, '$.plate')
       WHERE card_id = ? AND type = 'brand' AND payload ->> 'plate' = ?`,
      card_id,
      JSON.parse(payload).plate ?? id,
    );
  closeGaps(db, pions);
  return pions;
}

/** Numbers the folders anew that these pions have left. */
function closeGaps(db: Database, gone: readonly PionRow[]) {
  db.run(
    `UPDATE pions SET position = numbered.place
     FROM (SELECT row, row_number() OVER (PARTITION BY card_id, ${SERIES} ORDER BY position, row) - 1 AS place
           FROM pions WHERE card_id IN (SELECT value FROM json_each(?))) AS numbered
     WHERE pions.row = numbered.row AND position <> numbered.place`,
    gone.map((pion) => pion.card_id),
  );
}
