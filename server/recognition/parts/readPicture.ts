import type { Sharp } from 'sharp';
import { pictureWork } from '../../threads.ts';
import { type Grey, inkOf, open, slopeOf } from './ink.ts';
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

const isWord = ({ text, confidence }: Found) => confidence >= LEAST_CONFIDENCE && /[\p{L}\p{N}]/u.test(text);

/** The reader takes columns one after the other, but a price belongs to its article: rows are made by height. */
function rowsOf(words: Found[]) {
  const middle = ({ y0, y1 }: Box) => (y0 + y1) / 2;
  const rows: { bottom: number; words: Found[] }[] = [];
  for (const word of words.toSorted((a, b) => middle(a.bbox) - middle(b.bbox))) {
    const row = rows.at(-1);
    if (row && middle(word.bbox) <= row.bottom) row.words.push(word);
    else rows.push({ bottom: word.bbox.y1, words: [word] });
  }
  return rows.map((row) => row.words.sort((a, b) => a.bbox.x0 - b.bbox.x0));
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

async function straighten(picture: Sharp) {
  const { width, height } = (await picture.metadata()).autoOrient;
  const scale = Math.min(Math.sqrt(POINTS / (width * height)), MOST_ENLARGED);
  const { data, info } = await picture
    .resize({ width: Math.ceil(width * scale) })
    .flatten({ background: 'white' })
    .greyscale()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const ink = await inkOf({ data, width: info.width, height: info.height });
  const degrees = slopeOf(ink);
  const straight = await open(ink)
    .rotate(-degrees, { background: 'white' })
    .greyscale()
    .png({ compressionLevel: 1 })
    .toBuffer({ resolveWithObject: true });
  return { ink, degrees, straight };
}

/** Reads a photograph as people take it: with a shadow across it, and not quite straight. */
export async function readPicture(picture: Sharp, read: Read): Promise<Reading> {
  const { ink, degrees, straight } = await pictureWork(() => straighten(picture));
  const rows = rowsOf((await read(straight.data)).filter(isWord));
  return {
    text: rows.map((row) => row.map((word) => word.text).join(' ')).join('\n'),
    words: rows.flat().map(({ text, confidence, bbox }) => ({
      DetectedText: text,
      Confidence: Math.round(confidence),
      Geometry: geometry(bbox, (degrees * Math.PI) / 180, straight.info, ink),
    })),
  };
}
