/**
 * Joins what two people have written in one text since it was the same for both. What either has added stays, and what
 * either has removed goes. Lines that only one of them has changed are as that one left them; lines that both have
 * changed are joined word by word. Where both have added something, the stored comes first. Only where both have changed
 * the same words do both versions of the line stay; a text of one line keeps both wordings side by side. A line that one
 * has deleted and the other has written in stays.
 */
import { applyBoth, type Change, changesByKey, changesOf, Effort, type Items, unchanged } from './lists.ts';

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
const trimmed = (words: Items) => words.map((word) => word.trim());
const blankAfter = (text: string) => text.slice(text.trimEnd().length);

/** What goes on in the line, and the lines below it. */
function atLineBreak(words: Items, from = 0): [inLine: Items, below: Items] {
  const end = words.findIndex((word, index) => index >= from && word.includes('\n'));
  return end < 0 ? [words, []] : [words.slice(0, end), words.slice(end)];
}

function wordChanges(before: Items, after: Items, effort: Effort): Change[] {
  return changesByKey(before, after, trimmed, effort).flatMap(({ start, length, items }) => {
    if (length === 0) return { start, length, items };
    // The other may have gone on in the line, and that comes before the new lines.
    const [inLine, below] = atLineBreak(items, 1);
    return [
      { start, length, items: inLine },
      { start: start + length, length: 0, items: below },
    ];
  });
}

/** The texts begin with a blank, or their first word would be another one as soon as something is written before it. */
function joinWords(before: string, theirs: string, mine: string, effort: Effort) {
  if (!effort.spend(before.length + theirs.length + mine.length))
    return { text: theirs + mine, isDisputed: true };
  const words = wordsOf(before);
  let isDisputed = false;
  const joined = applyBoth(
    words,
    wordChanges(words, wordsOf(theirs), effort),
    wordChanges(words, wordsOf(mine), effort),
    (was, some, others) => {
      if (was.every(isStop)) {
        const isDouble = isStop(some.at(-1)) && isStop(others[0]);
        const [one, other] = [atLineBreak(some), atLineBreak(others.slice(isDouble ? 1 : 0))];
        return [one[0], other[0], one[1], other[1]].flat();
      }
      const same = trimmed(was).join(' ');
      if (trimmed(some).join(' ') === same) return others;
      if (trimmed(others).join(' ') === same) return some;
      if (some.length > 0 && others.length > 0) isDisputed = true;
      return [...some, ...others];
    },
  );
  const blank = blankAfter(blankAfter(mine) === blankAfter(before) ? theirs : mine);
  return { text: joined.join('') + blank, isDisputed };
}

const isEmpty = (lines: Items) => lines.every((line) => !line.trim());

function joinLines(before: Items, theirs: Items, mine: Items, effort: Effort): Items {
  if (isEmpty(mine)) return theirs;
  if (isEmpty(theirs)) return mine;
  if (isEmpty(before)) return [...theirs, ...mine];
  const blank = Math.max(before.length, theirs.length, mine.length) > 1 ? '\n' : ' ';
  const textOf = (lines: Items) => blank + lines.join('\n');
  const { text, isDisputed } = joinWords(textOf(before), textOf(theirs), textOf(mine), effort);
  return isDisputed ? [...theirs, ...mine] : text.slice(1).split('\n');
}

/** The words of some lines in one list, and the line of each. */
function wordsIn(lines: Items) {
  const [words, lineAt]: [string[], number[]] = [[], []];
  for (const [line, text] of lines.entries())
    for (const word of wordsOf(` ${text}`)) {
      if (isStop(word)) continue;
      words.push(word.trim());
      lineAt.push(line);
    }
  return { words, lineAt };
}

/** What each of some lines has become. One that was divided stands against several, and so do two that became one. */
function lineByLine(before: Items, after: Items, effort: Effort): Change[] {
  const gone = (line: number) => ({ start: line, length: 1, items: [] });
  if (after.length === 0) return before.map((_, line) => gone(line));
  const whole = { start: 0, length: before.length, items: after };
  if (before.length <= 1 && after.length === 1) return [whole];
  if (!effort.spend(before.join('').length + after.join('').length)) return [whole];

  /** Where each part ends. Lines belong together if they have a word in common. */
  const ends = [{ line: 0, next: 0 }];
  const [old, now] = [wordsIn(before), wordsIn(after)];
  for (const [from, to] of unchanged(old.words.length, changesOf(old.words, now.words, effort))) {
    const [line, next] = [old.lineAt[from] as number, now.lineAt[to] as number];
    const last = ends.at(-1) as (typeof ends)[0];
    if (line < last.line || next < last.next) ends.pop();
    else ends.push({ line, next });
    ends.push({ line: Math.max(last.line, line + 1), next: Math.max(last.next, next + 1) });
  }
  ends.push({ line: before.length, next: after.length });
  return ends.slice(1).flatMap(({ line, next }, index) => {
    const start = ends[index] as (typeof ends)[0];
    const items = after.slice(start.next, next);
    if (items.length > 0) return { start: start.line, length: line - start.line, items };
    return before.slice(start.line, line).map((_, place) => gone(start.line + place));
  });
}

const MOST_LINES = 50_000;
const linesOf = (text: string) => (text ? text.split('\n', MOST_LINES) : []);

/** An empty line is known by the line above it: any other would do as well, and then the lines between seem moved. */
function lineKeys(lines: Items) {
  let above = '';
  return lines.map((line) => {
    if (!line.trim()) return `\n${above}`;
    above = line.slice(0, 99);
    return line;
  });
}

/** For a text of many lines. */
export const joinText: Join = (before, theirs, mine, effort = new Effort()) => {
  if (theirs === mine || mine === before) return theirs;
  if (theirs === before) return mine;
  const [lines, some, others] = [linesOf(before), linesOf(theirs), linesOf(mine)];
  if ([lines, some, others].some(({ length }) => length === MOST_LINES)) return `${theirs}\n${mine}`;
  return applyBoth(
    lines,
    changesByKey(lines, some, lineKeys, effort),
    changesByKey(lines, others, lineKeys, effort),
    (was, one, other) =>
      applyBoth(was, lineByLine(was, one, effort), lineByLine(was, other, effort), (...versions) =>
        joinLines(...versions, effort),
      ),
  ).join('\n');
};

/** For a text of one line, such as a title. */
export const joinTitle: Join = (before, theirs, mine, effort = new Effort()) => {
  if (theirs === mine || mine === before) return theirs;
  if (theirs === before || !theirs.trim()) return mine;
  if (!mine.trim()) return theirs;
  return joinWords(` ${before}`, ` ${theirs}`, ` ${mine}`, effort).text.slice(1);
};
