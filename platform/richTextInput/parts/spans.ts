/**
 * The rules of editing spans. New text looks like the first character that it replaces, or else like the one before
 * it, unless styles were chosen for it. After every edit each line begins a span, equal neighbours are one span, a
 * line has one tag, and a line break looks like the text that follows it. A span keeps its id; where it is divided,
 * the first part does.
 */
import { createId, type RichTextSpan, type StyleTable, storedStyleOf } from '../format';
import type { TextChange } from './textChange';

export type Range = { start: number; end: number };

export const cursorAt = (offset: number): Range => ({ start: offset, end: offset });

/** A span without the fields that follow from the others. */
type Run = Pick<RichTextSpan, 'id' | 'text' | 'stype' | 'tag' | 'readOnly'>;

export const textOf = (spans: Run[]) => spans.map(({ text }) => text).join('');

export const sameStyles = (some: string[], others: string[]) =>
  some.length === others.length && some.every((name) => others.includes(name));

/** A list's marker that is changed becomes ordinary text. */
const withText = (run: Run, text: string): Run =>
  text === run.text ? run : { ...run, text, readOnly: false };

function slice(runs: Run[], start: number, end = Number.POSITIVE_INFINITY): Run[] {
  let offset = 0;
  return runs.flatMap((run) => {
    const text = run.text.slice(Math.max(start - offset, 0), Math.max(end - offset, 0));
    offset += run.text.length;
    return text ? [withText(run, text)] : [];
  });
}

/** On a border it is the earlier one. */
function runAt(runs: Run[], offset: number): Run {
  let end = 0;
  for (const run of runs) {
    end += run.text.length;
    if (end >= offset) return run;
  }
  return runs.at(-1) ?? { id: createId(), text: '', stype: [], tag: 'body' };
}

function joinEquals(runs: Run[]): Run[] {
  const joined: Run[] = [];
  for (const run of runs) {
    const last = joined.at(-1);
    if (!last || run.text.startsWith('\n')) joined.push(run);
    else if (last.text === '\n')
      joined[joined.length - 1] = { ...run, id: last.id, tag: last.tag, text: `\n${run.text}` };
    else if (!last.readOnly && !run.readOnly && sameStyles(last.stype, run.stype))
      joined[joined.length - 1] = { ...last, text: last.text + run.text };
    else joined.push({ ...run, tag: last.tag });
  }
  return joined;
}

/** `first` lends its id and tag to the empty span that stands for an empty first line. */
function toSpans(runs: Run[], first: Run, table: StyleTable): RichTextSpan[] {
  const lines = runs.flatMap((run) => run.text.split(/(?=\n)/).map((text) => withText(run, text)));
  const joined = joinEquals(lines.filter(({ text }) => text));
  if (!joined[0] || joined[0].text.startsWith('\n')) joined.unshift({ ...withText(first, ''), stype: [] });

  const taken = new Set<string>();
  return joined.map(({ id, text, stype, tag, readOnly }, index) => {
    const ownId = taken.has(id) ? createId() : id;
    taken.add(ownId);
    return {
      id: ownId,
      text,
      len: text.length,
      stype,
      styleList: storedStyleOf({ stype, tag }, table),
      tag,
      NewLine: index === 0 || text.startsWith('\n'),
      ...(readOnly && { readOnly }),
    };
  });
}

const replaceRange = (spans: Run[], { start, end }: Range, runs: Run[]) => [
  ...slice(spans, 0, start),
  ...runs,
  ...slice(spans, end),
];

/** `chosen` styles go to added text only: a keyboard that corrects the word before does not use them up. */
export function applyChange(spans: Run[], change: TextChange, table: StyleTable, chosen?: string[]) {
  const replaces = change.end > change.start;
  const model = runAt(spans, replaces ? change.start + 1 : change.start);
  const stype = chosen && !replaces ? chosen : model.stype;
  const added = { ...model, text: change.inserted, stype, readOnly: false };
  return toSpans(replaceRange(spans, change, [added]), runAt(spans, 0), table);
}

/** What follows `offset` begins a line then, if it did not already. */
export const breakLine = (spans: RichTextSpan[], offset: number, table: StyleTable) =>
  ['\n', undefined].includes(textOf(spans)[offset])
    ? spans
    : applyChange(spans, { start: offset, end: offset, inserted: '\n' }, table);

export const sliceSpans = (spans: Run[], { start, end }: Range, table: StyleTable) =>
  toSpans(slice(spans, start, end), runAt(spans, start), table);

export const joinSpans = (first: Run[], second: Run[], table: StyleTable) =>
  toSpans([...first, ...second], runAt(first, 0), table);

export const tagAt = (spans: Run[], { start }: Range) => runAt(spans, start).tag;

/** The styles that all of a selection has, or those that text typed at a cursor gets. */
export function stylesAt(spans: Run[], { start, end }: Range): string[] {
  const [first, ...others] = slice(spans, start, end).filter(({ text }) => text !== '\n');
  if (!first) return runAt(spans, end).stype;
  return first.stype.filter((name) => others.every(({ stype }) => stype.includes(name)));
}

const EXCLUSIVE = ['color', 'backgroundColor'] as const;

/** A colour takes the place of another colour, and a highlight that of another highlight. */
export function switchStyle(styles: string[], name: string, isOn: boolean, table: StyleTable): string[] {
  if (!isOn) return styles.filter((other) => other !== name);
  if (styles.includes(name)) return styles;
  const isRival = (other: string) => EXCLUSIVE.some((key) => table[name]?.[key] && table[other]?.[key]);
  return [...styles.filter((other) => !isRival(other)), name];
}

/** Takes the style off a selection that has it throughout, and puts it on any other. */
export function toggleStyle(spans: Run[], range: Range, name: string, table: StyleTable) {
  const isOn = !stylesAt(spans, range).includes(name);
  const styled = slice(spans, range.start, range.end).map((run) => ({
    ...run,
    stype: switchStyle(run.stype, name, isOn, table),
  }));
  return toSpans(replaceRange(spans, range, styled), runAt(spans, 0), table);
}

/** For every line that the range touches. */
export function setTag(spans: Run[], range: Range, tag: string, table: StyleTable) {
  const breakBefore = textOf(spans).slice(0, range.start).lastIndexOf('\n');
  const start = Math.max(breakBefore, 0);
  // A line follows its first character, so an empty range at the very start must take that in.
  const end = textOf(spans).startsWith('\n') ? range.end : Math.max(range.end, 1);
  const tagged = slice(spans, start, end).map((run) => ({ ...run, tag }));
  const first = runAt(spans, 0);
  return toSpans(
    replaceRange(spans, { start, end }, tagged),
    breakBefore < 0 ? { ...first, tag } : first,
    table,
  );
}
