import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { NoteRow } from '@/data/pions/kinds';
import { CONTENT_TYPE } from '@/pions/richText/constants';
import { getEntityTemplate } from '@/pions/richText/noteRows';
import { richEditorInputStyles } from '@/pions/richText/styles';
import {
  createId,
  createTextBlock,
  type RichTextBlock,
  type RichTextSpan,
  type TextBlock,
} from '@/platform/richTextInput/format';
import type { RichTextInputHandle } from '@/platform/richTextInput/types';

/**
 * How a row is divided when another begins inside it. A row of the same kind, which Enter begins, takes what follows the
 * cursor. One of another kind takes the cursor's line as a whole, and what follows that becomes a text row of its own. A
 * text row stays above that line even if it is empty then: the server finds there what others write in the line. A task or
 * an item of a list leaves no empty row, and changes its kind if it has only this line. At the very start or end nothing is
 * divided, and the new row stands before or after.
 *
 * All of these give new rows back and leave those that they were given as they are. A row that is broken is never
 * divided.
 */

type Rows = readonly NoteRow[];

/** Where the cursor is or was last, as a row's input tells it. */
export type Cursor = Pick<RichTextInputHandle, 'focusInputIndex' | 'cursorPosition'>;

const ROW_OF_TYPE = {
  [CONTENT_TYPE.RICH_TEXT]: {},
  [CONTENT_TYPE.RICH_TASK]: { withCheckBox: true, sortable: true, draggable: true },
  [CONTENT_TYPE.RICH_LIST]: { withBullet: true, sortable: true },
};

export const newRow = (type: NoteRow['type']) => getEntityTemplate({ type, ...ROW_OF_TYPE[type] });

const replaced = <Item>(items: readonly Item[], index: number, ...others: Item[]): Item[] => [
  ...items.slice(0, index),
  ...others,
  ...items.slice(index + 1),
];

const emptySpan = () => createTextBlock(richEditorInputStyles).content[0] as RichTextSpan;

const lineWith = (span: RichTextSpan, text: string) => ({ ...span, text, len: text.length, NewLine: true });

/** The first span of a block has no line break. */
const clearNewLineContentChar = (span: RichTextSpan) => lineWith(span, span.text.replace(/^\n/, ''));

function linesOf(span: RichTextSpan): RichTextSpan[] {
  const [first = '', ...others] = span.text.split(/(?=\n)/);
  if (!others.length) return [span];
  return [
    { ...span, text: first, len: first.length },
    ...others.map((text) => ({ ...lineWith(span, text), id: createId() })),
  ];
}

/** The first span of the next line, or the end. */
function endOfLine(content: readonly RichTextSpan[], contentIndex: number) {
  const next = content.findIndex(({ text }, index) => index > contentIndex && text.startsWith('\n'));
  return next < 0 ? content.length : next;
}

/** The value on both sides of some spans, which are in neither. Each side has room for text. */
function divide(value: readonly RichTextBlock[], valueIndex: number, start: number, end = start + 1) {
  const block = value[valueIndex] as TextBlock;
  const before = block.content.slice(0, start);
  const [next = emptySpan(), ...after] = block.content.slice(end);
  return {
    above: [...value.slice(0, valueIndex), { ...block, content: before.length ? before : [emptySpan()] }],
    below: [
      { ...block, id: createId(), content: [clearNewLineContentChar(next), ...after] },
      ...value.slice(valueIndex + 1),
    ],
  };
}

/** The value on both sides of a place in a span. An empty line that ends there is on neither. */
function divideSpan(value: readonly RichTextBlock[], valueIndex: number, index: number, offset: number) {
  const block = value[valueIndex] as TextBlock;
  const span = block.content[index] as RichTextSpan;
  const [text, rest] = [span.text.slice(0, offset), span.text.slice(offset)];
  const parts = [{ ...span, text, len: offset }];
  // At the end of a line the new row begins with an empty one: what is typed there must not join the next line.
  if (rest || endOfLine(block.content, index) === index + 1)
    parts.push({ ...lineWith(span, rest), id: createId() });
  const content = replaced(block.content, index, ...parts);
  const start = text === '\n' ? index : index + 1;
  return divide(replaced(value, valueIndex, { ...block, content }), valueIndex, start, index + 1);
}

const NOWHERE = { valueIndex: -1, contentIndex: -1, cursorPosition: -1 };

/** The span that the cursor is in; on a border the earlier one. */
function findCNCursorPosition({ value }: NoteRow, { focusInputIndex, cursorPosition }: Cursor) {
  const block = value[focusInputIndex];
  if (block?.component !== 'text') return NOWHERE;
  let start = 0;
  for (const [contentIndex, { text }] of block.content.entries()) {
    const offset = cursorPosition - start;
    if (offset <= text.length) return { valueIndex: focusInputIndex, contentIndex, cursorPosition: offset };
    start += text.length;
  }
  return NOWHERE;
}

/** A note that was never edited holds all its lines in one span. */
const splitLines = (block: RichTextBlock): RichTextBlock =>
  block.component === 'text' ? { ...block, content: block.content.flatMap(linesOf) } : block;

/** Puts a row where the cursor is. `itemFocusDiff` is 0 if it then has the place of the current row, and 1 if the next. */
export function injectItemToData(item: NoteRow, rows: Rows, index: number, cursor: Cursor) {
  const current = rows[index] as NoteRow;
  const after = (row = current, next = item) => ({
    result: replaced(rows, index, row, next),
    itemFocusDiff: 1,
  });
  try {
    const value = current.value.map(splitLines);
    const { valueIndex, contentIndex, cursorPosition } = findCNCursorPosition({ ...current, value }, cursor);
    const block = value[valueIndex];
    const span = block?.component === 'text' && block.content[contentIndex];
    if (!span) return after();
    if (valueIndex + contentIndex + cursorPosition === 0)
      return { result: replaced(rows, index, item, current), itemFocusDiff: 0 };

    const isLast = valueIndex === value.length - 1 && contentIndex === block.content.length - 1;
    if (isLast && cursorPosition === span.text.length) {
      if (span.text !== '\n') return after();
      const content = block.content.slice(0, -1);
      return after({ ...current, value: replaced(value, valueIndex, { ...block, content }) });
    }

    if (item.type === current.type) {
      const { above, below } = divideSpan(value, valueIndex, contentIndex, cursorPosition);
      return after({ ...current, value: above }, { ...item, value: below });
    }

    const start = block.content.findLastIndex(
      ({ text }, other) => other === 0 || (other <= contentIndex && text.startsWith('\n')),
    );
    const end = endOfLine(block.content, contentIndex);
    const isText = current.type === CONTENT_TYPE.RICH_TEXT;
    const hasAbove = isText || valueIndex + start > 0;
    const hasBelow = isText || valueIndex < value.length - 1 || end < block.content.length;
    if (!hasAbove && !hasBelow) {
      const changed = { ...item, id: current.id, value: current.value };
      return { result: replaced(rows, index, changed), itemFocusDiff: 0 };
    }

    const { above, below } = divide(value, valueIndex, start, end);
    const [first, ...others] = block.content.slice(start, end) as [RichTextSpan, ...RichTextSpan[]];
    const content = [clearNewLineContentChar(first), ...others];
    const moved = { ...item, value: [{ ...block, id: createId(), content }] };
    const result = replaced(
      rows,
      index,
      ...(hasAbove ? [{ ...current, value: above }] : []),
      moved,
      ...(hasBelow ? [{ ...(hasAbove ? getEntityTemplate() : current), value: below }] : []),
    );
    return { result, itemFocusDiff: hasAbove ? 1 : 0 };
  } catch (error) {
    logError(ERRORS.RICH_EDITOR.LIST_ITEM_INJECT, error);
    return after();
  }
}

const TRIGGERS = ['- ', '* '];

/** The line that is to become an item of a list: a dash or a star and a blank, and nothing else, whatever its look. */
function findListTriggerPosition(value: readonly RichTextBlock[]): [block: number, span: number] {
  for (const [valueIndex, block] of value.entries()) {
    if (block.component !== 'text') continue;
    const contentIndex = block.content.findLastIndex(
      ({ text }, index) =>
        TRIGGERS.some((trigger) => text === `\n${trigger}` || (index === 0 && text === trigger)) &&
        endOfLine(block.content, index) === index + 1,
    );
    if (contentIndex >= 0) return [valueIndex, contentIndex];
  }
  return [-1, -1];
}

/**
 * Turns the line in which somebody has begun a list into an item of it. `newDataIndexDiff` tells how far below the
 * current row that is. Gives nothing when no list was begun.
 */
export function getDataWithActivatedList(value: RichTextBlock[], rows: Rows, index: number) {
  try {
    const [valueIndex, contentIndex] = findListTriggerPosition(value);
    const block = value[valueIndex];
    if (block?.component !== 'text') return undefined;
    const current = rows[index] as NoteRow;
    const item = newRow(CONTENT_TYPE.RICH_LIST);
    const { length } = block.content;

    if (value.length === 1 && length === 1)
      return { data: replaced(rows, index, { ...item, id: current.id }), newDataIndexDiff: 0 };

    if (value.length === 1 && (contentIndex === 0 || contentIndex === length - 1)) {
      const content = replaced(block.content, contentIndex);
      const rest = { ...current, value: [{ ...block, content }] };
      return contentIndex === 0
        ? { data: replaced(rows, index, item, rest), newDataIndexDiff: 0 }
        : { data: replaced(rows, index, rest, item), newDataIndexDiff: 1 };
    }

    const { above, below } = divide(value, valueIndex, contentIndex);
    const data = replaced(
      rows,
      index,
      { ...current, value: above },
      item,
      getEntityTemplate({ value: below }),
    );
    return { data, newDataIndexDiff: 1 };
  } catch (error) {
    logError(ERRORS.RICH_EDITOR.BULLET_LIST_ACTIVATE, error);
    return undefined;
  }
}
