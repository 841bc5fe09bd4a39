/**
 * What the text of a type plate (see `plateText.ts`) says about the product. A plate is full of codes: ratings,
 * standards, the maker's postcode. So one is offered only where the plate names it, beside or above, and all of it was
 * read surely. Else nothing is, and the person picks from the words in the picture.
 */
import { productBrands } from '../../content/catalogue.ts';
import { DOUBTFUL } from './plateText.ts';

const label = (names: string) =>
  String.raw`\b(?:${names})(?:[ .-]*(?:n[or]|number|nummer|code))?(?![\p{L}])[ .:#]*`;

const MODEL = label('modell?|modèle|modelo|mod|e-nr|m/n');
/** Not "Refrigerant type" or "Plug type". */
const TYPE = String.raw`(?<!(?:^|\s)\p{L}+ |${DOUBTFUL} )${label('type?')}`;
const SERIAL = label('serial|serie|serien|ser|s/n|sn');
const VARIANT = label('pnc|variant|prod|product|art|p/n|12nc');
const ANY_LABEL = [MODEL, TYPE, SERIAL, VARIANT].join('|');
const ONLY_LABELS = new RegExp(`^(?:${ANY_LABEL}|[/ ])+$`, 'iu');

const DATE =
  /\b(?:19|20)\d\d[-./](?:0[1-9]|1[0-2])(?:[-./][0-3]\d)?\b|\b(?:0[1-9]|1[0-2])[./](?:19|20)\d\d\b/;

/** "230V", "50/60 Hz", "IPX4": on every plate, and part of no code. */
const RATING = String.raw`(?:AC|DC)?[\d.,/-]+ ?(?:V(?:AC|DC)?|Hz|k?W|kg|bar|MPa|rpm)\b|IPX?\d\d?(?!\S)`;
/** A code reaches to the end of its column, or to one of these. */
const END_OF_CODE = new RegExp(
  String.raw`\t|(?<!\S)(?:${ANY_LABEL}|${RATING}|${DATE.source})| \p{L}{5}`,
  'iu',
);
/** Up to four groups, with a digit among them. */
const CODE = /^(?=.*\d)(?=.{3})[A-Z0-9][A-Z0-9./-]*(?: [A-Z0-9][A-Z0-9./-]*){0,3}$/i;
/** Makers write a code in one case and avoid the letter O among digits: the reader has mistaken a character. */
const MISREAD = /\dO|O\d|[a-z].*[A-Z]|[A-Z].*[a-z]/;

/** Rows in which every name stands before its value, also where the plate has a row of names above a row of values. */
function rowsOf(text: string) {
  const rows = text.split('\n').map((row) => row.split('\t'));
  return rows.flatMap((cells, place) => {
    const below = rows[place + 1];
    return below?.length === cells.length && cells.every((cell) => ONLY_LABELS.test(cell))
      ? cells.map((cell, column) => `${cell} ${below[column]}`)
      : cells.join('\t');
  });
}

/** What stands behind each label of this sort: a code, or null. */
function codesBehind(pattern: string, text: string) {
  return rowsOf(text).flatMap((row) =>
    [...row.matchAll(new RegExp(String.raw`${pattern}[\s.:#]*`, 'giu'))].map((found) => {
      const [value = ''] = row.slice(found.index + found[0].length).split(END_OF_CODE);
      const code = value.replace(/[\s.,;]+$/, '');
      return CODE.test(code) && !MISREAD.test(code) ? code : null;
    }),
  );
}

const codeBehind = (pattern: string, text: string) => codesBehind(pattern, text).find(Boolean) ?? null;

const MOST_BRAND_WORDS = 3;

/** The first known brand; of two that begin alike, the longer. */
export function brandIn(text: string): string | null {
  const key = (name: string) => name.replace(/[^\p{L}\p{N}]/gu, '').toLowerCase();
  const words = text.split(/\s+/).filter((word) => key(word));
  for (const [index, word] of words.entries()) {
    const known = productBrands(word.replace(/^\W+|[.,:®™]+$/g, ''));
    for (let length = MOST_BRAND_WORDS; length > 0; length--) {
      const name = key(words.slice(index, index + length).join(''));
      const brand = known.find(({ title }) => key(title) === name);
      if (brand) return brand.title;
    }
  }
  return null;
}

/** The likeliest first. The type is the model only on a plate that names no other. */
export function modelsIn(text: string): { model: string; confidence: number }[] {
  const named = codesBehind(MODEL, text);
  const [model, type] = [named.find(Boolean), codeBehind(TYPE, text)];
  if (named.length > 0 && !model) return [];
  return [model, type]
    .filter((code) => typeof code === 'string')
    .map((code, place) => ({ model: code, confidence: place === 0 ? 0.9 : 0.7 }));
}

/** Null when the plate tells nothing at all. */
export function plateContent(text: string) {
  const content = {
    brand: brandIn(text),
    model: modelsIn(text)[0]?.model ?? null,
    variantNumber: codeBehind(VARIANT, text),
    serialNumber: codeBehind(SERIAL, text),
    factoryDate: DATE.exec(text)?.[0] ?? null,
  };
  return Object.values(content).some(Boolean) ? content : null;
}
