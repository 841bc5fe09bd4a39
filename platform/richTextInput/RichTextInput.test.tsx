/*
 * Drives the rendered input with the events a phone's text field would send, and checks the blocks
 * that come out. `show` mounts the input in an owner that keeps the value in state, so an edit
 * travels out through `onValueChanged` and comes back as props. Tests then read the latest value
 * in the short notation of `shapeOf`. Presses of Backspace depend on a fake clock, because the
 * editor tells a held key from a new press by the time between them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, Profiler, useState } from 'react';
import { createTextBlock, type RichTextBlock } from './format';
import { RichTextInput } from './RichTextInput';
import type { RichTextInputHandle, RichTextInputProps } from './types';

const TABLE = {
  body: { fontFamily: 'regular', color: 'black' },
  bold: { fontFamily: 'bold' },
  red: { color: 'red' },
  blue: { color: 'blue' },
};
const FONTS = { bold: { fontFamily: 'bold', font: 'Face-Bold' } };

const field = (index = 0) => screen.getAllByLabelText('Note')[index] ?? screen.root;
const select = (start: number, end = start) =>
  fireEvent(field(), 'selectionChange', { nativeEvent: { selection: { start, end } } });
const type = (text: string, end = text.length) =>
  fireEvent(field(), 'change', { nativeEvent: { text, selection: { start: end, end } } });
/**
 * Leaves the clock where it is, so right after another Backspace this one counts as a held key.
 */
const repeatBackspace = (index = 0) =>
  fireEvent(field(index), 'keyPress', { nativeEvent: { key: 'Backspace' } });
const backspace = (index = 0) => {
  // 200 ms is longer than the editor's limit of 100 ms for a repeat, so this is a new press.
  jest.advanceTimersByTime(200);
  repeatBackspace(index);
};
// `Date.now` stands still too, and moves on only when `backspace` advances it.
beforeAll(() => void jest.useFakeTimers());

/**
 * Writes a text block as its spans, split by `|`, each with its style names first: a bold "b"
 * after a plain "a" is `a|bold:b`. Pictures stay whole objects.
 */
const shapeOf = (block: RichTextBlock) =>
  block.component === 'image'
    ? block
    : block.content.map(({ text, stype }) => [...stype, text].join(':')).join('|');

type OwnerProps = Partial<RichTextInputProps> & { text: string; onValue(value: RichTextBlock[]): void };

function Owner({ text, onValue, ...props }: OwnerProps) {
  const [value, setValue] = useState<RichTextBlock[]>(() => [createTextBlock(TABLE, text)]);
  // Runs on every render, so the last call of the mock holds the value that is drawn now.
  onValue(value);
  return (
    <RichTextInput
      label="Note"
      value={value}
      styleList={TABLE}
      crossPlatformFonts={FONTS}
      onValueChanged={setValue}
      {...props}
    />
  );
}

/** Shows `text` with the cursor at its end. */
function show(text: string, props?: Partial<RichTextInputProps>, onDraw = () => {}) {
  const ref = createRef<RichTextInputHandle>();
  const onValue = jest.fn();
  render(
    <Profiler id="note" onRender={onDraw}>
      <Owner ref={ref} text={text} onValue={onValue} {...props} />
    </Profiler>,
  );
  fireEvent(field(), 'focus');
  select(text.length);
  return { input: ref.current as RichTextInputHandle, shape: () => onValue.mock.lastCall[0].map(shapeOf) };
}

it('styles what is typed next, until the cursor moves', () => {
  const onSelectedStyleChanged = jest.fn();
  const { input, shape } = show('a', { onSelectedStyleChanged });
  act(() => input.applyToolbar('bold'));
  type('ab');
  select(2);
  type('abc');
  expect(screen.getByText('bc')).toHaveStyle({ fontFamily: 'Face-Bold' });

  act(() => input.applyToolbar('red'));
  // Moving the cursor from 3 to 1 drops the pending bold and red, so the "x" typed there is plain
  // like the "a" before it.
  select(1);
  type('axbc', 2);
  expect(shape()).toEqual(['ax|bold:bc']);
  expect(onSelectedStyleChanged.mock.calls.flat()).toEqual([[], ['bold'], ['bold', 'red'], []]);
});

it('adds up edits that come before the next render', () => {
  const { input, shape } = show('ab');
  select(0, 1);
  act(() => {
    input.applyToolbar('bold');
    input.applyToolbar('red');
  });
  // Both changes share one `act`, so the second one arrives before a render has brought the first
  // back in the props. It has to build on "abc", not on "ab".
  act(() => {
    type('abc');
    type('xabc', 1);
  });
  expect(shape()).toEqual(['bold:red:xa|bc']);
  expect(screen.getByText('xa')).toHaveStyle({ color: 'red' });
});

it.each([
  ['an action', () => fireEvent(field(), 'submitEditing')],
  ['a line break', () => type('a\nb', 2)],
])('submits and reports no value when the keyboard sends Enter as %s', (_, enter) => {
  const [onValueChanged, onSubmitEditing] = [jest.fn(), jest.fn()];
  const { input } = show('ab', { onValueChanged, textInputProps: { onSubmitEditing } });
  select(1);
  enter();
  fireEvent(field(), 'blur');
  expect(onSubmitEditing).toHaveBeenCalledTimes(1);
  // The line break must not reach the value, and the cursor stays at 1 although the event put it
  // at 2.
  expect(onValueChanged).not.toHaveBeenCalled();
  expect([input.focusInputIndex, input.cursorPosition]).toEqual([0, 1]);
});

it('draws a refused edit before the old text, or the phone would keep it', () => {
  const onDraw = jest.fn();
  // This owner ignores the edit, so `value` stays "a" throughout. Drawing is recorded only after
  // the first mount: "ab" has to appear once, then "a" again.
  show('a', { onValueChanged() {} }, onDraw);
  const drawn: boolean[] = [];
  onDraw.mockImplementation(() => drawn.push(screen.queryByText('ab') !== null));
  type('ab');
  expect(drawn).toEqual([true, false]);
});

it.each([
  ['before', [backspace, () => type('')]],
  ['after', [() => type(''), backspace]],
])('tells of Backspace once and ahead of its edit when the key comes %s the change', (_, events) => {
  const seen: unknown[] = [];
  const { shape } = show('a', { onKeyPress: (key) => seen.push([key, ...shape()]) });
  // The extra press at the end meets an empty field and must be told as a second Backspace, now
  // with the empty text.
  for (const event of [...events, backspace]) event();
  expect(seen).toEqual([
    ['Backspace', 'a'],
    ['Backspace', ''],
  ]);
});

it('puts a picture at the cursor, and Backspace takes it out again', () => {
  const onRemoveImage = jest.fn();
  const { input, shape } = show('abcd', { onRemoveImage });
  select(2);
  fireEvent(field(), 'blur');
  // Height comes before width in this call, so 20 and 30 make a picture 30 wide and 20 high.
  act(() => input.insertImage('http://localhost/1', 'file', 20, 30));
  const image = {
    component: 'image',
    url: 'http://localhost/1',
    imageId: 'file',
    size: { width: 30, height: 20 },
  };
  expect(shape()).toEqual(['ab', image, '|\ncd']);

  // Field 1 is the text below the picture, since pictures are not counted as fields, and its
  // cursor is at the start.
  backspace(1);
  expect(shape()).toEqual(['ab|\ncd']);
  expect(onRemoveImage.mock.calls).toEqual([[{ id: 'file' }]]);
});

it('keeps the texts around a picture on lines of their own when that is taken out', () => {
  const { input, shape } = show('a');
  act(() => input.insertImage('http://localhost/1', 'file', 20, 30));
  fireEvent(field(1), 'change', { nativeEvent: { text: 'b', selection: { start: 1, end: 1 } } });
  fireEvent(field(1), 'selectionChange', { nativeEvent: { selection: { start: 0, end: 0 } } });
  backspace(1);
  // The line break added on joining counts as text: "a\nb" has 3 units and the lower text 1, so
  // the cursor lands at 3 - 1 = 2, still in front of "b".
  expect([shape(), input.cursorPosition]).toEqual([['a|\nb'], 2]);
});

it('keeps a picture while Backspace is held to clear the text below it', () => {
  const { input, shape } = show('a');
  act(() => input.insertImage('http://localhost/1', 'file', 20, 30));
  fireEvent(field(1), 'change', { nativeEvent: { text: 'b', selection: { start: 1, end: 1 } } });
  backspace(1);
  fireEvent(field(1), 'change', { nativeEvent: { text: '', selection: { start: 0, end: 0 } } });
  // These repeats come at the same moment as the press that cleared the text, so they must stop at
  // the picture. Only the later press, 200 ms on, takes it out.
  repeatBackspace(1);
  repeatBackspace(1);
  expect(shape()).toEqual(['a', expect.objectContaining({ imageId: 'file' }), '']);
  backspace(1);
  expect(shape()).toEqual(['a']);
});

it('removes one picture only when Backspace is held and there is text between two', () => {
  const { input, shape } = show('a');
  act(() => input.insertImage('http://localhost/1', 'first', 20, 30));
  fireEvent(field(1), 'change', { nativeEvent: { text: 'b', selection: { start: 1, end: 1 } } });
  fireEvent(field(1), 'focus');
  act(() => input.insertImage('http://localhost/2', 'second', 20, 30));
  backspace(2);
  // Taking out the second picture joined the empty text below it to "b" and left the cursor behind
  // the "b". This press is therefore not at the start of a field, and the first picture stays.
  backspace(1);
  expect(shape()).toEqual(['a', expect.objectContaining({ imageId: 'first' }), 'b']);
});
