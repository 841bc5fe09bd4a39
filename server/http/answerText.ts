import { Readable } from 'node:stream';
import { Turn } from '../turn.ts';
import { sizeOf } from './sizeOf.ts';

/** Bytes that are written in one go. */
const PIECE = 1024 * 1024;

const isLarge = (value: unknown): value is object =>
  typeof value === 'object' && sizeOf(value, PIECE) > PIECE;

function* texts(value: unknown): Generator<string> {
  if (!isLarge(value)) {
    yield JSON.stringify(value ?? null);
  } else if (Array.isArray(value)) {
    for (const [place, item] of value.entries()) {
      yield place ? ',' : '[';
      yield* texts(item);
    }
    yield ']';
  } else {
    for (const [place, [key, field]] of Object.entries(value).entries()) {
      yield `${place ? ',' : '{'}${JSON.stringify(key)}:`;
      yield* texts(field);
    }
    yield '}';
  }
}

async function* pieces(body: object) {
  const turn = new Turn();
  let piece = '';
  for (const text of texts(body)) {
    piece += text;
    if (piece.length < PIECE && !turn.isOver) continue;
    yield piece;
    piece = '';
    await turn.next();
  }
  yield piece;
}

/** An answer as JSON. A large one can be tens of megabytes, and is written as it is being sent. */
export const answerText = (body: object, size: number) =>
  size > PIECE ? Readable.from(pieces(body), { objectMode: false }) : Buffer.from(JSON.stringify(body));
