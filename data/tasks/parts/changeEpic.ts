import { ofType } from 'redux-observable';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  map,
  mergeMap,
  type Observable,
  of,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { isLocalId } from '@/core/localIds';
import type { Document, Variables } from '@/core/request/document';
import { type Emitted, type Failure, reportAndContinue, toActions, untilSignOut } from '@/core/request/epics';
import { isGone, mayWorkLater } from '@/core/request/failure';
import type { QueuedChange } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { SentChange, Task, TasksList } from '../../records';
import { getServerId } from '../selectors';
import { dueChanges } from './changed';
import { AMONG_TASKS, RETRIES } from './requests';

type Change<Entry, Answer> = {
  on: string;
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  /** Otherwise the change waits in the store. */
  isReady?: (stored: Entry, state: RootState) => boolean;
  document: Document<Answer>;
  variables: (stored: Entry, sent: SentChange, state: RootState) => Variables;
  /** What to send when something that the change names turns out to be gone. */
  instead?: (sent: SentChange) => SentChange | undefined;
  /** The request is about to go. */
  sent: (change: { id: string; sent: SentChange }) => AppAction;
  done: (answer: Answer, sent: SentChange, stored: Entry) => Emitted;
  /** `now` is the entry, unless that was deleted here meanwhile, and `due` all that is to be sent of it by now. */
  failed: (failure: Failure & { id: string }, due: SentChange[], now: Entry | undefined) => Emitted;
};

/** A change goes, and then comes its answer. */
type Step<Answer> = { sent: SentChange; answer?: Answer };

/** Sends what was changed in a stored task or list, once those before it of the same record have ended. */
export const changeEpic =
  <Entry extends Task | TasksList, Answer>(change: Change<Entry, Answer>): AppEpic =>
  (action$, state$, { request }) => {
    const { find, document } = change;

    const send = (id: string, known: Entry | undefined, within: QueuedChange) => {
      const state = state$.value;
      const stored = find(state, id) ?? known;
      // It may have been made anew meanwhile.
      if (!stored || isLocalId(stored.id) || change.isReady?.(stored, state) === false) return EMPTY;
      const due = dueChanges(stored);
      if (!due.length) return EMPTY;

      const ask = (sent: SentChange): Observable<Answer> => {
        const options = { headers: { 'Idempotency-Key': sent.key }, retries: RETRIES, within };
        return request(document, change.variables(stored, sent, state), options).pipe(
          catchError((error) => {
            const other = isGone(error) && change.instead?.(sent);
            return other ? ask(other) : throwError(() => error);
          }),
          throwIfEmpty(() => null),
        );
      };
      const steps = due.map((sent) =>
        concat(of<Step<Answer>>({ sent }), ask(sent).pipe(map((answer) => ({ sent, answer })))),
      );

      // One that fails keeps back those after it.
      return concat(...steps).pipe(
        toActions<Step<Answer>>({
          done: ({ sent, answer }) =>
            answer ? change.done(answer, sent, stored) : change.sent({ id, sent }),
          // Without an answer, or room on the server, it stays under way and is sent again.
          failed(failure) {
            if (mayWorkLater(failure.error)) return null;
            const now = find(state$.value, id);
            return change.failed({ ...failure, id }, now ? dueChanges(now) : due, now);
          },
        }),
      );
    };

    const begin = (payload: AppAction['payload']) => {
      const given = change.idOf(payload);
      // A task that was ticked may have been removed with the completed ones when its turn comes.
      const known = given ? find(state$.value, given) : undefined;
      const id = getServerId(state$.value, known?.id ?? given);
      if (!id) return EMPTY;
      const asKnown = known && { ...known, sent: undefined };
      return records.take([id], (within) => send(id, asKnown, within), AMONG_TASKS);
    };

    return action$.pipe(
      ofType(change.on),
      mergeMap(({ payload }) => defer(() => begin(payload)).pipe(untilSignOut(action$), reportAndContinue)),
    );
  };
