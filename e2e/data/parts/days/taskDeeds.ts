/*
 * Holds what a person can do with tasks and task lists, as deeds that work on one device. An act
 * looks its target up in that device's own state, then dispatches actions or calls the helpers of
 * its screens, and a lookup that finds nothing ends in false. Descriptions and moves are saved in
 * two steps: the act reads what is shown, and the function it returns saves later, when the state
 * may have changed.
 */
import { isLocalId, makeUID } from '@/core/localIds';
import { getHomeTitleById } from '@/data/homes/selectors';
import type { TasksList } from '@/data/records';
import {
  createTasksList,
  deleteTasksList,
  reorderTasks,
  taskListPlaceholder,
  taskRow,
  updateTasksList,
} from '@/data/tasks/actions';
import { getMainTaskListByIdJS, getTasksInListByIdJS } from '@/data/tasks/selectors';
import type { Device } from './device';
import { type Deed, toggled } from './things';

/**
 * What the selector answers is told apart by its id alone: without one, the list counts as not
 * there.
 */
const listOn = ({ state }: Device, id: string) => {
  const list = getMainTaskListByIdJS(state, id);
  return list.id ? (list as TasksList) : undefined;
};

/** What the header of an open list does with a new title, color and so on. */
function saveList(device: Device, id: string, changes: Partial<TasksList>, replaces?: Partial<TasksList>) {
  // Looked up at the moment of saving, so that a late save merges its changes into the list as it
  // is by then, not as it was when the form opened.
  const stored = listOn(device, id);
  if (!stored) return false;
  const tasksList = { ...stored, ...changes };
  // A list that still has a local id is created whole, with the changes merged in. Otherwise it is
  // updated, and only then does `replaces` go along.
  return device.dispatch(
    isLocalId(stored.id)
      ? createTasksList.fetch({ tasksList })
      : updateTasksList.fetch({ tasksList, replaces }),
  );
}

/**
 * Without `as const` these would widen to string[], which `to` of a Deed does not take.
 */
const [to, toList] = [['task'] as const, ['list'] as const];

export const TASK_DEEDS: Deed[] = [
  {
    name: 'makes a task in the list',
    to: toList,
    makes: 'task',
    act(device, id, title: string) {
      const list = listOn(device, id);
      if (!list?.home) return false;
      const { findPrevTask, sendNewTask, startNewTask } = device.screens;
      // Has to come before the lookup below, which needs the row that is being created.
      startNewTask({ tasksList: list.id, home: list.home });
      // The state is read anew here. Rows that have a title are passed over, so a task that was
      // sent earlier but is still being created is not taken for the new one.
      const row = getTasksInListByIdJS(device.state, list.id).find((task) => task.creating && !task.title);
      return row ? sendNewTask({ ...row, title }, findPrevTask(row)) : false;
    },
  },
  {
    name: 'renames the task',
    to,
    field: 'title',
    act(device, id, title: string) {
      const task = device.screens.findStoredTask(id);
      return task ? device.dispatch(taskRow.update({ task, payload: { title } })) : false;
    },
  },
  {
    name: 'ticks, or no more, the task',
    to,
    ...toggled('done'),
    // The value comes from `toggled`: true while nothing is wanted for "done", and false once true
    // is wanted.
    act(device, id, done: boolean) {
      const task = device.screens.findStoredTask(id);
      return task ? device.dispatch(taskRow.update({ task, payload: { done } })) : false;
    },
  },
  {
    name: 'writes in the description of the task',
    to,
    writes: 'description',
    weight: 3,
    act(device, id, word: string) {
      const task = device.screens.findStoredTask(id);
      if (!task) return false;
      const shown = task.description ?? '';
      // "Milk" and the word "bread" give "Milk bread". When nothing was written yet, trim drops
      // the space in front and leaves "bread".
      const description = `${shown} ${word}`.trim();
      return () => {
        const { bringBack, findStoredTask, saveTask } = device.screens;
        // The task can vanish from the state while its form is open. The copy from the opening is
        // then put back before the save, which gets only the id.
        if (!findStoredTask(id)) bringBack(task);
        // The last argument is the text from which the edit began, so it must stay the one read at
        // the opening, even if another has arrived since.
        return saveTask(id, device.homeId, { description }, { description: shown });
      };
    },
  },
  {
    name: 'moves to another list the task',
    to,
    field: 'place',
    value: (_, __, other) => other('list'),
    // Whether the task is shown is asked on opening only. The function that runs on leaving needs
    // no more than its id.
    act: (device, id, tasksList: string) =>
      device.screens.findStoredTask(id)
        ? () => device.screens.saveTask(id, device.homeId, { tasksList })
        : false,
  },
  {
    name: 'deletes the task',
    to,
    field: 'place',
    deletes: true,
    weight: 0.5,
    act(device, id) {
      const task = device.screens.findStoredTask(id);
      return task ? device.dispatch(taskRow.remove({ task })) : false;
    },
  },
  {
    name: 'drags the last task to the top of the list',
    to: toList,
    act(device, id) {
      const list = listOn(device, id);
      const tasks = getTasksInListByIdJS(device.state, id);
      const [open, done] = [tasks.filter((task) => !task.done), tasks.filter((task) => task.done)];
      // With fewer than two open tasks there is nothing to drag past.
      if (!list || open.length < 2) return false;
      const place = { crowListId: list.id, homeId: list.home?.id };
      // Open A, B, C and done D become C, A, B, D: the last open one goes first, and the done ones
      // stay behind.
      const items = [...open.slice(-1), ...open.slice(0, -1), ...done];
      // The success goes out first, without waiting for the server, and carries the full order.
      // The request after it leaves out the rows that are still being created.
      device.dispatch(reorderTasks.success({ items, ...place }));
      return device.dispatch(
        reorderTasks.fetch({ items: items.filter(({ creating }) => !creating), ...place }),
      );
    },
  },
  {
    name: 'makes a task list in',
    to: ['home'],
    makes: 'list',
    weight: 0.5,
    act(device, id, title: string) {
      const now = new Date().toISOString();
      const home = { id, title: getHomeTitleById(device.state, id) ?? '' };
      const tasksList = { id: makeUID(), type: 'tasksList', title: '', color: 'red', tasks: [], home };
      // The placeholder must be in the state before saveList runs, since that looks the list up by
      // this id and gives false when it finds none. The title stays empty here and comes with the
      // save.
      device.dispatch(
        taskListPlaceholder.add({
          tasksList: { ...tasksList, createdAt: now, updatedAt: now, placeholder: true },
        }),
      );
      return saveList(device, tasksList.id, { title });
    },
  },
  {
    name: 'renames the list',
    to: toList,
    field: 'title',
    act: (device, id, title: string) => saveList(device, id, { title }),
  },
  {
    name: 'writes in the description of the list',
    to: toList,
    writes: 'description',
    weight: 3,
    act(device, id, word: string) {
      const list = listOn(device, id);
      if (!list) return false;
      const shown = list.description ?? '';
      const description = `${shown} ${word}`.trim();
      // The new text is fixed on opening, but saveList looks for the list again on leaving, and
      // gives false if it has gone by then.
      return () => saveList(device, id, { description }, { description: shown });
    },
  },
  {
    name: 'deletes the list',
    to: toList,
    field: 'place',
    deletes: true,
    weight: 0.3,
    act(device, id) {
      const tasksList = listOn(device, id);
      return tasksList ? device.dispatch(deleteTasksList.fetch({ tasksList })) : false;
    },
  },
];
