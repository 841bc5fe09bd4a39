import { isRecord } from '../../errors.ts';

/** Answers the value as it was to be, or throws what is wrong with it, in words that lead to the place. */
export type Read<T> = (value: unknown, at: string) => T;

function wrong(problem: string): never {
  throw new Error(problem);
}

/** An entry is called by its name where it has one: "Fridge" says more than number 23. */
const nameOf = (entry: unknown, index: number) =>
  isRecord(entry) && typeof (entry.en ?? entry.key) === 'string'
    ? `"${entry.en ?? entry.key}"`
    : `number ${index + 1}`;

export const text: Read<string> = (value, at) =>
  typeof value === 'string' && value.trim() !== '' ? value : wrong(`${at} must be a text`);

export const flag: Read<boolean> = (value, at) =>
  typeof value === 'boolean' ? value : wrong(`${at} must be true or false`);

export const textOrFlag: Read<string | boolean> = (value, at) =>
  typeof value === 'boolean' ? value : text(value, at);

export const optional =
  <T>(read: Read<T>): Read<T | undefined> =>
  (value, at) =>
    value === undefined ? undefined : read(value, at);

export const oneOf =
  (names: { has(name: string): boolean }, file: string): Read<string> =>
  (value, at) =>
    typeof value === 'string' && names.has(value)
      ? value
      : wrong(`${at} is ${JSON.stringify(value)}, which ${file} does not have`);

export const list =
  <T>(read: Read<T>): Read<T[]> =>
  (value, at) =>
    Array.isArray(value)
      ? value.map((entry, index) => read(entry, `${at}, ${nameOf(entry, index)}`))
      : wrong(`${at} must be a list`);

const entriesOf = (value: unknown, at: string) =>
  isRecord(value) ? Object.entries(value) : wrong(`${at} must be a table`);

export const table =
  <T>(read: Read<T>): Read<Record<string, T>> =>
  (value, at) =>
    Object.fromEntries(entriesOf(value, at).map(([key, entry]) => [key, read(entry, `${at}, "${key}"`)]));

/** Exactly these fields: a misspelt one is told, not ignored. */
export const record =
  <T extends object>(fields: { [Name in keyof T]: Read<T[Name]> }): Read<T> =>
  (value, at) => {
    const given = new Map(entriesOf(value, at));
    for (const key of given.keys()) if (!(key in fields)) wrong(`${at}: there is no field "${key}"`);
    const read = Object.entries<Read<unknown>>(fields).map(([key, readField]) => [
      key,
      readField(given.get(key), `${at}: "${key}"`),
    ]);
    return Object.fromEntries(read);
  };
