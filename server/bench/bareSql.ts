// What the answers are measured against: the rows that each one shows, read by plain statements written by hand, with
// no request, no rights, no answer put together.
import Libsql from 'libsql';
import type { CardRow, PionRow } from '../db/rows.ts';
import { ids } from '../related.ts';
import { matchOf } from '../search/match.ts';
import type { MadeUpHome } from './home.ts';

/**
 * Takes a list of any length through one placeholder, as JSON text, so the statement stays the
 * same and can be reused. An empty list matches no row.
 */
const AMONG = 'IN (SELECT value FROM json_each(?))';

/** The driver alone, on a connection of its own with as much cache as the server's. */
export function openBare(file: string) {
  const connection = new Libsql(file);
  // A negative size counts in KiB, so this is 64 MiB.
  connection.pragma('cache_size = -65536');
  const statements = new Map<string, Libsql.Statement>();
  return {
    all<Row>(sql: string, ...values: unknown[]) {
      // Each text is prepared once per connection, so repeated runs do not pay for parsing it
      // again.
      const statement = statements.get(sql) ?? connection.prepare(sql);
      statements.set(sql, statement);
      return statement.all(
        values.map((value) => (Array.isArray(value) ? JSON.stringify(value) : value)),
      ) as Row[];
    },
    close: () => void connection.close(),
  };
}
type Database = ReturnType<typeof openBare>;

/**
 * The rows are read and dropped, since only the reading counts. Cards without a picture put a null
 * in the list, which matches no file.
 */
function aroundCards(db: Database, { userId }: MadeUpHome, cards: CardRow[]) {
  db.all(
    `SELECT * FROM files WHERE id ${AMONG}`,
    cards.map((card) => card.image_id),
  );
  // Finds the folders that hold a pion pointing at one of these cards.
  db.all(
    `SELECT cards.* FROM pions JOIN cards ON cards.id = card_id WHERE reference_id ${AMONG}`,
    ids(cards),
  );
  db.all(`SELECT * FROM card_visits WHERE user_id = ? AND card_id ${AMONG}`, userId, ids(cards));
}

function aroundPions(db: Database, { userId }: MadeUpHome, pions: PionRow[]) {
  db.all(`SELECT * FROM files WHERE pion_id ${AMONG}`, ids(pions));
  db.all(
    `SELECT * FROM users WHERE id ${AMONG}`,
    pions.map((pion) => pion.owner_id),
  );
  db.all(`SELECT * FROM unseen_pions WHERE user_id = ? AND pion_id ${AMONG}`, userId, ids(pions));
}

export function firstPage(db: Database, home: MadeUpHome) {
  const cards = db.all<CardRow>(
    'SELECT * FROM cards WHERE home_id = ? ORDER BY created_at DESC LIMIT 20',
    home.homeId,
  );
  aroundCards(db, home, cards);
  // CROSS JOIN keeps SQLite to the written order: first the pions of these cards, then whether
  // each is unseen by this person.
  db.all(
    `SELECT pions.* FROM pions CROSS JOIN unseen_pions ON user_id = ? AND pion_id = pions.id WHERE card_id ${AMONG}`,
    home.userId,
    ids(cards),
  );
}

export function folder(db: Database, home: MadeUpHome) {
  aroundCards(db, home, db.all<CardRow>('SELECT * FROM cards WHERE id = ?', home.fullFolder));
  aroundPions(
    db,
    home,
    db.all<PionRow>('SELECT * FROM pions WHERE card_id = ? ORDER BY position', home.fullFolder),
  );
}

export function search(db: Database, home: MadeUpHome, text: string) {
  const match = matchOf(home.homeId, text);
  // The window count is taken before LIMIT, so each of the five rows carries the number of all
  // matches, and every match has to be visited for it.
  const cards = db.all<CardRow>(
    `SELECT cards.*, count(*) OVER () FROM card_search CROSS JOIN cards ON row = card_search.rowid
     WHERE card_search MATCH ? ORDER BY sort_key LIMIT 5`,
    match,
  );
  // The inner query sorts and counts with row numbers alone; whole pions are fetched only for the
  // five that remain. LEFT JOIN keeps matches that have no card.
  const pions = db.all<PionRow>(
    `SELECT pions.*, total FROM (SELECT pions.row AS found, count(*) OVER () AS total FROM pion_search
       CROSS JOIN pions ON pions.row = pion_search.rowid LEFT JOIN cards ON cards.id = card_id
       WHERE pion_search MATCH ? ORDER BY sort_key, position LIMIT 5) CROSS JOIN pions ON row = found`,
    match,
  );
  aroundCards(db, home, cards);
  aroundPions(db, home, pions);
}
