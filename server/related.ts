import type { Context } from './context.ts';
import { extrasOf } from './db/together.ts';

/**
 * What belongs to a row, read once for all rows that came out of the database together. So a list costs the same
 * number of queries whether it has two rows or two hundred, and nothing has to wait.
 *
 *   Card: { pions: related((cards, { db }) => groupBy(db.all('SELECT ... WHERE card_id IN (SELECT value FROM json_each(?))', ids(cards)), 'card_id'), []) }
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
export const reference = (table: string, column: string) =>
  related<{ id: string } & Record<string, unknown>, object>((rows, { db }) => {
    const wanted = [
      ...new Set(rows.map((row) => row[column]).filter((id) => id !== null && id !== undefined)),
    ];
    if (wanted.length === 0) return new Map();
    const targets = new Map(
      db
        .all<{ id: string }>(`SELECT * FROM ${table} WHERE id IN (SELECT value FROM json_each(?))`, wanted)
        .map((row) => [row.id, row]),
    );
    return new Map(
      rows.flatMap((row) => {
        const target = targets.get(row[column] as string);
        return target ? [[row.id, target] as const] : [];
      }),
    );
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
