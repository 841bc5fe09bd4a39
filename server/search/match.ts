const MOST_WORDS = 12;
const LONGEST_WORD = 100;

/** The index holds every run of this many characters, and two spaces before each word. */
const RUN = 3;

const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`;

/**
 * What to ask the index for a typed text, or null when nothing was typed. Every word must occur: one of three
 * characters or more anywhere ("maskin" finds "Diskmaskin"), a shorter one at the beginning of a word. Words are
 * quoted, so nothing that is typed counts as a command.
 */
export function matchOf(homeId: string, text: string | null | undefined): string | null {
  const words = (text ?? '')
    .normalize('NFC')
    .split(/[\s\p{Cc}]+/u, MOST_WORDS)
    .filter(Boolean)
    .map((word) => [...word].slice(0, LONGEST_WORD))
    .map((letters) => quoted(' '.repeat(Math.max(RUN - letters.length, 0)) + letters.join('')));
  return words.length > 0 ? `home:${quoted(homeId.slice(0, RUN))} AND text:(${words.join(' AND ')})` : null;
}
