import { LinkifyIt } from 'linkify-it';

/** Finds web addresses, also without their scheme, and "mailto:". */
const linkify = new LinkifyIt({ fuzzyLink: true, fuzzyEmail: false }).add('ftp:', null).add('//', null);

type Run = { start: number; text: string; url?: string };

/** The whole text in runs, letter for letter. Those that are links have their full address. */
export function findLinks(text: string): Run[] {
  const runs: Run[] = [];
  let start = 0;
  for (const { index, lastIndex, raw, url } of linkify.match(text) ?? []) {
    runs.push({ start, text: text.slice(start, index) }, { start: index, text: raw, url });
    start = lastIndex;
  }
  return [...runs, { start, text: text.slice(start) }].filter((run) => run.text);
}
