// Writes what can still be read of a damaged database into a new one. The tables are made anew; what stood in them is
// read from the pages themselves, also from those to which no other leads any more. Of an entry whose page is lost,
// the indexes still know the ids and the places: enough for people to sign in, and for folders to keep what they hold.
import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { SetupError } from '../errors.ts';
import { copyBeforeUpdate, Database, MIGRATIONS } from './database.ts';
import { LOST_ADDRESS } from './ids.ts';
import { type Cell, Pages } from './pages.ts';
import { type Entry, SalvagedTable } from './salvagedTable.ts';

/** These are made anew, or not missed; and no stored file is removed on the word of a damaged database. */
const LEFT_OUT = ['migrations', 'search_letters', 'moved_texts', 'daily_uses', 'discarded'];
/** Worth having with what the indexes know of them. */
const REBUILT = ['users', 'sessions', 'homes', 'home_members', 'cards', 'pions', 'task_lists'];
/** A page that was given up may let in again who has been shut out, or with an old password. */
const ACCESS = ['users', 'providers', 'sessions', 'home_members', 'invitations', 'share_links'];

/** Answers the tables of which so many entries are `lost`, and those of which more may be; nothing if nobody is left. */
export function salvage(damaged: string, target: string) {
  const pages = new Pages(damaged);
  try {
    const sorted = pages.sort();
    const to = new Database(target, MIGRATIONS, versionOf(pages, sorted));
    to.value('PRAGMA foreign_keys = OFF'); // what belonged to a lost entry may still be worth having
    to.value('PRAGMA journal_mode = MEMORY'); // a log would take as much room again
    let rescue = 1;
    while (existsSync(path.join(path.dirname(target), copyBeforeUpdate(rescue)))) rescue += 1;
    to.value(`PRAGMA user_version = ${rescue}`);
    try {
      return to.transaction(() => fill(to, pages, sorted));
    } finally {
      to.close();
    }
  } finally {
    pages.close();
  }
}

type Sorted = ReturnType<Pages['sort']>;

/** The last migration of the damaged database, or that of this server if nothing tells. */
function versionOf(pages: Pages, { trees, strays }: Sorted) {
  const versions = readdirSync(MIGRATIONS).sort();
  const places = ['migrations', 'sqlite_autoindex_migrations_1'].flatMap(
    (name) => trees.get(name)?.numbers ?? [],
  );
  const applied = [...places, ...strays]
    .flatMap((number) => [...pages.entries(number)].filter(({ length }) => length <= 3).flat())
    .filter((cell) => /^\d{4}_\w+\.sql$/.test(String(cell)));
  const version = String(applied.sort().at(-1) ?? versions.at(-1));
  if (!versions.includes(version))
    throw new SetupError(`The data was written by a newer version (it has ${version}): update the server.`);
  return version;
}

function fill(to: Database, pages: Pages, { trees, strays, areFreeKnown }: Sorted) {
  const triggers = to.all<{ name: string; sql: string }>(
    "SELECT name, sql FROM sqlite_schema WHERE type = 'trigger'",
  );
  for (const { name } of triggers) to.run(`DROP TRIGGER ${name}`);
  const tables = to
    .all<{ name: string; wr: number }>(
      "SELECT name, wr FROM pragma_table_list WHERE schema = 'main' AND type = 'table'",
    )
    .filter(({ name }) => !name.startsWith('sqlite_') && !LEFT_OUT.includes(name))
    .map(({ name, wr }) => new SalvagedTable(to, name, !wr));

  /** Answers whether all that lies in a table or an index could be read and used. */
  const readAll = (name: string, use: (cells: Cell[]) => unknown) => {
    const tree = trees.get(name);
    let isWhole = tree?.isWhole ?? false;
    const damage = () => {
      isWhole = false;
    };
    for (const number of tree?.numbers ?? [])
      for (const cells of pages.entries(number, damage)) if (use(cells) === false) damage();
    return isWhole;
  };
  for (const table of tables) {
    to.run(`DELETE FROM ${table.name}`); // a migration may have put something there
    table.isDamaged = !readAll(table.name, (cells) => table.addCells(cells));
  }
  const damaged = tables.filter(({ isDamaged }) => isDamaged);
  for (const table of damaged)
    for (const { name, order, partial } of table.indexes)
      if (readAll(name, (cells) => table.miss(order, cells)) && !partial) table.isCounted = true;

  const isIncomplete = (name: string) =>
    damaged.some((table) => table.name === name && (table.missing.size > 0 || !table.isCounted));
  for (const isNumbered of [true, false])
    for (const number of strays.filter((stray) => pages.isOfTable(stray) === isNumbered)) {
      const rows = [...pages.entries(number)];
      damaged
        .filter(({ name }) => areFreeKnown || !ACCESS.includes(name))
        .filter((table) => table.isNumbered === isNumbered && rows.every((cells) => table.fits(cells)))
        .some((table) => rows.filter((cells) => table.addStray(cells, isIncomplete)).length > 0);
    }

  const lost = damaged
    .filter(({ missing }) => missing.size > 0)
    .map(({ name, missing }) => `${name} (${missing.size})`);
  const unsure = damaged.filter(({ isCounted }) => !isCounted).map(({ name }) => name);
  rebuild(to, damaged);
  if (!to.value('SELECT id FROM users')) return null;

  for (const name of to.list("SELECT name FROM pragma_table_list WHERE type = 'virtual'"))
    to.run(
      `INSERT INTO ${name} (rowid, home, text) SELECT row, home, text FROM ${name.replace('search', 'texts')}`,
    );
  for (const { sql } of triggers) to.run(sql);
  return { lost, unsure };
}

/** A folder's title from the key by which it is sorted: `titleKey` in `ids.ts`. */
function titleOf(key: Cell | undefined) {
  const [sorted = '', plain] = String(key ?? '').split('\u0001');
  const title = plain ?? sorted.replaceAll('{a', 'å').replaceAll('{b', 'ä').replaceAll('{c', 'ö');
  return title.charAt(0).toUpperCase() + title.slice(1) || '?';
}

const addressOfLost = (number: number) => `lost-${number}${LOST_ADDRESS}`;

/** Makes up for lost entries without which people could not get in, or would not see what is left. */
function rebuild(to: Database, damaged: SalvagedTable[]) {
  const now = new Date().toISOString();
  for (const table of damaged.filter(({ name }) => REBUILT.includes(name)))
    for (const entry of [...table.missing.values()]) {
      const title = titleOf(entry.title_key);
      const usual: Entry = { created_at: now, updated_at: now, joined_at: now, title };
      const own = table.columns.flatMap(({ name }) => (name in usual ? [[name, usual[name]]] : []));
      table.add({ ...Object.fromEntries(own), ...entry });
    }
  // An item is worth having for its files, and a tag as it is.
  to.run(
    `DELETE FROM pions WHERE updated_at = ? AND payload = '{}' AND type <> 'card'
       AND NOT EXISTS (SELECT 1 FROM files WHERE pion_id = pions.id)`,
    now,
  );
  to.run(
    `INSERT OR IGNORE INTO homes (id, owner_id, title, email, created_at, updated_at)
     SELECT home_id, user_id, '?', home_id || '@home.localhost', ?1, ?1 FROM home_members
       WHERE home_id NOT IN (SELECT id FROM homes) ORDER BY joined_at`,
    now,
  );
  // A home without members is closed. Who had left one must not be let in again, so only its owner is sure.
  if (damaged.some(({ name }) => name === 'home_members'))
    to.run(
      'INSERT OR IGNORE INTO home_members (home_id, user_id, joined_at) SELECT id, owner_id, ? FROM homes',
      now,
    );
  // Nobody gets mail there: the link for a new password is printed where the server has no mail server.
  let number = 1;
  for (const id of to.list(
    `SELECT user_id FROM home_members UNION SELECT owner_id FROM homes EXCEPT SELECT id FROM users`,
  )) {
    while (to.value('SELECT 1 FROM users WHERE email = ?', addressOfLost(number))) number += 1;
    to.insert('users', { id, email: addressOfLost(number), created_at: now });
  }
  to.run('UPDATE users SET accept_terms = 1, accept_privacy = 1 WHERE created_at = ?', now); // as all who have signed up
  to.run(
    `UPDATE cards SET tag_count = (SELECT count(*) FROM pions WHERE reference_id = cards.id), pion_count =
       (SELECT count(*) FROM pions WHERE card_id = cards.id AND type NOT IN ('action', 'tip'))`,
  );
  if (damaged.some(({ name }) => name === 'card_clock'))
    to.run(
      `INSERT INTO card_clock SELECT coalesce(max(changed_at), 0) + 1 FROM cards
         HAVING NOT EXISTS (SELECT 1 FROM card_clock)`, // without its one row no folder can be changed
    );
}
