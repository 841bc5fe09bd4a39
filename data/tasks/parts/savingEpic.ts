import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  mergeMap,
  type Observable,
  of,
  tap,
  throwError,
} from 'rxjs';
import { isLocalId, makeUID } from '@/core/localIds';
import type { Document, Variables } from '@/core/request/document';
import { type Emitted, type Failure, reportAndContinue, toActions, untilSignOut } from '@/core/request/epics';
import { failureOf, isFault, isGone, isUnanswered } from '@/core/request/failure';
import { addToOutbox, callOf, removeFromOutbox } from '@/core/request/outbox';
import type { QueuedChange } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { RequestOptions } from '@/core/request/request';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import type { Payload, SentChange, Task, TasksList } from '../../records';
import { beingSent } from '../actions';
import { getTaskRowKey } from '../rowKey';
import { dueChanges, hasChanges } from './changed';
import { AMONG_TASKS, isWritten, RETRIES } from './requests';
import { placeKey, placeOf } from './rows';

/** `now` is the entry when the answer comes: none, if it was deleted here meanwhile. */
type Way<Entry, Answer> = {
  document: Document<Answer>;
  variables: (stored: Entry, sent: SentChange, state: RootState) => Variables;
  done: (answer: Answer, now: Entry | undefined, sent: SentChange, state: RootState) => (AppAction | false)[];
  failed: (failure: Failure & { id: string }, unsaved: Payload | undefined) => Emitted;
  /** What to send when something that the change names turns out to be gone. */
  instead?: (sent: SentChange, stored: Entry) => SentChange | undefined;
};

type Saving<Entry, Answer> = {
  on: readonly string[];
  idOf: (payload: AppAction['payload']) => string | undefined;
  find: (state: RootState, id: string) => Entry | undefined;
  all: (state: RootState) => Entry[];
  /** Otherwise it waits in the store. */
  isReady?: (stored: Entry, state: RootState) => boolean;
  make: Way<Entry, Answer>;
  change: Way<Entry, Answer>;
  /** What makes it send the rest. */
  again: (entry: Entry) => AppAction;
  /** Others have deleted it while this person wrote in it, or taken it where this person may not follow. */
  makeAnew: (deleted: Entry) => AppAction[];
};

const describe = (id: string, { values }: SentChange) => JSON.stringify([id, values]);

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

    /** New entries that got no answer. What stands below one waits too, or the server would have them in another order. */
    const unanswered = new Set<string>();
    /** What an ended run has left. Whoever changes it before it arrives makes it new. */
    const late = new Set<string>();
    const noteLate = () => {
      for (const entry of saving.all(state$.value))
        for (const sent of dueChanges(entry)) late.add(describe(entry.id, sent));
    };
    const isBelowUnanswered = (entry: Entry, state: RootState) => {
      const place = (one: Entry) => placeKey(placeOf(one as Task));
      const neighbours = saving.all(state).filter((one) => place(one) === place(entry));
      return neighbours.find(({ id }) => id === entry.id || unanswered.has(id))?.id !== entry.id;
    };

    /** What to send, and what in its place if that is gone. */
    const callsFor = (entry: Entry, sent: SentChange, state: RootState) => {
      const { make, change } = saving;
      const isNew = sent.key === entry.id;
      const callsOf = ({ document, variables, instead }: Way<Entry, Answer>, one = entry) =>
        [sent, instead?.(sent, one) ?? []].flat().map((way) => callOf(document, variables(one, way, state)));
      const calls = isNew
        ? callsOf(make)
        : [...callsOf(change), ...callsOf(make, { ...entry, changed: undefined })];
      return isNew || isWritten(sent.values) ? calls : calls.slice(0, 1);
    };

    const ask = (entry: Entry, sent: SentChange, state: RootState, options?: RequestOptions) => {
      const { document, variables } = sent.key === entry.id ? saving.make : saving.change;
      return request(document, variables(entry, sent, state), {
        headers: { 'Idempotency-Key': sent.key },
        otherwise: callsFor(entry, sent, state).slice(1),
        ...options,
      });
    };

    /** By entry, the key of the change that waits. */
    const waiting = new Map<string, string>();
    /** It stands on the device by itself too: another window may write its own tasks over those of the store. */
    const keepWaiting = (entry: Entry) => {
      const { id, changed, sent } = entry;
      const name = getTaskRowKey(entry);
      const due = dueChanges(entry);
      const last = due.at(-1)?.key;
      if (!last || last === sent?.key || (last === id && changed)) return;
      for (const key of [waiting.get(name), last]) if (key) removeFromOutbox(key);
      waiting.set(name, last);
      // All of it, or after a restart this would go before what the ended run has sent.
      for (const one of due) {
        const [call, ...otherwise] = callsFor(entry, one, state$.value);
        if (call) addToOutbox({ ...call, idempotencyKey: one.key, requestId: makeUID(), otherwise });
      }
    };

    const send = (id: string, known: Entry | undefined, within: QueuedChange) => {
      // The session has ended. What still waits stands on the device, for its next one.
      if (!records.has(within)) return EMPTY;
      const state = state$.value;
      const stored = find(id) ?? known;
      const [next, later] = stored ? dueChanges(stored) : [];
      if (stored && saving.isReady?.(stored, state) === false) return EMPTY;
      const name = getTaskRowKey(known ?? { id });
      const kept = waiting.get(name);
      if (kept && !later) {
        // It goes now, or another change has taken it along.
        waiting.delete(name);
        if (kept !== next?.key) removeFromOutbox(kept);
      }
      if (!stored || !next) return EMPTY;

      const isNew = isLocalId(stored.id);
      within.isHeldBack = isNew && isBelowUnanswered(stored, state);
      const { instead, done, failed } = isNew ? saving.make : saving.change;
      const options = { retries: RETRIES, within, isLate: late.has(describe(id, next)) };
      const answer$ = ask(stored, next, state, options).pipe(
        catchError((error): Observable<Answer> => {
          const other = isGone(error) && instead?.(next, stored);
          return other ? ask(stored, other, state, options) : throwError(() => error);
        }),
        toActions({
          done(answer) {
            const now = find(id);
            const rest = now && hasChanges(now) && saving.again(now);
            late.delete(describe(id, next));
            return [...done(answer, now, next, state$.value), rest];
          },
          failed(failure) {
            if (isNew && failureOf(failure.error) === 'offline') unanswered.add(id);
            else unanswered.delete(id);
            const now = find(id);
            // What was changed since may mend what the server has failed at, and goes in one with it.
            const rest = !isNew && isFault(failure.error) && now && hasChanges(now) && saving.again(now);
            // What the server may still take stays under way, and is sent again.
            if (rest || !isUnanswered(failure.error)) removeFromOutbox(next.key);
            else if (!isNew) return null;
            const unsaved = now && { ...next.values, ...now.changed };
            if (unsaved && !isNew && isGone(failure.error) && isWritten(unsaved)) return saving.makeAnew(now);
            return [failed({ ...failure, id }, unsaved), rest].flat();
          },
        }),
      );
      return concat(of(beingSent({ id, sent: next })), answer$);
    };

    const begin = (payload: AppAction['payload']) => {
      const id = saving.idOf(payload);
      const stored = id && find(id);
      if (!stored) return EMPTY;
      keepWaiting(stored);
      const isNew = isLocalId(stored.id);
      // A task that was ticked may have been removed with the completed ones when its turn comes.
      const known = isNew ? undefined : { ...stored, sent: undefined };
      const names = [stored.id, stored.localId ?? [], isNew ? NEW : []].flat();
      return records.take(names, (within) => send(stored.id, known, within), AMONG_TASKS);
    };

    // The store forgets it then. On the device it waits for the same person.
    const keepUnsaved = () => {
      // Written anew, or a task would go before its list that got a name later.
      for (const key of waiting.values()) removeFromOutbox(key);
      waiting.clear();
      const state = state$.value;
      for (const entry of saving.all(state))
        for (const sent of dueChanges(entry)) ask(entry, sent, state).subscribe({ error() {} });
    };
    beforeSessionEnds(() => {
      // Whoever asks now is called last: the open fields have saved what is typed by then.
      const stop = beforeSessionEnds(() => {
        stop();
        keepUnsaved();
      });
    });

    return action$.pipe(
      tap(({ type }) => type === REHYDRATE && noteLate()),
      filter(({ type }) => saving.on.includes(type)),
      mergeMap(({ payload }) => defer(() => begin(payload)).pipe(untilSignOut(action$), reportAndContinue)),
    );
  };
