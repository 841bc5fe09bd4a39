import { readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import path from 'node:path';
import Libsql from 'libsql';
import { isDamaged, refuse, SetupError } from '../errors.ts';
import { log } from '../log.ts';
import { newId } from './ids.ts';
import type { Tables } from './rows.ts';
import { storeDays } from './storedDays.ts';
import { keepTogether } from './together.ts';

export const MIGRATIONS = path.join(import.meta.dirname, '..', 'migrations');

/**
 * An update leaves a copy beside the database, for a return to the version before, over the last such copy. Rescued data
 * holds less, so its copy has a name of its own: the database knows which `rescue` it came from.
 */
export const copyBeforeUpdate = (rescue = 0) => `before-update${rescue ? `-rescued-${rescue}` : ''}.db`;

/** The whole one comes first. */
export const copiesBeforeUpdate = (folder: string) =>
  readdirSync(folder)
    .filter((name) => /^before-update(-rescued-\d+)?\.db$/.test(name))
    .sort()
    .reverse();

const MB = 1024 * 1024;
/** Letters in one cell. A note of 2,000 rows in mixed styles has about 1.6 million. */
const LONGEST_CELL = 2 * MB;
/** Letters that one statement may bring into memory: three times those of 100,000 items. */
const MOST_READ = 128 * MB;

/** What may stand for a `?`. Objects and lists become JSON text, yes and no become 1 and 0, undefined becomes null. */
export type Value = string | number | boolean | null | undefined | object;
export type Row = Record<string, string | number | null>;

/** `names` are those of the columns that it answers; `table` is where its `id` comes from. */
type Prepared = { statement: Libsql.Statement; names: string[]; table: string | null };

const TABLE = Symbol('table');

/** The table that a row was read from. Copies of the row (`{ ...row }`) know it too. */
export const tableOf = (row: object) => (row as { [TABLE]?: string })[TABLE];

// The database cuts a text off at a NUL, and half of a surrogate pair becomes bytes whose reading ends the process.
// In a plain text the library itself replaces such a half; JSON carries both past it as escapes.
const UNKEEPABLE = /(\\\\)|\\u(?:0000|d[89a-f]..)/g;
const REPLACEMENT = '\ufffd';

/** A text of a payload as it will be read again. */
export const asKept = (text: string) =>
  text.replace(/\p{Surrogate}/gu, REPLACEMENT).replaceAll('\0', REPLACEMENT);

function bind(value: Value) {
  if (value === undefined || value === null) return null;
  if (typeof value === 'boolean') return Number(value);
  if (typeof value === 'string') return value.replaceAll('\0', REPLACEMENT);
  if (typeof value === 'number' || Buffer.isBuffer(value)) return value;
  return JSON.stringify(value).replace(UNKEEPABLE, (_, backslash) => backslash ?? REPLACEMENT);
}

/** The value as it is written. One from before there was a limit may stay as long as it `was`. */
function cellOf(value: Value, was = () => 0) {
  const cell = bind(value);
  if (typeof cell === 'string' && cell.length > LONGEST_CELL && Buffer.byteLength(cell) > was())
    throw refuse(400, 'tooLongToKeep', undefined, { most: String(LONGEST_CELL / MB) });
  return cell;
}

/**
 * The one connection. It is synchronous: nothing else runs between the statements of a function that does not
 * wait, so what is read inside a transaction still holds when it writes.
 */
export class Database {
  private readonly connection: Libsql.Database;
  private readonly statements = new Map<string, Prepared>();
  private readonly columns = new Map<string, Set<string>>();
  private depth = 0;
  private readonly waiting: (() => void)[] = [];
  /** Statements run so far: tests watch that lists need a fixed number. */
  count = 0;

  /** `last` names the version, where it is not to be the newest. */
  constructor(file: string, migrations = MIGRATIONS, last = '9999') {
    this.connection = new Libsql(file, { timeout: 5 } as Libsql.Options);
    for (const pragma of [
      'busy_timeout = 5000',
      'journal_mode = WAL',
      'synchronous = FULL',
      'foreign_keys = ON',
      'cache_size = -65536',
    ]) {
      this.connection.pragma(pragma);
    }
    this.migrate(migrations, last, path.dirname(file));
  }

  private migrate(folder: string, last: string, copies: string) {
    this.connection.exec(
      'CREATE TABLE IF NOT EXISTS migrations (name TEXT PRIMARY KEY, applied_at TEXT NOT NULL) STRICT',
    );
    const known = new Set(this.all<{ name: string }>('SELECT name FROM migrations').map(({ name }) => name));
    const files = readdirSync(folder)
      .filter((name) => /^\d{4}_\w+\.sql$/.test(name) && name <= last)
      .sort();
    const missing = [...known].find((name) => !files.includes(name));
    if (missing)
      throw new SetupError(`The data was written by a newer version (it has ${missing}): update the server.`);
    const pending = files.filter((file) => !known.has(file));
    if (pending.length === 0) return;
    if (known.size > 0)
      this.copyTo(path.join(copies, copyBeforeUpdate(this.value<number>('PRAGMA user_version'))));
    // All in one: after half an update, the next start would put that half in the place of the copy.
    try {
      this.transaction(() => {
        for (const name of pending) {
          this.connection.exec(readFileSync(path.join(folder, name), 'utf8'));
          if (name === '0028_stored_days.sql') storeDays(this);
          this.run('INSERT INTO migrations (name, applied_at) VALUES (?, ?)', name, new Date().toISOString());
        }
      });
    } catch (error) {
      if (!isDamaged(error)) throw error;
      throw new SetupError(
        'home.db is damaged, so it was left as it was before the update: go back to the version before, or put a copy back with "npm run restore".',
      );
    }
  }

  /** An earlier copy stays until the new one is whole. */
  private copyTo(file: string) {
    const part = `${file}.part`;
    try {
      rmSync(part, { force: true });
      this.value('VACUUM INTO ?', part);
      renameSync(part, file);
    } catch (error) {
      rmSync(part, { force: true });
      throw new SetupError(
        `The database could not be copied to ${file} before its update (${(error as Error).message}): make room there, or put a copy back with "npm run restore" if it is damaged, and start again.`,
      );
    }
  }

  private prepare(sql: string): Prepared {
    this.count += 1;
    let prepared = this.statements.get(sql);
    if (!prepared) {
      // Texts are written in the code, so there are a few hundred; a text with values inside would fill this.
      if (this.statements.size >= 2000) {
        this.statements.clear();
        log.warn('Too many different SQL texts: pass values as parameters.');
      }
      const statement = this.connection.prepare(sql);
      const columns = statement.columns();
      const names = columns.map(({ name }) => name);
      // The driver makes lists of values much faster than records.
      if (names.length > 0) statement.raw(true);
      prepared = { statement, names, table: columns.find(({ name }) => name === 'id')?.table ?? null };
      this.statements.set(sql, prepared);
    }
    return prepared;
  }

  all<T extends object = Row>(sql: string, ...values: Value[]): T[] {
    const { statement, names, table } = this.prepare(sql);
    const given = values.map(bind);
    const rows: T[] = [];
    let letters = 0;
    for (const cells of statement.iterate(given) as Iterable<unknown[]>) {
      const row: Record<string | symbol, unknown> = {};
      if (table) row[TABLE] = table;
      for (let place = 0; place < names.length; place++) {
        const cell = cells[place];
        if (typeof cell === 'string') letters += cell.length;
        row[names[place] as string] = cell;
      }
      if (letters > MOST_READ) {
        statement.get(given); // the driver's only way to end a reading, which would hold its lock for good
        throw refuse(400, 'tooComplex');
      }
      rows.push(row as T);
    }
    return keepTogether(rows);
  }

  get<T extends object = Row>(sql: string, ...values: Value[]): T | undefined {
    return this.all<T>(sql, ...values)[0];
  }

  /** The row with this id, if there is one. */
  find<T extends keyof Tables>(table: T, id: string | null | undefined): Tables[T] | undefined {
    return this.get<Tables[T]>(`SELECT * FROM ${table} WHERE id = ?`, id);
  }

  /** The same, as it stands now; refuses with 404 when it is gone. */
  row<T extends keyof Tables>(table: T, id: string | null | undefined): Tables[T] {
    const found = this.find(table, id);
    if (!found) throw refuse(404, 'gone');
    return found;
  }

  /** Those with these ids that exist, each once, in the order asked for. */
  rows<T extends keyof Tables>(table: T, ids: readonly unknown[]): Tables[T][] {
    return this.all<Tables[T]>(
      `SELECT found.* FROM json_each(?) wanted JOIN ${table} found ON found.id = wanted.value ORDER BY wanted.key`,
      [...new Set(ids)],
    );
  }

  /** The first column of the first row. */
  value<T extends string | number | null = string>(sql: string, ...values: Value[]): T | undefined {
    return this.list<T>(sql, ...values)[0];
  }

  /** The first column of every row. */
  list<T extends string | number | null = string>(sql: string, ...values: Value[]): T[] {
    return (this.prepare(sql).statement.all(values.map(bind)) as [T][]).map(([first]) => first);
  }

  /** Answers how many rows were changed. It always runs in a transaction: VACUUM and PRAGMA go through `value`. */
  run(sql: string, ...values: Value[]): number {
    // Alone, a write that another program's lock refuses stays open in the driver, and nothing can be committed any more.
    if (this.depth === 0) return this.transaction(() => this.run(sql, ...values));
    return this.prepare(sql).statement.run(values.map(bind)).changes;
  }

  /** Adds a row. Names of columns are checked against the table, so a key from outside cannot become SQL. */
  insert(table: string, record: Record<string, Value>) {
    const names = this.known(table, record);
    this.run(
      `INSERT INTO ${table} (${names.join(', ')}) VALUES (${names.map(() => '?').join(', ')})`,
      ...names.map((name) => cellOf(record[name])),
    );
  }

  /** Adds a row with an id of its own, made `now`, and answers it. */
  add<T extends Exclude<keyof Tables, 'users'>>(table: T, now: Date, record: Record<string, Value>) {
    const [id, time] = [newId(), now.toISOString()];
    this.insert(table, { ...record, id, created_at: time, updated_at: time });
    return this.row(table, id);
  }

  /** Changes the given columns of the row with this id; keys that are undefined are left alone. */
  update(table: string, id: string, record: Record<string, Value>): boolean {
    const names = this.known(table, record);
    if (names.length === 0) return false;
    const sets = names.map((name) => `${name} = ?`).join(', ');
    const cells = names.map((name) =>
      cellOf(
        record[name],
        () => this.value<number>(`SELECT octet_length(${name}) FROM ${table} WHERE id = ?`, id) ?? 0,
      ),
    );
    return this.run(`UPDATE ${table} SET ${sets} WHERE id = ?`, ...cells, id) > 0;
  }

  private known(table: string, record: Record<string, Value>) {
    let columns = this.columns.get(table);
    if (!columns) {
      columns = new Set(this.list('SELECT name FROM pragma_table_info(?)', table));
      if (columns.size === 0) throw new Error(`There is no table ${table}.`);
      this.columns.set(table, columns);
    }
    const names = Object.keys(record).filter((name) => record[name] !== undefined);
    const unknown = names.find((name) => !columns.has(name));
    if (unknown) throw new Error(`${table} has no column ${unknown}.`);
    return names;
  }

  /** All or nothing. Inside another transaction it becomes a part of it that can fail alone. */
  transaction<T>(work: () => T): T {
    const outermost = this.depth === 0;
    const waitingBefore = this.waiting.length;
    const point = `point_${this.depth}`;
    this.connection.exec(outermost ? 'BEGIN IMMEDIATE' : `SAVEPOINT ${point}`);
    this.depth += 1;
    let result: T;
    try {
      result = work();
      if (result instanceof Promise) {
        result.catch(() => {});
        throw new Error('A transaction must not wait for anything: do that before or after it.');
      }
      this.connection.exec(outermost ? 'COMMIT' : `RELEASE ${point}`);
    } catch (error) {
      this.waiting.length = waitingBefore;
      // The database may have rolled back by itself, for example when the disk is full.
      if (this.connection.inTransaction)
        this.connection.exec(outermost ? 'ROLLBACK' : `ROLLBACK TO ${point}; RELEASE ${point}`);
      throw error;
    } finally {
      this.depth -= 1;
    }
    if (outermost)
      for (const next of this.waiting.splice(0)) {
        try {
          next();
        } catch (error) {
          // The change is on disk: what fails now must not look as if the change had.
          log.error('A notice after a change failed.', error);
        }
      }
    return result;
  }

  /** Runs once the change is on disk, and never when it failed: notices, pushes, mails. Outside a transaction: now. */
  afterCommit(work: () => void) {
    if (this.depth > 0) this.waiting.push(work);
    else work();
  }

  close() {
    this.statements.clear();
    try {
      // The driver leaves the latest changes in `home.db-wal`, which a copy of the folder may miss.
      this.connection.exec('PRAGMA busy_timeout = 0; PRAGMA wal_checkpoint(TRUNCATE)');
    } catch (error) {
      log.warn('The latest changes stay in home.db-wal: copy it along with home.db.', {
        error: String(error),
      });
    }
    this.connection.close();
  }
}
