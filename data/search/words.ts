import { getPlainLetters, TITLE_ORDER } from '@/core/text';

/**
 * What people have written and what they type are compared alike, here and by the server (`server/search/match.ts`): "wc"
 * finds "Badrum/WC", "cafe" finds "Café" and "0701234567" finds "070-123 45 67". Change both.
 */

const GAPS = /[\s!"#$%&'()*+,\-./:;<=>?@[\\\]^_`{|}~«·»–—‘’“”„•…]+/g;
const NUMBERS = / [^ ]+(?: \d[^ ]*)+/g;

/** With one space between them. */
const toWords = (text: string) => getPlainLetters(text.replace(GAPS, ' ').trim(), TITLE_ORDER);

/** A space before each word. Numbers come once more at the end, in one piece with the word before: "tel070123". */
export function toSearchedText(written: string): string {
  const words = toWords(written);
  const text = words && ` ${words}`;
  const numbers = text.match(NUMBERS) ?? [];
  return text + numbers.map((number) => ` ${number.replaceAll(' ', '')}`).join('');
}

/** A word of one or two letters is found only where one begins. */
const toWanted = (word: string) => (/^[^ ]{3}/u.test(word) ? word : ` ${word}`);

/** Tells whether a searched text has every word of the query. */
export function makeMatcher(query: string): (searchedText: string) => boolean {
  const typed = query.split(/\s+/).map(toWords).filter(Boolean).join('\n');
  // The parts of a number stay together, since it may be written with other gaps.
  const parts = typed
    .replace(/(\d)\n(?=\d)/g, '$1\t')
    .split('\n')
    .map((part) => ({
      words: part.split('\t').map(toWanted),
      number: /\d\s\d/.test(part) && toWanted(part.replace(/\s/g, '')),
    }));
  return (text) =>
    parts.every(
      ({ words, number }) =>
        words.every((word) => text.includes(word)) || (number !== false && text.includes(number)),
    );
}
