import { isEqual } from '@/core/immutable';

/**
 * What a screen's fields hold, beside the stored values that they were built from. Whoever saves compares the two, never
 * the fields with what is stored by then: that may be another member's newer edit, which this screen would undo.
 */
export type Fields<Values extends object> = { values: Values; builtFrom: Values };

/** `edits` are what an earlier screen could not save. */
export const buildFields = <Values extends object>(
  stored: Values,
  edits?: Partial<Values>,
): Fields<Values> => ({ values: { ...stored, ...edits }, builtFrom: stored });

export const editFields = <Values extends object>(
  { values, builtFrom }: Fields<Values>,
  edits: Partial<Values>,
): Fields<Values> => ({ values: { ...values, ...edits }, builtFrom });

/** Only what the user has changed. */
export const editsOf = <Values extends object>({ values, builtFrom }: Fields<Values>): Partial<Values> =>
  Object.fromEntries(
    Object.entries(values).filter(([name, value]) => !isEqual(value, builtFrom[name as keyof Values])),
  ) as Partial<Values>;

export const hasEdits = <Values extends object>(fields: Fields<Values>) =>
  Object.keys(editsOf(fields)).length > 0;

/** The record arrived late, or somebody else has changed it. What the user has not touched follows it. */
export const refreshFields = <Values extends object>(fields: Fields<Values>, stored: Values) =>
  buildFields(stored, editsOf(fields));
