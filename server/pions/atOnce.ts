// A copy or a move is one transaction, and everybody else waits for it. A single pion is never too much.
import type { Database } from '../db/database.ts';
import type { PionRow } from '../db/rows.ts';
import { refuse } from '../errors.ts';

export const MOST_AT_ONCE = 200;
const MOST_LETTERS = 3_000_000;

/** The pions with these ids, unless they are too many or too long together. */
export function fewEnough(db: Database, wanted: readonly string[]): PionRow[] {
  if (wanted.length > MOST_AT_ONCE) throw refuse(400, 'tooManyAtOnce');
  const pions = db.rows('pions', wanted);
  const letters = pions.reduce((sum, { payload }) => sum + payload.length, 0);
  if (pions.length > 1 && letters > MOST_LETTERS) throw refuse(400, 'tooManyAtOnce');
  return pions;
}
