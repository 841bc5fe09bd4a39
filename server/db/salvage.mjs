// Writes what can still be read of a damaged database into a new one: `node salvage.mjs DAMAGED NEW`. It prints the
// tables of which something is lost, and `done`, each on a line.
// A process of its own, which changes nothing in the damaged one, for the reasons that `check.mjs` gives.
import { isUtf8 } from 'node:buffer';
import { writeSync } from 'node:fs';
import Libsql from 'libsql';

/** So many rows in a row are tried before the rest of a table is given up. One damaged page can lead to thousands. */
const MOST_LOST = 10_000;

const [, , damaged, target] = process.argv;
const from = new Libsql(damaged);
from.exec('PRAGMA writable_schema = ON'); // or one that was cut short would not be read at all
const to = new Libsql(target);
const read = (sql, ...values) => from.prepare(sql).raw(true).iterate(values);

/** Any other end closes the connection, as `check.mjs` tells. */
const end = () => process.kill(process.pid, 'SIGKILL');

/** Without what a search index is made of. */
const schema = [
  ...read(
    `SELECT sqlite_schema.type, name, sql, coalesce(pragma_table_list.type, ''), wr
     FROM sqlite_schema LEFT JOIN pragma_table_list USING (name) WHERE sql IS NOT NULL ORDER BY sqlite_schema.rowid`,
  ),
]
  .map(([type, name, sql, kind, isWithoutRowid]) => ({ type, name, sql, kind, isWithoutRowid }))
  .filter(({ kind }) => kind !== 'shadow');

/** Answers whether nothing is lost. */
function copy({ name, isWithoutRowid }) {
  const columns = [...read('SELECT name, type, pk FROM pragma_table_info(?)', name)];
  const places = columns.map(([, type]) => (type === 'TEXT' ? 'CAST(? AS TEXT)' : '?'));
  const add = to.prepare(`INSERT INTO ${name} (${columns.map(([column]) => column)}) VALUES (${places})`);
  // A text is read as bytes, since the driver ends its process at one that is damaged.
  const cells = columns.map(([column, type]) => (type === 'TEXT' ? `CAST(${column} AS BLOB)` : column));
  const readable = (cell) => (Buffer.isBuffer(cell) && !isUtf8(cell) ? Buffer.from(cell.toString()) : cell);
  const keep = (row) => {
    try {
      add.run(row.map(readable));
    } catch (error) {
      if (/^SQLITE_(FULL|IOERR)/.test(error.code)) end(); // no row may be given up for want of room
      throw error;
    }
  };

  if (isWithoutRowid) {
    const keys = columns.filter(([, , place]) => place).sort(([, , a], [, , b]) => a - b);
    // Ids and positions only: from both ends up to the damage will do.
    return ['ASC', 'DESC'].some((order) => {
      try {
        const sorted = keys.map(([key]) => `${key} ${order}`);
        for (const row of read(`SELECT ${cells} FROM ${name} ORDER BY ${sorted}`)) keep(row);
        return true;
      } catch {
        return false;
      }
    });
  }

  // One at a time, since the driver gives nothing of the hundred rows that it reads at once when one is damaged.
  const following = from
    .prepare(`SELECT rowid, ${cells} FROM ${name} WHERE rowid >= ? ORDER BY rowid LIMIT 1`)
    .raw(true);
  let isWhole = true;
  for (let next = 1, lost = 0; lost < MOST_LOST; next++) {
    try {
      const [[rowid, ...row] = []] = following.all(next);
      if (rowid === undefined) return isWhole;
      next = Math.max(next, rowid); // damaged pages can lead back
      keep(row);
      lost = 0;
    } catch {
      isWhole = false;
      lost++;
    }
  }
  return false;
}

const create = (...types) => {
  for (const { type, sql } of schema) if (types.includes(type)) to.exec(sql);
};

// What belonged to a lost row may still be worth having.
to.exec('PRAGMA journal_mode = MEMORY; PRAGMA foreign_keys = OFF; BEGIN');
create('table', 'index', 'view');
// No stored file is removed on the word of a damaged database.
for (const table of schema)
  if (table.kind === 'table' && table.name !== 'discarded' && !copy(table)) writeSync(1, `${table.name}\n`);
// Without its one row no folder can be changed.
if (schema.some(({ name }) => name === 'card_clock'))
  to.exec(`INSERT INTO card_clock SELECT coalesce(max(changed_at), 0) + 1 FROM cards
    HAVING NOT EXISTS (SELECT 1 FROM card_clock)`);
for (const { name, kind } of schema)
  if (kind === 'virtual')
    to.exec(
      `INSERT INTO ${name} (rowid, home, text) SELECT row, home, text FROM ${name.replace('search', 'texts')}`,
    );
create('trigger');
if (![...to.prepare('SELECT name FROM migrations').raw(true).iterate()].length)
  throw new Error('Of which version is this?');
to.exec('COMMIT');
to.close();
writeSync(1, 'done\n');
end();
