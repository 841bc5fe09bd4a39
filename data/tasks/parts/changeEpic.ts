import { ofType } from 'redux-observable';
import { defer, EMPTY, mergeMap, retry } from 'rxjs';
import type { Document, Variables } from '@/core/request/document';
import { type Emitted, type Failure, reportAndContinue, toActions, untilSignOut } from '@/core/request/epics';
import { failureOf } from '@/core/request/failure';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { Task, TasksList } from '../../records';
import { getServerId } from '../selectors';
import { changesOf } from './changed';
import { queue, RETRIES } from './requests';

type Change<Entry, Answer> = {
  on: string;
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  /** Otherwise the change waits in the store. */
  isReady?: (stored: Entry, state: RootState) => boolean;
  document: Document<Answer>;
  variables: (stored: Entry, sent: Partial<Entry>, state: RootState) => Variables;
  done: (answer: Answer, sent: Partial<Entry>, stored: Entry) => Emitted;
  failed: (failure: Failure & { id: string }, sent: Partial<Entry>) => Emitted;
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
          // Without an answer it stays under way, and is sent again once the line is back.
          failed: (failure) =>
            failureOf(failure.error) === 'failed' && change.failed({ ...failure, id }, sent),
        }),
      );
    };

    const begin = (payload: AppAction['payload']) => {
      const id = getServerId(state$.value, change.idOf(payload));
      if (!id) return EMPTY;
      // A task that was ticked may have been removed with the completed ones when its turn comes.
      const known = change.find(state$.value, id);
      return queue(action$).change(
        [id],
        defer(() => send(id, known)),
      );
    };

    return action$.pipe(
      ofType(change.on),
      mergeMap(({ payload }) => defer(() => begin(payload)).pipe(untilSignOut(action$), reportAndContinue)),
    );
  };
