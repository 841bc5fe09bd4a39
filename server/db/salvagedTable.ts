import type { Database } from './database.ts';
import type { Cell } from './pages.ts';

export type Entry = Record<string, Cell>;

const TIME = /^(\d{4}-\d\d-\d\dT.*)?$/;

function entryOf(order: (string | undefined)[], cells: Cell[]) {
  const entry: Entry = {};
  for (const [place, cell] of cells.entries()) {
    const column = order[place];
    if (column && (cell !== null || !(column in entry))) entry[column] = cell;
  }
  return entry;
}

/** A table of the new database, and what is known of its entries in the damaged one. */
export class SalvagedTable {
  readonly columns;
  readonly indexes;
  /** What the indexes know of the entries that have not been found. */
  readonly missing = new Map<string, Entry>();
  /** Some of its pages are lost. */
  isDamaged = false;
  /** The indexes know of all its entries. */
  isCounted = false;
  private readonly found = new Set<string>();
  /** The columns of an entry, as it lies in the pages. */
  private readonly order: (string | undefined)[];
  private readonly keys: string[];

  constructor(
    private readonly to: Database,
    readonly name: string,
    /** Most tables number their entries. The others lie in the pages as their own index. */
    readonly isNumbered: boolean,
  ) {
    this.columns = to.all<{ name: string; type: string; needed: number; usual: string | null; pk: number }>(
      'SELECT name, type, "notnull" AS needed, dflt_value AS usual, pk FROM pragma_table_info(?)',
      name,
    );
    const numbered = ({ type, pk }: { type: string; pk: number }) =>
      isNumbered && pk > 0 && type === 'INTEGER';
    const names = new Map(
      this.columns.map((column) => [column.name, numbered(column) ? 'rowid' : column.name]),
    );
    const indexes = to
      .all<{ name: string; origin: string; partial: number }>(
        'SELECT name, origin, partial FROM pragma_index_list(?)',
        name,
      )
      .map((index) => ({
        ...index,
        order: to
          .list<string | null>('SELECT name FROM pragma_index_xinfo(?)', index.name)
          .map((column) => (column ? names.get(column) : 'rowid')),
      }));
    const own = isNumbered ? undefined : indexes.find(({ origin }) => origin === 'pk');
    this.indexes = indexes.filter((index) => index !== own);
    this.order = own?.order ?? ['rowid', ...names.values()];
    this.keys = isNumbered ? ['rowid'] : this.columns.filter(({ pk }) => pk).map((column) => column.name);
  }

  private keyOf(entry: Entry) {
    return this.keys.map((key) => entry[key]).join('\0');
  }

  /** Puts an entry into the new database. Answers whether it keeps the rules there. */
  add(entry: Entry) {
    const names = Object.keys(entry);
    const sql = `INSERT OR IGNORE INTO ${this.name} (${names}) VALUES (${names.map(() => '?')})`;
    try {
      if (this.to.run(sql, ...Object.values(entry)) === 0) return false;
    } catch (error) {
      if (!/^SQLITE_CONSTRAINT/.test(String((error as { code?: unknown }).code))) throw error;
      return false;
    }
    const key = this.keyOf(entry);
    this.found.add(key);
    this.missing.delete(key);
    return true;
  }

  addCells(cells: Cell[]) {
    return this.add(entryOf(this.order, cells));
  }

  /** Remembers what an index knows of an entry that has not been found. */
  miss(order: (string | undefined)[], cells: Cell[]) {
    const entry = entryOf(order, cells);
    const key = this.keyOf(entry);
    if (!this.found.has(key)) this.missing.set(key, { ...this.missing.get(key), ...entry });
  }

  /** Whether cells from a page to which nothing leads can be an entry of this table. */
  fits(cells: Cell[]) {
    return (
      cells.length <= this.order.length &&
      this.order.every((name, place) => {
        const column = this.columns.find((one) => one.name === name);
        const cell = cells[place];
        if (!column) return true; // its number
        if (cell === undefined || cell === null)
          return !column.needed || (cell === undefined && column.usual !== null);
        if (column.type !== 'TEXT') return typeof cell === 'number';
        return typeof cell === 'string' && (!column.name.endsWith('_at') || TIME.test(cell));
      })
    );
  }

  /** Adds what fits, unless a whole index does not know it: that was deleted, though its page may still be there. */
  addStray(cells: Cell[], isIncomplete: (table: string) => boolean) {
    const entry = entryOf(this.order, cells);
    const isKnown = this.missing.has(this.keyOf(entry));
    // Entries of an index look much like those of a table without numbers, but lead nowhere.
    const mayBe = () => !this.isCounted && (this.isNumbered || this.leadsSomewhere(entry, isIncomplete));
    return (isKnown || mayBe()) && this.add(entry);
  }

  private leadsSomewhere(entry: Entry, isIncomplete: (table: string) => boolean) {
    return this.to
      .all<{ parent: string; own: string; theirs: string }>(
        'SELECT "table" AS parent, "from" AS own, "to" AS theirs FROM pragma_foreign_key_list(?)',
        this.name,
      )
      .every(
        ({ parent, own, theirs }) =>
          isIncomplete(parent) || this.to.value(`SELECT 1 FROM ${parent} WHERE ${theirs} = ?`, entry[own]),
      );
  }
}
