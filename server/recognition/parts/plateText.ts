/** A reading as the text that `plate.ts` takes: a line a row, a tab between columns, and a mark for each doubtful word. */
import type { Reading, Word } from './readPicture.ts';

export const DOUBTFUL = '\ufffd';
/** Below this, a code often has a wrong character, and a wrong number is worse than none. */
const LEAST_CONFIDENCE = 80;
/** A word of letters is only ever compared with known ones, so it may be less sure. */
const LEAST_FOR_WORDS = 50;
/** A gap of more letters than this parts two columns. */
const WIDEST_SPACE = 2.5;

function shown({ DetectedText: text, Confidence }: Word) {
  const isWord = /^\D*\p{Ll}\D*$/u.test(text);
  return Confidence >= (isWord ? LEAST_FOR_WORDS : LEAST_CONFIDENCE) ? text : DOUBTFUL;
}

/** Along the upper edges, since the row may run in any direction. */
function between(before: Word, word: Word) {
  const [start, end] = before.Geometry.Polygon;
  const [next] = word.Geometry.Polygon;
  if (!start || !end || !next) return ' ';
  const letter = Math.hypot(end.X - start.X, end.Y - start.Y) / before.DetectedText.length;
  return Math.hypot(next.X - end.X, next.Y - end.Y) > WIDEST_SPACE * letter ? '\t' : ' ';
}

export function plateText({ text, words }: Reading): string {
  const left = [...words];
  const rows = text.split('\n').map((line) => {
    const row: Word[] = [];
    // A word may hold blanks, as "911 536 123" does.
    for (let end = 0; end < line.length && left[0]; end += 1 + (row.at(-1) as Word).DetectedText.length)
      row.push(left.shift() as Word);
    return row;
  });
  return rows
    .map((row) =>
      row
        .map((word, place) => (place > 0 ? between(row[place - 1] as Word, word) : '') + shown(word))
        .join(''),
    )
    .join('\n');
}
