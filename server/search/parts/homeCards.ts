// The home's own folders, as they are offered for tagging and moving.
import type { Context } from '../../context.ts';
import { titleKey } from '../../db/ids.ts';
import type { CardRow } from '../../db/rows.ts';
import { matchOf } from '../match.ts';

type Store = Pick<Context, 'db'>;

export function cardsBeginningWith({ db }: Store, homeId: string | null, text: string, limit: number) {
  // Behind this mark a key tells accents apart, which what is being typed does not.
  const [beginning = ''] = titleKey(text).split('\u0001');
  return db.all<CardRow>(
    `SELECT * FROM cards WHERE home_id = ? AND title_key >= ? AND title_key < ? AND title IS NOT NULL
     ORDER BY title_key LIMIT ?`,
    homeId,
    beginning,
    `${beginning}\u{10ffff}`,
    limit,
  );
}

/** Those that begin with the text come first. */
export function cardsContaining(store: Store, homeId: string | null, text: string, limit: number) {
  const match = homeId && matchOf(homeId, text);
  if (!match) return cardsBeginningWith(store, homeId, text, limit);
  return store.db.all<CardRow>(
    `SELECT cards.* FROM card_search CROSS JOIN cards ON row = card_search.rowid
     WHERE card_search MATCH ? AND home_id = ? ORDER BY instr(title_key, ?) <> 1, title_key LIMIT ?`,
    match,
    homeId,
    titleKey(text),
    limit,
  );
}

const tagsBy =
  (measure: string) =>
  ({ db }: Store, homeId: string | null, limit: number) =>
    db.all<CardRow>(
      `SELECT cards.* FROM (SELECT card_id, ${measure} AS measure FROM pions WHERE home_id = ? AND type = 'card'
         GROUP BY card_id) used CROSS JOIN cards ON cards.id = used.card_id
       WHERE title IS NOT NULL ORDER BY measure DESC, title_key LIMIT ?`,
      homeId,
      limit,
    );

export const recentTags = tagsBy('max(row)');
export const mostUsedTags = tagsBy('count(*)');
