import { LinkifyIt } from 'linkify-it';

/** Finds web addresses, also without their scheme, and "mailto:". */
const finder = (options: { fuzzyEmail: boolean }) =>
  new LinkifyIt({ fuzzyLink: true, ...options }).add('ftp:', null).add('//', null);
const links = finder({ fuzzyEmail: false });
const linksAndMail = finder({ fuzzyEmail: true });

/**
 * Begins with "+" or a zero and has 7 to 15 digits, with one sign at most between two of them. No date. The letter
 * before it is matched too: iOS before 16.4 knows no look-behind, and would refuse the whole script for one.
 */
const PHONE =
  /(?:^|[^\w+.,:/-])(?=(?!\d\d-\d\d-\d{4})((?:\+\d|\(?0)(?:[ \u00a0-]?\(?\d\)?){6,14})(?!\w|[.,:/-]\d))/g;

type Found = { index: number; lastIndex: number; url: string };
type Run = { start: number; text: string; url?: string };

const findPhones = (text: string): Found[] =>
  Array.from(text.matchAll(PHONE), ({ 0: before, 1: number = '', index: start }) => {
    const index = start + before.length;
    // In "+46 (0)8" the zero is for callers within the country.
    const called = number.startsWith('+') ? number.replace('(0)', '') : number;
    return { index, lastIndex: index + number.length, url: `tel:${called.replace(/[^+\d]/g, '')}` };
  });

const findContacts = (text: string): Found[] =>
  [...(linksAndMail.match(text) ?? []), ...findPhones(text)].sort((a, b) => a.index - b.index);

/**
 * The whole text in runs, letter for letter. Those that are links have their full address. `withContacts` finds mail
 * addresses and phone numbers too.
 */
export function findLinks(text: string, withContacts = false): Run[] {
  const runs: Run[] = [];
  let start = 0;
  for (const { index, lastIndex, url } of withContacts ? findContacts(text) : (links.match(text) ?? [])) {
    // A number inside an address belongs to the address, and one inside a longer number to that.
    if (index < start) continue;
    runs.push(
      { start, text: text.slice(start, index) },
      { start: index, text: text.slice(index, lastIndex), url },
    );
    start = lastIndex;
  }
  return [...runs, { start, text: text.slice(start) }].filter((run) => run.text);
}
