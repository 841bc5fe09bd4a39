import type { Fonts } from './fonts';

/** By then the first screen stands, and the faces that it did not need are fetched for a time without a network. */
const AFTER_THE_START = 2000;

/** The letters and signs of western Europe. */
const LATIN = 'U+0000-00FF, U+0131, U+0152-0153, U+2000-206F, U+20AC, U+2122, U+2212';

/** No face draws emoji, and one that is asked for them would be fetched whole for nothing. */
const ALL_BUT_EMOJI = 'U+0000-25FF, U+27C0-FDFF, U+FE10-FFFF';

/** In the browser build a font file is its address. */
const facesOf = (fonts: Fonts, unicodeRange: string) =>
  Object.entries(fonts).map(
    ([name, address]) => new FontFace(name, `url("${address}")`, { display: 'block', unicodeRange }),
  );

const load = (faces: FontFace[]) => void Promise.allSettled(faces.map((face) => face.load()));

let isAsked = false;

/**
 * A browser loads a face when a text first needs it, and holds back only that text. So nothing waits here. The small
 * `latin` files and the faces named in `first` are asked for at once, or the first screen would be laid out twice:
 * without them, and with them.
 */
export function askForFonts(fonts: Fonts, latin: Fonts, first: string[]) {
  if (isAsked) return;
  isAsked = true;
  const whole = facesOf(fonts, ALL_BUT_EMOJI);
  const small = facesOf(latin, LATIN);
  // Of two faces with one name, the later is asked first for a letter.
  for (const face of [...whole, ...small]) document.fonts.add(face);
  load([...small, ...whole.filter((face) => first.includes(face.family))]);
  setTimeout(() => load(whole), AFTER_THE_START);
}

export function useFontsReady(fonts: Fonts, latin: Fonts, first: string[]): boolean {
  askForFonts(fonts, latin, first);
  return true;
}
