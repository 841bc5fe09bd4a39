/**
 * Joins what two people have written in one text since it was the same for both. What either has added stays, and what
 * either has removed goes. A line is known by its words, also where somebody has moved, divided or joined it. Lines that
 * only one of them has changed are as that one left them; lines that both have changed are joined word by word. Where both
 * have added something, the stored comes first. Only where both have changed the same words do both versions of the line
 * stay; a text of one line keeps both wordings side by side. A line that one has deleted, or written anew, and the other
 * has written in stays.
 */
import { applyBoth, changesOf, countOf, Effort, type Items, joinIds, type Rows, unchanged } from './lists.ts';

/** `theirs` is what is stored now. Of a text beyond all measure both versions stay, one after the other. */
type Join = (before: string, theirs: string, mine: string, effort?: Effort) => string;

/**
 * Each with the blank or line break before it. A stop at its end is a word by itself, since somebody who goes on puts it
 * there: "Milk" and "Milk, eggs" have the same first word.
 */
const wordsOf = (text: string): Items =>
  (text.trimEnd().match(/\s+\S+/g) ?? []).flatMap((word) => {
    let end = word.length;
    while ('.,;:!?'.includes(word.charAt(end - 1))) end -= 1;
    return end < word.length && word.charAt(end - 1).trim() ? [word.slice(0, end), word.slice(end)] : word;
  });
/** Only a stop has no blank before it. */
const isStop = (word = ' ') => !/^\s/.test(word);
/** A word is the same behind another blank and in another look, which notes write before it. */
const keyOf = (word: string) => word.trim().replace(/^\0\d+\0/, '');
const textOf = (words: Items) => words.map(keyOf).join(' ');
const blankAfter = (text: string) => text.slice(text.trimEnd().length);

/** How many times as long each takes as a pair of equal items, however short it is. */
const [A_TEXT, A_LINE, A_WORD] = [300, 10, 10];
const effortOf = (text: string) => A_LINE + A_WORD * text.split(/\s+/).length;

/** A line break that one has made before a word stays before what the other has made of it. */
const withBlank = ([from = '']: Items, [first, ...more]: Items) =>
  first ? [from.slice(0, from.length - from.trimStart().length) + first.trimStart(), ...more] : more;

function joinWords(before: string, theirs: string, mine: string, effort: Effort, isTitle = false): string {
  if (theirs === mine || mine === before) return theirs;
  if (theirs === before || !theirs.trim()) return mine;
  if (!mine.trim()) return theirs;
  const both = `${theirs}${isTitle ? ' ' : '\n'}${mine}`;
  if (!effort.spend(effortOf(before) + effortOf(both))) return both;
  // They begin with a blank, or the first word would be another one as soon as something is written before it.
  const [words, some, others] = [wordsOf(` ${before}`), wordsOf(` ${theirs}`), wordsOf(` ${mine}`)];
  let isDisputed = false;
  const joined = applyBoth(
    words,
    changesOf(words, some, effort, keyOf),
    changesOf(words, others, effort, keyOf),
    (was, one, other) => {
      if (was.every(isStop)) return [...one, ...other.slice(isStop(one.at(-1)) && isStop(other[0]) ? 1 : 0)];
      if (textOf(one) === textOf(was)) return withBlank(one, other);
      if (textOf(other) === textOf(was)) return withBlank(other, one);
      if (one.length > 0 && other.length > 0) isDisputed = true;
      return [...one, ...other];
    },
  );
  if (isDisputed && !isTitle) return both;
  const blank = blankAfter(blankAfter(mine) === blankAfter(before) ? theirs : mine);
  return joined.join('').replace(/^\s/, '') + blank;
}

const linesOf = (text: string) => (text ? text.split('\n') : []);

/** An empty line is known by the line above it: there are too many of them to compare. */
const lineKeys = (lines: Items) => lines.map((line, place) => (line.trim() ? line : `\n${lines[place - 1]}`));

/**
 * Of each line the places of those from which it comes: the same one, or else those that are gone and have given it half of
 * its words, or of theirs. Each word is given once: of two versions of a line only one comes from it.
 */
function originsOf(before: Items, after: Items, effort: Effort): number[][] {
  const wordsIn = (line = '') =>
    effort.spend(effortOf(line)) ? new Set(wordsOf(` ${line}`).map((word) => keyOf(word).toLowerCase())) : [];
  const origins: number[][] = after.map(() => []);
  const gone = new Set(before.keys());
  for (const [from, to] of unchanged(before.length, changesOf(lineKeys(before), lineKeys(after), effort))) {
    origins[to] = [from];
    gone.delete(from);
  }
  /** Of each word the line that is gone with it. One that stood in several tells nothing. */
  const givers = new Map<string, number>();
  for (const place of gone)
    for (const word of wordsIn(before[place])) givers.set(word, givers.has(word) ? -1 : place);
  const sizes = countOf(givers.values());
  const pairs = after.flatMap((line, to) => {
    const words = origins[to]?.length ? [] : [...wordsIn(line)].filter((word) => givers.get(word) !== -1);
    const given = new Map(words.map((word) => [givers.get(word) ?? -1, [] as string[]]));
    for (const word of words) given.get(givers.get(word) ?? -1)?.push(word);
    given.delete(-1);
    return [...given].map(([place, some]) => ({ to, place, some, count: words.length }));
  });
  for (const { to, place, some, count } of pairs.sort((one, other) => other.some.length - one.some.length)) {
    const given = some.filter((word) => givers.has(word));
    if (given.length * 2 < Math.min(count, sizes.get(place) ?? 1)) continue;
    origins[to]?.push(place);
    for (const word of given) givers.delete(word);
  }
  return origins;
}

/** Of each line the first of those with which it was made one. */
function headsOf(count: number, origins: readonly number[][], effort: Effort): number[] {
  const heads = Array.from({ length: count }, (_, place) => place);
  for (const places of origins) {
    const joined = new Set(places.map((place) => heads[place]));
    const [head = 0] = joined;
    if (joined.size > 1 && effort.spend(count))
      for (const [place, other] of heads.entries()) if (joined.has(other)) heads[place] = head;
  }
  return heads;
}

/**
 * What has one head is a row, also if only the other has made it one. What was added inside a line belongs to it, and any
 * other new lines are a row below.
 */
function rowsOf(lines: Items, origins: readonly number[][], heads: readonly number[], effort: Effort): Rows {
  const ownHeads = headsOf(heads.length, origins, effort);
  const rows = new Map<string, { text: string; head: number }>();
  const add = (id: string, text: string, head = -1) => {
    const above = rows.get(id);
    rows.set(id, { text: above ? `${above.text}\n${text}` : text, head });
  };
  let last = '';
  for (const [index, line] of lines.entries()) {
    const [place = -1] = origins[index] ?? [];
    const [id, head = -1] = [`${heads[place]}`, ownHeads[place]];
    const isSameRow = rows.get(id)?.head === head;
    if (place < 0 || (isSameRow && id !== last)) {
      add(`${last}\0`, line);
      continue;
    }
    const between = rows.get(`${id}\0`);
    if (isSameRow && between) {
      add(id, between.text);
      rows.delete(`${id}\0`);
    }
    add(id, line, head);
    last = id;
  }
  return rows;
}

/** For a text of many lines. */
export const joinText: Join = (before, theirs, mine, effort = new Effort()) => {
  if (theirs === mine || mine === before) return theirs;
  if (theirs === before) return mine;
  const [lines, some, others] = [linesOf(before), linesOf(theirs), linesOf(mine)];
  if (!effort.spend(A_TEXT + A_LINE * (lines.length + some.length + others.length)))
    return `${theirs}\n${mine}`;
  const origins = [originsOf(lines, some, effort), originsOf(lines, others, effort)] as const;
  const heads = headsOf(lines.length, origins.flat(), effort);
  const own = lines.map((_, place) => [place]);
  const was = rowsOf(lines, own, heads, effort);
  const [stored, given] = [
    rowsOf(some, origins[0], heads, effort),
    rowsOf(others, origins[1], heads, effort),
  ];
  return joinIds(was, stored, given, effort)
    .map((id) => {
      const [old, one, other] = [was, stored, given].map((rows) => rows.get(id)?.text);
      if (one === undefined || other === undefined || one === other) return one ?? other;
      return old === undefined ? `${one}\n${other}` : joinWords(old, one, other, effort);
    })
    .join('\n');
};

/** For a text of one line, such as a title. */
export const joinTitle: Join = (before, theirs, mine, effort = new Effort()) =>
  joinWords(before, theirs, mine, effort, true);
