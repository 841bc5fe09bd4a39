import { catchError, concat, defer, EMPTY, filter, mergeMap, type Observable, of, throwError } from 'rxjs';
import { isLocalId } from '@/core/localIds';
import type { Document, Variables } from '@/core/request/document';
import { type Emitted, type Failure, reportAndContinue, toActions, untilSignOut } from '@/core/request/epics';
import { isGone, mayWorkLater } from '@/core/request/failure';
import type { QueuedChange } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { SentChange, Task, TasksList } from '../../records';
import { hasChanges, nextChange } from './changed';
import { AMONG_TASKS, RETRIES } from './requests';

/** `now` is the entry when the answer comes: none, if it was deleted here meanwhile. */
type Way<Entry, Answer> = {
  document: Document<Answer>;
  variables: (stored: Entry, sent: SentChange, state: RootState) => Variables;
  done: (answer: Answer, now: Entry | undefined, sent: SentChange, state: RootState) => (AppAction | false)[];
  failed: (failure: Failure & { id: string }, now: Entry | undefined, sent: SentChange) => Emitted;
  /** What to send when something that the change names turns out to be gone. */
  instead?: (sent: SentChange) => SentChange | undefined;
};

type Saving<Entry, Answer> = {
  on: readonly string[];
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  /** Otherwise it waits in the store. */
  isReady?: (stored: Entry, state: RootState) => boolean;
  make: Way<Entry, Answer>;
  change: Way<Entry, Answer>;
  /** The request is about to go. */
  sent: (change: { id: string; sent: SentChange }) => AppAction;
  /** What makes it send the rest. */
  again: (entry: Entry) => AppAction;
};

/** The server keeps tasks and lists in the order in which they arrive. */
const NEW = 'new tasks and lists';

/**
 * Has the server make a new task or list, and then sends what was changed in it: one request after the other, each with
 * what is due when its turn comes. Until then, and when no answer has come, all stands in the store.
 */
export const savingEpic =
  <Entry extends Task | TasksList, Answer>(saving: Saving<Entry, Answer>): AppEpic =>
  (action$, state$, { request }) => {
    const find = (id: string) => saving.find(state$.value, id);

    const send = (id: string, known: Entry | undefined, within: QueuedChange) => {
      const state = state$.value;
      const stored = find(id) ?? known;
      const next = stored && nextChange(stored);
      if (!next || saving.isReady?.(stored, state) === false) return EMPTY;

      const isNew = isLocalId(stored.id);
      const { document, variables, instead, done, failed } = isNew ? saving.make : saving.change;
      const ask = (sent: SentChange): Observable<Answer> => {
        const options = { headers: { 'Idempotency-Key': sent.key }, retries: RETRIES, within };
        return request(document, variables(stored, sent, state), options).pipe(
          catchError((error) => {
            const other = isGone(error) && instead?.(sent);
            return other ? ask(other) : throwError(() => error);
          }),
        );
      };
      const answer$ = ask(next).pipe(
        toActions({
          done(answer) {
            const now = find(id);
            const rest = now && hasChanges(now) && saving.again(now);
            return [...done(answer, now, next, state$.value), rest];
          },
          // Without an answer, or room on the server, a change stays under way and is sent again.
          failed: (failure) =>
            (isNew || !mayWorkLater(failure.error)) && failed({ ...failure, id }, find(id), next),
        }),
      );
      return concat(of(saving.sent({ id, sent: next })), answer$);
    };

    const begin = (payload: AppAction['payload']) => {
      const id = saving.idOf(payload);
      const stored = id && find(id);
      if (!stored) return EMPTY;
      const isNew = isLocalId(stored.id);
      // A task that was ticked may have been removed with the completed ones when its turn comes.
      const known = isNew ? undefined : { ...stored, sent: undefined };
      const names = [stored.id, stored.localId ?? [], isNew ? NEW : []].flat();
      return records.take(names, (within) => send(stored.id, known, within), AMONG_TASKS);
    };

    return action$.pipe(
      filter(({ type }) => saving.on.includes(type)),
      mergeMap(({ payload }) => defer(() => begin(payload)).pipe(untilSignOut(action$), reportAndContinue)),
    );
  };
