// A copy or a move is one transaction, and everybody else waits for it. A single pion is never too much.
import type { Database } from '../db/database.ts';
import type { PionRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';
import { ids } from '../related.ts';

export const MOST_AT_ONCE = 200;
const MOST_LETTERS = 3_000_000;
const MOST_TO_INDEX = 500_000;

/** The pions with these ids, unless they are too many or too long together. */
export function fewEnough(db: Database, wanted: readonly string[]): PionRow[] {
  if (wanted.length > MOST_AT_ONCE) throw refuse(400, 'tooManyAtOnce');
  const pions = db.rows('pions', wanted);
  const letters = pions.reduce((sum, { payload }) => sum + payload.length, 0);
  if (pions.length > 1 && letters > MOST_LETTERS) throw refuse(400, 'tooManyAtOnce');
  return pions;
}

/** For what is copied: that is entered into the search at once, with the text of its files. */
export function requireLittleToIndex(db: Database, pions: readonly PionRow[]) {
  if (pions.length < 2) return;
  const letters = db.value<number>(
    `WITH chosen AS (SELECT value FROM json_each(?)), own AS (SELECT id FROM files WHERE pion_id IN chosen)
     SELECT (SELECT total(length(text)) FROM pion_texts WHERE row IN (SELECT row FROM pions WHERE id IN chosen))
       + (SELECT total(length(text)) FROM file_texts
          WHERE row IN (SELECT row FROM files WHERE id IN own OR parent_id IN own))`,
    ids(pions),
  );
  if (Number(letters) > MOST_TO_INDEX) throw refuse(400, 'tooManyAtOnce');
}
