/*
 * Checks which parts of a section header react to a press and what they open, and how pages map to
 * dots. The header is rendered for real and pressed through its text or label.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { isSheetShown, press, renderScreen } from '@/tools/jest/popups';
import { activeDot } from './Indicators';
import { SectionHeader } from './SectionHeader';

const recent = { id: 'recent', title: 'Recent' };
const menuItems = [{ label: 'Reorder' }];

beforeEach(() => jest.useFakeTimers());

test('with only the size option, the title is no button and the ellipsis opens the slider', () => {
  renderScreen(<SectionHeader {...recent} counter={0} homeId="h1" withChangePlateSizeOption />);
  expect(screen.getByRole('heading')).toHaveTextContent('Recent');
  press('Menu: Recent');
  expect(screen.getByLabelText('Size')).toBeTruthy();
});

test('the title opens the menu', () => {
  renderScreen(<SectionHeader {...recent} counter={1500} menuItems={menuItems} />);
  // The badge has no handler of its own; the press climbs to the title's button around it, which
  // shows that the count is part of that button.
  fireEvent.press(screen.getByText('1500'));
  expect(screen.getByText('Reorder')).toBeTruthy();
});

test('handlers of the title and the ellipsis take the place of the menu', () => {
  const handler = jest.fn();
  renderScreen(
    <SectionHeader {...recent} menuItems={menuItems} onPress={handler} onEllpsisPress={handler} />,
  );
  fireEvent.press(screen.getByText('Recent'));
  press('Menu: Recent');
  // `recent` has no icon, so the header passes `icon: undefined`, which `toEqual` treats as
  // absent.
  expect(handler.mock.calls).toEqual([[recent], [recent]]);
  expect(isSheetShown()).toBe(false);
});

// Columns are page, pages and expected dot. The rows with 40 pages stand on both sides of the
// points where dots begin and cease to be shared.
test.each([
  [2, 3, 2],
  [24, 25, 24],
  [22, 40, 22],
  [24, 40, 23],
  [38, 40, 23],
  [39, 40, 24],
])('page %i of %i lights dot %i', (page, pages, dot) => expect(activeDot(page, pages)).toBe(dot));
