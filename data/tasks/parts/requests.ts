import { ofType } from 'redux-observable';
import { defer, EMPTY, mergeMap, retry } from 'rxjs';
import { toPlain } from '@/core/immutable';
import type { Document, Variables } from '@/core/request/document';
import { type Emitted, type Failure, reportAndContinue, toActions, untilSignOut } from '@/core/request/epics';
import { sharedQueue } from '@/core/request/queue';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { Task, TasksList } from '../../records';
import { getMainTaskListById, getServerId } from '../selectors';
import { changesOf } from './changed';

// What the epics of lists and of tasks have in common.

export const queue = sharedQueue();

/** Three attempts in all. */
export const RETRIES = 2;

export const findListJS = (state: RootState, id: string): TasksList | undefined =>
  toPlain(getMainTaskListById(state, id));

export const serverIdsOf = (state: RootState, items: readonly { id: string }[]) =>
  items.flatMap(({ id }) => getServerId(state, id) ?? []);

/** The list is one that the server does not have yet. */
export const isUnsavedList = (state: RootState, listId?: string | null) =>
  Boolean(listId) && !getServerId(state, listId);

/** For the operations that answer nothing but yes. */
export function requireYes(answer: boolean | null) {
  if (!answer) throw new Error('Null response');
}

const idsOf = (cards: Task['cards'] | null) =>
  // Tags may also be named by their ids alone.
  (cards ?? []).map((card) => (typeof card === 'object' ? card.id : card));

/** Of a task only the fields that are given. What an absent one says stays on the server, and null clears it. */
export const taskVariables = (state: RootState, { cards, tasksList, ...fields }: Partial<Task>) => ({
  cards: cards === undefined ? undefined : idsOf(cards),
  payload: {
    title: fields.title,
    description: fields.description,
    done: fields.done,
    crow_list_id: tasksList === undefined ? undefined : (getServerId(state, tasksList) ?? null),
    due_date: fields.dueDate,
    reminder: fields.reminder,
  },
});

/** For `UpdateTask`: these fields of a stored task. */
export const updateVariables = (state: RootState, { id, home, changed }: Task, sent: Partial<Task>) => ({
  id,
  ...taskVariables(state, sent),
  // A task that leaves its list stays in the home in which it is shown.
  homeId: sent.tasksList === undefined ? undefined : home?.id,
  knownCards: sent.cards === undefined ? undefined : idsOf(changed?.cards as Task['cards']),
});

type Change<Entry, Answer> = {
  on: string;
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  /** Otherwise the change waits in the store. */
  isReady?: (stored: Entry, state: RootState) => boolean;
  document: Document<Answer>;
  variables: (stored: Entry, sent: Partial<Entry>, state: RootState) => Variables;
  done: (answer: Answer, sent: Partial<Entry>, stored: Entry) => Emitted;
  failed: (failure: Failure & { id: string }) => Emitted;
};

/** Sends what was changed in a stored task or list, once those before it of the same record have ended. */
export const changeEpic =
  <Entry extends Task | TasksList, Answer>(change: Change<Entry, Answer>): AppEpic =>
  (action$, state$, { request }) => {
    const send = (id: string, known?: Entry) => {
      const state = state$.value;
      const stored = change.find(state, id) ?? known;
      const sent = stored && changesOf(stored);
      if (!sent || !Object.keys(sent).length || change.isReady?.(stored, state) === false) return EMPTY;
      const variables = change.variables(stored, sent, state);
      return defer(() => request(change.document, variables)).pipe(
        retry(RETRIES),
        toActions<Answer>({
          done: (answer) => change.done(answer, sent, stored),
          failed: (failure) => change.failed({ ...failure, id }),
        }),
      );
    };

    return action$.pipe(
      ofType(change.on),
      mergeMap(({ payload }) => {
        const id = getServerId(state$.value, change.idOf(payload));
        if (!id) return EMPTY;
        // A task that was ticked may have been removed with the completed ones when its turn comes.
        const known = change.find(state$.value, id);
        return queue(action$)
          .change(
            [id],
            defer(() => send(id, known)),
          )
          .pipe(untilSignOut(action$), reportAndContinue);
      }),
    );
  };
