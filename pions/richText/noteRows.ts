import { debugLog } from '@/core/store/debugLog';
import type { NoteRow } from '@/data/pions/kinds';
import { createId, createTextBlock, type RichTextBlock } from '@/platform/richTextInput/format';
import { BULLET_SYMBOL, CONTENT_TYPE } from './constants';
import { richEditorInputStyles } from './styles';

/**
 * A note is stored twice: as rows for those who show its look, and as plain text for everybody else. The text is always
 * made from the rows; a note that was never in the editor has none, and then its text is read as its one row.
 */

const TICKED = '\u25A3';
const UNTICKED = '\u25A1';

const markerOf = ({ withCheckBox, isCheckboxDone, withBullet }: NoteRow) => {
  if (withCheckBox) return `${isCheckboxDone ? TICKED : UNTICKED} `;
  return withBullet ? `${BULLET_SYMBOL} ` : '';
};

/** A picture leaves an empty line. */
const textOf = (block: RichTextBlock) =>
  block.component === 'text' ? block.content.map(({ text }) => text).join('') : '\n';

/** The plain text of a note's rows, which may also come as JSON. Empty when they are no rows. */
export function convertToPlainText(rows: readonly NoteRow[] | string): string {
  try {
    const list: unknown = typeof rows === 'string' ? JSON.parse(rows) : rows;
    if (!Array.isArray(list)) throw new Error('convertToPlainText: Wrong data format');
    return (list as NoteRow[]).map((row) => markerOf(row) + row.value.map(textOf).join('')).join('\n');
  } catch (error) {
    debugLog((error as Error).message);
    return '';
  }
}

/** A new row. Without a `value` it holds one empty text. */
export const getEntityTemplate = ({
  type = CONTENT_TYPE.RICH_TEXT,
  value = [createTextBlock(richEditorInputStyles)],
  withBullet = false,
  withCheckBox = false,
  isCheckboxDone = false,
  sortable = false,
  draggable = false,
}: Partial<Omit<NoteRow, 'id'>> = {}): NoteRow => ({
  id: createId(),
  type,
  value,
  withBullet,
  withCheckBox,
  isCheckboxDone,
  sortable,
  draggable,
});

/** Whether the note is shown by its rows. One row that lacks its content spoils them all. */
export const hasRows = (rows?: readonly NoteRow[] | null): rows is readonly NoteRow[] =>
  Array.isArray(rows) && rows.length > 0 && rows.every((row) => Array.isArray(row?.value));

/** The row of a note that has only its text. All devices and the server call it so, or two people would make it two rows. */
const PLAIN_ROW = 'text';

/** What the editor begins with. Plain text is taken letter for letter: nothing in it is markup. */
export function readNoteRows({
  richContent,
  content,
}: {
  richContent?: readonly NoteRow[] | null;
  content?: string | null;
}): NoteRow[] {
  if (!hasRows(richContent)) {
    const value = [createTextBlock(richEditorInputStyles, content ?? '')];
    return [{ ...getEntityTemplate({ value }), id: PLAIN_ROW }];
  }
  return richContent.map((row) =>
    row.type === CONTENT_TYPE.RICH_TASK && typeof row.draggable !== 'boolean'
      ? { ...row, draggable: true }
      : row,
  );
}

/** What is seen of a row. The ids inside it and the addresses of its pictures change without anybody's doing. */
const lookOf = ({ id, type, value, withCheckBox, isCheckboxDone, withBullet }: NoteRow) => {
  const blocks = value.map((block) =>
    block.component === 'text'
      ? block.content.map(({ text, stype, tag }) => [text, stype, tag])
      : (block.imageId ?? block.url),
  );
  return JSON.stringify([id, type, blocks, withCheckBox, isCheckboxDone, withBullet]);
};

export const areSameRows = (rows: readonly NoteRow[], others: readonly NoteRow[]) =>
  rows.length === others.length &&
  rows.every((row, index) => {
    const other = others[index] as NoteRow;
    return row === other || lookOf(row) === lookOf(other);
  });
