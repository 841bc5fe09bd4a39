import { Map as ImmutableMap, isCollection, isKeyed, isMap, List } from 'immutable';
import { inSteps } from '@/core/inSteps';

/**
 * A slice as text: one line for each record, `[path, value]`. Records that did not change since the last time
 * keep their line, and a slice of many thousand records is written and read in short steps, so that the screen
 * goes on moving. The last line counts the others: a text that was cut short is never taken for a smaller slice.
 */
const RECORD_DEPTH = 4;
const WRITING_STEP_MS = 8;
/** The first screen waits for the reading, and every pause costs some milliseconds. */
const READING_STEP_MS = 32;

const PLAIN = '@@plain';

/** Plain records and arrays inside immutable ones are marked, so that they come back as what they were. */
function toPlain(value: unknown): unknown {
  if (isCollection(value)) {
    if (!isKeyed(value)) return [...value].map(toPlain);
    return Object.fromEntries(
      [...(value as ImmutableMap<string, unknown>)].map(([key, v]) => [key, toPlain(v)]),
    );
  }
  return typeof value === 'object' && value !== null ? { [PLAIN]: value } : value;
}

type Fields = Record<string, unknown>;
/** A sequence of keys: the last record that was read with just these, and the sequences that go one key further. */
type Shape = { fields?: Fields; map: ImmutableMap<string, unknown>; longer: Map<string, Shape> };

const newShape = (): Shape => ({ fields: undefined, map: ImmutableMap(), longer: new Map() });

function shapeOf(fields: Fields, shapes: Shape): Shape {
  let shape = shapes;
  for (const key in fields) {
    let next = shape.longer.get(key);
    if (!next) {
      next = newShape();
      shape.longer.set(key, next);
    }
    shape = next;
  }
  return shape;
}

const NO_ENTRIES = List();

/**
 * Records of one kind agree in most of their values. Each is therefore made from the one before it by setting what
 * differs, which is much faster than filling an empty map, and they share what is the same. It uses `value` up.
 */
function toImmutable(value: unknown, shapes: Shape): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value))
    return value.length ? List(value.map((entry) => toImmutable(entry, shapes))) : NO_ENTRIES;
  const fields = value as Fields;
  if (PLAIN in fields) return fields[PLAIN];
  const shape = shapeOf(fields, shapes);
  let { fields: before, map } = shape;
  for (const key in fields) {
    const field = toImmutable(fields[key], shapes);
    fields[key] = field;
    if (field !== before?.[key]) map = map.asMutable().set(key, field);
  }
  shape.fields = fields;
  shape.map = map.asImmutable();
  return shape.map;
}

type Placed = [path: string[], value: unknown];

function recordsOf(value: unknown, path: string[] = [], records: Placed[] = []): Placed[] {
  if (!isMap(value) || value.isEmpty() || path.length === RECORD_DEPTH) records.push([path, value]);
  else {
    value.forEach((child, key) => {
      // A function has no text, and a line without its value would spoil the whole slice.
      if (child !== undefined && typeof child !== 'function')
        recordsOf(child, [...path, String(key)], records);
    });
  }
  return records;
}

const recordLines = new WeakMap<object, string>();

function line([path, value]: Placed): string {
  const keep = isCollection(value) ? value : undefined;
  const known = keep && recordLines.get(keep);
  const prefix = `[${JSON.stringify(path)},`;
  if (known?.startsWith(prefix)) return known;
  const text = `${prefix}${JSON.stringify(toPlain(value))}]`;
  if (keep) recordLines.set(keep, text);
  return text;
}

const closingLine = (count: number) => `end of ${count}`;
const joined = (lines: string[]) => [...lines, closingLine(lines.length)].join('\n');

export async function sliceToText(slice: unknown): Promise<string> {
  const lines: string[] = [];
  await inSteps(recordsOf(slice), WRITING_STEP_MS, (record) => lines.push(line(record)));
  return joined(lines);
}

/** For when there is no screen to keep moving, and perhaps no later. */
export const sliceToTextAtOnce = (slice: unknown): string => joined(recordsOf(slice).map(line));

type Branch = Map<string, Branch | { value: unknown }>;

const grown = (branch: Branch): ImmutableMap<string, unknown> =>
  ImmutableMap([...branch].map(([key, child]) => [key, child instanceof Map ? grown(child) : child.value]));

function place(root: Branch, [path, value]: Placed) {
  let branch = root;
  for (const key of path.slice(0, -1)) {
    let next = branch.get(key);
    if (!(next instanceof Map)) {
      next = new Map();
      branch.set(key, next);
    }
    branch = next;
  }
  const last = path.at(-1);
  // Only an empty slice is a record without a path.
  if (last !== undefined) branch.set(last, { value });
}

/** Fails for a text that is not all of a slice. */
export async function sliceFromText(text: string): Promise<ImmutableMap<string, unknown>> {
  const lines = text.split('\n');
  const last = lines.pop();
  if (last !== closingLine(lines.length)) throw new Error('The stored text is not complete');
  const root: Branch = new Map();
  const shapes = newShape();
  await inSteps(lines, READING_STEP_MS, (entry) => {
    const [path, plain] = JSON.parse(entry) as Placed;
    const value = toImmutable(plain, shapes);
    if (isCollection(value)) recordLines.set(value, entry);
    place(root, [path, value]);
  });
  return grown(root);
}
