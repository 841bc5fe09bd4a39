/*
 * Renders the floating button with its menu and checks which entries show, what a press on them
 * does, and that the way back from the scanner leads to the menu.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { hasSupport } from '@/core/alerts/support';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { FabMenu } from './FabMenu';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));
jest.mock('@/core/alerts/support');
jest.useFakeTimers();

const choose = (title: string) => fireEvent.press(screen.getByText(title));
/**
 * Keeps the order of this list and not that of the screen, so the checks prove which entries show
 * but not how they are arranged.
 */
const entries = () =>
  ['Contact Us', 'Plans', 'Prices', 'Scan code'].filter((title) => screen.queryByText(title));

test('the menu opens as a menu each time, and an entry may close it before it acts', () => {
  jest.mocked(hasSupport).mockReturnValue(true);
  const [stay, leave] = [jest.fn(), jest.fn()];
  const more = [
    { title: 'Plans', icon: 1, onPress: stay },
    { title: 'Prices', icon: 1, onPress: leave, closeOnPress: true },
  ];
  renderScreen(<FabMenu menu={more} />);
  press('Menu');
  expect(entries()).toEqual(['Contact Us', 'Plans', 'Prices', 'Scan code']);

  // The scanner takes the place of the entries in the same layer. Close then leads back to the
  // menu, so Plans can be pressed without opening it again.
  choose('Scan code');
  expect(entries()).toEqual([]);
  press('Close');
  choose('Plans');
  expect(entries()).toHaveLength(4);
  choose('Prices');
  wait(1000);
  expect([entries(), stay.mock.calls.length, leave.mock.calls.length]).toEqual([[], 1, 1]);
});

test('without support there is only the scanner', () => {
  jest.mocked(hasSupport).mockReturnValue(false);
  renderScreen(<FabMenu />);
  press('Menu');
  expect(entries()).toEqual(['Scan code']);
});
