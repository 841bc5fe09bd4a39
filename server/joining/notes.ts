/**
 * Joins what two people have written in one note. Its rows are known by their ids: what either has added stays in its
 * place, and what either has removed goes, unless the other has written in it. Of a row that both have changed the text
 * is joined like any other, with its styles and pictures; each of its marks, such as a tick, is as the one left it who
 * has changed it.
 */
import { isDeepStrictEqual } from 'node:util';
import { asKept } from '../db/database.ts';
import { newId } from '../db/ids.ts';
import { type Effort, joinIds } from './lists.ts';
import { joinText } from './texts.ts';

type Fields = Record<string, unknown>;
/** A line begins a span. Its break stands before the text, except at the start of a block. */
type Span = Fields & { text: string };
type Block = Fields & { content?: unknown };
type Row = Fields & { id: string; value: Block[] };

/** As a payload holds it. One that comes from a mail or another app has no rows. */
export type Note = { richContent?: unknown; content?: unknown };

const spansOf = ({ component, content }: Block) =>
  component === 'text' && Array.isArray(content)
    ? (content as Span[]).filter((span) => typeof span?.text === 'string')
    : undefined;

const PLAIN = { id: '', text: '', len: 0, stype: [], styleList: {}, tag: 'body' };

/**
 * Writes the text of a row so that `joinText` can join it: before each word of a span stands the number of its look
 * between two NULs, which no stored text holds. A picture is a number on a line of its own.
 */
class Looks {
  private readonly numbers = new Map<string, number>();
  private readonly found: Fields[] = [];
  /** That of an empty line. */
  private plain: Fields | undefined;

  /** Ids of spans and addresses of pictures change, though nobody has changed anything. */
  private numberOf(look: Fields, key: unknown) {
    const name = JSON.stringify(key);
    const number = this.numbers.get(name) ?? this.found.push(look) - 1;
    this.numbers.set(name, number);
    if (look.tag === 'body' && Array.isArray(look.stype) && look.stype.length === 0) this.plain ??= look;
    return number;
  }

  write(value: readonly Block[]): string {
    return value
      .map((block) => {
        const spans = spansOf(block);
        if (!spans) return `\0p${this.numberOf(block, block.imageId ?? block)}\0`;
        return spans
          .map((span) => {
            const number = this.numberOf(span, [span.stype, span.tag, span.readOnly]);
            return asKept(span.text).replace(/\S+/g, (word) => `\0${number}\0${word}`);
          })
          .join('');
      })
      .join('\n');
  }

  read(text: string): Block[] {
    return text.split(/\n?\0p(\d+)\0\n?/).map((part, index) =>
      index % 2 > 0
        ? (this.found[Number(part)] as Block)
        : {
            id: newId(),
            component: 'text',
            content: part.split('\n').flatMap((line, row) => this.readLine(line, row === 0)),
          },
    );
  }

  private readLine(line: string, isFirst: boolean): Span[] {
    const [blank = '', ...parts] = line.split(/\0(\d+)\0/);
    const runs: { look: Fields; text: string }[] = [];
    for (let index = 0; index < parts.length; index += 2) {
      const look = this.found[Number(parts[index])] as Fields;
      const last = runs.at(-1);
      if (last?.look === look) last.text += parts[index + 1];
      else runs.push({ look, text: parts[index + 1] as string });
    }
    if (!runs[0]) runs.push({ look: this.plain ?? PLAIN, text: '' });
    return runs.map(({ look, text: words }, index) => {
      const text = index > 0 ? words : `${isFirst ? '' : '\n'}${blank}${words}`;
      return { ...look, id: newId(), text, len: text.length, NewLine: index === 0 };
    });
  }
}

/** The app opens a note without rows as this one. */
const onlyRow = (value: Block[]): Row => ({
  id: 'text',
  type: 'RICH_TEXT',
  value,
  withBullet: false,
  withCheckBox: false,
  isCheckboxDone: false,
  sortable: false,
  draggable: false,
});

/** A row, and its text as `Looks` writes it. */
type Written = { row: Row; text: string };

/** The rows by their ids. One broken row spoils them all, as in the app: then the plain text counts. */
function rowsOf({ richContent, content }: Note, looks: Looks): Map<string, Written> {
  let rows = Array.isArray(richContent) ? (richContent as Row[]) : [];
  if (!rows.every((row) => Array.isArray(row?.value) && row.value.every(Boolean))) rows = [];
  if (rows.length === 0 && typeof content === 'string' && content)
    rows = [onlyRow(looks.read(asKept(content)))];

  const written = new Map<string, Written>();
  const times = new Map<string, number>();
  for (const row of rows) {
    // Two rows with one id should not be, but neither may be lost.
    const time = times.get(row.id) ?? 0;
    times.set(row.id, time + 1);
    written.set(time > 0 ? `${row.id}\0${time}` : row.id, { row, text: looks.write(row.value) });
  }
  return written;
}

function joinMarks(before: Row | undefined, theirs: Row, mine: Row) {
  const changed = Object.entries(mine).filter(([name, value]) => !isDeepStrictEqual(value, before?.[name]));
  return { ...theirs, ...Object.fromEntries(changed) };
}

/** What stands before the text of a row. */
const signOf = ({ withCheckBox, isCheckboxDone, withBullet }: Row) => {
  if (withCheckBox) return isCheckboxDone ? '\u25A3 ' : '\u25A1 ';
  return withBullet ? '\u2022 ' : '';
};

/** As the app makes it: a picture leaves an empty line. */
const plainText = (rows: readonly Row[]) =>
  rows
    .map((row) => {
      const texts = row.value.map(
        (block) =>
          spansOf(block)
            ?.map(({ text }) => text)
            .join('') ?? '\n',
      );
      return signOf(row) + texts.join('');
    })
    .join('\n');

/** The ids of their files. */
export const picturesIn = (richContent: unknown): string[] =>
  (Array.isArray(richContent) ? (richContent as Row[]) : [])
    .flatMap((row) => row?.value ?? [])
    .flatMap((block) => (typeof block?.imageId === 'string' ? block.imageId : []));

export function joinNote(before: Note, theirs: Note, mine: Note, effort: Effort) {
  const looks = new Looks();
  // The stored note comes last: if it has only text, that gets the look which the app has given to it.
  const [given, was, stored] = [rowsOf(mine, looks), rowsOf(before, looks), rowsOf(theirs, looks)];

  // Whoever makes a row inside another moves text, in which the other may write. So it is joined as a part of the row above.
  const made: Row[] = [];
  const isShared = (id: string) => stored.has(id) && given.has(id);
  for (const rows of [stored, given]) {
    let above: Written | undefined;
    for (const [id, written] of rows)
      if (was.has(id) || isShared(id))
        above = isShared(id) && written.text !== was.get(id)?.text ? written : undefined;
      else if (above) {
        above.text += `\n\0r${made.push(written.row) - 1}\0\n${written.text}`;
        rows.delete(id);
      }
  }

  const rows = joinIds(was, stored, given, effort).flatMap((id) => {
    const [old, one, other] = [was.get(id), stored.get(id), given.get(id)];
    if (!one || !other) return ((one ?? other) as Written).row;
    const marked = { ...joinMarks(old?.row, one.row, other.row), value: one.row.value };
    const text = joinText(old?.text ?? '', one.text, other.text, effort);
    const own = looks.write(other.row.value);
    return text.split(/\n?\0r(\d+)\0\n?/).flatMap((part, index, parts) => {
      if (index % 2 > 0) return [];
      const row = index > 0 ? (made[Number(parts[index - 1])] as Row) : marked;
      const same = looks.write(row.value) === part ? row : part === own ? other.row : undefined;
      return { ...row, value: same?.value ?? looks.read(part) };
    });
  });
  return { richContent: rows, content: plainText(rows) };
}
