/*
 * Checks how much of a note is shown and what can be done with it. `shorten` is tried alone first,
 * then `showItem` draws `NotePion` with some fields of a note and the props that a list would
 * give. The clipboard and the share sheet are mocks, so the menu test reads what was handed to
 * them.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { getEntityTemplate } from '@/pions/richText/noteRows';
import { richEditorInputStyles } from '@/pions/richText/styles';
import { copyText } from '@/platform/input/clipboard';
import { createTextBlock } from '@/platform/richTextInput/format';
import { choose, showItem } from '@/tools/jest/items';
import { shareText } from '@/ui/device/share';
import { NotePion } from './NotePion';
import { shorten } from './shorten';

jest.mock('@/platform/input/clipboard');
jest.mock('@/ui/device/share');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * Exactly `length` characters with a blank at the indexes 4, 9 and so on. One falls on 139, where
 * the text of 200 is cut.
 */
const words = (length: number) => 'word '.repeat(length).slice(0, length);

// The last number is how many characters stay. The thumb takes two UTF-16 units, at 139 and 140,
// so a cut at 140 would leave half of it.
test.each([
  ['four short lines', 'a\nb\nc\nd', 5],
  ['139 characters', words(139), 139],
  ['200 characters, at the last blank', words(200), 139],
  ['200 characters without a blank', 'x'.repeat(200), 140],
  ['a sign that would be cut in two', `${'x'.repeat(139)}👍`, 139],
])('of %s the beginning is shown', (_, content, length) => {
  expect(shorten(content)).toBe(content.slice(0, length));
});

const row = (text: string, fields = {}) =>
  getEntityTemplate({ ...fields, value: [createTextBlock(richEditorInputStyles, text)] });
const tasks = [
  row('milk', { withCheckBox: true, isCheckboxDone: true }),
  row('eggs', { withBullet: true }),
  row('flour'),
];
/**
 * Few characters but four lines, one more than is shown. This text decides whether the rows are
 * cut, too.
 */
const inOneText = 'one\ntwo\nthree\nfour';

test.each<[string, Partial<Pion>, object, string[], boolean]>([
  ['a short one whole', { content: 'one\ntwo' }, {}, ['one\ntwo'], false],
  ['the beginning of a long one', { content: inOneText }, {}, ['one\ntwo\nthree...'], true],
  ['all of it when it is expanded', { content: inOneText }, { expanded: true }, [inOneText], true],
  ['the text when its rows are empty', { content: 'one', richContent: [] }, {}, ['one'], false],
  ['all rows of a short one', { content: 'short', richContent: tasks }, {}, ['milk', 'eggs', 'flour'], false],
  [
    'the first rows of a long one',
    { content: inOneText, richContent: tasks },
    {},
    ['milk', 'eggs', '...'],
    true,
  ],
  ['more than 40 characters', { content: words(41) }, { fromNotification: true }, [`${words(41)}...`], true],
  ['40 characters', { content: words(40) }, { fromNotification: true }, [words(40)], false],
])('a note shows %s', (_, fields, list, texts, isExpandable) => {
  showItem(NotePion, { type: 'note', ...fields }, list);
  for (const text of texts) expect(screen.getByText(text)).toBeVisible();
  // `flour` is the third row and a cut note draws two, so it must be gone and not just clipped.
  expect(screen.queryByText('flour') !== null).toBe(texts.includes('flour'));
  expect(screen.queryByText(/^Show (more|less)$/) !== null).toBe(isExpandable);
});

test('a link that is cut leads to its whole address', () => {
  // These are 216 characters without a blank, so the cut falls at 140, inside the address.
  const address = `www.example.com/${'x'.repeat(200)}`;
  showItem(NotePion, { type: 'note', content: address });
  expect(screen.getByRole('link')).toHaveTextContent(address.slice(0, 140));
});

// With neither title nor content the copy still holds the line break between them, while nothing
// is shared.
test.each<[Partial<Pion>, string, unknown[][]]>([
  [{ title: 'Groceries', content: 'milk' }, 'Groceries\nmilk', [['Groceries', 'milk']]],
  [{ title: '' }, '\n', []],
])('the menu of %j copies and shares its text', (fields, copied, shared) => {
  showItem(NotePion, { type: 'note', ...fields });
  choose('Copy text');
  choose('Share');
  expect(copyText).toHaveBeenCalledWith(copied);
  expect(jest.mocked(shareText).mock.calls).toEqual(shared);
});

test('a press opens the note, or what the list wants', () => {
  const [navigate, onPress] = [jest.fn(), jest.fn()];
  for (const list of [{ navigate }, { navigate, onPress }]) {
    showItem(NotePion, { type: 'note' }, list);
    fireEvent.press(screen.getByText('Oven'));
  }
  // Both lists can navigate, but a single call is recorded, because the `onPress` of the second
  // takes its place.
  expect(navigate.mock.calls).toMatchObject([[RouteNames.NOTE, { id: 'p', cardId: 'c', title: 'Kitchen' }]]);
  expect(onPress).toHaveBeenCalledTimes(1);
});
