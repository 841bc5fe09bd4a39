import { isRecord, refuse } from '../errors.ts';

/** Far more than any form holds, and little enough to be read at every request. */
const LARGEST = 32 * 1024;

export function limited<T>(value: T): T {
  if (value !== undefined && JSON.stringify(value).length > LARGEST) throw refuse(400, 'tooLarge');
  return value;
}

/** The fields that were sent replace those of the same name, null clears, and the others stay. */
export function mergeFields(before: object | undefined, sent: unknown): Record<string, unknown> {
  if (!isRecord(sent)) throw refuse(400, 'badRequest');
  const fields = Object.entries({ ...before, ...sent });
  return limited(Object.fromEntries(fields.filter(([, value]) => value !== null)));
}
