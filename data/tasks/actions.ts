import { creatorOf, typeOnly } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { ListOrPerspective, SentChange, Task, TasksList, TasksListAccess } from '../records';
import { madeAnew } from './parts/changed';

const SLICE = 'vorla/tasks';

/** What a person can change in a task. */
export type TaskChanges = Partial<
  Pick<Task, 'title' | 'description' | 'done' | 'dueDate' | 'reminder' | 'cards' | 'tasksList'>
>;

/** A task that is to be created. `taskId` is the local id of its row. */
export type NewTaskPayload = Omit<TaskChanges, 'cards'> & Pick<Task, 'prevTask'> & { taskId: string };

/** The id of a task's list. Null or absent: the tasks that stand in no list. */
type ListId = string | null;

type Fields = {
  active: boolean;
  card: string;
  cardId: string;
  cards?: Task['cards'];
  createdTaskId: string | null;
  createdTemporaryCrowListAccess: TasksListAccess;
  crowListId?: ListId;
  error: unknown;
  /** Absent for every home. */
  homeId?: string | null;
  homeIDs: readonly string[];
  id: string;
  /** The server has taken the order. Without it, the person has just made it. */
  isSaved?: boolean;
  /** The id that the server's replaces. */
  localId: string;
  newTaskListId?: ListId;
  payload: TaskChanges;
  /** What the changed fields showed when the person began, where that may have changed since. */
  replaces?: TaskChanges;
  selectedList: ListOrPerspective | null;
  /** What the request said of the task or the list. */
  sent?: Pick<SentChange, 'values'> & Partial<SentChange>;
  task: Task;
  tasks: Task[];
  tasksIds?: readonly string[];
  tasksList: TasksList;
  tasksListId?: ListId;
  tasksLists: TasksList[];
  tasksListsIds?: readonly ListId[];
};
const creator = creatorOf<Fields>();

/** For the few actions in which a name means something else. */
const creatorWith = <Other extends object>() => creatorOf<Omit<Fields, keyof Other> & Other>();
const ofLists = creatorWith<{ items: readonly TasksList[] }>();
const ofListTexts = creatorWith<{ replaces?: Partial<TasksList> }>();
const ofTasks = creatorWith<{ items: readonly Task[] }>();
const ofChange = creatorWith<{ id?: string }>();
const ofMany = creatorWith<{ sent?: TaskChanges }>();
const ofAllRows = creatorWith<{ tasksList: ListOrPerspective; condition: 'done' }>();
const ofNewRow = creatorWith<{ tasksList?: ListId; home: NonNullable<Task['home']> }>();
const ofCreation = creatorWith<{ type: 'task'; payload: NewTaskPayload }>();

// Lists

export const TASKS_LISTS = steps(`${SLICE}/TASKS_LISTS`, 'FETCH', 'SUCCESS', 'ERROR', 'REORDER');
export const tasksLists = {
  fetch: typeOnly(TASKS_LISTS.FETCH),
  success: creator(TASKS_LISTS.SUCCESS, 'tasksLists'),
  error: creator(TASKS_LISTS.ERROR, 'error'),
  reorderAll: ofLists(TASKS_LISTS.REORDER, 'items', 'homeId'),
};

export const REORDER_TASKS_LISTS = steps(`${SLICE}/TASKS_LISTS/REORDER_TASKS_LISTS`, 'SUCCESS', 'ERROR');
export const reorderTasksLists = {
  success: ofLists(REORDER_TASKS_LISTS.SUCCESS, 'items', 'homeId'),
  error: creator(REORDER_TASKS_LISTS.ERROR, 'error'),
};

/** A list that was begun on the device. */
export const TASK_LIST_PLACEHOLDER = steps('vorla/taskList/TASK_LIST_PLACEHOLDER', 'ADD', 'REMOVE');
export const taskListPlaceholder = {
  add: creator(TASK_LIST_PLACEHOLDER.ADD, 'tasksList'),
  remove: creator(TASK_LIST_PLACEHOLDER.REMOVE, 'tasksListId'),
};

export const CREATE_TASKS_LISTS = steps(`${SLICE}/CREATE_TASKS_LISTS`, 'FETCH', 'SUCCESS', 'ERROR');
export const createTasksList = {
  fetch: creator(CREATE_TASKS_LISTS.FETCH, 'tasksList'),
  success: creator(CREATE_TASKS_LISTS.SUCCESS, 'tasksList', 'localId'),
  error: creator(CREATE_TASKS_LISTS.ERROR, 'error', 'id'),
};

/** Has the server make a list anew that others have deleted while this person wrote in it. */
export const makeListAnew = (deleted: TasksList) =>
  createTasksList.fetch({ tasksList: { ...madeAnew(deleted), tasks: [] } });

export const UPDATE_TASKS_LISTS = steps(`${SLICE}/UPDATE_TASKS_LISTS`, 'FETCH', 'SUCCESS', 'ERROR');
export const updateTasksList = {
  fetch: ofListTexts(UPDATE_TASKS_LISTS.FETCH, 'tasksList', 'replaces'),
  success: creator(UPDATE_TASKS_LISTS.SUCCESS, 'tasksList', 'sent'),
  error: ofChange(UPDATE_TASKS_LISTS.ERROR, 'error', 'id'),
};

export const DELETE_TASKS_LISTS = steps(`${SLICE}/DELETE_TASKS_LISTS`, 'FETCH', 'SUCCESS', 'ERROR');
export const deleteTasksList = {
  fetch: creator(DELETE_TASKS_LISTS.FETCH, 'tasksList'),
  success: creator(DELETE_TASKS_LISTS.SUCCESS, 'id'),
  error: creator(DELETE_TASKS_LISTS.ERROR, 'error'),
};

export const CREATE_TEMPORARY_TASK_LIST_ACCESS = steps(
  `${SLICE}/CREATE_TEMPORARY_TASK_LIST_ACCESS`,
  'FETCH',
  'SUCCESS',
  'ERROR',
  'RESET',
);
export const createTemporaryTaskListAccess = {
  fetch: creator(CREATE_TEMPORARY_TASK_LIST_ACCESS.FETCH, 'crowListId'),
  success: creator(CREATE_TEMPORARY_TASK_LIST_ACCESS.SUCCESS, 'createdTemporaryCrowListAccess'),
  error: creator(CREATE_TEMPORARY_TASK_LIST_ACCESS.ERROR, 'error'),
  reset: typeOnly(CREATE_TEMPORARY_TASK_LIST_ACCESS.RESET),
};

// Tasks

export const TASKS = steps(`${SLICE}/TASKS`, 'FETCH', 'SUCCESS', 'ERROR');
export const fetchTasksActions = {
  fetch: creator(TASKS.FETCH, 'homeId', 'crowListId'),
  success: creator(TASKS.SUCCESS, 'tasks', 'homeId', 'crowListId'),
  error: creator(TASKS.ERROR, 'error'),
};

export const TASKS_IN_CARD = steps(`${SLICE}/TASKS_IN_CARD`, 'FETCH', 'SUCCESS', 'ERROR');
export const tasksInCard = {
  fetch: creator(TASKS_IN_CARD.FETCH, 'card'),
  success: creator(TASKS_IN_CARD.SUCCESS, 'tasks', 'card'),
  error: creator(TASKS_IN_CARD.ERROR, 'error'),
};

/** The row in which a new task is typed. Screens add one with `startNewTask`. */
export const NEW_TASK = steps(`${SLICE}/NEW_TASK`, 'CREATE', 'REMOVE', 'UPDATE_LIST');
export const newTask = {
  create: ofNewRow(NEW_TASK.CREATE, 'tasksList', 'home', 'cards'),
  remove: ofNewRow(NEW_TASK.REMOVE, 'tasksList', 'homeId', 'id'),
  updateList: creator(NEW_TASK.UPDATE_LIST, 'task', 'newTaskListId'),
};

export const CREATE_TASK = steps(`${SLICE}/CREATE_TASK`, 'FETCH', 'SUCCESS', 'ERROR');
export const createTask = {
  fetch: ofCreation(CREATE_TASK.FETCH, 'homeId', 'type', 'cards', 'payload'),
  success: creator(CREATE_TASK.SUCCESS, 'task', 'localId'),
  error: creator(CREATE_TASK.ERROR, 'error'),
};

/** Has the server make the task of a new row. Asking again for the same row makes no second one. */
export function makeTask(task: Task, prevTask?: string) {
  const { id, home, cards, title, description, done, dueDate, reminder, tasksList } = task;
  const payload = { taskId: id, title, description, done, dueDate, reminder, tasksList, prevTask };
  return createTask.fetch({ homeId: home?.id, type: 'task', cards, payload });
}

/** These change the store at once. The four families below tell how their requests ended. */
export const TASK_ROW = steps(
  `${SLICE}/TASK_ROW`,
  'UPDATE',
  'MOVE_TO_LIST',
  'REMOVE',
  'UPDATE_ALL',
  'REMOVE_COMPLETED',
  'BRING_BACK',
);
export const taskRow = {
  update: creator(TASK_ROW.UPDATE, 'task', 'payload', 'replaces'),
  moveToList: creator(TASK_ROW.MOVE_TO_LIST, 'task', 'newTaskListId', 'replaces'),
  remove: creator(TASK_ROW.REMOVE, 'task'),
  updateAll: ofAllRows(TASK_ROW.UPDATE_ALL, 'tasksList', 'payload'),
  removeCompleted: ofAllRows(TASK_ROW.REMOVE_COMPLETED, 'tasksList', 'condition'),
  /** It has left the store while this person edited it. Others may only have moved it: the answer to the change tells. */
  bringBack: creator(TASK_ROW.BRING_BACK, 'task'),
};

export const UPDATE_TASK = steps(`${SLICE}/UPDATE_TASK`, 'SUCCESS', 'ERROR');
export const updateTask = {
  success: creator(UPDATE_TASK.SUCCESS, 'task', 'sent'),
  error: ofChange(UPDATE_TASK.ERROR, 'error', 'id'),
};

export const DELETE_TASK = steps(`${SLICE}/DELETE_TASK`, 'SUCCESS', 'ERROR');
export const deleteTask = {
  success: creator(DELETE_TASK.SUCCESS, 'id'),
  error: creator(DELETE_TASK.ERROR, 'error', 'tasks'),
};

export const UPDATE_TASKS = steps(
  `${SLICE}/TASKS_LISTS/UPDATE_TASKS`,
  'SUCCESS',
  'ERROR',
  'UPDATE_VIEW_STATUS',
);
export const updateTasks = {
  success: ofMany(UPDATE_TASKS.SUCCESS, 'tasks', 'tasksListId', 'homeId', 'sent', 'tasksIds'),
  error: creator(UPDATE_TASKS.ERROR, 'error', 'tasksIds'),
  updateViewStatus: creator(UPDATE_TASKS.UPDATE_VIEW_STATUS, 'tasksListsIds', 'tasksIds', 'homeId'),
};

export const REMOVE_COMPLETED_TASKS = steps(
  `${SLICE}/TASKS_LISTS/REMOVE_COMPLETED_TASKS`,
  'SUCCESS',
  'ERROR',
);
export const removeCompletedTasks = {
  success: creator(REMOVE_COMPLETED_TASKS.SUCCESS, 'tasks', 'tasksListId', 'homeId'),
  error: creator(REMOVE_COMPLETED_TASKS.ERROR, 'error', 'tasks'),
};

export const REORDER_TASKS = steps(`${SLICE}/TASKS/REORDER_TASKS`, 'FETCH', 'SUCCESS', 'ERROR');
export const reorderTasks = {
  fetch: ofTasks(REORDER_TASKS.FETCH, 'items', 'crowListId', 'homeId'),
  success: ofTasks(REORDER_TASKS.SUCCESS, 'items', 'crowListId', 'homeId', 'isSaved'),
  error: creator(REORDER_TASKS.ERROR, 'error'),
};

/** The request for a task or a list is about to go. */
export const BEING_SENT = `${SLICE}/BEING_SENT`;
export const beingSent = creator(BEING_SENT, 'id', 'sent');

/** Sends what the server does not have yet. */
export const RETRY_SYNC = steps(`${SLICE}/RETRY_SYNC`, 'TASKS', 'LISTS_AND_TASKS', 'CHECK_MY_TASKS_EXISTS');
export const resync = {
  tasks: creator(RETRY_SYNC.TASKS, 'tasksListId', 'localId'),
  listsAndTasks: typeOnly(RETRY_SYNC.LISTS_AND_TASKS),
  checkMyTasksExists: creator(RETRY_SYNC.CHECK_MY_TASKS_EXISTS, 'homeIDs'),
};

// What is shown

export const TOGGLE_COLLAPSED_STATE = `${SLICE}/view/TOGGLE_COLLAPSED_STATE`;
export const toggleCollapsedState = creator(TOGGLE_COLLAPSED_STATE, 'cardId');

export const SET_SELECTED_LIST = `${SLICE}/view/SET_SELECTED_LIST`;
export const setSelectedList = creator(SET_SELECTED_LIST, 'selectedList');

export const SET_ACTIVE_TASKS_TAB = `${SLICE}/view/SET_ACTIVE_TASKS_TAB`;
export const setActiveTasksTab = creator(SET_ACTIVE_TASKS_TAB, 'active');

export const SET_CREATED_TASK_ID = `${SLICE}/view/SET_CREATED_TASK_ID`;
export const setCreatedTaskId = creator(SET_CREATED_TASK_ID, 'createdTaskId');
