/*
 * Runs `closeScreens` on a fake navigator that reports a fixed stack and records what is
 * dispatched.
 */
import { NavigationService, type Navigator } from './NavigationService';

test('what is gone leaves the way back, which says where it leads', () => {
  const routes = [
    { name: 'Main' },
    { name: 'Card', params: { id: 'attic' } },
    { name: 'Card', params: { id: 'kitchen', parentTitle: 'Attic' } },
    { name: 'Receipt', params: { cardId: 'kitchen', parentTitle: 'Kitchen' } },
    { name: 'Card', params: { id: 'oven', parentTitle: 'Receipt' } },
    { name: 'Card', params: { id: 'kitchen', parentTitle: 'Oven' } },
  ];
  const dispatch = jest.fn();
  NavigationService.setTopLevelNavigator({
    getRootState: () => ({ index: 5, routes }),
    dispatch,
  } as unknown as Navigator);

  NavigationService.closeScreens(({ id, cardId }) => id === 'kitchen' || cardId === 'kitchen');
  // Three screens in a row close below the oven, and the first one's title, "Attic", is kept. The
  // last kitchen has nothing above it to rename, so three routes remain and the index is 2.
  const oven = { name: 'Card', params: { id: 'oven', parentTitle: 'Attic' } };
  expect(dispatch.mock.calls[0][0].payload).toEqual({ index: 2, routes: [routes[0], routes[1], oven] });
});
