/*
 * Renders `Row` with a few props at a time and checks what a user meets: its texts, whether it can
 * be pressed, when its input is there, and which picture fills the icon's slot.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Map as ImmutableMap } from 'immutable';
import { Text } from 'react-native';
import { checkMark } from '@/ui/animations/checkMark';
import { Row } from './Row';
import type { RowProps } from './types';

jest.useFakeTimers();

// An own element goes before the value, and `noValueText` before the placeholder. The number 0
// counts as a value, an empty string does not.
test.each<[Partial<RowProps>, string[]]>([
  [{ value: 'Monday', noValueText: 'None' }, ['Monday']],
  [{ value: 0, noValueText: 'None' }, ['0']],
  [{ value: '', noValueText: 'None', placeholder: 'Add' }, ['None']],
  [{ placeholder: 'Add', color: '#112233', counter: 0 }, ['Add']],
  [{ value: 'Monday', doubleRow: true }, []],
  [{ value: 'Monday', rightElement: <Text>own</Text> }, ['own']],
])('beside its title, row %# shows the first that applies', (row, texts) => {
  render(<Row type="value" title="Due" {...row} />);
  // The pattern finds every text that is not empty, so an unexpected one, such as a counter of 0,
  // fails the test.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['Due', ...texts]);
});

test.each<[Partial<RowProps>, number]>([
  [{}, 1],
  [{ disabled: true }, 0],
  [{ withoutTapFeedback: true }, 0],
])('a row with %j takes %i presses', (row, presses) => {
  const onPress = jest.fn();
  render(<Row type="value" title="Due" onPress={onPress} {...row} />);
  // The query may find no button, and then the loop presses nothing instead of throwing.
  for (const button of screen.queryAllByRole('button', { disabled: false })) fireEvent.press(button);
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test('a combined row opens its input on a press, keeps it while emptied, and closes when left empty', () => {
  const onBlur = jest.fn();
  const row = (value: string) => (
    <Row
      type="combined"
      title="Floor"
      placeholder="Add"
      value={value}
      onChangeText={jest.fn()}
      onBlur={onBlur}
    />
  );
  const input = () => screen.queryByPlaceholderText('Add');

  render(row(''));
  expect(input()).toBeNull();
  fireEvent.press(screen.getByLabelText('Floor, Add'));
  const opened = screen.getByPlaceholderText('Add');
  fireEvent(opened, 'focus');
  screen.rerender(row('3'));
  screen.rerender(row(''));
  // It must be the very same element: an input made anew would lose the focus in the middle of
  // typing.
  expect(input()).toBe(opened);

  fireEvent(opened, 'blur');
  expect(onBlur).toHaveBeenCalledTimes(1);
  expect(input()).toBeNull();
});

test('each chip of a tags row reports its own tag', () => {
  const tags = ['Hall', 'Attic'].map((title) => ImmutableMap({ title }));
  const onPress = jest.fn();
  render(<Row type="tags" tags={tags} onPress={onPress} />);
  fireEvent.press(screen.getByText('Attic'));
  expect(onPress.mock.calls).toEqual([[tags[1]]]);
});

test('the icon gives way to its animation on a press, and returns half a second after its end', () => {
  render(<Row type="value" title="Copy" icon="@" animationSource={checkMark} />);
  fireEvent.press(screen.getByLabelText('Copy'));
  act(() => void jest.advanceTimersByTime(5000));
  expect(screen.queryByText('@')).toBeNull();
  // This needs an `act` of its own. The end of the animation is drawn only when the `act` above
  // returns, and the 500 ms start from there.
  act(() => void jest.advanceTimersByTime(500));
  expect(screen.getByText('@')).toBeOnTheScreen();
});
