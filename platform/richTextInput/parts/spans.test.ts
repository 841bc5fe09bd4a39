/*
 * Checks the rules of editing spans on spans written as short strings. `read` makes spans of such
 * a string, `type` finds the change that leads from their text to the typed one and applies it,
 * and `write` turns the result back into a string to compare. A written string shows where spans
 * are divided and which styles they have, but drops ids, tags and stored styles, so tests of those
 * look at the spans themselves.
 */
import type { RichTextSpan, StyleTable } from '../format';
import { applyChange, setTag, stylesAt, textOf, toggleStyle } from './spans';
import { findChange } from './textChange';

/**
 * `body` and `title` serve as tags, the others as style names. `red` and `blue` both set `color`,
 * so one replaces the other, while `pink_hl` sets another property and stays beside them.
 */
const TABLE: StyleTable = {
  body: { fontSize: 23, color: 'black' },
  title: { fontSize: 30 },
  bold: { fontFamily: 'bold' },
  red: { color: 'red' },
  blue: { color: 'blue' },
  pink_hl: { backgroundColor: 'pink' },
};

/** "a|bold+red:b" is a plain span and a styled one. */
const read = (written: string): RichTextSpan[] =>
  written.split('|').map((part, index) => {
    // Reversed, so that the text comes first whether or not styles precede it: "bold+red:b" gives
    // "b" and "bold+red", and "a" gives no names.
    const [text = '', names] = part.split(':').reverse();
    const stype = names?.split('+') ?? [];
    const NewLine = index === 0 || text.startsWith('\n');
    return { id: `${index}`, text, len: text.length, stype, styleList: {}, tag: 'body', NewLine };
  });

const write = (spans: RichTextSpan[]) =>
  spans.map(({ text, stype }) => (stype.length ? `${stype.join('+')}:${text}` : text)).join('|');

/** `typed` is what the field holds now, with "^" for its cursor. */
function type(spans: RichTextSpan[], typed: string, chosen?: string[]) {
  // The offset of "^" is also the cursor in the text without it: "ax^b" stands for "axb" with the
  // cursor at 2.
  const change = findChange(textOf(spans), typed.replace('^', ''), typed.indexOf('^'));
  return applyChange(spans, change, TABLE, chosen);
}

// An empty last column chooses to have no style, while a missing one lets the new text take its
// look from the spans.
it.each<[string, string, string, string, string[]?]>([
  ['a letter on a border joins the earlier span', 'bold:ab|cd', 'abx^cd', 'bold:abx|cd'],
  ['a letter at the start joins the first', 'bold:ab', 'x^ab', 'bold:xab'],
  ['a repeated letter before a border', 'bold:a|aa', 'aa^aa', 'bold:aa|aa'],
  ['a repeated letter after a border', 'bold:a|aa', 'aaa^a', 'bold:a|aaa'],
  ['deleting the first of equal letters', 'bold:a|aa', '^aa', 'aa'],
  ['deleting the last of equal letters', 'aa|bold:a', 'aa^', 'aa'],
  ['deleting what stood between equals', 'a|bold:b|c', 'a^c', 'ac'],
  ['deleting everything', 'bold:ab|\ncd', '^', ''],
  ['chosen styles', 'ab', 'ax^b', 'a|bold:x|b', ['bold']],
  ['no style, chosen', 'bold:ab', 'abx^', 'bold:ab|x', []],
  ['composing on in a word of two styles', 'he|bold:l', 'hell^', 'he|bold:ll'],
  ['composing letters into another sign', 'a|bold:k', 'aか^', 'a|bold:か'],
  ['a correction', 'see |bold:teh', 'see the^', 'see |bold:the'],
  ['a correction ignores chosen styles', 'teh', 'the^', 'the', ['bold']],
  ['a correction far from the cursor', 'bold:teh| big |red:dog', 'the big dog^', 'bold:the| big |red:dog'],
  ['a longer correction before the cursor', 'bold:dont| |red:go', "don't go^", "bold:don't| |red:go"],
  ['an emoji for one with the same first half', 'a|bold:😀', 'a😁^', 'a|bold:😁'],
  ['an emoji before one with the same first half', 'a|bold:😀', 'a😁^😀', 'a😁|bold:😀'],
  ['an emoji that a stale cursor lies before', '😀|bold:x', '^🨀x', '🨀|bold:x'],
  ['deleting one of equal emoji', 'bold:😀|😀', '^😀', '😀'],
  ['pasting over two styles', 'a |bold:big| milk', 'a raw silk^', 'a |bold:raw silk'],
  ['pasting lines', 'bold:ab', 'a1\n\n2^b', 'bold:a1|bold:\n|bold:\n2b'],
  ['Enter at the end', 'bold:ab', 'ab\n^', 'bold:ab|bold:\n'],
  ['Enter on a border', 'bold:ab|cd', 'ab\n^cd', 'bold:ab|\ncd'],
  ['Enter at the start', 'bold:ab', '\n^ab', '|bold:\nab'],
  ['a new line is one span with its text', 'bold:a|bold:\n', 'a\n- ^', 'bold:a|\n- ', []],
  ['joining lines', 'ab|\ncd', 'ab^cd', 'abcd'],
  ['a plain note with its lines in one span', 'a\r\nb', 'a\r\nbc^', 'a\r|\nbc'],
])('%s', (_, before, typed, after, chosen = undefined) => {
  // For Enter on a border, the break at 2 is first bold like "ab", then merges with "cd" and takes
  // its plain look, which gives `bold:ab|\ncd`.
  expect(write(type(read(before), typed, chosen))).toBe(after);
});

it('writes spans as they are stored, and keeps their ids', () => {
  const [first, second, third] = type(read('bold+red:ab|c'), 'a\n😀^bc');
  // Compared as a string, so the order of the fields counts too. The stored colour is the black of
  // the body tag, though the span has `red`.
  const style = '"stype":["bold","red"],"styleList":{"fontFamily":"bold","color":"black","fontSize":23}';
  expect(JSON.stringify(first)).toBe(`{"id":"0","text":"a","len":1,${style},"tag":"body","NewLine":true}`);
  // The emoji counts as two UTF-16 units, so the length is 1 + 2 + 1 = 4.
  expect(second).toMatchObject({ text: '\n😀b', len: 4, NewLine: true });
  // The first part of the divided span keeps "0", so the second needs an id that no other span
  // has.
  expect(['0', '1']).not.toContain(second?.id);
  expect(third).toMatchObject({ id: '1', NewLine: false });
});

it("keeps what is typed out of a list's marker", () => {
  const item = read('• |a').map((span, index) => ({
    ...span,
    tag: 'ul',
    ...(index === 0 && { readOnly: true }),
  }));
  // Offset 2 is a border, so "x" is modelled on the marker, but without `readOnly`. That keeps it
  // from joining the marker despite equal styles, and it joins "a" instead.
  expect(type(item, '• x^a').map(({ text, tag, readOnly }) => [text, tag, readOnly])).toEqual([
    ['• ', 'ul', true],
    ['xa', 'ul', undefined],
  ]);
});

// The last column holds the styles that the whole selection has afterwards. A span that is only a
// line break does not count there, so the fourth case is bold throughout and loses its bold.
it.each<[string, number, number, string, string, string[]]>([
  ['abc', 1, 2, 'bold', 'a|bold:b|c', ['bold']],
  ['a|bold:b|c', 1, 2, 'bold', 'abc', []],
  ['a|bold:b|c', 0, 2, 'bold', 'bold:ab|c', ['bold']],
  ['bold:a|\n|bold:\nb', 0, 4, 'bold', 'a|\n|\nb', []],
  ['a|\nb', 2, 3, 'bold', 'a|bold:\nb', ['bold']],
  ['red+pink_hl:a|b', 0, 2, 'blue', 'pink_hl+blue:a|blue:b', ['blue']],
])('%j from %i to %i, toggled %s', (before, start, end, name, after, selected) => {
  const toggled = toggleStyle(read(before), { start, end }, name, TABLE);
  expect([write(toggled), stylesAt(toggled, { start, end })]).toEqual([after, selected]);
});

// An empty range still tags its whole line. In the second case the cursor at 2 reaches back to the
// break at 1, and "c" follows the tag of its line.
it.each([
  ['a|bold:b|\nc', 0, 0, 'title title body'],
  ['a|\nb|bold:c|\nd', 2, 2, 'body title title body'],
  ['a|\nb|\nc', 1, 3, 'title title body'],
  ['|\nb', 0, 0, 'title body'],
  ['', 0, 0, 'title'],
])('tags the lines of %j from %i to %i', (before, start, end, tags) => {
  const tagged = setTag(read(before), { start, end }, 'title', TABLE);
  // Tagging must leave text, styles and borders as they were, so the written spans equal `before`.
  expect([write(tagged), tagged.map(({ tag }) => tag).join(' ')]).toEqual([before, tags]);
});
