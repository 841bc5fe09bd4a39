import { Readable } from 'node:stream';
import { Turn } from '../turn.ts';
import { sizeOf } from './sizeOf.ts';

/** An answer of more bytes is written while it is being sent. */
const LARGE = 1024 * 1024;
/**
 * Letters that are written in one go. The engine fetches memory from the system for each text of more than about
 * 100,000, which takes longer than writing it.
 */
const PART = 32 * 1024;

const isLong = (value: unknown): value is object => typeof value === 'object' && sizeOf(value, PART) > PART;

function* texts(value: unknown): Generator<string> {
  if (!isLong(value)) {
    yield JSON.stringify(value ?? null);
  } else if (Array.isArray(value)) {
    for (const [place, item] of value.entries()) {
      yield place ? ',' : '[';
      yield* texts(item);
    }
    yield ']';
  } else {
    const fields = Object.entries(value).filter(([, field]) => field !== undefined);
    for (const [place, [key, field]] of fields.entries()) {
      yield `${place ? ',' : '{'}${JSON.stringify(key)}:`;
      yield* texts(field);
    }
    yield '}';
  }
}

function* parts(body: object) {
  let part = '';
  for (const text of texts(body)) {
    part += text;
    if (part.length < PART) continue;
    yield Buffer.from(part);
    part = '';
  }
  yield Buffer.from(part);
}

async function* inTurns(body: object) {
  const turn = new Turn();
  for (const part of parts(body)) {
    yield part;
    if (turn.isOver) await turn.next();
  }
}

/** An answer as JSON. A large one can be tens of megabytes. */
export const answerText = (body: object, size: number) =>
  size > LARGE ? Readable.from(inTurns(body), { objectMode: false }) : Buffer.concat([...parts(body)]);
