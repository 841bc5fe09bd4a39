/*
 * Checks how the line of tags decides what to show, with numbers that can be added up by hand. A
 * test renders chips, sends the layout events that the test renderer does not send by itself, and
 * then reads the labels of the buttons. The mock for presses is shared and not cleared, so a test
 * that counts its calls relies on the earlier ones pressing nothing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { toImmutable } from '@/core/immutable';
import { Padding } from '@/ui/tokens';
import { MiniTag } from './MiniTag';
import { MiniTags } from './MiniTags';

const onPress = jest.fn();

/** Each title ends in the room that its chip takes. */
const line = (titles: string[]) => (
  <MiniTags
    tags={toImmutable(titles.map((title) => ({ id: title, title })))}
    parentWidth={200}
    onPressMiniTag={onPress}
  />
);

/**
 * Events go to the texts and bubble up to the chip's `onLayout`. The line adds `Padding.TINY` to
 * each width, so it is taken off here: "a 64" takes exactly 64.
 */
function layOut() {
  for (const text of screen.queryAllByText(/^\w \d+$/, { includeHiddenElements: true })) {
    const width = Number(text.props.children.slice(2)) - Padding.TINY;
    fireEvent(text, 'layout', { nativeEvent: { layout: { width } } });
  }
}
const shown = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel);

// The room is 200 - 28 = 172. In the first row 64 + 64 = 128, 94 more would be too much, but 34
// makes 162. In the second 100 + 72 = 172, which is not below 172.
test.each([
  [
    ['a 64', 'b 64', 'c 94', 'd 34'],
    ['a 64', 'b 64', 'd 34', '+1'],
  ],
  [
    ['a 100', 'b 72'],
    ['a 100', '+1'],
  ],
  [[], []],
])('of %j a line shows %j', (titles, chips) => {
  render(line(titles));
  // The unseen chips are drawn without an action, so none of them is a button yet.
  expect(shown()).toEqual([]);
  layOut();
  expect(shown()).toEqual(chips);
});

test('a new tag is fitted in, and only a tag hands on its press', () => {
  render(line(['a 100']));
  layOut();
  screen.rerender(line(['b 90', 'a 100']));
  // The width of "a 100" is still known, so just "b 90" is measured. As 90 + 100 is over 172, the
  // older tag now hides behind "+1".
  layOut();
  for (const label of ['+1', 'b 90']) fireEvent.press(screen.getByLabelText(label));
  expect(onPress.mock.calls.map(([tag]) => tag.get('id'))).toEqual(['b 90']);
});

test('a chip without an action is no control, so the row below gets its tap', () => {
  render(<MiniTag title="Kitchen" />);
  expect(shown()).toEqual([]);
});
