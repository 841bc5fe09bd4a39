import type { Task, TasksList } from '../../records';

const present = <Fields extends object, Name extends keyof Fields>(fields: Fields, names: readonly Name[]) =>
  Object.fromEntries(
    names.filter((name) => fields[name] !== undefined).map((name) => [name, fields[name]]),
  ) as Pick<Fields, Name>;

/** What a person enters in a task. The rest of a screen's copy may be out of date. */
export const enteredInTask = (task: Partial<Task>) =>
  present(task, ['title', 'description', 'done', 'dueDate', 'reminder', 'cards']);

/** The same for a list. */
export const enteredInList = (list: TasksList) =>
  present(list, ['title', 'color', 'description', 'icon', 'home']);
