/*
 * Checks both directions of a note: rows written out as plain text, and a stored note read into
 * the rows the editor begins with. One sample note feeds both tables. The second also pairs it
 * with a plain text, which must take over as a single row wherever the rows are empty or one of
 * them is broken.
 */
import type { NoteRow } from '@/data/pions/kinds';
import { createTextBlock, type RichTextBlock } from '@/platform/richTextInput/format';
import { convertToPlainText, getEntityTemplate, readNoteRows } from './noteRows';
import { richEditorInputStyles } from './styles';

const text = (content: string) => createTextBlock(richEditorInputStyles, content);
const picture: RichTextBlock = { component: 'image', url: '/p', imageId: 'f', size: { width: 3, height: 2 } };
/**
 * `value` is set even when no block is given, so `row({})` holds an empty list, not the template's
 * one empty text.
 */
const row = (fields: Partial<NoteRow>, ...value: RichTextBlock[]) => getEntityTemplate({ ...fields, value });

/**
 * The second row asks for a box and a bullet, and the box wins. The last row yields one line break
 * for its picture, after the one that joins it to the eggs.
 */
const note = [
  row({}, text('Buy\nby Friday')),
  row({ withCheckBox: true, isCheckboxDone: true, withBullet: true }, text('milk')),
  row({ withCheckBox: true }, text('bread')),
  row({ withBullet: true }, text('eggs')),
  row({ type: 'RICH_LIST' }, text(''), picture, text('')),
];

test.each<[string, readonly NoteRow[] | string, string]>([
  ['rows', note, 'Buy\nby Friday\n▣ milk\n□ bread\n• eggs\n\n'],
  ['rows as JSON', JSON.stringify(note.slice(1, 3)), '▣ milk\n□ bread'],
  ['two empty rows', [row({}, text('')), row({}, text(''))], '\n'],
  ['something else', '{"a":1}', ''],
  ['no JSON', 'milk', ''],
  ['a row without its content', [{ ...row({}), value: undefined as unknown as [] }], ''],
])('the plain text of %s', (_, rows, expected) => {
  expect(convertToPlainText(rows)).toBe(expected);
});

describe('the editor begins with', () => {
  const content = '<b>5 < 6 & 7\r\n</b>';
  // Tags and line break all count towards the length: 3 + 9 + 2 + 4 = 18.
  const literally = [
    {
      type: 'RICH_TEXT',
      value: [{ content: [{ text: content, len: 18, tag: 'body', stype: [], NewLine: true }] }],
    },
  ];

  test.each<[string, Parameters<typeof readNoteRows>[0], object[]]>([
    ['the stored rows', { richContent: note, content }, note],
    ['the text of a plain note, letter for letter', { content }, literally],
    ['the text where the rows are empty', { richContent: [], content }, literally],
    [
      'the text where a row is broken',
      { richContent: [...note, { id: 'x' } as NoteRow], content },
      literally,
    ],
    ['one empty row', {}, [{ value: [{ content: [{ text: '', len: 0 }] }] }]],
    [
      'older tasks, which can be dragged',
      {
        richContent: [
          { ...row({ type: 'RICH_TASK' }, text('a')), draggable: undefined as unknown as boolean },
        ],
      },
      [{ draggable: true }],
    ],
  ])('%s', (_, stored, rows) => {
    // Compares only the fields named, so generated ids may differ, but the number of rows must
    // agree.
    expect(readNoteRows(stored)).toMatchObject(rows);
  });
});
