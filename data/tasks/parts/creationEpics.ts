import { defer, EMPTY, exhaustMap, filter, groupBy, mergeMap, of } from 'rxjs';
import { isLocalId } from '@/core/localIds';
import type { Document, Variables } from '@/core/request/document';
import {
  type Emitted,
  type Failure,
  reportAndContinue,
  requireRecord,
  toActions,
  untilSignOut,
} from '@/core/request/epics';
import type { QueuedChange } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { Task, TasksList } from '../../records';
import {
  CREATE_TASK,
  CREATE_TASKS_LISTS,
  createTask,
  createTasksList,
  deleteTasksList,
  resync,
  setCreatedTaskId,
  setSelectedList,
  taskRow,
  updateTasksList,
} from '../actions';
import { CreateCrow, CreateCrowList } from '../documents';
import { findTaskJS, getCreatedTaskId, getSelectedList, getServerId } from '../selectors';
import { asSentFirst } from './changed';
import { AMONG_TASKS, findListJS, isUnsavedList, RETRIES, taskVariables } from './requests';

/**
 * A creation sends what is stored under a local id, with that id as its key, so the server makes one record however
 * often it is asked. One runs for each id; meanwhile the person changes only what is stored. When the answer comes, the
 * server is told in the ordinary way of what was changed since, or of a deletion.
 */
type Creation<Entry, Answer> = {
  on: string;
  /** Nothing for a trigger that has nothing to create. */
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  isReady: (stored: Entry, state: RootState) => boolean;
  document: Document<Answer>;
  variables: (stored: Entry, state: RootState) => Variables;
  /** `stored` is as it is now: none, when it was deleted meanwhile. */
  done: (answer: Answer, stored: Entry | undefined, state: RootState) => Emitted;
  failed: (failure: Failure & { id: string }) => Emitted;
  /** For a trigger that comes when the server has the record already. */
  update: (stored: Entry) => AppAction;
};

/** Since it was first sent. */
const isChanged = ({ changed = {} }: Task | TasksList) => Object.keys(changed).length > 0;

/** Creations go one after the other, since the server keeps tasks and lists in the order in which they arrive. */
const CREATIONS = ['creations'];

const creationEpic =
  <Entry extends Task | TasksList, Answer>(creation: Creation<Entry, Answer>): AppEpic =>
  (action$, state$, { request }) => {
    const { find, document } = creation;

    const send = (id: string, within: QueuedChange) => {
      const stored = find(state$.value, id);
      if (!stored || !creation.isReady(stored, state$.value)) return EMPTY;
      const variables = creation.variables(asSentFirst(stored), state$.value);
      const options = { headers: { 'Idempotency-Key': id }, retries: RETRIES, within };
      return request(document, variables, options).pipe(
        toActions<Answer>({
          done: (answer) => creation.done(answer, find(state$.value, id), state$.value),
          failed: (failure) => creation.failed({ ...failure, id }),
        }),
      );
    };

    const save = (id: string) => {
      const stored = find(state$.value, id);
      if (!stored || !creation.isReady(stored, state$.value)) return EMPTY;
      if (!isLocalId(stored.id)) return of(creation.update(stored));
      return records.take(CREATIONS, (within) => send(id, within), AMONG_TASKS);
    };

    return action$.pipe(
      filter(({ type }) => type === creation.on),
      mergeMap(({ payload }) => [creation.idOf(payload) ?? []].flat()),
      groupBy((id) => id),
      mergeMap(exhaustMap((id) => defer(() => save(id)).pipe(untilSignOut(action$), reportAndContinue))),
    );
  };

export const createTasksListEpic = creationEpic({
  on: CREATE_TASKS_LISTS.FETCH,
  idOf: (payload) => payload?.tasksList?.id,
  find: findListJS,
  // A list that has no name yet is still being typed.
  isReady: ({ title }) => Boolean(title),
  document: CreateCrowList,
  variables: ({ home, title, color, description, icon }) => ({
    home: home?.id,
    type: 'tasksList',
    payload: { title, color, description: description || undefined, icon: icon || undefined },
  }),
  done: ({ tasksList: created }, stored, state) => {
    if (!created) return null;
    if (!stored) return deleteTasksList.fetch({ tasksList: created });
    const localId = stored.id;
    const tasks = stored.tasks?.map((task) => ({ ...task, tasksList: created.id }));
    const { placeholder: _, ...entered } = stored;
    const saved: TasksList = { ...created, ...entered, id: created.id, localId, tasks };
    return [
      createTasksList.success({ tasksList: created, localId }),
      getSelectedList(state)?.id === localId && setSelectedList({ selectedList: saved }),
      isChanged(stored) && updateTasksList.fetch({ tasksList: saved }),
      resync.tasks({ tasksListId: created.id, localId }),
    ];
  },
  failed: createTasksList.error,
  update: (tasksList) => updateTasksList.fetch({ tasksList }),
});

export const createTaskEpic = creationEpic({
  on: CREATE_TASK.FETCH,
  idOf: (action) => (action?.payload?.title ? action.payload.taskId : undefined),
  find: findTaskJS,
  // A task in a list that is not saved yet follows that list.
  isReady: ({ tasksList }: Task, state) => !isUnsavedList(state, tasksList),
  document: CreateCrow,
  variables: (task, state) => {
    const { tasksList = null, cards = [] } = task;
    const { payload, ...variables } = taskVariables(state, { ...task, tasksList, cards });
    return {
      ...variables,
      homeId: task.home?.id,
      type: 'task',
      payload: { ...payload, prev_task: getServerId(state, task.prevTask) },
    };
  },
  done: ({ task }, stored, state) => {
    const created = requireRecord(task);
    if (!stored) return taskRow.remove({ task: created });
    const localId = stored.id;
    return [
      getCreatedTaskId(state) === localId && setCreatedTaskId({ createdTaskId: created.id }),
      createTask.success({ task: created, localId }),
      isChanged(stored) && taskRow.update({ task: { ...stored, id: created.id }, payload: {} }),
    ];
  },
  failed: createTask.error,
  update: (task) => taskRow.update({ task, payload: {} }),
});
