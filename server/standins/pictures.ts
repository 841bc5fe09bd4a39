/*
 * Draws a street front or a road map as a PNG. The text of an address or a map centre is reduced
 * to small numbers, which choose the colour, shift or angle in a fixed SVG drawing, so the same
 * text gives the same picture. The finished drawing is rendered at the wanted size inside
 * `pictureWork`.
 */
import sharp from 'sharp';
import { pictureWork } from '../threads.ts';

const LARGEST = 1280;
const USUAL = { width: 600, height: 400 };

/** "600x400" as two numbers that can be drawn. */
export function sizeOf(text: string | null) {
  // Missing text or a missing side becomes 0 and a word becomes NaN, and `fits` turns down both.
  // One bad side drops the pair: "1281x400" gives 600 by 400.
  const [width = 0, height = 0] = (text ?? '').split('x').map(Number);
  const fits = (side: number) => Number.isInteger(side) && side > 0 && side <= LARGEST;
  return fits(width) && fits(height) ? { width, height } : USUAL;
}

/** A number from 0 up to, not including, `most`: always the same for the same text. */
const pick = (text: string, most: number) =>
  [...text].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 1_000_003, 7) % most;

/**
 * Drawings are made on a field of 600 by 400, which `slice` scales until it covers the picture. At
 * 300 by 300 the scale is 0.75, so 450 by 300 is drawn and 75 pixels are lost on the left and on
 * the right.
 */
const draw = (drawing: string, { width, height }: { width: number; height: number }) =>
  pictureWork(() =>
    sharp(
      Buffer.from(
        `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 600 400" preserveAspectRatio="xMidYMid slice">${drawing}</svg>`,
      ),
    )
      .png({ palette: true })
      .toBuffer(),
  );

const WALLS = ['#b5523b', '#e3c178', '#7d97a8', '#efe9dd', '#8aa583', '#c98f6b'] as const;

/** A house by its street. Each address has its own colour, and keeps it. */
export function streetPicture(address: string, size: { width: number; height: number }): Promise<Buffer> {
  const wall = WALLS[pick(address, WALLS.length)];
  // From -30 to 29. For the address "A" the sums are 282 and, with the "x", 8862: wall 282 % 6 = 0
  // and shift 42 - 30 = 12.
  const shift = pick(`${address}x`, 60) - 30;
  const window = (x: number, y: number) =>
    `<path d="M${x} ${y}h36v44h-36z" fill="#fff"/><path d="M${x + 4} ${y + 4}h12v36h-12zM${x + 20} ${y + 4}h12v36h-12z" fill="#9fc0cf"/>`;
  return draw(
    `<path d="M0 0h600v400H0z" fill="#cfe3ee"/><path d="M0 250q150-60 300-20t300-10v180H0z" fill="#9dba8c"/>
<g transform="translate(${shift} 0)"><path d="M170 160h260v150H170z" fill="${wall}"/><path d="M150 165 300 80l150 85z" fill="#5b4a45"/>
<path d="M360 84h26v46h-26z" fill="#8a6a5d"/><path d="M280 240h40v70h-40z" fill="#4d5b4f"/>${[195, 245, 320, 370].map((x) => window(x, 180)).join('')}${[205, 355].map((x) => window(x, 245)).join('')}</g>
<circle cx="80" cy="200" r="48" fill="#6f9763"/><path d="M74 230h12v80H74z" fill="#7a5f4d"/><circle cx="535" cy="215" r="38" fill="#7ea571"/><path d="M530 240h10v70h-10z" fill="#7a5f4d"/>
<path d="M0 310h600v20H0z" fill="#d9d4c8"/><path d="M0 330h600v70H0z" fill="#85878a"/><path d="M20 364h70m60 0h70m60 0h70m60 0h70m60 0h60" stroke="#fff" stroke-width="5"/>`,
    size,
  );
}

/** A road map with a marker in the middle. */
export function mapPicture(center: string, size: { width: number; height: number }): Promise<Buffer> {
  const turn = pick(center, 60) - 30;
  // The roads end at least 500 units from the centre and a corner is about 361 away, so no turn
  // brings a loose end into view.
  const roads = 'M-200 120h1000M-200 290h1000M120-300v1000M330-300v1000M520-300v1000M-100-100 700 520';
  return draw(
    `<path d="M0 0h600v400H0z" fill="#efebe2"/><g transform="rotate(${turn} 300 200)"><path d="M350 140h150v130H350z" fill="#cfe3c2"/><path d="M-200 430h1000v300H-200z" fill="#bcd9e6"/>
<path d="M150 150h60v50h-60zM230 150h70v40h-70zM150 220h50v50h-50zM220 210h80v60h-80zM20 150h70v110H20zM150 20h150v70H150z" fill="#ded8cb"/>
<path d="${roads}" fill="none" stroke="#d5cfc1" stroke-width="22"/><path d="${roads}" fill="none" stroke="#fff" stroke-width="16"/></g>
<path d="M300 200c-22-28-26-36-26-48a26 26 0 0 1 52 0c0 12-4 20-26 48z" fill="#099"/><circle cx="300" cy="152" r="9" fill="#fff"/>`,
    size,
  );
}
