/*
 * Renders lists from plain data and checks what a person would meet: which rows appear, what a
 * press reports and where the focus goes. Every test builds its list through the `list` helper.
 * Separators are checked through the `underline` prop of the mounted `Row`s, not through drawn
 * lines, so a custom component, which is no `Row`, does not show up among them.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text, TextInput } from 'react-native';
import { press } from '@/tools/jest/popups';
import type { RowsListSection } from './listTypes';
import { Row } from './Row';
import { RowsList } from './RowsList';

const list = (...sections: RowsListSection[]) => <RowsList layoutType="list" data={sections} />;
const underlines = () =>
  screen.UNSAFE_getAllByType(Row).map(({ props }) => `${props.title} ${props.underline}`);

// Three of the four items are visible, so "All day" at index 2 is the last and gets `false`,
// although a hidden item follows it in the data.
test('hidden rows are not drawn, and the last one that is has no separator', () => {
  render(
    list({
      content: [
        { id: 'own', component: <Text>Own row</Text> },
        { type: 'value', title: 'Reminder' },
        { type: 'toggle', title: 'All day' },
        { type: 'richDate', title: 'Ends', hidden: true },
      ],
    }),
  );
  expect(screen.getByText('Own row')).toBeTruthy();
  expect(underlines()).toEqual(['Reminder true', 'All day false']);
});

// The third case has a title and a right text as well, and still shows none, because the header
// with an icon leaves it out.
test.each([
  [{ tableHeader: 'Lists' }, true],
  [{}, false],
  [{ tableHeader: 'Lists', withIcon: true }, false],
])('the text at the right of the header %j is shown: %s', (header, shown) => {
  render(list({ ...header, tableRightHeader: 'Edit', content: [] }));
  expect(screen.queryByRole('button', { name: 'Edit' }) !== null).toBe(shown);
});

test('an accordion tells its new state, ticks the selection in any letter case and stays open for a choice', () => {
  const [onPress, choose] = [jest.fn(), jest.fn()];
  const collapsibleData = [
    { label: 'English', value: 'en', onPress: choose },
    { label: 'Svenska', value: 'sv', onPress: choose },
  ];
  render(
    list({
      content: [
        { type: 'accordion', title: 'Language', selected: 'EN', collapsibleData, onPress },
        { type: 'value', title: 'About' },
      ],
    }),
  );

  press('Language');
  press('Svenska');
  expect(choose.mock.calls).toEqual([['sv']]);
  // The tick stays on English after Svenska is pressed: it follows `selected`, which this test
  // never changes, and "EN" matches "en".
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('English');
  // While open, the accordion gives up its own separator, and the last option has none either.
  expect(underlines()).toEqual(['Language false', 'English true', 'Svenska false', 'About false']);

  press('Language');
  expect(screen.queryByText('English')).toBeNull();
  expect(onPress.mock.calls).toEqual([[{ isExpanded: true }], [{ isExpanded: false }]]);
});

test('a combined row takes the focus when it is opened empty, and not when it has a value', () => {
  // `jest.mocked` changes only the type, so `focus` must be a mock already. Clearing it drops
  // calls counted in earlier tests.
  const focus = jest.mocked(TextInput.prototype.focus).mockClear();
  const onChangeText = jest.fn();
  render(
    list({
      content: [
        { type: 'combined', title: 'Floor', value: '3', onChangeText },
        { type: 'combined', title: 'Flat', onChangeText },
      ],
    }),
  );
  expect(focus).not.toHaveBeenCalled();

  press('Flat');
  expect(focus).toHaveBeenCalledTimes(1);
  fireEvent.changeText(screen.getByLabelText('Flat'), '12');
  expect(onChangeText).toHaveBeenCalledWith('12');
});

test('a row that gets its date stays the same button, so that the focus stays on it', () => {
  const onPress = jest.fn();
  const date = () => screen.getByRole('button', { name: /^Date/ });
  render(list({ content: [{ type: 'value', title: 'Date', onPress }] }));
  const before = date();
  // Both kinds yield the key `value-Date`, so React updates the mounted row.
  screen.rerender(list({ content: [{ type: 'richDate', title: 'Date', value: '3 May 2024', onPress }] }));
  expect(date() === before).toBe(true);
});
