import { getShortenedCurrentLocale, type ShortenedLocale } from '@/core/i18n/translate';

/** The phone's script engine knows few rules of languages, so the two that the app needs are written out here. */

const ACCENTS = /[\u0300-\u036f]/g;
/** What follows "z" among the characters, to stand for the last letters of the Swedish alphabet. */
const LAST_LETTERS: Record<string, string> = { å: '{', ä: '|', æ: '|', ö: '}', ø: '}' };

/** Of lists of folders, in every language: the server sorts them like this for everybody, with å, ä and ö last. */
export const TITLE_ORDER = 'sv' satisfies ShortenedLocale;

/** In lower case and without accents. In Swedish, å, ä and ö are letters of their own, for which others stand. */
export const getPlainLetters = (text: string | null | undefined, locale: ShortenedLocale): string => {
  const lower = (text ?? '').normalize('NFC').toLowerCase();
  const letters =
    locale === 'sv' ? lower.replace(/[åäæöø]/g, (letter) => LAST_LETTERS[letter] ?? letter) : lower;
  return letters.normalize('NFD').replace(ACCENTS, '');
};

const DIGITS = 10;

/**
 * Two texts are in the order of their keys: "Rum 2" comes before "Rum 10", on the server too. For long lists, which would
 * make the same keys again and again.
 */
export const getSortingKey = (text: string | null | undefined, locale: ShortenedLocale): string =>
  getPlainLetters(text, locale).replace(/\d+/g, (number) => number.padStart(DIGITS, '0'));

/** Alphabetical order of the language, in which capitals and accents count for nothing. */
export const compareTexts = (
  a: string | null | undefined,
  b: string | null | undefined,
  locale: ShortenedLocale = getShortenedCurrentLocale(),
): number => {
  const first = getSortingKey(a, locale);
  const second = getSortingKey(b, locale);
  if (first === second) return 0;
  return first < second ? -1 : 1;
};

const SEPARATORS = {
  en: { group: ',', decimal: '.', minus: '-' },
  sv: { group: '\u00a0', decimal: ',', minus: '−' },
};

/** "1,234.50" in English, "1 234,50" in Swedish, with a space that no line breaks at. No number, no text. */
export const formatTwoDecimals = (
  value: number,
  locale: ShortenedLocale = getShortenedCurrentLocale(),
): string => {
  if (!Number.isFinite(value)) return '';
  const { group, decimal, minus } = SEPARATORS[locale];
  const [whole = '', decimals] = Math.abs(value).toFixed(2).split('.');
  const text = `${whole.replace(/\B(?=(\d{3})+$)/g, group)}${decimal}${decimals}`;
  return value < 0 && /[1-9]/.test(text) ? minus + text : text;
};

/** "NEW FOLDER" and "new folder" both give "New folder". */
export const sentenceCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
