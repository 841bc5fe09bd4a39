/** These fields of a record, and no others. */
export const pick = <Source, Field extends keyof Source>(source: Source, fields: readonly Field[]) =>
  Object.fromEntries(fields.map((field) => [field, source[field]])) as Pick<Source, Field>;
