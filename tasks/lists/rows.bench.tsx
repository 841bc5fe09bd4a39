/*
 * Counts how many different rows are drawn when a list of 500 tasks opens, when one is ticked and
 * when that row then moves. It spies on a hook that rows call and reports each count.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { report } from '@/tools/bench/measure';
import { aTask } from '@/tools/jest/tasks';
import { aList, renderTasksTab, settle } from '@/tools/jest/tasksTab';
import * as rowTitle from '../rows/parts/useRowTitle';

test('a list of 500 tasks', () => {
  jest.useFakeTimers();
  // Every drawing of a row calls this hook.
  const draws = jest.spyOn(rowTitle, 'useRowTitle').mock;
  // The set counts a row once, however often it was drawn since `start`.
  const drawnSince = (start: number) => new Set(draws.calls.slice(start).map(([{ task }]) => task.id));

  const tasks = Array.from({ length: 500 }, (_, index) => aTask(`Box ${index}`));
  renderTasksTab({ lists: [aList('Spring', { tasks })] }).openTab({ tasksList: 'spring' });
  const mounted = drawnSince(0);
  report('opening a list of 500 tasks draws', mounted.size, 50, 'rows');

  const beforeTick = draws.calls.length;
  fireEvent.press(screen.getByRole('checkbox', { name: 'Box 2' }));
  expect(screen.getByText('1 of 500 ✓')).toBeVisible();
  report('ticking one of them draws', drawnSince(beforeTick).size, 1, 'rows');
  // Taken after the tick, so that the draws caused by the move are counted apart from it.
  const beforeLeaving = draws.calls.length;
  settle();
  report('as it leaves its place, there is drawn', drawnSince(beforeLeaving).size, 1, 'rows');
}, 60_000);
