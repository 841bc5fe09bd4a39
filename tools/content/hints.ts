import sharp, { type OverlayOptions } from 'sharp';
import { enTranslations } from '@/core/i18n/en';
import { svTranslations } from '@/core/i18n/sv';
import { png, svg, write } from '../icons/canvas';
import { lettering } from '../icons/lettering';

/** The pictures that explain one thing over the whole screen, by the names that the app asks for. Their words are the app's own texts, `hintWords`. */
export const hints = {
  Hinttags: 'TAGS',
  Hintinfo: 'INFORMATION_TILES',
  Hintcard: 'CARD',
  Hinttitle: 'CARD_TITLE',
  Hintunconnected: 'TBI',
  Hinttagowntitle: 'TAG_OWN_TITLE',
  Hintshortcut: 'SHORTCUT',
  Hinttodo: 'TODO',
} as const;
export type HintName = keyof typeof hints;

const LOCALES = {
  en: { name: 'en-GB', words: enTranslations.hintWords },
  sv: { name: 'sv-SE', words: svTranslations.hintWords },
} as const;
/** Half as dense again as the name says, since a screen is wider than the card and shows it at its own width. */
const DENSITIES = { '': 1.5, '@2x': 3, '@3x': 4.5 };
const [WIDTH, HEIGHT] = [320, 440];
/** Of the picture above the words. */
export const HINT_PICTURE = { width: WIDTH, height: 250 };

/** A card with a picture, a heading and a few lines, once for each density of screens. */
export async function drawHint(name: HintName, language: 'en' | 'sv', picture: Buffer) {
  const locale = LOCALES[language];
  const { title, text } = locale.words[hints[name]];
  for (const [suffix, density] of Object.entries(DENSITIES)) {
    const at = (value: number) => value * density;
    const sized = sharp(picture).resize(at(HINT_PICTURE.width), at(HINT_PICTURE.height));
    const parts: OverlayOptions[] = [
      { input: await sized.png().toBuffer(), left: 0, top: 0 },
      await lettering(title, { size: at(22), x: at(160), y: at(290), colour: '#222222', face: 'bold' }),
      await lettering(text, { size: at(13), x: at(160), y: at(360), colour: '#555555' }),
    ];
    const body = (fill: string) => `<rect width="${WIDTH}" height="${HEIGHT}" rx="16" fill="${fill}"/>`;
    const [sheet, round] = ['#fff', '#000'].map((fill) =>
      svg(at(WIDTH), at(HEIGHT), `0 0 ${WIDTH} ${HEIGHT}`, body(fill)),
    ) as [Buffer, Buffer];
    const card = await sharp(sheet).composite(parts).png().toBuffer();
    const file = `server/content/bucket/hints/${name}_${locale.name}${suffix}.png`;
    write(file, await png(sharp(card).composite([{ input: round, blend: 'dest-in' }])));
  }
}
