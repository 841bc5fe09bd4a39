import type { NoteRow } from '@/data/pions/kinds';
import { CONTENT_TYPE } from '@/pions/richText/constants';
import type { RichTextBlock } from '@/platform/richTextInput/format';
import { type Cursor, getDataWithActivatedList, injectItemToData, newRow } from './rowOperations';

/**
 * What becomes of a note while it is edited. One of its rows is the current one: it had the focus last, and after each
 * edit it is given the focus again. Enter in a task or in an item of a list begins the next one, and in an empty one it
 * goes back to plain text. A tool changes the kind of an empty row, and of a filled one the line that the cursor is in.
 * Backspace removes an empty row, as long as there is another.
 *
 * A row that an edit does not concern stays the same object, so that it is not drawn again. One that only changes its
 * kind keeps its id, and so its input and the keyboard.
 */
export type Note = { rows: readonly NoteRow[]; currentId?: string };

type RowType = NoteRow['type'];

const currentIndex = ({ rows, currentId }: Note) => rows.findIndex(({ id }) => id === currentId);

const withRow = (note: Note, id: string | undefined, changes: Partial<NoteRow>): Note => ({
  ...note,
  rows: note.rows.map((row) => (row.id === id ? { ...row, ...changes } : row)),
});

function isEmptyRow({ value: [block, ...others] }: NoteRow): boolean {
  if (others.length || block?.component !== 'text') return !block;
  return block.content.length < 2 && !block.content[0]?.text;
}

/** What the current row's input holds now. */
export function write(note: Note, value: RichTextBlock[]): Note {
  const index = currentIndex(note);
  const list = getDataWithActivatedList(value, note.rows, index);
  if (!list) return withRow(note, note.currentId, { value });
  return { rows: list.data, currentId: list.data[index + list.newDataIndexDiff]?.id };
}

/** Begins a row of this kind at the cursor. */
export function addRow(note: Note, type: RowType, cursor: Cursor): Note {
  const index = currentIndex(note);
  const current = note.rows[index];
  const row = newRow(type);
  if (!current) return { rows: [...note.rows, row], currentId: row.id };
  if (isEmptyRow(current)) return withRow(note, current.id, { ...row, id: current.id, value: current.value });
  const { result, itemFocusDiff } = injectItemToData(row, note.rows, index, cursor);
  return { rows: result, currentId: result[index + itemFocusDiff]?.id };
}

/** Enter in a task, or in an item of a list. */
export function addNextRow(note: Note, cursor: Cursor): Note {
  const current = note.rows[currentIndex(note)];
  if (!current) return note;
  return addRow(note, isEmptyRow(current) ? CONTENT_TYPE.RICH_TEXT : current.type, cursor);
}

/** Backspace. The row above is next, or the one below the first. */
export function removeEmptyRow(note: Note): Note {
  const index = currentIndex(note);
  const current = note.rows[index];
  const next = note.rows[index - 1] ?? note.rows[index + 1];
  if (!current || !next || !isEmptyRow(current)) return note;
  return { rows: note.rows.filter((row) => row !== current), currentId: next.id };
}

export const tick = (note: Note, id: string, isCheckboxDone: boolean): Note =>
  withRow(note, id, { isCheckboxDone });
