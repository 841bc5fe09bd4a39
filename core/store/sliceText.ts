import { Map as ImmutableMap, isCollection, isKeyed, isMap, List } from 'immutable';

/**
 * A slice as text: one line for each record, `[path, value]`. Records that did not change since the last time
 * keep their line, and a slice of many thousand records is written and read in short steps, so that the screen
 * goes on moving.
 */
const RECORD_DEPTH = 4;
const WRITING_STEP_MS = 8;
/** The first screen waits for the reading, and every pause costs some milliseconds. */
const READING_STEP_MS = 24;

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

const isMarked = (value: unknown): value is { [PLAIN]: unknown } =>
  typeof value === 'object' && value !== null && PLAIN in value;

function toImmutable(value: unknown): unknown {
  if (isMarked(value)) return value[PLAIN];
  if (Array.isArray(value)) return List(value.map(toImmutable));
  if (typeof value !== 'object' || value === null) return value;
  return ImmutableMap<string, unknown>().withMutations((map) => {
    for (const [key, v] of Object.entries(value)) map.set(key, toImmutable(v));
  });
}

const now = () => globalThis.performance?.now() ?? Date.now();
const breathe = () => new Promise<void>((resolve) => setTimeout(resolve, 0));

/** Lets the screen have its turn whenever a step's time is used up. */
function pacer(step: number) {
  let until = now() + step;
  return async () => {
    if (now() < until) return;
    await breathe();
    until = now() + step;
  };
}

const recordLines = new WeakMap<object, string>();

function line(path: string[], value: unknown): string {
  const keep = isCollection(value) ? value : undefined;
  const known = keep && recordLines.get(keep);
  const prefix = `[${JSON.stringify(path)},`;
  if (known?.startsWith(prefix)) return known;
  const text = `${prefix}${JSON.stringify(toPlain(value))}]`;
  if (keep) recordLines.set(keep, text);
  return text;
}

export async function sliceToText(slice: unknown): Promise<string> {
  const lines: string[] = [];
  const pause = pacer(WRITING_STEP_MS);
  const visit = async (value: unknown, path: string[]): Promise<void> => {
    await pause();
    if (!isMap(value) || value.isEmpty() || path.length === RECORD_DEPTH) {
      lines.push(line(path, value));
      return;
    }
    for (const [key, child] of value as ImmutableMap<string, unknown>) {
      if (child !== undefined) await visit(child, [...path, String(key)]);
    }
  };
  await visit(slice, []);
  return lines.join('\n');
}

type Branch = Map<string, Branch | { value: unknown }>;

const grown = (branch: Branch): ImmutableMap<string, unknown> =>
  ImmutableMap([...branch].map(([key, child]) => [key, child instanceof Map ? grown(child) : child.value]));

export async function sliceFromText(text: string): Promise<unknown> {
  const root: Branch = new Map();
  const pause = pacer(READING_STEP_MS);
  for (const entry of text.split('\n')) {
    await pause();
    const [path, plain] = JSON.parse(entry) as [string[], unknown];
    const value = toImmutable(plain);
    const last = path.pop();
    if (last === undefined) return value;
    let branch = root;
    for (const key of path) {
      let next = branch.get(key);
      if (!(next instanceof Map)) {
        next = new Map();
        branch.set(key, next);
      }
      branch = next;
    }
    branch.set(last, { value });
  }
  return grown(root);
}
