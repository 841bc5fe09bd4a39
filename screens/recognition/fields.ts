import { isEqual } from '@/core/immutable';

/**
 * What a screen's fields hold, beside the stored values that they were built from. Whoever saves compares the two, never
 * the fields with what is stored by then: that may be another member's newer edit, which this screen would undo.
 */
export type Fields<Values extends object> = { values: Values; builtFrom: Values };

export const buildFields = <Values extends object>(stored: Values): Fields<Values> => ({
  values: stored,
  builtFrom: stored,
});

export const isTouched = <Values extends object>({ values, builtFrom }: Fields<Values>, name: keyof Values) =>
  !isEqual(values[name], builtFrom[name]);

/** The record arrived late, or somebody else has changed it. What the user has not touched follows it. */
export function refreshFields<Values extends object>(fields: Fields<Values>, stored: Values): Fields<Values> {
  const touched = Object.entries(fields.values).filter(([name]) => isTouched(fields, name as keyof Values));
  return { values: { ...stored, ...Object.fromEntries(touched) }, builtFrom: stored };
}

/** Only what the user has changed. */
export const editsOf = <Values extends object>(fields: Fields<Values>): Partial<Values> =>
  Object.fromEntries(
    Object.entries(fields.values).filter(([name]) => isTouched(fields, name as keyof Values)),
  ) as Partial<Values>;
