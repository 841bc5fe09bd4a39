/*
 * Checks how a note changes while it is edited, without drawing anything. The helpers build a note
 * from rows, blocks and spans, one edit is made, and `shown` turns the result into short strings
 * to compare. Those strings show the order of the rows, their kinds, the split of their text and
 * which row is current. Ids, identity and the inner fields of a span do not show in them, so
 * separate tests look at these.
 */
import type { NoteRow } from '@/data/pions/kinds';
import { richEditorInputStyles } from '@/pions/richText/styles';
import { createTextBlock, type RichTextBlock } from '@/platform/richTextInput/format';
import { addNextRow, addRow, type Note, removeEmptyRow, write } from './editing';
import { newRow } from './rowOperations';

/** Each text is a span. */
const block = (...spans: string[]): RichTextBlock => ({
  ...createTextBlock(richEditorInputStyles),
  content: spans.flatMap((span) => createTextBlock(richEditorInputStyles, span).content),
});
const PICTURE: RichTextBlock = { component: 'image', url: '/a', imageId: 'f', size: { width: 1, height: 1 } };

/**
 * Without blocks the row gets one empty text block, which the edits count as an empty row.
 */
const row = (type: NoteRow['type'], ...value: RichTextBlock[]): NoteRow => ({
  ...newRow(type),
  value: value.length ? value : [block('')],
});
const text = (...value: RichTextBlock[]) => row('RICH_TEXT', ...value);
const task = (...value: RichTextBlock[]) => row('RICH_TASK', ...value);
const list = (...value: RichTextBlock[]) => row('RICH_LIST', ...value);

const noteOf = (current: number, ...rows: NoteRow[]): Note => ({ rows, currentId: rows[current]?.id });
/**
 * The position counts characters within one block, and the index says which block of the row. An
 * index of -1 means that the cursor is in none.
 */
const at = (cursorPosition: number, focusInputIndex = 0) => ({ cursorPosition, focusInputIndex });

const SIGNS = { RICH_TEXT: '', RICH_TASK: '[] ', RICH_LIST: '* ' };
/** Each row as its kind and its spans; "|" marks the current one, and "IMG" a picture. */
const shown = ({ rows, currentId }: Note) =>
  rows.map(({ id, type, value }) => {
    // "+" joins spans and a blank joins blocks. So "one IMG " is a text, a picture and an empty
    // text.
    const blocks = value.map((part) =>
      part.component === 'text' ? part.content.map((span) => span.text).join('+') : 'IMG',
    );
    return `${id === currentId ? '|' : ''}${SIGNS[type]}${blocks.join(' ')}`;
  });

describe('a tool begins a row of its kind', () => {
  // One block of 3 + 4 + 6 = 13 characters, as each break counts as one. Position 0 is the very
  // start, 13 the very end, and 5 lies inside "two".
  const lines = () => text(block('one', '\ntwo', '\nthree'));
  test.each([
    ['above, from the very start', lines(), at(0), ['|[] ', 'one+\ntwo+\nthree']],
    ['below, from the very end', lines(), at(13), ['one+\ntwo+\nthree', '|[] ']],
    ['in place of an empty last line', text(block('one', '\n')), at(4), ['one', '|[] ']],
    ['from the line of the cursor', lines(), at(5), ['one', '|[] two', 'three']],
    ['from the first line', lines(), at(1), ['', '|[] one', 'two+\nthree']],
    [
      'from a line of two looks',
      text(block('one', '\ntwo ', 'or', '\nthree')),
      at(5),
      ['one', '|[] two +or', 'three'],
    ],
    ['from the only line', text(block('one ', 'or')), at(1), ['', '|[] one +or', '']],
    ['from a line of a note that was never edited', text(block('one\ntwo')), at(5), ['one', '|[] two', '']],
    ['in place of an item of a list', list(block('one ', 'or')), at(1), ['|[] one +or']],
    ['from the first line of an item', list(block('one', '\ntwo')), at(1), ['|[] one', '* two']],
    [
      'below a picture',
      text(block('one'), PICTURE, block('two', '\nthree')),
      at(1, 2),
      ['one IMG ', '|[] two', 'three'],
    ],
    ['below, when the cursor is nowhere', lines(), at(0, -1), ['one+\ntwo+\nthree', '|[] ']],
  ])('%s', (_, current, cursor, expected) => {
    expect(shown(addRow(noteOf(0, current), 'RICH_TASK', cursor))).toEqual(expected);
  });

  test('and an empty row changes its kind, but stays itself', () => {
    const before = noteOf(1, text(block('one')), text());
    const after = addRow(before, 'RICH_TASK', at(0));
    expect(shown(after)).toEqual(['one', '|[] ']);
    // A new row is laid over the old one, but the id is put back. The kind and its settings
    // change, while the input and the keyboard stay.
    expect(after.rows[1]).toMatchObject({ id: before.currentId, withCheckBox: true, draggable: true });
    // `toBe` and not `toEqual`: a row that the edit does not concern must stay the same object, or
    // it would be drawn again.
    expect(after.rows[0]).toBe(before.rows[0]);
  });
});

test('a text stays above a line that is taken from it, where the server looks for what others write', () => {
  const before = noteOf(0, text(block('one', '\ntwo')));
  // The line that is taken out gets the new id, and the text above it keeps the old one.
  expect(addRow(before, 'RICH_TASK', at(1)).rows[0]?.id).toBe(before.currentId);
});

test.each([
  ['in a task', task(block('milk')), ['[] milk', '|[] ']],
  ['in an item of a list', list(block('milk')), ['* milk', '|* ']],
  ['in an empty item', list(), ['|']],
  ['inside a text', task(block('milk, eggs')), ['[] milk', '|[] , eggs']],
  ['between two looks', task(block('milk', ', eggs')), ['[] milk', '|[] , eggs']],
  ['at the end of a pasted line', list(block('milk', '\neggs')), ['* milk', '|* +\neggs']],
  ['at the start of one', list(block('oil', '\neggs')), ['* oil', '|* eggs']],
])('Enter %s', (_, current, expected) => {
  // Position 4 is the end of "milk", but in "oil" with "eggs" below it is just after the break, so
  // "eggs" moves on whole. In the empty item the cursor does not matter, since that row only turns
  // into plain text.
  expect(shown(addNextRow(noteOf(0, current), at(4)))).toEqual(expected);
});

// Empty means a single text block without text, whatever the kind of the row. A picture makes a
// row count as filled, even with an empty text after it. The row above becomes current, and the
// one below only when the first row goes.
test.each([
  ['removes an empty row and goes up', noteOf(1, text(block('one')), task()), ['|one']],
  ['goes down from the first row', noteOf(0, text(), text(block('two'))), ['|two']],
  ['leaves the only row', noteOf(0, task()), ['|[] ']],
  ['leaves a row with text', noteOf(1, text(), text(block('two'))), ['', '|two']],
  ['leaves a row with a picture', noteOf(1, text(), text(PICTURE, block(''))), ['', '|IMG ']],
])('Backspace %s', (_, note, expected) => {
  expect(shown(removeEmptyRow(note))).toEqual(expected);
});

describe('a dash or a star and a blank begin a list', () => {
  test.each([
    ['in an empty row', [block('- ')], ['|* ']],
    ['on a new last line', [block('one', '\n* ')], ['one', '|* ']],
    ['on the first line', [block('- ', '\ntwo')], ['|* ', '\ntwo']],
    ['between two lines', [block('one', '\n- ', '\ntwo')], ['one', '|* ', 'two']],
    ['below a picture', [PICTURE, block('- ')], ['IMG ', '|* ', '']],
    ['but not with more on the line', [block('- one', '\na - ')], ['|- one+\na - ']],
    ['nor before a word of another look', [block('- ', 'one', '\n- ', 'two')], ['|- +one+\n- +two']],
  ])('%s', (_, value, expected) => {
    // The value is the whole content of the input after typing, not just the new characters. Where
    // no list begins, it is stored as it is and the row keeps its kind.
    expect(shown(write(noteOf(0, text()), value))).toEqual(expected);
  });
});

test('what moves to a row of its own begins a line there', () => {
  // Position 5 is inside "two", so the text becomes three rows: "one", "two" as the item, and
  // "three".
  const { rows } = addRow(noteOf(0, text(block('one', '\ntwo', '\nthree'))), 'RICH_LIST', at(5));
  // The break goes from the text and stays as the `NewLine` flag, and `len` must count without it:
  // "\ntwo" has 4 characters, "two" has 3.
  expect(rows.slice(1).map(({ value }) => value[0])).toMatchObject([
    { content: [{ text: 'two', len: 3, NewLine: true }] },
    { content: [{ text: 'three', len: 5, NewLine: true }] },
  ]);
});
