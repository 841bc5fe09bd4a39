import type { Sharp } from 'sharp';
import { decode } from '../../files/parts/pictures.ts';
import { pictureWork } from '../../threads.ts';
import { withoutFrames } from './frames.ts';
import { type Grey, greyOf, inkOf, open, slopeOf } from './ink.ts';
import type { Box, Found, Read } from './readers.ts';

/** Places are fractions of the picture; the polygon runs clockwise from the word's top left corner. */
export interface Word {
  DetectedText: string;
  Confidence: number;
  Geometry: {
    BoundingBox: { Width: number; Height: number; Left: number; Top: number };
    Polygon: { X: number; Y: number }[];
  };
}

/** The words in reading order, and the same as lines of text. */
export interface Reading {
  words: Word[];
  text: string;
}

type Size = Pick<Grey, 'width' | 'height'>;

/** Letters are read best at the size they have when a page is about this many points. */
const POINTS = 3_000_000;
const MOST_ENLARGED = 3;
/** Below this, a "word" is usually a crease or the grain of the table. */
const LEAST_CONFIDENCE = 30;

/** In letters. Where all are equally wide, one blank takes nearly 1.5 and two take 2.5. */
const WIDEST_BLANK = 1.8;

/** Degrees clockwise, tried in this order until the text is legible, but none begun after so many milliseconds. */
const TURNS = [90, 270, 180];
const TURNING_TIME = 45_000;
/** Text that lies the wrong way is read too, but hardly a word of it with this confidence. */
const SURE = 80;

/** What is left of a frame is read as `[ ] | _`: they part words. Each part gets its share of the box. */
function splitAtBars({ text, confidence, bbox }: Found): Found[] {
  const across = (place: number) => bbox.x0 + ((bbox.x1 - bbox.x0) * place) / text.length;
  return [...text.matchAll(/[^[\]|_\s]+/g)].map(({ 0: part, index }) => ({
    text: part,
    confidence,
    bbox: { ...bbox, x0: across(index), x1: across(index + part.length) },
  }));
}

/** The reader doubts what is in no dictionary, and prices and codes never are. */
const isWord = ({ text, confidence }: Found) =>
  /\d/.test(text) || (confidence >= LEAST_CONFIDENCE && /\p{L}/u.test(text));

const whole = (start: Found, rest: Found): Found => ({
  text: `${start.text} ${rest.text}`,
  confidence: Math.min(start.confidence, rest.confidence),
  bbox: {
    x0: start.bbox.x0,
    y0: Math.min(start.bbox.y0, rest.bbox.y0),
    x1: rest.bbox.x1,
    y1: Math.max(start.bbox.y1, rest.bbox.y1),
  },
});

const lettersIn = (words: Found[]) => words.reduce((sum, { text }) => sum + text.length, 0);

/** Short words are no sign: "0" and "no" can be read upside down. Nor is a word that stands on its end. */
const isSure = ({ text, confidence, bbox }: Found) =>
  confidence >= SURE && text.length > 2 && bbox.x1 - bbox.x0 > bbox.y1 - bbox.y0;

/** A blank groups thousands where it is no wider than one between two words: "1 149,00", but not one piece at 149,00. */
function withWholeNumbers(row: Found[]) {
  const joined: Found[] = [];
  for (const word of row) {
    const before = joined.at(-1);
    const letter = (word.bbox.x1 - word.bbox.x0) / word.text.length;
    const isRest =
      before &&
      /^[^\p{L}\d]*[1-9]\d{0,2}( \d{3})*$/u.test(before.text) &&
      /^\d{3}([.,:]\d\d)?\D*$/.test(word.text) &&
      word.bbox.x0 - before.bbox.x1 < WIDEST_BLANK * letter;
    if (isRest) joined[joined.length - 1] = whole(before, word);
    else joined.push(word);
  }
  return joined;
}

/** A price belongs to its article, however far apart they stand: rows are made by height. */
function rowsOf(words: Found[]) {
  const middle = ({ y0, y1 }: Box) => (y0 + y1) / 2;
  const rows: { bottom: number; words: Found[] }[] = [];
  for (const word of words.toSorted((a, b) => middle(a.bbox) - middle(b.bbox))) {
    const row = rows.at(-1);
    if (row && middle(word.bbox) <= row.bottom) row.words.push(word);
    else rows.push({ bottom: word.bbox.y1, words: [word] });
  }
  return rows.map((row) => withWholeNumbers(row.words.sort((a, b) => a.bbox.x0 - b.bbox.x0)));
}

/** Where a box of the straightened picture lies in the picture as it was taken. */
function geometry({ x0, y0, x1, y1 }: Box, slope: number, straight: Size, taken: Size): Word['Geometry'] {
  const fraction = (value: number) => Math.round(Math.min(Math.max(value, 0), 1) * 1e4) / 1e4;
  const corner = (across: number, down: number) => {
    const [x, y] = [across - straight.width / 2, down - straight.height / 2];
    return {
      X: fraction(0.5 + (x * Math.cos(slope) - y * Math.sin(slope)) / taken.width),
      Y: fraction(0.5 + (x * Math.sin(slope) + y * Math.cos(slope)) / taken.height),
    };
  };
  const Polygon = [corner(x0, y0), corner(x1, y0), corner(x1, y1), corner(x0, y1)];
  const [xs, ys] = [Polygon.map(({ X }) => X), Polygon.map(({ Y }) => Y)];
  const [Left, Top] = [Math.min(...xs), Math.min(...ys)];
  const [Width, Height] = [fraction(Math.max(...xs) - Left), fraction(Math.max(...ys) - Top)];
  return { BoundingBox: { Width, Height, Left, Top }, Polygon };
}

async function inkIn(picture: Sharp) {
  const { width, height } = (await picture.metadata()).autoOrient;
  const scale = Math.min(Math.sqrt(POINTS / (width * height)), MOST_ENLARGED);
  return inkOf(
    await greyOf(picture.resize({ width: Math.ceil(width * scale) }).flatten({ background: 'white' })),
  );
}

/** The ink after a turn, with its rows level. `slope` is the way back, in radians. */
async function straighten(ink: Grey, turn: number) {
  const turned = await greyOf(open(ink).rotate(turn));
  const degrees = await slopeOf(turned);
  const level = await greyOf(open(turned).rotate(-degrees, { background: 'white' }));
  const data = await open(await withoutFrames(level))
    .greyscale()
    .png({ compressionLevel: 1 })
    .toBuffer();
  return { data, size: level, slope: ((degrees - turn) * Math.PI) / 180 };
}

/** A reading is judged by its letters: how many there are, and how many of them stand in sure words. */
function judged(found: Found[]) {
  const words = found.flatMap(splitAtBars).filter(isWord);
  const [all, sure] = [lettersIn(words), lettersIn(words.filter(isSure))];
  return {
    words,
    sure,
    isLegible: sure >= 15 && sure >= 0.3 * all,
    isGarbage: all >= 60 && sure < 0.05 * all,
  };
}

/**
 * By regions the reader skips what it takes for a picture; as one block it may take a bar code for the text and miss
 * the rest. So both are tried. Regions give the tighter boxes, and win unless the block reads clearly more.
 */
async function readTurned(ink: Grey, turn: number, read: Read) {
  const { data, ...place } = await pictureWork(() => straighten(ink, turn));
  const block = judged(await read(data, 'block'));
  const regions = block.isGarbage ? block : judged(await read(data, 'regions'));
  return { ...place, ...(block.sure > 1.1 * regions.sure ? block : regions) };
}

/** Reads a photograph as people take it: with a shadow across it, not quite straight, sideways or upside down. */
export async function readPicture(picture: Sharp, read: Read): Promise<Reading> {
  const ink = await decode(picture, inkIn);
  const until = performance.now() + TURNING_TIME;
  let best = await readTurned(ink, 0, read);
  for (const turn of TURNS) {
    if (best.isLegible || performance.now() > until) break;
    const next = await readTurned(ink, turn, read);
    if (next.sure > 2 * best.sure) best = next; // a narrow lead is chance
  }
  const { words, slope, size } = best;
  const rows = rowsOf(words);
  return {
    text: rows.map((row) => row.map((word) => word.text).join(' ')).join('\n'),
    words: rows.flat().map(({ text, confidence, bbox }) => ({
      DetectedText: text,
      Confidence: Math.round(confidence),
      Geometry: geometry(bbox, slope, size, ink),
    })),
  };
}
