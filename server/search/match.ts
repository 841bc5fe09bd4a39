const MOST_WORDS = 12;
const LONGEST_WORD = 100;

/** The index holds every run of this many characters, and two spaces before each word. */
const RUN = 3;
const GAP = '  ';

// What `search_letters` does to the texts; capitals and accents are left to the index.
const GAPS = /[\s!"#$%&'()*+,\-./:;<=>?@[\\\]^_`{|}~«·»–—‘’“”„•…]+/g;
const LETTERS: Record<string, string> = { å: 'ꜳ', ä: 'æ', ö: 'ø' };

const entered = (text: string) =>
  text
    .normalize('NFC')
    .toLowerCase()
    .replace(GAPS, ' ')
    .trim()
    .replaceAll(' ', GAP)
    .replace(/[åäö]/g, (letter) => LETTERS[letter] as string);

function quoted(word: string) {
  const [first = ''] = word.split(GAP);
  const letters = [...word].slice(0, LONGEST_WORD).join('');
  return `"${' '.repeat(Math.max(RUN - [...first].length, 0))}${letters}"`;
}

/**
 * What to ask the index for a typed text, or null when it has no word. Every word must occur: one of three characters or
 * more anywhere ("maskin" finds "Diskmaskin"), a shorter one at the beginning of a word. Words are quoted, so nothing that
 * is typed counts as a command.
 */
export function matchOf(homeId: string, text: string | null | undefined): string | null {
  const typed = (text ?? '')
    .split(/[\s\p{Cc}]+/u, MOST_WORDS)
    .map(entered)
    .filter(Boolean);
  if (typed.length === 0) return null;
  // The parts of a number stay together, since it may be written with other gaps.
  const parts = typed
    .join('\n')
    .replace(/(\d)\n(?=\d)/g, '$1\t')
    .split('\n');
  const matches = parts.map((part) => {
    const words = part.split('\t').map(quoted).join(' AND ');
    return /\d\s+\d/.test(part) ? `(${words} OR ${quoted(part.replace(/\s+/g, ''))})` : words;
  });
  return `home:"${homeId.slice(0, RUN)}" AND text:(${matches.join(' AND ')})`;
}
