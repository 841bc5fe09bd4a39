/*
 * Prepares sample folders, task lists and tasks, and puts them into the gallery's store when
 * addTasks is called. Merely importing the module leaves the tasks out of the store, though the
 * due dates are worked out at that point.
 */
import { toDay } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import type { ScreenNavigation } from '@/core/navigation/types';
import { cache } from '@/data/cards/actions';
import type { Task, TasksList } from '@/data/records';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { store } from './store';

/**
 * The id must match a home in the store, since tasks, lists and folders all refer to it.
 */
export const HOME = { id: 'home-1', title: 'Björkvägen 12' };
const FOLDERS = ['Kitchen', 'Kitchen garden', 'Boiler room', 'Garage', 'Insurance papers'].map(
  (title, index) => ({
    id: `card-${index + 1}`,
    title,
  }),
);
/**
 * Repeats the first of the folders above, whose index 0 gives card-1. Keep the two alike, or tasks
 * will point to another folder.
 */
export const KITCHEN = { id: 'card-1', title: 'Kitchen' };

/**
 * Counts from today, so -3 stays overdue and 0 stays due today whenever the gallery is opened.
 */
const inDays = (days: number) => toDay(dayjs().add(days, 'day'));

/**
 * Builds ids from the list and position, such as spring-0, or null-0 for tasks in no list. The
 * task is spread last, so its own done: true beats the default.
 */
const inList = (tasksList: string | null, tasks: Omit<Task, 'id'>[]): Task[] =>
  tasks.map((task, index) => ({ id: `${tasksList}-${index}`, home: HOME, tasksList, done: false, ...task }));

const lists: TasksList[] = [
  {
    id: 'spring',
    title: 'Spring cleaning',
    color: '#02774E',
    tasks: inList('spring', [
      { title: 'Wash the windows' },
      { title: 'Descale the kettle', dueDate: inDays(-3), cards: [KITCHEN] },
      {
        title: 'Order firewood',
        dueDate: inDays(40),
        reminder: 'week',
        description: 'Ask at example.com/wood',
      },
      { title: 'Count the fire alarms', dueDate: inDays(0), cards: FOLDERS },
      { title: 'Take everything out of the cupboard under the stairs and give away what nobody has missed' },
      { title: 'Clean the oven', done: true, cards: [KITCHEN] },
    ]),
  },
  { id: 'shopping', title: 'Shopping', color: '#EC543B', icon: '🛒', tasks: [] },
].map((list) => ({ ...list, home: HOME }));

/** Puts a few folders, lists and tasks into the gallery's store. */
export function addTasks() {
  for (const folder of FOLDERS) store.dispatch(cache.addCard({ createdCard: { ...folder, home: HOME.id } }));
  store.dispatch(tasksLists.success({ tasksLists: lists }));
  const tasks = inList(null, [{ title: 'Oil the worktop', cards: [KITCHEN] }]);
  store.dispatch(fetchTasksActions.success({ tasks, homeId: HOME.id }));
}

/** Tells where a page would have led. */
export const navigationThatTells = (tell: (name: string) => (...given: unknown[]) => void) =>
  ({ push: tell('push'), navigate: tell('navigate') }) as unknown as ScreenNavigation;
