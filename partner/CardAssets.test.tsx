/*
 * Renders the list of a card's assets with made-up groups and reads from the screen which groups
 * show and which are open. Navigation is replaced by a mock that records where a press leads.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import type { AssetGroup } from '@/data/asset/records';
import { press, redrawScreen, renderScreen } from '@/tools/jest/popups';
import { CardAssets } from './CardAssets';

const mockPush = jest.fn();
// Jest lifts this call above the declarations and lets its factory use outer variables only if
// their names begin with `mock`. `mockPush` is read later, when the hook is called.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ push: mockPush }),
}));

jest.useFakeTimers();

/**
 * Five are just enough: four groups show in full, while five are cut to three.
 */
const NAMES = ['Chairs', 'Doors', 'Lamps', 'Locks', 'Ovens'];
const groups = (count: number): AssetGroup[] =>
  NAMES.slice(0, count).map((title) => ({
    id: title,
    title,
    assets: [{ id: title, assetId: `Code of ${title}`, status: 'ok' }],
  }));

const shown = () => NAMES.filter((title) => screen.queryByText(title));
const open = () => NAMES.filter((title) => screen.queryByText(`Code of ${title}`));

test('of many groups only the first show until all are asked for, and one is open at a time', () => {
  renderScreen(<CardAssets assets={groups(4)} />);
  expect([shown().length, screen.queryByText('Hide list')]).toEqual([4, null]);

  redrawScreen(<CardAssets assets={groups(5)} />);
  expect(shown()).toEqual(['Chairs', 'Doors', 'Lamps']);
  press('Show all 5');
  expect(shown()).toEqual(NAMES);

  press('Lamps, 1');
  press('Chairs, 1');
  expect(open()).toEqual(['Chairs']);
  press('Chairs, 1');
  expect(open()).toEqual([]);

  // Hiding the list forgets both choices: shown again, it is back to three groups, with "Lamps"
  // closed.
  press('Lamps, 1');
  press('Hide list');
  expect(shown()).toEqual([]);
  press('Individual products, 5');
  expect([shown().length, open()]).toEqual([3, []]);
});

test('an asset opens by its code', () => {
  renderScreen(<CardAssets assets={groups(1)} />);
  press('Chairs, 1');
  fireEvent.press(screen.getByText('Code of Chairs'));
  expect(mockPush).toHaveBeenCalledWith('AssetViewScreen', {
    type: 'visited',
    url: null,
    code: 'Code of Chairs',
  });
});
