import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { LONG_LIST } from './execute.ts';

const holdsLongList = (value: unknown): value is object =>
  Array.isArray(value)
    ? value.length > LONG_LIST
    : typeof value === 'object' && value !== null && Object.values(value).some(holdsLongList);

async function* pieces(value: unknown): AsyncGenerator<string> {
  if (!holdsLongList(value)) {
    yield JSON.stringify(value ?? null);
  } else if (Array.isArray(value)) {
    for (let from = 0; from < value.length; from += LONG_LIST) {
      yield (from ? ',' : '[') + JSON.stringify(value.slice(from, from + LONG_LIST)).slice(1, -1);
      await nextTurn();
    }
    yield ']';
  } else {
    for (const [place, [key, field]] of Object.entries(value).entries()) {
      yield `${place ? ',' : '{'}${JSON.stringify(key)}:`;
      yield* pieces(field);
    }
    yield '}';
  }
}

/** An answer as JSON. One with a very long list can be tens of megabytes, and is written as it is being sent. */
export const answerText = (body: object) =>
  holdsLongList(body)
    ? Readable.from(pieces(body), { objectMode: false })
    : Buffer.from(JSON.stringify(body));
