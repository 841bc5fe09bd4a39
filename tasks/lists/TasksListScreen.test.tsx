/*
 * Drives the Tasks tab as a person would, pressing, typing, moving and pulling, and checks what
 * the labels on screen say and which actions were sent. Each test starts from `openSpring`, which
 * fills the tab with two lists and one unsorted task and opens the first list. The timers are
 * faked, so delayed work such as slides, regrouping and refreshing happens only when a test moves
 * the clock with `wait` or `settle`. Checks made before and after such a step show that something
 * waits, not just that it happens.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import type { Task } from '@/data/records';
import { CREATE_TASK, REORDER_TASKS, TASKS, tasksLists } from '@/data/tasks/actions';
import { press, wait } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { aTask, leaveTitle, titleField, typeTitle } from '@/tools/jest/tasks';
import { aList, renderTasksTab, settle } from '@/tools/jest/tasksTab';
import { doubleTapFilter } from '@/ui/layers/doubleTap';
import * as overlays from '@/ui/overlays/actionOverlays/actionOverlays';

/**
 * Reads the position that a row's move handle announces, such as '3 of 3'. The total leaves out
 * done tasks.
 */
const placeOf = (title: string) => screen.getByLabelText(`Move ${title}`).props['aria-valuetext'];
const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
const moveDown = (title: string) =>
  fireEvent(screen.getByLabelText(`Move ${title}`), 'accessibilityAction', {
    nativeEvent: { actionName: 'moveDown' },
  });

/**
 * The tasks given become the rows of Spring, while Autumn stays empty and Oil belongs to no list,
 * so a test can switch to either.
 */
function openSpring(...tasks: Task[]) {
  const tab = renderTasksTab({
    lists: [aList('Spring', { tasks }), aList('Autumn')],
    unsorted: [aTask('Oil', { tasksList: null })],
  });
  tab.openTab({ tasksList: 'spring' });
  return tab;
}
type Tab = ReturnType<typeof openSpring>;

/**
 * The radio buttons are those of the list picker. `settle` is needed because the chosen list
 * replaces the open one only after a delay.
 */
function pickList(name: string) {
  press('Change list');
  fireEvent.press(screen.getByRole('radio', { name }));
  settle();
}

beforeEach(() => void jest.useFakeTimers());

test.each<[string, (tab: Tab) => void]>([
  ['the panel closes', () => press('Tasks')],
  ['another list is picked', () => pickList('Autumn')],
  ['the tab is left', ({ leaveTab }) => leaveTab()],
  ['the app is left', () => act(() => tellPresence(false))],
])('a new order is sent once, without unsaved rows, when %s', (_, leave) => {
  // Mop is open but not saved, so it counts in the places on screen and not in what is sent. Paint
  // moves past Rake and then past Mop to '3 of 3', yet the order sent is Rake, Paint, Dust.
  const unsaved = aTask('Mop', { id: 'LocalID-1', creating: true });
  const tab = openSpring(aTask('Dust', { done: true }), aTask('Paint'), aTask('Rake'), unsaved);
  moveDown('Paint');
  moveDown('Paint');
  expect(placeOf('Paint')).toBe('3 of 3');
  // Two moves have been made and nothing is sent yet: the order waits until the person leaves.
  expect(tab.sent(REORDER_TASKS.FETCH)).toEqual([]);

  leave(tab);
  settle();
  const sentOnce = [{ crowListId: 'spring', items: ['Rake', 'Paint', 'Dust'].map((id) => ({ id })) }];
  expect(tab.sent(REORDER_TASKS.FETCH)).toMatchObject(sentOnce);
  // Unmounting is one more way to leave, and must not send the same order again.
  screen.unmount();
  expect(tab.sent(REORDER_TASKS.FETCH)).toMatchObject(sentOnce);
});

test('a held row follows the finger past its neighbours, but not among the done ones', () => {
  openSpring(aTask('Paint'), aTask('Rake'), aTask('Sow'), aTask('Dust', { done: true }));
  const list = screen.getByTestId('LongSortList');
  const finger = (handler: string, pageY: number) =>
    act(() => void list.props[handler]({ nativeEvent: { pageY } }));
  fireEvent(list, 'layout', { nativeEvent: { layout: { height: 2000 } } });

  finger('onStartShouldSetResponderCapture', 100);
  fireEvent(screen.getByText('Paint'), 'longPress');
  // The finger goes far below the last row, yet Paint stops at '3 of 3', since Dust behind it is
  // done.
  finger('onResponderMove', 1500);
  wait(100);
  finger('onTouchEnd', 1500);
  expect(['Rake', 'Paint'].map(placeOf)).toEqual(['1 of 3', '3 of 3']);
});

test('Return saves a new row behind the last saved one and opens the next, which goes if it stays empty', () => {
  const { sent } = openSpring(aTask('Paint'), aTask('Dust', { done: true }));
  press('Add new task');
  typeTitle('Rake');
  expect(screen.getByText('Done')).toBeVisible();
  // The field is kept because Return opens another row, and `titleField()` could then find that
  // one. The blur that follows Return must not create Rake a second time.
  const typed = titleField();
  fireEvent(typed, 'submitEditing');
  fireEvent(typed, 'blur');
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([
    { payload: { title: 'Rake', tasksList: 'spring', prevTask: 'Paint' } },
  ]);
  // Dust is done out of Paint, Rake, Dust and the new empty row, which makes 1 of 4. Without the
  // empty row it is 1 of 3.
  expect(screen.getByText('1 of 4 ✓')).toBeVisible();

  fireEvent(titleField(), 'focus');
  leaveTitle();
  expect(screen.getByText('1 of 3 ✓')).toBeVisible();
  expect(screen.getByLabelText('Menu')).toBeVisible();
});

test.each([
  ['a list', { tasksList: 'spring' }],
  ['a section of a perspective', { sortingType: 'all' }],
] as const)('only the last open task of %s is celebrated', (_, params) => {
  // `spyOn` may hand back the spy of the previous case, so its calls are cleared before counting.
  const celebrate = jest
    .spyOn(overlays, 'showSuccessOverlay')
    .mockImplementation(() => {})
    .mockClear();
  openSpring(aTask('Paint'), aTask('Rake')).openTab(params);
  tick('Paint');
  settle();
  expect(celebrate).not.toHaveBeenCalled();
  tick('Rake');
  settle();
  expect(celebrate).toHaveBeenCalledTimes(1);
});

test('rows stay in their places until no more are ticked', () => {
  const { openTab } = openSpring(aTask('Paint'), aTask('Rake'), aTask('Sow'));
  // Two taps 200 ms apart count as a double tap, so Paint is ticked once. If the second press got
  // through, it would untick Paint and only Rake would be checked below.
  for (const time of [0, 200]) {
    doubleTapFilter.onTap({ target: { contains: () => true }, x: 0, y: 0, time });
    tick('Paint');
  }
  // Rake's tick starts the wait anew: 1400 ms after Paint's tick the rows still hold their places,
  // and they move 1000 ms after Rake's.
  wait(700);
  tick('Rake');
  wait(700);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(2);
  expect(placeOf('Sow')).toBe('3 of 3');
  wait(300);
  expect(placeOf('Sow')).toBe('1 of 1');

  openTab({ sortingType: 'all' });
  settle();
  tick('Sow');
  expect(screen.getByRole('checkbox', { name: 'Sow' })).toBeChecked();
  wait(1000);
  expect(screen.queryByRole('checkbox', { name: 'Sow' })).toBeNull();
});

test('the unsorted tasks are picked without closing the panel, and pulling them fetches them', () => {
  const { sent } = openSpring(aTask('Paint'));
  pickList('Unsorted Tasks');
  // `getByRole` fails on more than one match, so this also proves that Oil is the only row.
  expect(screen.getByRole('checkbox')).toHaveAccessibleName('Oil');

  const pull = () => screen.UNSAFE_getByType(RefreshControl).props;
  act(() => pull().onRefresh());
  // One fetch came from opening the tab, the other from the pull.
  expect(sent(TASKS.FETCH)).toHaveLength(2);
  expect(pull().refreshing).toBe(true);
  wait(3000);
  expect(pull().refreshing).toBe(false);
});

test('a list that somebody deletes closes the panel: a new task is kept without a list, and the order is not sent', () => {
  const { happen, sent } = openSpring(aTask('Paint'), aTask('Sow'));
  // This leaves a new order unsent, which has to be dropped together with the list.
  moveDown('Paint');
  press('Add new task');
  typeTitle('Rake');
  // The answer lacks Spring, which is how the tab learns that the list is gone while Rake is still
  // being typed.
  happen(tasksLists.success({ tasksLists: [aList('Autumn')] }));
  expect(screen.getByLabelText('Autumn, 0')).toBeVisible();
  expect(sent(CREATE_TASK.FETCH)).toMatchObject([{ payload: { title: 'Rake', tasksList: null } }]);
  expect(sent(REORDER_TASKS.FETCH)).toEqual([]);
});
