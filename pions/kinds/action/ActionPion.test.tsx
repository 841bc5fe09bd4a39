/*
 * Checks which ways of recording a product a suggestion shows, when it can be dismissed, and what
 * taking a way sets off. `ways` reads the labels on the screen in the order of `WAYS`, so the
 * expectations can be written as slices of that list. The second test leads one tile from closed
 * to dismissed and needs the fake timers to hold back the end of its animation.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { RouteNames } from '@/core/routeNames';
import { createPion } from '@/data/pions/actions';
import { getCreatedPion } from '@/data/pions/selectors';
import type { Pion } from '@/data/records';
import { showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { ActionPion } from './ActionPion';

beforeEach(() => {
  jest.useFakeTimers();
});

const WAYS = ['Add from Receipt', 'Add from Type Plate', 'Enter manually'];
const ways = () => WAYS.filter((label) => screen.queryByLabelText(label));
const action = (fields: object) =>
  ({ type: 'action', title: 'Which oven?', ...fields }) as Partial<Pion> & { type: 'action' };

// The ways are those seen before any press. A complexity of 0 still counts as a number: it offers
// nothing, yet takes the dismissing away.
test.each<[object, string[], boolean]>([
  [{ expandable: true, actionPionComplexity: 1 }, WAYS.slice(1), false],
  [{ expandable: true, actionPionComplexity: 2 }, WAYS, false],
  [{ actionPionComplexity: 2 }, WAYS.slice(1), false],
  [{ expandable: true, actionPionComplexity: 0 }, [], false],
  [{}, [], true],
])('a suggestion with %j offers %j', (fields, offered, canBeDismissed) => {
  const onPress = jest.fn();
  showItem(ActionPion, action({ ...fields, onPress, fetchedPion: { id: 'a' } }));
  expect(ways()).toEqual(offered);
  expect(screen.queryAllByText('Dismiss').length > 0).toBe(canBeDismissed);
  fireEvent.press(screen.getByTestId('ActionPion'));
  expect(onPress).toHaveBeenCalledWith({ id: 'a' });
});

test('one that expands offers the ways at a press, and goes when one is taken', async () => {
  const [navigate, onDismiss] = [jest.fn(), jest.fn()];
  const { sent, store } = showItem(ActionPion, action({ expandable: true, actionType: 'enter', onDismiss }), {
    navigate,
  });
  fireEvent.press(screen.getByTestId('ActionPion'));
  expect(ways()).toEqual(WAYS);
  press('Enter manually');
  expect(navigate).toHaveBeenCalledWith(RouteNames.BRAND, { cardId: 'c', title: 'Kitchen' });

  // The tile is still there to be pressed, because entering manually does not remove it.
  press('Add from Type Plate');
  const [{ pion, requestId }] = sent(createPion.fetch({ type: '' }));
  expect(pion).toEqual({ cardId: 'c', type: 'typePlate', payload: { title: 'Type plate' } });
  const createdPion: Pion = { id: 'new', type: 'typePlate' };
  await act(async () => void store.dispatch(createPion.success({ createdPion, requestId })));
  expect(getCreatedPion(store.getState())).toBeFalsy();

  // The creation has already succeeded here, but `onDismiss` waits for the shrinking, which ends
  // when the timers run.
  expect(onDismiss).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  expect(onDismiss.mock.calls).toEqual([[{ id: undefined, actionType: 'enter' }]]);
});
