import { Asset } from 'expo-asset';
import { OrderedMap } from 'immutable';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { EMPTY_ARRAY, EMPTY_OBJECT } from '@/core/constants/empty';
import { toDay } from '@/core/dates/dates';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import { selectByIdentity, selectByValue, selectPerArguments, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { getHomes, getHomeTitles } from '../homes/selectors';
import type {
  ImmutableTask,
  ImmutableTasksList,
  ListOrPerspective,
  Task,
  TasksList,
  TasksPerspective,
  TasksSortingType,
} from '../records';
import { TASKS_LIST_SORTING_TYPE } from './constants';
import { isUnderWay } from './parts/changed';
import {
  allRows,
  answersTo,
  findList,
  findRow,
  isUnsaved,
  NO_ROWS,
  placeKey,
  placeOf,
  type Rows,
  rowsOf,
} from './parts/rows';
import { getTasksByListType, sortTasksWithPlaceholder, TASKS_LISTS, withTitleAndIcon } from './perspectives';

// A task that has not changed is the same object in every result. An id may be one that the server's has replaced.

const { UNSORTED } = TASKS_LIST_SORTING_TYPE;

type Id = string | null | undefined;

export type HomePerspective = TasksPerspective & { tasks: Task[]; home: { id: string; title: string } };

/** `counter` is the number of all open tasks, also of those that the perspective leaves out of `data`. */
type Section = { data: Task[]; counter: number };
export type ListSection = Section &
  (
    | TasksPerspective
    | (Pick<TasksList, 'id' | 'title' | 'icon' | 'image' | 'color'> & { sortingType?: undefined })
  );
export type HomeSection = Section & {
  id: string;
  title?: string;
  icon: { uri: string };
  sortingType: TasksSortingType;
};

export type CardTask = Task & { color?: string; listTitle: string | (() => string) };

const data = (state: RootState) => state.getIn(['tasks', 'data']);
const view = (state: RootState) => state.getIn(['tasks', 'view']);
const storedLists = (state: RootState) => data(state).get('tasksLists');
const withoutList = (state: RootState) => data(state).get('tasksWithoutList');

const inDisplayOrder = weakMemoize((rows: Rows) => sortTasksWithPlaceholder([...toPlain(rows)]));
const openOf = (tasks: readonly Task[]) => tasks.filter(({ done }) => !done);
const unsortedOf = (tasks: readonly Task[]) => tasks.filter(({ tasksList }) => !tasksList);

// Lists

function compareLists(a: ImmutableTasksList, b: ImmutableTasksList) {
  const [first, second] = [a.get('order'), b.get('order')];
  if (first && second) return first - second;
  return Date.parse(a.get('createdAt') ?? '') - Date.parse(b.get('createdAt') ?? '') || 0;
}

/** Those of every home, in the order in which they are shown. */
const getTasksListsSelector = selectByIdentity([storedLists], (lists) => lists.sort(compareLists));
export const getTasksListJS = (state: RootState): TasksList[] => toPlain(getTasksListsSelector(state));

export const getMainTaskListById = (state: RootState, listId: Id) => findList(data(state), listId);
export const getMainTaskListByIdJS = (state: RootState, listId: Id): TasksList | Partial<TasksList> =>
  toPlain(getMainTaskListById(state, listId)) ?? EMPTY_OBJECT;

function getTasksInListById(state: RootState, listId: Id): Rows | null {
  const list = getMainTaskListById(state, listId);
  return list ? rowsOf(list) : null;
}

export function getTasksInListByIdJS(state: RootState, listId: Id): Task[] {
  const rows = getTasksInListById(state, listId);
  return rows ? inDisplayOrder(rows) : EMPTY_ARRAY;
}

// One task

const getTaskById = (state: RootState, listId: Id, taskId: Id) =>
  getTasksInListById(state, listId)?.find(answersTo(taskId));
export const getTaskByIdJS = (state: RootState, listId: Id, taskId: Id): Task | null =>
  toPlain(getTaskById(state, listId, taskId)) ?? null;

export const getFromMyTasksByIdJS = (state: RootState, homeId: Id, taskId: Id): Task | undefined =>
  toPlain(data(state).getIn(['tasksWithoutList', homeId])?.find(answersTo(taskId)));

/** Wherever it lies by now. */
export const findTaskJS = (state: RootState, taskId: Id): Task | undefined =>
  toPlain(findRow(data(state), taskId)?.row);

// The tasks of a home

export const getTasksWithoutListJS = (state: RootState, homeId: Id): Task[] =>
  inDisplayOrder(data(state).getIn(['tasksWithoutList', homeId]) ?? NO_ROWS);

/** By home: the tasks of the lists, then those without one. */
const getAllTasks = selectByIdentity([getTasksListsSelector, withoutList], (lists, unsorted) => {
  const listed = lists.flatMap(rowsOf).groupBy((row) => row.getIn(['home', 'id']) ?? '');
  return OrderedMap<string, Rows>(listed).mergeWith((first, rest) => first.concat(rest as Rows), unsorted);
});
export const getAllTasksJS = (state: RootState): Record<string, Task[]> => toPlain(getAllTasks(state));

const getAllTasksByHomeId = selectPerArguments((homeId: Id) =>
  selectByValue(
    [
      (state: RootState) =>
        getTasksListsSelector(state).filter((list) => list.getIn(['home', 'id']) === homeId),
      (state: RootState) => data(state).getIn(['tasksWithoutList', homeId]) ?? NO_ROWS,
    ],
    (lists, unsorted): Rows => lists.flatMap(rowsOf).concat(unsorted),
  ),
);
export const getAllTasksByHomeIdJS = (state: RootState, homeId: Id): Task[] =>
  toPlain(getAllTasksByHomeId(state, homeId));

const getAllTasksCount = selectByIdentity(
  [data],
  (all) => allRows(all).filter((row) => row.get('id')).length,
);

/** There is neither a task nor a list yet. */
export const showDirectCreateContainer = (state: RootState): boolean =>
  getAllTasksCount(state) === 0 && storedLists(state).isEmpty();

// Perspectives

/** What is due changes at midnight, also where nothing else does. */
const getToday = () => toDay();

const homeTitle = (state: RootState, homeId: Id) =>
  homeId === ALL_HOMES_ID ? t('browseScreen.allHomes') : getHomeTitles(state).get(homeId ?? '');

const perspectiveOf = (sortingType: TasksSortingType, tasks: Task[], id: Id, title: string | undefined) =>
  ({ ...TASKS_LISTS[sortingType], tasks, home: { id, title } }) as HomePerspective;

/** A home's tasks without list, also those that are not saved yet. */
export const getMyTasksListJS = selectPerArguments((homeId: Id) =>
  selectByIdentity(
    [
      (state: RootState) => getTasksWithoutListJS(state, homeId),
      (state: RootState) => homeTitle(state, homeId),
    ],
    (tasks, title) => perspectiveOf(UNSORTED, tasks, homeId, title),
  ),
);

export const getMyTasksListsJS = selectByValue([withoutList, getHomeTitles], (unsorted, titles) =>
  [...unsorted].map(([homeId, rows]) => perspectiveOf(UNSORTED, toPlain(rows), homeId, titles.get(homeId))),
);

/** Of one home or of `ALL_HOMES_ID`, with the done tasks. */
export const getTasksListPerspectiveJS = selectPerArguments((homeId: Id, sortingType: TasksSortingType) =>
  selectByValue([getAllTasks, (state: RootState) => homeTitle(state, homeId), getToday], (byHome, title) => {
    const ofHomes = homeId === ALL_HOMES_ID ? [...byHome.values()] : [byHome.get(homeId ?? '', NO_ROWS)];
    const tasks = ofHomes.flatMap((rows) => toPlain(rows));
    return perspectiveOf(sortingType, getTasksByListType(tasks, sortingType), homeId, title);
  }),
);

/** By home: its four perspectives with their open tasks. Takes the day that the screen treats as today. */
export const getTasksListsPerspectivesJS = selectByValue(
  [getAllTasks, getHomeTitles, (_: RootState, today: string) => today],
  (byHome, titles): Record<string, HomePerspective[]> =>
    byHome
      .map((rows, homeId) =>
        Object.values(TASKS_LISTS).map(({ sortingType }) =>
          perspectiveOf(
            sortingType,
            getTasksByListType(toPlain(rows), sortingType, true),
            homeId,
            titles.get(homeId),
          ),
        ),
      )
      .toObject(),
);

const sectionOf = (tasks: readonly Task[], sortingType: TasksSortingType): Section => ({
  data: getTasksByListType(tasks, sortingType, true),
  counter: openOf(tasks).length,
});

function listSections(tasks: Task[], lists: TasksList[], sortingType: TasksSortingType): ListSection[] {
  const ofLists = lists.map(({ id, title, icon, image, color }) => {
    const ofList = tasks.filter(({ tasksList }) => tasksList === id);
    return { id, title, icon, image, color, ...sectionOf(ofList, sortingType) };
  });
  const unsorted = { ...TASKS_LISTS[UNSORTED], ...sectionOf(unsortedOf(tasks), sortingType) };
  return [unsorted, ...ofLists].filter((section) => section.data.length > 0);
}

/** A home's perspective in sections, one a list. "unsorted" has no sections, but plainly its tasks. */
export const getHomeTasksByListJS = selectPerArguments((homeId: Id, sortingType: TasksSortingType) =>
  selectByIdentity(
    [(state: RootState) => getAllTasksByHomeIdJS(state, homeId), getTasksListJS, getToday],
    (tasks, lists): Task[] | ListSection[] =>
      sortingType === UNSORTED
        ? sortTasksWithPlaceholder(unsortedOf(tasks))
        : listSections(tasks, lists, sortingType),
  ),
);

const defaultHomePicture = () => Asset.fromModule(require('@/src/images/various/defaultHome.png')).uri;

/** The perspective of all homes in sections, one a home. In "unsorted" every home has one, to add tasks to. */
export const getAllTasksByHomeJS = selectPerArguments((sortingType: TasksSortingType) =>
  selectByValue([getAllTasks, getHomes, getToday], (byHome, homes): HomeSection[] => {
    const sections = [...byHome].map(([id, rows]) => {
      const home = homes.find((one) => one.get('id') === id);
      const icon = { uri: home?.getIn(['image', 'mediumUrl']) || defaultHomePicture() };
      const unsorted = openOf(unsortedOf(toPlain(rows)));
      const section =
        sortingType === UNSORTED
          ? { data: unsorted, counter: unsorted.length }
          : sectionOf(toPlain(rows), sortingType);
      return { id, title: home?.get('title'), icon, sortingType, ...section };
    });
    return sections.filter((section) => sortingType === UNSORTED || section.data.length > 0);
  }),
);

// The tasks of a folder

const cardTasks = new WeakMap<Task, CardTask>();

function withList(task: Task, { color, title }: ListOrPerspective): CardTask {
  const known = cardTasks.get(task);
  if (known && known.color === color && known.listTitle === title) return known;
  const cardTask = { ...task, color, listTitle: title };
  cardTasks.set(task, cardTask);
  return cardTask;
}

const savedLists = selectByIdentity([getTasksListJS], (lists) => lists.filter(({ id }) => !isLocalId(id)));
const allWithoutList = selectByIdentity([withoutList], (unsorted) =>
  [...unsorted.values()].flatMap((rows) => toPlain(rows)),
);

export const getTasksByCardIdJS = selectPerArguments((cardId: Id) =>
  selectByIdentity([savedLists, allWithoutList], (lists, unsorted): CardTask[] => {
    try {
      const onCard = (list: ListOrPerspective) =>
        (list.tasks ?? [])
          .filter(({ cards }) => cards?.some(({ id }) => id === cardId))
          .map((task) => withList(task, list));
      return sortTasksWithPlaceholder(
        [...lists, { ...TASKS_LISTS[UNSORTED], tasks: unsorted }].flatMap(onCard),
      );
    } catch (error) {
      const tag = { name: TAGS.CARD, value: (error as Error).message };
      logError(ERRORS.TASKS.SELECTOR_TASKS_BY_CARD, error, { report: true, tag });
      return EMPTY_ARRAY;
    }
  }),
);

// What waits for the server

/** The id by which the server knows a task or a list. None while it does not. */
export const getServerId = (state: RootState, id: Id): string | undefined =>
  isLocalId(id) ? data(state).getIn(['serverIds', id]) : id || undefined;

export const getUnsyncedTasksListsJS = selectByIdentity([getTasksListsSelector], (lists): TasksList[] =>
  toPlain(lists.filter(isUnsaved)),
);

/** The tasks of a list that is not saved either are not among them: they follow their list. */
export const getUnsyncedTasksJS = selectByIdentity([savedLists, allWithoutList], (lists, unsorted) =>
  [...lists.flatMap(({ tasks }) => tasks ?? []), ...unsorted].filter(
    ({ id, title }) => title && isLocalId(id),
  ),
);

const tasksWhere = (state: RootState, isMeant: (row: ImmutableTask) => unknown): Task[] =>
  allRows(data(state))
    .filter(isMeant)
    .map((row) => toPlain(row));

/** The saved lists, and tasks, with a change that is being sent or waits for that. */
export const getListsUnderWayJS = (state: RootState): TasksList[] =>
  toPlain(storedLists(state).filter(isUnderWay));
export const getTasksUnderWayJS = (state: RootState) => tasksWhere(state, isUnderWay);

/** This person has dragged tasks in its list, and the server does not have the whole order yet. */
export const isDragged = (state: RootState, task: Task) =>
  data(state).hasIn(['dragged', placeKey(placeOf(task))]);

/** What was taken away between these states. */
export function getRemovedTasksJS(before: RootState, state: RootState): Task[] {
  const left = new Set(allRows(data(state)).map((row) => row.get('id')));
  return tasksWhere(before, (row) => !left.has(row.get('id')));
}

/** The saved tasks that were moved out of a list, with no word from the server that they have left it. */
export const getTasksLeavingListJS = (state: RootState, listId: string) =>
  tasksWhere(state, (row) => !isUnsaved(row) && row.get('leftLists')?.includes(listId));

// What is shown

export const getCollapsedContainerStateByCardId = (state: RootState, cardId: Id) =>
  view(state).getIn(['collapsedStateByCard', cardId]);

const getSelectedListImmutable = (state: RootState) => view(state).get('selectedList');

export const getSelectedList = selectByIdentity([getSelectedListImmutable], (stored) => {
  const list = toPlain(stored) as ListOrPerspective | null;
  return list && withTitleAndIcon(list);
});

/** The Tasks tab is in view, or was when the app last ran. */
export const getActiveTasksTab = (state: RootState): boolean => view(state).get('activeTasksTab');

export const getCreatedTaskId = (state: RootState) => view(state).get('createdTaskId');

export const getCreatedTemporaryCrowListAccess = (state: RootState) =>
  data(state).get('createdTemporaryCrowListAccess') ?? null;
