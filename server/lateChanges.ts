import { isDeepStrictEqual } from 'node:util';
import { refuse } from './errors.ts';

type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

/** Absent, null and empty say the same, and so do a number and its text, or texts that differ in blanks. */
function meaning(value: unknown): unknown {
  if (!isRecord(value))
    return String(value ?? '')
      .trim()
      .replace(/\s+/g, ' ');
  const parts = Object.entries(value).map(([name, part]) => [name, meaning(part)]);
  const filled = parts.filter(([, part]) => part !== '');
  return filled.length > 0 ? Object.fromEntries(filled) : '';
}

/** Of a list of records only the last is ever changed. */
const changeable = (value: unknown) => {
  const last = Array.isArray(value) ? value.at(-1) : undefined;
  return isRecord(last) ? last : value;
};

/** What a field says where this change would write: of a section, in the parts that it names. */
function readWhere(change: unknown, value: unknown) {
  const [changed, said] = [changeable(change), changeable(value)];
  if (!isRecord(changed)) return meaning(said);
  const parts = isRecord(said) ? Object.entries(said).filter(([name]) => Object.hasOwn(changed, name)) : [];
  return meaning(Object.fromEntries(parts));
}

/**
 * What a change may still write that comes late: an ended app has left it, and its next start sends it, perhaps days later.
 * It says what was `known`: the fields as they may have been before it. One that says something else by now has been changed
 * since, and stays. Of those that are only right `together`, all do.
 */
export function stillDue<Given extends object>(
  stored: object,
  given: Given,
  known: unknown,
  together: readonly string[] = [],
): Partial<Given> {
  if (known == null) return given;
  if (!Array.isArray(known) || !known.every(isRecord)) throw refuse(400, 'badRequest');
  const [now, changes] = [stored as Fields, given as Fields];
  const isAsKnown = (name: string) => {
    const read = (fields: Fields) => readWhere(changes[name], fields[name]);
    const says = read(now);
    // It may also have been made already, and only its answer was lost.
    return [...known, changes].some(
      (fields) => Object.hasOwn(fields, name) && isDeepStrictEqual(read(fields), says),
    );
  };
  const areTogether = together.every((name) => changes[name] === undefined || isAsKnown(name));
  const isDue = ([name]: [string, unknown]) => (together.includes(name) ? areTogether : isAsKnown(name));
  return Object.fromEntries(Object.entries(given).filter(isDue)) as Partial<Given>;
}
