// Reads a database file without the database, page by page, so that damage costs only what it has hit. The file is not
// changed, and `home.db-wal` beside it counts as it would for the database.
import { closeSync, existsSync, fstatSync, openSync, readFileSync, readSync } from 'node:fs';

export type Cell = string | number | Buffer | null;

/** Of a page: the server has never set another. */
const SIZE = 4096;
/** How a page begins: the inner ones lead to others. Those of an index hold entries too, those of a table do not. */
const [INNER_INDEX, INNER_TABLE, LEAF_INDEX, LEAF_TABLE] = [2, 5, 10, 13];
/** Bytes of a number, by its code in an entry. 8 and 9 stand for 0 and 1. */
const NUMBER_SIZES = [0, 1, 2, 3, 4, 6, 8, 8, 0, 0];

class Unreadable extends Error {}

class Bytes {
  constructor(
    readonly all: Buffer,
    public at = 0,
  ) {}

  /** Seven bits a byte, as long as the highest is set; all eight of a ninth. */
  number() {
    let value = 0;
    for (let place = 0; place < 9; place++) {
      const byte = this.all[this.at++];
      if (byte === undefined) throw new Unreadable();
      if (place === 8) return value * 256 + byte;
      value = value * 128 + (byte & 127);
      if (byte < 128) return value;
    }
    return value;
  }
}

function cellOf(code: number, bytes: Buffer): Cell {
  if (code === 0) return null;
  if (code >= 12) return code % 2 ? bytes.toString() : Buffer.from(bytes);
  if (code >= 8) return code - 8;
  if (code === 7) return bytes.readDoubleBE();
  return bytes.length === 8 ? Number(bytes.readBigInt64BE()) : bytes.readIntBE(0, bytes.length);
}

function cellsOf(entry: Buffer): Cell[] {
  const head = new Bytes(entry);
  const end = head.number();
  let at = end;
  const cells: Cell[] = [];
  while (head.at < end) {
    const code = head.number();
    const size = code >= 12 ? Math.floor((code - 12) / 2) : (NUMBER_SIZES[code] ?? Number.NaN);
    if (!(at + size <= entry.length)) throw new Unreadable();
    cells.push(cellOf(code, entry.subarray(at, at + size)));
    at += size;
  }
  if (head.at !== end || at !== entry.length) throw new Unreadable();
  return cells;
}

/** The newest pages in a log, up to the last change that is whole. */
function pagesInLog(file: string) {
  const pages = new Map<number, Buffer>();
  const log = existsSync(file) ? readFileSync(file) : Buffer.alloc(0);
  if (log.length < 32) return pages;
  const word = (at: number) => (log.readUInt32BE(0) % 2 ? log.readUInt32BE(at) : log.readUInt32LE(at));
  let [first, second] = [0, 0];
  const isSum = (at: number) => first === log.readUInt32BE(at) && second === log.readUInt32BE(at + 4);
  const add = (from: number, to: number) => {
    for (let at = from; at < to; at += 8) {
      first = (first + word(at) + second) >>> 0;
      second = (second + word(at + 4) + first) >>> 0;
    }
  };
  add(0, 24);
  if (!isSum(24)) return pages;
  let change: [number, Buffer][] = [];
  for (let at = 32; at + 24 + SIZE <= log.length; at += 24 + SIZE) {
    add(at, at + 8);
    add(at + 24, at + 24 + SIZE);
    if (!isSum(at + 16) || !log.subarray(at + 8, at + 16).equals(log.subarray(16, 24))) break;
    change.push([log.readUInt32BE(at), log.subarray(at + 24, at + 24 + SIZE)]);
    if (log.readUInt32BE(at + 4) === 0) continue; // more of this change follows
    for (const [number, page] of change) pages.set(number, page);
    change = [];
  }
  return pages;
}

export class Pages {
  /** They are numbered from 1. */
  readonly count: number;
  private readonly file: number;
  private readonly newer: Map<number, Buffer>;

  constructor(file: string) {
    this.file = openSync(file, 'r');
    this.newer = pagesInLog(`${file}-wal`);
    this.count = Math.max(Math.ceil(fstatSync(this.file).size / SIZE), ...this.newer.keys());
  }

  close() {
    closeSync(this.file);
  }

  private page(number: number) {
    const newer = this.newer.get(number);
    if (newer) return newer;
    const page = Buffer.alloc(SIZE);
    try {
      readSync(this.file, page, 0, SIZE, (number - 1) * SIZE);
    } catch {
      page.fill(0); // a bad place on the disk
    }
    return page;
  }

  /** Undefined for a page that is damaged, or holds no entries. */
  private look(number: number) {
    const page = this.page(number);
    const head = number === 1 ? 100 : 0;
    const kind = page[head] as number;
    const isInner = kind === INNER_INDEX || kind === INNER_TABLE;
    const list = head + (isInner ? 12 : 8);
    const count = page.readUInt16BE(head + 3);
    if ((!isInner && kind !== LEAF_INDEX && kind !== LEAF_TABLE) || list + 2 * count > SIZE) return;
    const places = Array.from({ length: count }, (_, place) => page.readUInt16BE(list + 2 * place));
    const isTable = kind === INNER_TABLE || kind === LEAF_TABLE;
    return { page, isInner, isTable, places, last: isInner ? page.readUInt32BE(head + 8) : 0 };
  }

  /** Whether the page is one of a table; undefined if it is damaged. */
  isOfTable(number: number) {
    return this.look(number)?.isTable;
  }

  /** The pages to which this one leads. A number that is out of range stands for one that cannot be found. */
  below(number: number) {
    const { page, isInner, places, last } = this.look(number) ?? {};
    if (!page || !places || !isInner) return [];
    return [...places.map((at) => (at > SIZE - 4 ? 0 : page.readUInt32BE(at))), last as number];
  }

  /** The pages that hold nothing any more, though what was deleted may still stand there. */
  *free() {
    let list = this.page(1).readUInt32BE(32);
    for (let left = this.count; left > 0 && list > 0 && list <= this.count; left--) {
      const page = this.page(list);
      const count = Math.min(page.readUInt32BE(4), SIZE / 4 - 2);
      for (let place = 0; place < count; place++) yield page.readUInt32BE(8 + 4 * place);
      list = page.readUInt32BE(0);
    }
  }

  /** The entries of a page. In a table each begins with its number there. */
  *entries(number: number, onDamage = () => {}): Generator<Cell[]> {
    const { page, isInner, isTable, places = [] } = this.look(number) ?? {};
    if (!page || (isTable && isInner)) return;
    for (const place of places) {
      try {
        const bytes = new Bytes(page, place + (isInner ? 4 : 0));
        const length = bytes.number();
        const start = isTable ? [bytes.number()] : [];
        yield [...start, ...cellsOf(this.entry(bytes, length, isTable ? SIZE - 35 : 1002))];
      } catch (error) {
        if (!(error instanceof Unreadable || error instanceof RangeError)) throw error;
        onDamage();
      }
    }
  }

  /** An entry with more than `most` bytes goes on in other pages. */
  private entry({ all, at }: Bytes, length: number, most: number) {
    if (length > this.count * SIZE) throw new Unreadable();
    const least = 489;
    const fitting = least + ((length - least) % (SIZE - 4));
    const here = length <= most ? length : fitting <= most ? fitting : least;
    if (at + here > SIZE) throw new Unreadable();
    const parts = [all.subarray(at, at + here)];
    let next = here < length ? all.readUInt32BE(at + here) : 0;
    for (let left = length - here; left > 0; left -= SIZE - 4) {
      if (next < 1 || next > this.count) throw new Unreadable();
      const page = this.page(next);
      parts.push(page.subarray(4, 4 + Math.min(left, SIZE - 4)));
      next = page.readUInt32BE(0);
    }
    if (next !== 0) throw new Unreadable();
    return parts.length === 1 ? (parts[0] as Buffer) : Buffer.concat(parts);
  }

  /** The pages of each table and index, and the strays to which nothing leads any more. */
  sort() {
    const seen = new Set<number>();
    const below = (root: number) => {
      const tree = { numbers: [] as number[], isWhole: true };
      const isTable = this.isOfTable(root);
      const waiting = [root];
      for (const number of waiting) {
        const isNew = number >= 1 && number <= this.count && !seen.has(number);
        if (isNew && isTable !== undefined && this.isOfTable(number) === isTable) {
          seen.add(number);
          tree.numbers.push(number);
          waiting.push(...this.below(number));
        } else tree.isWhole = false;
      }
      return tree;
    };
    const all = Array.from({ length: this.count }, (_, place) => place + 1);
    const list = below(1); // of all tables and indexes, with the page in which each begins
    const trees = new Map<Cell | undefined, ReturnType<typeof below>>();
    for (const number of list.isWhole ? list.numbers : [...list.numbers, ...all])
      for (const { 1: type, 2: name, 4: root, length } of this.entries(number))
        if (/^(table|index)$/.test(String(type)) && length === 6 && Number(root) > 0 && !trees.has(name))
          trees.set(name, below(Number(root)));
    for (const number of this.free()) seen.add(number);
    const strays = all.filter((number) => !seen.has(number) && this.isOfTable(number) !== undefined);
    return { trees, strays, areFreeKnown: this.isOfTable(1) !== undefined };
  }
}
