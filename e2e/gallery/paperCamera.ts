import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, mergeTests } from '@playwright/test';
import sharp from 'sharp';
import { test as gallery } from './fixtures';

export const FRAME = { width: 1600, height: 1200 };
export const DARK_WOOD = [90, 65, 45];
export const LIGHT_WOOD = [195, 180, 155];
const PAPER = [230, 230, 230];
const INK = [40, 40, 40];
const STAMP = [170, 90, 80];

/** Where a place on the page (each way from 0 to 1) is seen: turned, and narrower at the far end. */
function seenAt(across: number, down: number, shift: number) {
  const distance = 1.2 - 0.2 * down;
  return [
    800 + shift + (720 * across + 150 * down - 435) / distance,
    570 + (1000 * down - 130 * across - 450) / distance,
  ];
}

/** A line of text that begins at this place. The far end of a page is so little narrower that no letter shows it. */
function printed(text: string, across: number, down: number, shift: number) {
  const thousandth = 0.001;
  const [x = 0, y = 0] = seenAt(across, down, shift);
  const along = ([toX = 0, toY = 0]: number[]) => [toX - x, toY - y];
  const matrix = [
    along(seenAt(across + thousandth, down, shift)),
    along(seenAt(across, down + thousandth, shift)),
    x,
    y,
  ];
  return `<text transform="matrix(${matrix})" font-family="sans-serif" font-size="50" fill="rgb(${INK})">${text}</text>`;
}

/** With `shift`, a page lies on the table, that many pixels off the middle. It has a rule and a stamp, perhaps a text. */
export type Scene = { table?: number[]; shift?: number; stamp?: number[]; text?: string[] };

export function photo({ table = DARK_WOOD, shift, stamp = STAMP, text = [] }: Scene) {
  const box = (color: number[], left: number, top: number, right: number, bottom: number) => {
    const at = (across: number, down: number) => seenAt(across, down, shift ?? 0);
    return `<polygon points="${[at(left, top), at(right, top), at(right, bottom), at(left, bottom)]}" fill="rgb(${color})"/>`;
  };
  const page = [box(PAPER, 0, 0, 1, 1), box(INK, 0.1, 0.19, 0.9, 0.21), box(stamp, 0.6, 0.7, 0.8, 0.8)];
  const svg = `<svg width="${FRAME.width}" height="${FRAME.height}">
    <filter id="grain"><feTurbulence baseFrequency="0.003 0.06" numOctaves="3"/><feColorMatrix type="saturate" values="0"/></filter>
    <rect width="100%" height="100%" fill="rgb(${table})"/>
    <rect width="100%" height="100%" filter="url(#grain)" opacity="0.3"/>
    ${shift === undefined ? '' : page.join('')}
    ${text.map((line, index) => printed(line, 0.1, 0.3 + 0.08 * index, shift ?? 0)).join('')}
  </svg>`;
  return sharp(Buffer.from(svg)).jpeg({ quality: 90 }).toBuffer();
}

/** The browser's camera shows the file `film`, which it reads each time it starts. */
export const paperCamera = base.extend<object, { film: string }>({
  film: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads from this pattern which fixtures are needed
    async ({}, use) => {
      const folder = await mkdtemp(join(tmpdir(), 'vorla-paper-'));
      await use(join(folder, 'table.mjpeg'));
      await rm(folder, { recursive: true });
    },
    { scope: 'worker' },
  ],
  launchOptions: [
    ({ launchOptions, film }, use) => {
      const args = [
        ...(launchOptions.args ?? []),
        '--use-fake-ui-for-media-stream',
        `--use-file-for-fake-video-capture=${film}`,
      ];
      return use({ ...launchOptions, args });
    },
    { scope: 'worker' },
  ],
});

export const test = mergeTests(gallery, paperCamera);

export const showScene = async (film: string, scene: Scene) => writeFile(film, await photo(scene));
