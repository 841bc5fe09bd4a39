/**
 * Draws every picture that the server hands out: the drawings of folders, and what lies in its bucket.
 * Run it after a change to the content (`npx tsx tools/content/draw.ts`) and commit what it made.
 */
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';
import { png, ROOT, svg, write, written } from '../icons/canvas';
import { drawIcon } from '../icons/drawIcon';
import { icons } from '../icons/icons';
import { photos, talks, visits } from '../tour/slides';
import { drawHint, HINT_PICTURE } from './hints';
import { readContent, type Tint, thing, thingAt } from './things';

const CONTENT = 'server/content';
const BUCKET = `${CONTENT}/bucket`;
const LANGUAGES = ['en', 'sv'] as const;

type Drawings = Record<string, Tint & { drawings: string[] }>;
/**
 * A drawing takes the colours of the tint that lists it. One that no tint lists makes `tintOf`
 * give undefined despite its cast, and `scene` then throws as it unpacks the colours.
 */
const tints = Object.values(readContent('drawings') as Drawings);
const tintOf = (drawing: string) => tints.find(({ drawings }) => drawings.includes(drawing)) as Tint;

function drawFolders() {
  const license = path.join(ROOT, 'node_modules', '@phosphor-icons', 'core', 'LICENSE');
  // `removeLeftovers` clears this folder too, so the licence has to count as written just as the
  // drawings do.
  write(`${CONTENT}/drawings/LICENSE`, readFileSync(license));
  for (const { ink, drawings } of tints)
    for (const name of drawings)
      write(
        `${CONTENT}/drawings/${name}.svg`,
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" aria-hidden="true"><g transform="translate(51 51)scale(.6)">${thing(name, ink)}</g></svg>\n`,
      );
}

/** One thing with a second beside it, or three in a row, on a ground of 600 by 600. */
function scene(names: string[], { background, ink }: Tint) {
  const [first = '', second, third] = names;
  const disc = (x: number, y: number, radius: number, opacity = 1) =>
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" fill-opacity="${opacity}"/>`;
  // The ground reaches 300 past the 600 square on each side, since `webp` fits that square into
  // other shapes as well. An article of 900 by 1100 is scaled by 1.5 and so shows about 67 units
  // more above and below, which would otherwise stay bare.
  const ground = `<path d="M-300-300h1200v1200H-300z" fill="${background}"/>${disc(300, 300, 230, 0.45)}`;
  // Three things stand at 140, 300 and 460 across.
  if (second && third)
    return (
      ground +
      [first, second, third].map((name, place) => thingAt(name, ink, 140 + place * 160, 300, 136)).join('')
    );
  if (!second) return ground + thingAt(first, ink, 300, 300, 280);
  // Later shapes cover earlier ones: the white disc cuts a corner out of the first thing, and the
  // second lies on the disc.
  return (
    ground + thingAt(first, ink, 280, 280, 280) + disc(430, 430, 76) + thingAt(second, ink, 430, 430, 92)
  );
}

const webp = (body: string, width: number, height: number) =>
  sharp(svg(width, height, '0 0 600 600', body))
    .webp({ quality: 80, effort: 6 })
    .toBuffer();

/** The slides whose pictures `npm run tour` takes. */
const taken = new Set([photos, talks, ...visits.map(({ slides }) => slides)].flatMap(Object.keys));

async function drawTutorials() {
  const tutorials = readContent('tutorials') as { key: string; pictures: string[] }[];
  for (const [place, { key, pictures }] of tutorials.entries()) {
    // Tints go round by position, so a tutorial put in between shifts the colours of those after
    // it.
    const tint = tints[place % tints.length] as Tint;
    const scenes = pictures.map((names) => scene(names.split(' '), tint));
    const folder = `${BUCKET}/howVorlaWorks/${key}/${key}`;
    write(`${folder}Main.webp`, await webp(scenes[0] ?? '', 336, 336));
    for (const [page, body] of scenes.entries()) {
      // The picture holds no words, so one rendering serves each language.
      const picture = await webp(body, 720, 720);
      for (const language of LANGUAGES) {
        const file = `${folder}${page + 1}_${language}.webp`;
        // A picture taken from the app is left as it is, but noted in `written`, or
        // `removeLeftovers` would delete it. Pages count from 1, as in `key 1`.
        if (taken.has(`${key} ${page + 1}`)) written.add(path.join(ROOT, file));
        else write(file, picture);
      }
    }
  }
}

async function drawArticles() {
  for (const { key, drawing } of readContent('articles') as { key: string; drawing: string }[])
    write(`${BUCKET}/articles/${key}.webp`, await webp(scene([drawing], tintOf(drawing)), 900, 1100));
}

/** Icons that the server names; an app that has them packaged asks for none of these. */
async function drawIcons() {
  for (const { icon } of readContent('actions') as { icon: string }[]) {
    // `door_round` asks for the variant `round`, and plain `door` for `squared`.
    const [name = '', variant = 'squared'] = icon.split('_');
    // A row without a `file` goes by its key in camel case: `ARROW_LEFT` answers to `arrowLeft`.
    const row = Object.entries(icons).find(([key, { file }]) => (file ?? camelCase(key)) === name)?.[1];
    if (!row?.variants.includes(variant as never)) throw new Error(`There is no icon ${icon}.`);
    write(`${BUCKET}/icons_app/${icon}.png`, await png(drawIcon(row, variant as never, 96)));
  }
}

const camelCase = (key: string) =>
  key.toLowerCase().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

const HINT_TINT: Tint = { background: '#C3DCD3', ink: '#2D7B7E' };

/** Those about a control are taken from the app, as slides are. */
async function drawHints() {
  const { width, height } = HINT_PICTURE;
  const body = scene(['plugs', 'clock'], HINT_TINT);
  // The view leaves out 65 units at the top and bottom, which gives nearly the shape of
  // `HINT_PICTURE` and still holds the whole disc, from 70 to 530.
  const picture = sharp(svg(3 * width, 3 * height, '0 65 600 470', body));
  for (const language of LANGUAGES)
    await drawHint('Hintunconnected', language, await picture.clone().png().toBuffer());
  for (const name of readdirSync(path.join(ROOT, BUCKET, 'hints')))
    if (taken.has(`hint ${name.split('_')[0]}`)) written.add(path.join(ROOT, BUCKET, 'hints', name));
}

function removeLeftovers() {
  for (const folder of [`${CONTENT}/drawings`, BUCKET])
    for (const entry of readdirSync(path.join(ROOT, folder), { recursive: true, withFileTypes: true })) {
      // A recursive listing gives bare names, so the path needs the entry's own parent to match
      // the full paths in `written`.
      const file = path.join(entry.parentPath, entry.name);
      if (entry.isFile() && !written.has(file)) rmSync(file);
    }
}

async function main() {
  drawFolders();
  await drawTutorials();
  await drawArticles();
  await drawIcons();
  await drawHints();
  // Has to come last: it deletes whatever the steps before have not noted. If one of them throws,
  // nothing is deleted.
  removeLeftovers();
}

main();
