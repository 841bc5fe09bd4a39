/**
 * Takes the pictures of the tutorials, and the one that opens the README, from the running app. Every slide is made in
 * both languages; `npm run tour -- folders sv` makes those of one tutorial in one of them, `-- hint` the hints,
 * `-- readme` the README's picture.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium, type Locator } from '@playwright/test';
import sharp from 'sharp';
import { drawHint, HINT_PICTURE, type HintName } from '../content/hints';
import type { Language } from './fillHome';
import { openStage, startHome } from './open';
import { takePhoto } from './pictures';
import { type Places, photos, talks, type Visit, visits } from './slides';
import { PHONE, type Stage } from './stage';
import { drawTalk } from './talk';

const ROOT = join(__dirname, '../..');
/** Width and height of a picture, in pixels. */
const SLIDE = 720;
/**
 * An opaque rounded square on nothing. Blended with `dest-in` it keeps the picture only where the
 * square is, so it must have the same size as the resized slide.
 */
const CORNERS = Buffer.from(
  `<svg xmlns="http://www.w3.org/2000/svg" width="${SLIDE}" height="${SLIDE}"><rect width="100%" height="100%" rx="40"/></svg>`,
);
/**
 * How many signed-in pages work through the visits of one language at the same time.
 */
const STAGES = 2;
const tab = (name: string) => (stage: Stage) => stage.openTab(name);
/** What the README shows. */
const FIRST_SIGHT: Visit['go'][] = [
  tab('Start'),
  tab('Folders'),
  async (stage, { folder }) => {
    await stage.goto(`/?cardId=${folder('Washing machine')}`);
    await stage.button('Add file').waitFor();
    await stage.closeTips();
    await stage.find('group', 'Receipt').evaluate((item) => item.scrollIntoView({ block: 'center' }));
  },
  tab('Timeline'),
  tab('Tasks'),
];

/**
 * `folders sv` gives the language `sv` and the name `folders`; any word but `en` and `sv` counts
 * as a name.
 */
const isLanguage = (word: string): word is Language => word === 'en' || word === 'sv';
const words = process.argv.slice(2);
const chosen = words.filter(isLanguage);
const languages: Language[] = chosen.length > 0 ? chosen : ['en', 'sv'];
const only = words.filter((word) => !isLanguage(word));
/**
 * Looks at the first word alone, so the name `folders` chooses a slide called `folders 2`. Without
 * names every slide is wanted.
 */
const wanted = (slide: string) => only.length === 0 || only.includes(slide.split(' ')[0] ?? '');
const missing: string[] = [];

async function keep(slide: string, language: Language, picture: Buffer) {
  // A slide needs two words, as both go into the file name: `folders 2` in Swedish ends up as
  // `folders/folders2_sv.webp`.
  const [name = '', page] = slide.split(' ');
  const folder = join(ROOT, 'server/content/bucket/howVorlaWorks', name);
  mkdirSync(folder, { recursive: true });
  const rounded = sharp(picture)
    .resize(SLIDE, SLIDE)
    .composite([{ input: CORNERS, blend: 'dest-in' }]);
  const webp = rounded.webp({ quality: 74, effort: 6 });
  writeFileSync(join(folder, `${name}${page}_${language}.webp`), await webp.toBuffer());
}

/**
 * The height that gives a cut as wide as the phone the proportions of a hint's picture.
 */
const HINT_HEIGHT = Math.round((PHONE.width * HINT_PICTURE.height) / HINT_PICTURE.width);

async function take(stage: Stage, slide: string, controls: Locator[]) {
  const [tutorial, name] = slide.split(' ');
  // The first word decides the way: `hint` goes to the drawing of hints, anything else is stored
  // as a slide.
  if (tutorial !== 'hint') return keep(slide, stage.language, await stage.cut(controls));
  await drawHint(name as HintName, stage.language, await stage.cut(controls, HINT_HEIGHT));
}

async function takeSlides(stage: Stage, places: Places, left: typeof visits) {
  // The stages share this list and empty it. `shift` runs without a pause between reading and
  // removing, so no two stages get the same visit.
  for (let visit = left.shift(); visit; visit = left.shift()) {
    const { go, slides } = visit;
    // Set before `go` runs, so that an error on the way there is also reported under a slide's
    // name.
    let current = Object.keys(slides)[0] ?? '';
    try {
      await go(stage, places);
      for (const [slide, find] of Object.entries(slides)) {
        current = slide;
        // `find` may give one locator or a list of them; `flat` makes a list of both.
        const controls = [await find(stage)].flat();
        // A slide that was not asked for is still looked up, because a later one in the same visit
        // may build on what `find` did.
        if (wanted(slide)) await take(stage, slide, controls);
        else await stage.atRest();
      }
    } catch (error) {
      // An error ends this visit, but the stage goes on with the next one.
      missing.push(`${current} (${stage.language}): ${(error as Error).message.split('\n')[0]}`);
    }
  }
}

/** The README's picture: phones side by side. */
async function takeFirstSight(stage: Stage, places: Places) {
  const [width, gap] = [300, 28];
  const height = Math.round((width * PHONE.height) / PHONE.width);
  // Five phones give 5 * 328 + 28 = 1668 pixels, with a gap on both outer sides.
  const size = { width: FIRST_SIGHT.length * (width + gap) + gap, height: height + 2 * gap };
  const round = Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" rx="26"/></svg>`,
  );
  const phones = [];
  for (const [place, go] of FIRST_SIGHT.entries()) {
    // One stage walks through the places in order, so each step starts where the one before it
    // ended.
    await go(stage, places);
    await stage.closeTips();
    const screen = await sharp(await stage.screen())
      .resize(width, height)
      .png()
      .toBuffer();
    const input = await sharp(screen)
      .composite([{ input: round, blend: 'dest-in' }])
      .png()
      .toBuffer();
    phones.push({ input, left: gap + place * (width + gap), top: gap });
  }
  // Three channels make the ground opaque, and it shows through the cut corners of the phones.
  const picture = sharp({ create: { ...size, channels: 3, background: '#dcd9d0' } }).composite(phones);
  writeFileSync(join(ROOT, 'docs/app.png'), await picture.png({ palette: true, quality: 92 }).toBuffer());
}

async function takeAll(browser: Browser, language: Language) {
  // A visit with one wanted slide is kept whole.
  const left = visits.filter(({ slides }) => Object.keys(slides).some(wanted));
  // Saves starting a server when there is nothing to take from it.
  if (left.length === 0 && !only.includes('readme')) return;
  const { server, anna, folder } = await startHome(language);
  try {
    // This picture exists in English only, so `readme sv` makes none.
    if (language === 'en' && (only.length === 0 || only.includes('readme')))
      await takeFirstSight(await openStage(browser, server.url, anna, language), { folder });
    const work = async () =>
      takeSlides(await openStage(browser, server.url, anna, language), { folder }, left);
    await Promise.all(Array.from({ length: STAGES }, work));
  } finally {
    await server.remove();
  }
}

async function main() {
  // Photos and talks need neither server nor browser, so they come before the launch.
  for (const language of languages) {
    for (const [slide, scene] of Object.entries(photos))
      if (wanted(slide)) await keep(slide, language, (await takePhoto(scene)).buffer);
    for (const [slide, lines] of Object.entries(talks))
      if (wanted(slide)) await keep(slide, language, await drawTalk(lines, language));
  }
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  try {
    for (const language of languages) await takeAll(browser, language);
  } finally {
    await browser.close();
  }
  if (missing.length === 0) return;
  console.error(`These slides keep their old picture:\n${missing.join('\n')}`);
  // Setting the code instead of exiting at once lets the message be written out first.
  process.exitCode = 1;
}

main();
