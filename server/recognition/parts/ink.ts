/** Makes a photograph look like a scan: dark letters on white, whatever the light and the colour of the paper. */
import { setImmediate as nextTurn } from 'node:timers/promises';
import sharp, { type Sharp } from 'sharp';

/** One byte for each point. */
export interface Grey {
  data: Uint8Array;
  width: number;
  height: number;
}

export const open = ({ data, width, height }: Grey) => sharp(data, { raw: { width, height, channels: 1 } });

export async function greyOf(picture: Sharp): Promise<Grey> {
  const { data, info } = await picture.greyscale().raw().toBuffer({ resolveWithObject: true });
  return { data, width: info.width, height: info.height };
}

/** A picture has millions of points: a loop over them lets others be answered after every so many. */
export const endsSlice = (count: number) => (count + 1) % 60_000 === 0;

/** The paper is what is most common within about 100 points, found on a smaller picture. */
const SHRUNK = 6;
const AROUND = 17;
/** How far a point differs from the paper, as a share of the lighter of the two: from grain to full ink. */
const GRAIN = 0.08;
const FULL_INK = 0.6;
/** Keeps the noise of a nearly black surface from counting as a large difference. */
const DARKNESS = 30;

async function paperOf(picture: Grey) {
  const { width, height } = picture;
  const size = { width: Math.ceil(width / SHRUNK), height: Math.ceil(height / SHRUNK) };
  const small = await greyOf(open(picture).resize({ ...size, fit: 'fill' }));
  const paper = await greyOf(open(small).median(Math.min(AROUND, size.width, size.height)));
  return greyOf(open(paper).resize({ width, height, fit: 'fill' }));
}

/** Whatever differs from the paper around it is ink, also light letters on a dark plate. */
export async function inkOf(picture: Grey): Promise<Grey> {
  const { data: paper } = await paperOf(picture);
  const data = new Uint8ClampedArray(paper.length);
  for (let at = 0; at < data.length; at++) {
    if (endsSlice(at)) await nextTurn();
    const point = picture.data[at] as number;
    const around = paper[at] as number;
    const difference = Math.abs(point - around) / (Math.max(point, around) + DARKNESS);
    data[at] = 255 * (1 - (difference - GRAIN) / (FULL_INK - GRAIN));
  }
  return { ...picture, data: new Uint8Array(data.buffer) };
}

const STEEPEST = 15;
const STEP = 0.5;
const MOST_SAMPLES = 20_000;

/** In degrees, clockwise: the angle at which the ink gathers best into rows. */
export async function slopeOf({ data, width, height }: Grey): Promise<number> {
  const inked: number[] = [];
  for (let at = 0; at < data.length; at += 3) {
    if (endsSlice(at / 3)) await nextTurn();
    if ((data[at] as number) < 160) inked.push(at);
  }
  const every = Math.ceil(inked.length / MOST_SAMPLES);
  const samples = inked.filter((_, place) => place % every === 0);
  const gathering = (degrees: number) => {
    const rows = new Uint32Array(height + 2 * width);
    const rise = Math.tan((degrees * Math.PI) / 180);
    let pairs = 0;
    for (const at of samples) {
      const row = (width + at / width - (at % width) * rise) >> 2;
      pairs += rows[row] as number;
      rows[row] = (rows[row] as number) + 1;
    }
    return pairs;
  };
  let best = { degrees: 0, pairs: gathering(0) };
  for (let degrees = -STEEPEST; degrees <= STEEPEST; degrees += STEP) {
    await nextTurn();
    const pairs = gathering(degrees);
    if (pairs > best.pairs) best = { degrees, pairs };
  }
  return best.degrees;
}
