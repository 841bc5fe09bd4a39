import { isEqual } from './immutable';

const isBlank = (value: unknown) => value === undefined || value === null || value === '';

/**
 * What a form has to save: of its fields as they are now, those that differ from what it showed when it was opened. So
 * a save never sends back what others have changed meanwhile. Absent, null and empty say the same.
 */
export function changedFields<Fields extends object>(
  shown: Partial<Fields> | null | undefined,
  now: Fields,
): Partial<Fields> {
  const differs = ([name, value]: [string, unknown]) => {
    const before = shown?.[name as keyof Fields];
    return !(isBlank(before) && isBlank(value)) && !isEqual(before, value);
  };
  return Object.fromEntries(Object.entries(now).filter(differs)) as Partial<Fields>;
}

/**
 * What a form shows once its record has changed: the record as it is now. Only what differs in the form from the record
 * as it was stays, since that is being typed or saved.
 */
export const rebase = <Fields extends object>(
  form: Fields | null | undefined,
  before: Partial<Fields> | null | undefined,
  now: Fields | null | undefined,
) => ({ ...now, ...changedFields(before, form ?? {}) }) as Fields;
