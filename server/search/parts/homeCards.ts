// The home's own folders, as they are offered for tagging and moving.
import type { Context } from '../../context.ts';
import { keyBeginning } from '../../db/ids.ts';
import type { CardRow } from '../../db/rows.ts';
import { matchOf } from '../match.ts';

/** Those that begin with the text come first. Without a text it is all that have a title. */
export function cardsContaining({ db }: Context, homeId: string | null, text: string, limit: number) {
  const match = homeId && matchOf(homeId, text);
  if (!match)
    return db.all<CardRow>(
      'SELECT * FROM cards WHERE home_id = ? AND title IS NOT NULL ORDER BY sort_key LIMIT ?',
      homeId,
      limit,
    );
  return db.all<CardRow>(
    `SELECT cards.* FROM card_search CROSS JOIN cards ON row = card_search.rowid
     WHERE card_search MATCH ? AND home_id = ? ORDER BY instr(title_key, ?) <> 1, sort_key LIMIT ?`,
    match,
    homeId,
    keyBeginning(text),
    limit,
  );
}

const tagsBy =
  (measure: string) =>
  ({ db }: Context, homeId: string | null, limit: number) =>
    db.all<CardRow>(
      `SELECT cards.* FROM (SELECT card_id, ${measure} AS measure FROM pions WHERE home_id = ? AND type = 'card'
         GROUP BY card_id) used CROSS JOIN cards ON cards.id = used.card_id
       WHERE title IS NOT NULL ORDER BY measure DESC, sort_key LIMIT ?`,
      homeId,
      limit,
    );

export const recentTags = tagsBy('max(row)');
export const mostUsedTags = tagsBy('count(*)');
