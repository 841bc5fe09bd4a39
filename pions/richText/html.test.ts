/*
 * Checks both directions of the conversion between HTML and blocks. A table of small pages states
 * what convertToObject reads from each, and one round trip states that written blocks come back
 * with the same content. The ids and style lists of spans stay out of the comparison in both,
 * since ids are made anew on each read.
 */
import type { RichTextBlock, RichTextSpan } from '@/platform/richTextInput/format';
import { convertToHtmlString, convertToObject } from './html';

type Run = Partial<RichTextSpan> & { text: string };
/**
 * Works out len from the text and fills in an unstyled body span, so a case names only what
 * differs. NewLine has no default, so each case must state it.
 */
const run = (text: string, NewLine: boolean, fields: Partial<RichTextSpan> = {}): Run => ({
  text,
  len: text.length,
  stype: [],
  tag: 'body',
  NewLine,
  ...fields,
});
const text = (...content: Run[]) => ({ component: 'text', content });
const picture = (imageId: string | null, url = '/p.jpg') => ({ component: 'image', imageId, url });

// Each row holds a name, a page and its blocks. A width of 30.5 is expected as 30, since measures
// are read as whole numbers.
test.each<[string, string, object[]]>([
  [
    'an escaped sign, literally',
    '<div><p><span>salt &amp; pepper</span></p></div>',
    [text(run('salt & pepper', true))],
  ],
  [
    'paragraphs around a picture',
    '<div><p>a</p><img src="/p.jpg" data-id="f" width="30.5" height="20"/><h1>b</h1><h3>c</h3></div>',
    [
      text(run('a', true)),
      { ...picture('f'), size: { width: 30, height: 20 } },
      text(run('b', true, { tag: 'title' }), run('\nc', true, { tag: 'heading' })),
    ],
  ],
  ['a picture that says nothing of itself', '<div><img/></div>', [{ ...picture(null, ''), size: {} }]],
  [
    'lists with their markers',
    '<div><ul><li><span>a</span></li></ul><ol><li>b</li><li>c</li></ol></div>',
    [
      text(
        run('• ', true, { tag: 'ul', readOnly: true }),
        run('a', false, { tag: 'ul' }),
        run('\n1- ', true, { tag: 'ol', readOnly: true }),
        run('b', false, { tag: 'ol' }),
        run('\n2- ', true, { tag: 'ol', readOnly: true }),
        run('c', false, { tag: 'ol' }),
      ),
    ],
  ],
  [
    'styles in whatever order',
    '<div><p><span style="text-decoration: line-through;color: #D52842;text-decoration: underline;">a</span></p></div>',
    [text(run('a', true, { stype: ['underline', 'lineThrough', 'red'] }))],
  ],
  [
    'what stands before a fault',
    '<div><p>a</p><p><span>b</b></p></div>',
    [text(run('a', true), run('\nb', true))],
  ],
  ['nothing in nothing', '', []],
  ['nothing in an empty page', '<div/>', []],
])('reads %s', (_, html, blocks) => {
  // Fields that a case leaves out are not compared, but the number of blocks and spans is.
  expect(convertToObject(html)).toMatchObject(blocks);
});

// The list markers are not written; they match because reading makes them again. The style names
// of a span must be given in reading order here, as another order would come back changed.
test('what is written reads the same again', () => {
  const span = (value: Run): RichTextSpan => ({ id: '', styleList: {}, ...value }) as RichTextSpan;
  const blocks = [
    {
      id: '',
      component: 'text',
      content: [
        run('<b> & "c"', true, { stype: ['bold', 'italic', 'blue_hl'] }),
        run(' plain', false),
        run('\n• ', true, { tag: 'ul', readOnly: true }),
        run('item', false, { tag: 'ul', stype: ['red'] }),
        run('\n• ', true, { tag: 'ul', readOnly: true }),
        run('another', false, { tag: 'ul' }),
        run('\n', true),
        run('\nHeading', true, { tag: 'heading' }),
      ].map(span),
    },
    { component: 'image', imageId: 'f', url: '/p.jpg?a=1&b=2', size: { width: 300, height: 200 } },
    { id: '', component: 'text', content: [span(run('', true))] },
  ] as RichTextBlock[];

  const plain = (value: RichTextBlock[]) =>
    value.map((block) =>
      block.component === 'text' ? block.content.map(({ id: _, styleList: __, ...stored }) => stored) : block,
    );
  expect(plain(convertToObject(convertToHtmlString(blocks)))).toEqual(plain(blocks));
});
