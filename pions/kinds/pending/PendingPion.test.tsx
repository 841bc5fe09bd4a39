/*
 * Presses the stop button of a pending item, then runs the handlers of both alert buttons to see
 * which of them deletes the task.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { renderScreen } from '@/tools/jest/popups';
import { PendingPion } from './PendingPion';

test('the search is stopped by its own button alone', () => {
  const alert = jest.spyOn(Alert, 'alert');
  const deleteCardTask = jest.fn();
  renderScreen(
    <PendingPion pion={toImmutable<Pion>({ id: 'p', type: 'pending' })} deleteCardTask={deleteCardTask} />,
  );
  fireEvent.press(screen.getByText('Stop'));
  const [stop, keep] = alert.mock.lastCall?.[2] ?? [];
  // Keeping the search has no handler at all, so this call does nothing, and the next line must
  // find no deletion.
  keep?.onPress?.();
  expect(deleteCardTask).not.toHaveBeenCalled();
  stop?.onPress?.();
  expect([stop?.text, deleteCardTask.mock.calls.length]).toEqual(['Stop fetching', 1]);
});
