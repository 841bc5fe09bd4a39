/*
 * Works the tasks tab through its visible controls, to check editing, the menu and sharing. Most
 * tests open one list with an open and a done task, choose from its menu, and let `happen` play
 * what arrives from the server in the meantime. They then look at the screen or at the actions
 * that were sent. What each kind of list is offered is checked on `menuOptions` directly, without
 * rendering.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import * as alerts from '@/core/alerts/alerts';
import { ALL_HOMES_ID } from '@/core/constants/app';
import type { ListOrPerspective } from '@/data/records';
import {
  CREATE_TASKS_LISTS,
  CREATE_TEMPORARY_TASK_LIST_ACCESS,
  createTemporaryTaskListAccess,
  tasksLists,
  UPDATE_TASKS_LISTS,
} from '@/data/tasks/actions';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { writeEntry } from '@/platform/persistence/storage';
import { press } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { aTask, HOME, pressText } from '@/tools/jest/tasks';
import { aList, renderTasksTab, settle } from '@/tools/jest/tasksTab';
import * as share from '@/ui/device/share';
import { menuOptions } from './parts/menuOptions';

// Jest lifts this call above the imports, so the catalogue already gets this storage when it
// loads. `writeEntry` has to return a promise, because its caller chains `catch` to it.
jest.mock('@/platform/persistence/storage', () => ({
  // The second word matches no emoji, so it must be dropped on loading. The emoji test below
  // relies on that when it expects just two signs to be written back.
  readEntry: async () => '🐙 unknown',
  writeEntry: jest.fn(async () => {}),
}));

/**
 * One of the two tasks is done, so the rate starts at 1 of 2 and each bulk operation changes it in
 * a way of its own.
 */
const SPRING = aList('Spring', {
  description: 'Before May',
  tasks: [aTask('Paint'), aTask('Dust', { done: true })],
});

/**
 * `saved` is a function, so that it reads the updates sent up to the moment of its call and not
 * those at opening.
 */
function openSpring() {
  const tab = renderTasksTab({ lists: [SPRING] });
  tab.openTab({ tasksList: 'spring' });
  return { ...tab, saved: () => tab.sent(UPDATE_TASKS_LISTS.FETCH).map(({ tasksList }) => tasksList) };
}

/**
 * `settle` comes last because renaming and describing open their field a frame later, and under
 * fake timers that frame does not come by itself.
 */
function choose(option: string, confirmation?: string) {
  press('Menu');
  pressText(option);
  if (confirmation) pressText(confirmation);
  settle();
}

/**
 * The field is looked up again after the focus, in case that event made it render anew.
 */
function type(name: string, text: string) {
  fireEvent(screen.getByLabelText(name), 'focus');
  fireEvent.changeText(screen.getByLabelText(name), text);
}

beforeEach(() => jest.useFakeTimers());

describe('editing', () => {
  // The columns are the case, the menu option, the label of the field, the text typed, the button
  // pressed and the changes expected to be saved.
  test.each([
    ['a new title is saved', 'Rename', 'Name your list', 'Summer', 'Done', [{ title: 'Summer' }]],
    ['an emptied title is not', 'Rename', 'Name your list', '', 'Cancel', []],
    ['too long a title is refused', 'Rename', 'Name your list', 'x'.repeat(151), 'Cancel', []],
    [
      'an emptied description is removed',
      'Description',
      'Enter description',
      '',
      'Done',
      [{ description: null }],
    ],
  ])('%s', (_, option, name, text, button, changes) => {
    // The spy outlives a single case of the table, so its calls are cleared; otherwise the alert
    // for the long title would be counted again in the next case.
    const alert = jest
      .spyOn(alerts, 'showPlainAlert')
      .mockImplementation(() => {})
      .mockClear();
    const { saved } = openSpring();
    choose(option);
    type(name, text);
    pressText(button);
    // `toMatchObject` also compares the length of arrays, so an empty list of changes proves that
    // nothing was sent.
    expect(saved()).toMatchObject(changes);
    // The comparison becomes the number of alerts: 151 characters give 1, and shorter texts give
    // 0.
    expect(alert).toHaveBeenCalledTimes(Number(text.length > 150));
  });

  test('a description says which one it replaces, and outlives the list when somebody else deletes that', () => {
    const { sent, happen } = openSpring();
    choose('Description');
    type('Enter description', 'Before May, with Bo');
    // Somebody else's description arrives while ours is being typed. The update must still name
    // the text that stood there when editing began.
    happen(tasksLists.success({ tasksLists: [{ ...SPRING, description: 'Before June' }] }));
    pressText('Done');
    expect(sent(UPDATE_TASKS_LISTS.FETCH)).toMatchObject([{ replaces: { description: 'Before May' } }]);

    choose('Description');
    type('Enter description', 'In May');
    happen(tasksLists.success({ tasksLists: [] }));
    // Done is not pressed this time: the disappearance of the list is itself what makes the typed
    // text go into a new one.
    expect(sent(CREATE_TASKS_LISTS.FETCH)).toMatchObject([
      { tasksList: { title: 'Spring', description: 'In May' } },
    ]);
  });

  test.each([
    ['the row closes', () => pressText('Done')],
    [
      'the app goes out of sight, where its row stays open',
      () => {
        // Going out of sight must save by itself. The press that follows works only if the row is
        // still open, and it must not add a second update.
        act(() => tellPresence(false));
        press('Colour 1');
      },
    ],
  ])('a colour is saved when %s, beside the title that another member gave meanwhile', (_, end) => {
    const { saved, happen } = openSpring();
    choose('Colour');
    press('Colour 1');
    expect(screen.getByText('Cancel')).toBeVisible();
    press('Colour 2');
    happen(tasksLists.success({ tasksLists: [{ ...SPRING, title: 'Summer' }] }));
    expect(saved()).toEqual([]);
    end();
    // Colour 2 was picked last, so one update is expected with that colour and with the title that
    // came in between.
    expect(saved()).toMatchObject([{ title: 'Summer', color: '#0A4460' }]);
  });

  test('an emoji is found by its Swedish name, saved, and put first among those used before', async () => {
    const { saved, params } = openSpring();
    choose('Icon');
    // The catalogue arrives through promises, which fake timers do not move, so they are awaited
    // here.
    await act(async () => {});
    expect(params()).toMatchObject({ tabBarVisible: false });
    // The leading blank and the capitals check that the search trims its text and ignores case.
    fireEvent.changeText(screen.getByLabelText('Search'), ' SOLROS');
    press('sunflower');
    press('Recently used');
    // The pattern admits grinning too, so the test fails if the grid still shows emoji that were
    // never used.
    const used = screen.getAllByRole('button', { name: /sunflower|octopus|grinning/ });
    expect(used.map(({ props }) => props.accessibilityLabel)).toEqual(['sunflower', 'octopus']);
    expect(writeEntry).toHaveBeenCalledWith('recentEmoji', '🌻 🐙');

    pressText('Done');
    settle();
    expect(saved()).toMatchObject([{ icon: '🌻' }]);
    expect(params()).toMatchObject({ tabBarVisible: true });
  });
});

describe('the menu', () => {
  // These are option names in menu order, since the test compares the joined string and thereby
  // checks the order as well as the choice.
  const OF_ROWS = 'resetAll completeAll removeCompleted';
  test.each<[string, ListOrPerspective, boolean, string]>([
    ['a list', SPRING, false, `rename describe color icon ${OF_ROWS} share favorite delete`],
    [
      'a list, with several homes',
      SPRING,
      true,
      `rename describe color icon ${OF_ROWS} move share favorite delete`,
    ],
    ["a home's unsorted tasks", { ...TASKS_LISTS.unsorted, home: HOME }, true, `${OF_ROWS} favorite`],
    [
      'those of all homes',
      { ...TASKS_LISTS.unsorted, home: { ...HOME, id: ALL_HOMES_ID } },
      true,
      'completeAll',
    ],
    ['overdue tasks', { ...TASKS_LISTS.overdue, home: HOME }, true, 'completeAll'],
  ])('of %s', (_, list, canMove, names) => {
    expect(
      menuOptions(list, { canMove, isItemFavorite: false })
        .map(({ name }) => name)
        .join(' '),
    ).toBe(names);
  });

  // From 1 of 2, completing gives 2 of 2 and resetting 0 of 2. Removing takes Dust away and leaves
  // Paint, hence 0 of 1, and cancelling changes nothing.
  test.each([
    ['Complete all', 'Confirm', '2 of 2 ✓'],
    ['Reset all', 'Confirm', '0 of 2 ✓'],
    ['Remove completed', 'Confirm', '0 of 1 ✓'],
    ['Remove completed', 'Cancel', '1 of 2 ✓'],
    ['Delete', 'Delete', 'Create new list'],
  ])('%s, then %s, leaves "%s"', (option, confirmation, text) => {
    openSpring();
    choose(option, confirmation);
    expect(screen.getByText(text, { includeHiddenElements: true })).toBeOnTheScreen();
    // The rows must be gone after deleting, and must still be there in each of the other cases.
    expect(screen.queryByTestId('TaskRows', { includeHiddenElements: true }) === null).toBe(
      option === 'Delete',
    );
  });

  test.each([
    ['Complete all', '2 of 3 ✓'],
    ['Remove completed', '1 of 2 ✓'],
  ])('%s spares a task that comes while the question stands', (option, text) => {
    const { happen } = openSpring();
    choose(option);
    // The late task is in just the state that the operation would act on: open for completing,
    // done for removing. If it were not spared, the rates would be 3 of 3 and 0 of 1.
    const late = aTask('Candles', { done: option !== 'Complete all' });
    happen(tasksLists.success({ tasksLists: [{ ...SPRING, tasks: [...(SPRING.tasks ?? []), late] }] }));
    press('Confirm');
    expect(screen.getByText(text, { includeHiddenElements: true })).toBeOnTheScreen();
  });

  test('the unsorted tasks become a favourite and cease to be one, though they have no id', () => {
    openSpring().openTab({ sortingType: 'unsorted' });
    choose('Favorite');
    choose('Unmark favorite');
    press('Menu');
    // The menu names what a press would do, so seeing this label again means that the mark is
    // gone.
    expect(screen.getByText('Favorite')).toBeVisible();
  });

  test('only the link that was just asked for is shared, not one that was left over', () => {
    const shareText = jest.spyOn(share, 'shareText').mockResolvedValue();
    const { happen, sent } = openSpring();
    const answer = (crowListPublicUrl: string) =>
      happen(
        createTemporaryTaskListAccess.success({
          createdTemporaryCrowListAccess: { crowListPublicUrl, accessToken: '', expirationTime: '' },
        }),
      );

    // This link arrives before anything was asked for, and must not reach the share sheet either
    // now or after the request.
    answer('https://home.example/old');
    choose('Share', 'Ok');
    answer('https://home.example/new');
    expect(sent(CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH)).toEqual([{ crowListId: 'spring' }]);
    expect(shareText.mock.calls).toEqual([['Spring', 'https://home.example/new']]);
  });
});
