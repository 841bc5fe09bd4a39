/** What is known of a row beside its columns. */
interface Extras {
  /** The rows that were read with it. Whatever belongs to them is read for all at once; see `related.ts`. */
  together: readonly object[];
  /** Its JSON columns as values. */
  parsed: Record<string, unknown> | null;
}

const EXTRAS = Symbol('extras');

/**
 * They lie on the row itself, unseen, and a copy of the row gets its own. In a WeakMap they would outlive the answer:
 * the engine's quick collections of garbage keep what such a map holds, and copying all that took as long as answering.
 */
export function extrasOf(row: object & { [EXTRAS]?: Extras }): Extras {
  let extras = row[EXTRAS];
  if (!extras) {
    extras = { together: [row], parsed: null };
    Object.defineProperty(row, EXTRAS, { value: extras });
  }
  return extras;
}

export function keepTogether<T extends object>(rows: T[]): T[] {
  for (const row of rows) extrasOf(row).together = rows;
  return rows;
}
