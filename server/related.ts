import type { Context } from './context.ts';
import type { Row } from './db/database.ts';
import type { Tables } from './db/rows.ts';
import { extrasOf } from './db/together.ts';

/**
 * What belongs to a row, read once for all rows that came out of the database together. So a list costs the same
 * number of queries whether it has two rows or two hundred, and nothing has to wait.
 *
 *   Card: { pions: belonging('card_id', 'SELECT * FROM pions WHERE card_id IN (SELECT value FROM json_each(?))') }
 */
export function related<Source extends { id: string }, Value>(
  read: (rows: readonly Source[], context: Context) => Map<string, Value>,
  otherwise: Value,
): (row: Source, args: unknown, context: Context) => Value;
export function related<Source extends { id: string }, Value>(
  read: (rows: readonly Source[], context: Context) => Map<string, Value>,
): (row: Source, args: unknown, context: Context) => Value | null;
export function related<Source extends { id: string }, Value>(
  read: (rows: readonly Source[], context: Context) => Map<string, Value>,
  otherwise: Value | null = null,
) {
  const FOUND = Symbol('found');
  return (row: Source, _: unknown, context: Context) => {
    const rows = extrasOf(row).together as readonly Source[] & { [FOUND]?: Map<string, Value> };
    rows[FOUND] ??= read(rows, context);
    return rows[FOUND].get(row.id) ?? otherwise;
  };
}

/** The row that a column of this row names: `image: reference('files', 'image_id')`. */
export const reference = (table: keyof Tables, column: string) =>
  related<{ id: string } & Record<string, unknown>, object | undefined>((rows, { db }) => {
    const wanted = rows.flatMap((row) => row[column] ?? []);
    if (wanted.length === 0) return new Map();
    const targets = keyBy<{ id: string }>(db.rows(table, wanted), 'id');
    return new Map(rows.map((row) => [row.id, targets.get(row[column] as string)]));
  });

/** The rows that belong to each: `sql` is given the ids of all, and `column` of what it finds names one of them. */
export const belonging = <R extends object = Row>(column: keyof R & string, sql: string) =>
  related<{ id: string }, R[]>((rows, { db }) => groupBy(db.all<R>(sql, ids(rows)), column), []);

/** A single value of each: `sql` is given the ids of all, and answers rows of `id` and `value`. */
export const valueFor = (sql: string) =>
  related<{ id: string }, unknown>((rows, { db }) => {
    const found = db.all<{ id: string; value: unknown }>(sql, ids(rows));
    return new Map(found.map(({ id, value }) => [id, value]));
  });

export const ids = (rows: readonly { id: string }[]) => rows.map(({ id }) => id);

/** Rows by the text in one of their columns, in their order. */
export function groupBy<R extends object>(rows: readonly R[], column: keyof R & string): Map<string, R[]> {
  const groups = new Map<string, R[]>();
  for (const row of rows) {
    const key = row[column] as string;
    const group = groups.get(key);
    if (group) group.push(row);
    else groups.set(key, [row]);
  }
  return groups;
}

/** The same, where each text stands in one row only. */
export const keyBy = <R extends object>(rows: readonly R[], column: keyof R & string) =>
  new Map(rows.map((row) => [row[column] as string, row]));

/** The JSON text in a column as a value; each is read once. Objects pass through. */
// biome-ignore lint/suspicious/noExplicitAny: a payload can hold anything
export function json(row: object, column = 'payload'): any {
  const extras = extrasOf(row);
  extras.parsed ??= {};
  const values = extras.parsed;
  if (!(column in values)) {
    const text = (row as Record<string, unknown>)[column];
    values[column] = typeof text === 'string' ? JSON.parse(text) : (text ?? null);
  }
  return values[column];
}
