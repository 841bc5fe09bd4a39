import { readFileSync } from 'node:fs';

/** All drawings stand on the icon set's own grid. */
export const GRID = 256;
const CENTRE = GRID / 2;

/**
 * `bold` is the hand of every picture icon; `regular` is the quiet one for the icon font; `fill` stands for "fat" and
 * for chosen tabs; `tone` is only the soft ground under a two-tone icon.
 */
export type Weight = 'regular' | 'bold' | 'fill' | 'tone';

/** A glyph draws itself in any weight, in the current colour. */
export type Glyph = (weight: Weight) => string;

const readSet = (name: string, weight: 'regular' | 'bold' | 'fill' | 'duotone') => {
  const file = weight === 'regular' ? name : `${name}-${weight}`;
  const svg = readFileSync(require.resolve(`@phosphor-icons/core/assets/${weight}/${file}.svg`), 'utf8');
  return [...svg.matchAll(/<path d="([^"]+)"/g)].map(([, d]) => d ?? '');
};

/** The outlines of one glyph of the icon set, as path data. An unknown name fails here. */
export const outline = (name: string, weight: Weight) =>
  weight === 'tone' ? readSet(name, 'duotone').slice(0, -1) : readSet(name, weight);

const paths = (outlines: string[]) => outlines.map((d) => `<path d="${d}"/>`).join('');

export const fromSet =
  (name: string): Glyph =>
  (weight) =>
    paths(outline(name, weight));

export const toGlyph = (glyph: string | Glyph) => (typeof glyph === 'string' ? fromSet(glyph) : glyph);

/** Scaled about the middle of the grid, then moved. */
export const placed = (markup: string, scale: number, x = 0, y = 0) => {
  const shift = CENTRE * (1 - scale);
  return `<g transform="translate(${shift + x} ${shift + y}) scale(${scale})">${markup}</g>`;
};

let maskCount = 0;
const without = (markup: string, hole: string) => {
  maskCount += 1;
  const id = `hole${maskCount}`;
  return (
    `<mask id="${id}" maskUnits="userSpaceOnUse" x="-64" y="-64" width="384" height="384">` +
    `<rect x="-64" y="-64" width="384" height="384" fill="#fff"/>${hole}</mask><g mask="url(#${id})">${markup}</g>`
  );
};

/** Lines of our own, in the stroke of the set. */
const stroke = (d: string, colour = 'currentColor', width = 24) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

export const drawn =
  (d: string): Glyph =>
  (weight) =>
    weight === 'tone' ? `<path d="${d}"/>` : stroke(d, 'currentColor', weight === 'regular' ? 16 : 24);

/** The outline of a picture of these measures. */
export const frame = (width: number, height: number) =>
  drawn(`M${CENTRE - width / 2} ${CENTRE - height / 2}h${width}v${height}h${-width}Z`);

const SIGNS = { plus: 'M196 162V230M162 196H230', check: 'M162 200 186 224 230 174' };

/** A small sign in the lower right corner, with air around it. */
export const badge =
  (main: string, sign: keyof typeof SIGNS): Glyph =>
  (weight) => {
    const body = without(fromSet(main)(weight), '<circle cx="196" cy="196" r="62" fill="#000"/>');
    return weight === 'tone' ? body : body + stroke(SIGNS[sign]);
  };

/** Crossed out, like the set's own crossed glyphs. */
export const struck =
  (main: string): Glyph =>
  (weight) => {
    const line = 'M48 40 208 216';
    const body = without(fromSet(main)(weight), stroke(line, '#000', 60));
    return weight === 'tone' ? body : body + stroke(line);
  };

/** A sign inside a frame, thickened as much as it shrinks. */
export const inside =
  (around: string, sign: string, scale: number): Glyph =>
  (weight) => {
    const small = `<g stroke="currentColor" stroke-width="${Math.round(12 * (1 / scale - 1))}">${fromSet(sign)('bold')}</g>`;
    return fromSet(around)(weight) + (weight === 'tone' ? '' : placed(small, scale));
  };

/** Always solid, whatever the others are. */
export const solid =
  (name: string): Glyph =>
  (weight) =>
    weight === 'tone' ? '' : fromSet(name)('fill');

/** The app's own sign: a house whose door is a tick, and the tick a V. */
export const SIGN = { house: 'M128 40 220 112V208H36V112Z', tick: 'M84 128 120 174 174 104' };

export const mark: Glyph = (weight) => {
  if (weight === 'tone') return '';
  const house = `<path d="${SIGN.house}" stroke="currentColor" stroke-width="28" stroke-linejoin="round"/>`;
  return without(house, stroke(SIGN.tick, '#000', 28));
};
